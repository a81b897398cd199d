// @vitest-environment jsdom

import type { UserEvent } from '@/account/login/login_events';
import { Subject } from '@/core/subject';
import 'fake-indexeddb/auto';
import { act, render } from '@testing-library/react';
import { beforeAll, expect, it, vi } from 'vitest';
import { NewsContext, NewsGate, Provide } from '@/components/use_provider';
import { locator } from '@/core/locator';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { HiveService } from '@/core/storage/hive_service';
import { PrimaryScrollHandlerProvider } from '@/navigation/bars/primary_scroll_handler_provider';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { SportOrderingHelper } from '../../domain/sport_ordering_helper';
import { LiveGamesProvider } from '../live_games_provider';
import { LiveV2 } from './live_v2';

const visitor = { isLoggedIn: false, events: new Subject<UserEvent>() };

beforeAll(() => HiveService.init());

it('comes back to the chosen sport, though that had no games while the page was out of sight', () => {
  vi.useFakeTimers();
  Element.prototype.scrollTo = () => {};
  locator.register(PrimaryScrollHandlerProvider, () => new PrimaryScrollHandlerProvider(), 'client');
  const orbel = new ScriptedOrbel();
  const provider = new LiveGamesProvider(orbel, new SportOrderingHelper(orbel, visitor));
  // Closed, it keeps news from the components beneath it, as for a page out of sight. The provider
  // itself goes on following the feed.
  const news = new NewsGate();
  render(
    <NewsContext value={news}>
      <Provide type={LiveGamesProvider} create={() => provider}>
        <LiveV2 navigationType="livePageIndex" Games={() => null} />
      </Provide>
    </NewsContext>,
  );
  // Kept in a variable, because the same sport is taken away and brought back below.
  const tennis = { id: 3, order: 3, game: 1 };
  act(() => orbel.feed('GET_LIVE_SPORTS', { sport: { 1: { id: 1, order: 1, game: 4 }, 3: tennis } }));
  act(() => NavigationValueNotifier.setValue('livePageIndex', { id: 3, index: 1 }));
  expect(provider.selectedSportId).toBe(3);

  news.close();
  // The null takes tennis out, and the provider falls back to sport 1, the first that is left.
  // When tennis returns, the provider alone stays with 1, since that is still played.
  for (const [change, selected] of [
    [null, 1],
    [tennis, 1],
  ]) {
    orbel.push('GET_LIVE_SPORTS', { sport: { 3: change } });
    vi.advanceTimersByTime(100);
    expect(provider.selectedSportId).toBe(selected);
  }
  // The choice kept in `NavigationValueNotifier` wins over the provider's fallback once the
  // components hear news again.
  act(() => news.open());
  expect(provider.selectedSportId).toBe(3);

  // A link may lead to a sport that isn't played now.
  act(() => NavigationValueNotifier.setValue('livePageIndex', { id: 4 }));
  // The asked sport is added at the end, with a count of 0.
  expect([provider.selectedSportId, provider.tabs.at(-1)]).toMatchObject([4, { sportId: 4, gamesCount: 0 }]);
  orbel.push('GET_LIVE_SPORTS', { sport: { 4: { id: 4, order: 2, game: 1 } } });
  act(() => vi.advanceTimersByTime(100));
  // Now it is in the feed, and its order of 2 puts it between sports 1 and 3. The selection stays.
  expect([provider.selectedSportId, provider.tabs[1]]).toMatchObject([4, { sportId: 4, gamesCount: 1 }]);
  vi.useRealTimers();
});
