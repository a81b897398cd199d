/*
 * Checks what happens to the picks when runners drop out, and when the outcome of a bet stays
 * unknown while the account changes. The second test scripts the connection, so that the answer to
 * the bet never comes before the switch.
 */
import { expect, it, vi } from 'vitest';
import { BetPlacement } from '@/bets/placing/bet_placement';
import { locator } from '@/core/locator';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { accountId, endPlayer } from '@/core/player';
import { readGame } from '@/line/game_card_model';
import { MainNavigator } from '@/navigation/main_navigator';
import { pickedIds } from './forecast_picks';
import { RacingForecastProvider } from './racing_forecast_provider';

it('takes out runners that stay away or have left the line, and says so once', () => {
  const toast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  const event = {
    1: { id: 1, name: 'A', nonrunner: 1 },
    2: { id: 2, name: 'B' },
    3: { id: 3, nonrunner: 1 },
  };
  const [winner] = readGame({ id: 1, market: { 1: { id: 1, event } } }).market;
  const forecast = new RacingForecastProvider('forecast');
  for (const id of [1, 2, 4]) forecast.eventSelected(id, 'any');
  // An empty list says nothing about the runners, so all three picks stay.
  forecast.dropNonRunners([]);
  expect(pickedIds(forecast.picks)).toHaveLength(3);
  // The first round drops 1, a non-runner, and 4, which isn't in the market. The second finds
  // nothing left to drop, hence a single toast.
  for (let draw = 0; draw < 2; draw++) forecast.dropNonRunners(winner?.events ?? []);
  expect(pickedIds(forecast.picks)).toEqual([2]);
  expect(toast).toHaveBeenCalledOnce();
});

it('goes on in another wallet while nobody knows what became of the bet', async () => {
  vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  const orbel = new ScriptedOrbel();
  locator.register(BetPlacement, () => new BetPlacement(orbel), 'player');
  const forecast = new RacingForecastProvider('forecast');
  for (const id of [1, 2]) forecast.eventSelected(id, 'any');
  void forecast.placeBet(5);
  await vi.waitFor(() => expect(orbel.asked('do_bet')).toHaveLength(1));
  orbel.reconnect();
  accountId.value = 'other';
  // The player is free to pick again, while the sent picks are still held because no outcome is
  // known.
  expect([forecast.isPlacing, forecast.sent]).toEqual([false, forecast.picks]);
  forecast.eventSelected(3, 'any');
  expect(pickedIds(forecast.picks)).toEqual([1, 2, 3]);
  endPlayer();
});
