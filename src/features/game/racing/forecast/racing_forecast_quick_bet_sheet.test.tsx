// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { beforeAll, expect, it, vi } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { HiveService } from '@/core/storage/hive_service';
import { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import { SelectionLine } from '@/features/coupon/shared/selection_line';
import { readGame } from '@/line/game_card_model';
import { MainNavigator } from '@/navigation/main_navigator';
import { GameViewProvider } from '../../presentation/game_view_provider';
import { RacingForecastQuickBetSheet } from './racing_forecast_quick_bet_sheet';

/**
 * A logged-in player whose balance of 100 covers both totals that come up in the test, 30 and 10,
 * so a refused tap is never due to money.
 */
class Player extends ChangeNotifier {
  isLoggedIn = true;
  userModel = { mainBalance: 100 };
}

/**
 * Starts in the state of waking up, and leaves it only when the test calls for it.
 */
class AppState extends ChangeNotifier {
  isWakingUp = true;
  wake() {
    this.isWakingUp = false;
    this.notifyListeners();
  }
}

beforeAll(() => HiveService.init());

it('places no other bet than was read, when a runner is withdrawn in the moment of the tap', async () => {
  // Time stands still unless the test moves it, so the taps before and after the withdrawal fall
  // in a known order.
  vi.useFakeTimers();
  vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  locator.register(UserProvider, () => new Player() as unknown as UserProvider, 'client');
  const app = new AppState();
  locator.register(AppStateProvider, () => app as unknown as AppStateProvider, 'client');
  const orbel = new ScriptedOrbel();
  const view = new GameViewProvider(orbel, 7, new CouponProvider(new SelectionLine(orbel)));
  const runner = (id: number, more = {}) => ({ id, name: `Runner ${id}`, price: 2, ...more });
  const event = { 1: runner(1), 2: runner(2), 3: runner(3) };
  const race = { id: 7, sport: { id: 31 }, market: { 1: { id: 1, type: 'Winner', event } } };
  orbel.feed('SUBS_GAME_7', { game: { 7: race } });
  const { forecast } = view.forecasts;
  // Three runners in any order cover 3 × 2 = 6 forecasts, which makes 30 at a stake of 5.
  for (const id of [1, 2, 3]) forecast.eventSelected(id, 'any');
  const place = vi.spyOn(forecast, 'placeBet').mockResolvedValue();
  render(<RacingForecastQuickBetSheet view={view} forecast={forecast} />);
  fireEvent.change(screen.getByRole('textbox'), { target: { value: '5' } });
  const tap = () => fireEvent.click(screen.getByRole('button', { name: /BOTTOM_BAR/ }));

  // A bet that waits for the login would leave seconds after its tap, when the race may have begun.
  tap();
  expect(place).not.toHaveBeenCalled();
  act(() => app.wake());

  const left = readGame({
    ...race,
    market: { 1: { id: 1, event: { ...event, 3: runner(3, { nonrunner: 1 }) } } },
  });
  // Drops runner 3 from the picks and also teaches the forecast the names, which are looked for at
  // the end.
  act(() => forecast.dropNonRunners(left.market[0]?.events ?? []));
  // This tap comes at the same moment as the change, so it may still be meant for the six bets.
  tap();
  expect(place).not.toHaveBeenCalled();
  // Long enough for the changed picks to count as settled.
  await act(() => vi.advanceTimersByTimeAsync(400));
  tap();
  // Two runners are left, in 2 orders: 5 × 2 = 10, and no longer 30.
  expect(place).toHaveBeenCalledWith(10);

  // Betting pauses: the names of the runners stay, and nothing can be sent.
  act(() => {
    orbel.push('SUBS_GAME_7', { game: { 7: { market: { 1: null } } } });
    vi.advanceTimersByTime(100);
  });
  // The button has taken the title of a closed market, so its old name isn't found.
  expect(screen.queryByRole('button', { name: /BOTTOM_BAR/ })).toBeNull();
  expect(screen.getByText('Runner 1')).toBeDefined();
  cleanup();
  vi.useRealTimers();
});
