// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act, render, screen } from '@testing-library/react';
import { beforeAll, expect, it } from 'vitest';
import { Provide } from '@/components/use_provider';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { HiveService } from '@/core/storage/hive_service';
import { HorseRacingProvider } from './horse_racing_provider';
import { RacingTypePage } from './racing_type_page';

// The storage is opened before anything is rendered, on the in-memory IndexedDB imported above, as
// jsdom has none.
beforeAll(() => HiveService.init());

it('offers the bets on whole meetings also where there is no race', () => {
  const orbel = new ScriptedOrbel();
  const provider = new HorseRacingProvider(orbel, 'greyhounds');
  render(
    <Provide type={HorseRacingProvider} create={() => provider}>
      <RacingTypePage />
    </Provide>,
  );
  // The same game answers both requests. Being among the specials, it is taken out of the races,
  // which leaves that list empty.
  const line = () => ({ sport: { 184: { id: 184, game: { 1: { id: 1, start_ts: 9e9 } } } } });
  act(() => {
    orbel.feed('RACING_DAY-RacingTabTypeEnum.racingDay_greyhounds', line());
    orbel.feed('SPECIALS_RACING-RacingTabTypeEnum.specials_greyhounds', line());
  });
  // One tab is left, that of the specials, and its text is the translation key itself.
  expect(screen.getAllByRole('tab').map(({ textContent }) => textContent)).toEqual([
    'RACING.HORSE_RACING.TABS.SPECIALS.TITLE',
  ]);
});
