import { expect, it, vi } from 'vitest';
import { readGame } from '@/line/game_card_model';
import { MainNavigator } from '@/navigation/main_navigator';
import { pickedIds } from './forecast_picks';
import { RacingForecastProvider } from './racing_forecast_provider';

it('takes out a runner that stays away, and says so once', () => {
  const toast = vi.spyOn(MainNavigator, 'showToast').mockReturnValue();
  const event = {
    1: { id: 1, name: 'A', nonrunner: 1 },
    2: { id: 2, name: 'B' },
    3: { id: 3, nonrunner: 1 },
  };
  const [winner] = readGame({ id: 1, market: { 1: { id: 1, event } } }).market;
  const forecast = new RacingForecastProvider('forecast');
  for (const id of [1, 2]) forecast.eventSelected(id, 'any');
  for (let draw = 0; draw < 2; draw++) forecast.dropNonRunners(winner?.events ?? []);
  expect(pickedIds(forecast.picks)).toEqual([2]);
  expect(toast).toHaveBeenCalledOnce();
});
