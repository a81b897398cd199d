/*
 * Checks the draft of favourite teams and the search beside it against a scripted list and a
 * mocked search function. Fake timers stand for the player's pauses in typing. The stored list
 * starts with team 1, and each test changes the draft from there.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Failure, Success } from '@/core/http/api_result';
import { ChangeNotifier } from '@/core/notifier';
import type { SportFavoriteTeamItem } from '../shared/user_personalization';
import { FavoriteTeamSearchProvider } from './favorite_team_search_provider';

const team = (teamId: number): SportFavoriteTeamItem => ({
  teamId,
  teamName: `Team ${teamId}`,
  sportId: 1,
  sportName: 'Football',
});

class Kept extends ChangeNotifier {
  state = {};
  status = 'loaded' as const;
  load = vi.fn();
  updateSportFavoriteTeams = vi.fn(async (_added: unknown, _removed: unknown) => ({
    is: 'done' as const,
    data: {},
  }));
}

let kept: Kept;
const find = vi.fn();
let provider: FavoriteTeamSearchProvider;
beforeEach(() => {
  vi.useFakeTimers();
  kept = new Kept();
  kept.state = { sportFavoriteTeams: { id: 'a', configs: { 1: { TeamId: 1, TeamName: 'Team 1' } } } };
  provider = new FavoriteTeamSearchProvider(kept, find);
});
afterEach(() => {
  provider.dispose();
  vi.useRealTimers();
});

it('searches once the player pauses, and shows the answer to the last word only', async () => {
  const answers: ((result: unknown) => void)[] = [];
  // Leaves each search open, so that the test can choose the order of the answers.
  find.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  // Both texts fall within one pause of 400 ms, so only 'ru' is sent.
  for (const text of ['r', 'ru']) provider.search(text);
  await vi.advanceTimersByTimeAsync(400);
  provider.search('rus ');
  await vi.advanceTimersByTimeAsync(400);
  expect(find.mock.calls.map(([name]) => name)).toEqual(['ru', 'rus']);
  // The newer search is answered first. The late answer to 'ru' must not replace its result.
  answers[1]?.(new Success([team(3)]));
  answers[0]?.(new Success([team(2)]));
  await vi.advanceTimersByTimeAsync(0);
  expect(provider.results).toEqual([team(3)]);

  provider.search('x');
  await vi.advanceTimersByTimeAsync(400);
  answers[2]?.(new Failure(new Error('no answer')));
  await vi.advanceTimersByTimeAsync(0);
  expect(provider.status).toBe('error');
  provider.search('  ');
  expect([provider.status, provider.results]).toEqual(['idle', []]);
});

it('takes ten teams at most, and a team that is back again is no change', () => {
  provider.removeFromDraft(1);
  expect(provider.hasChanges).toBe(true);
  // Team 1 is now in `added` and no longer in `removed`. As the stored list has it too, nothing
  // differs.
  provider.toggleFavorite(team(1));
  expect(provider.hasChanges).toBe(false);
  // Team 1 and teams 2 to 10 make ten, so team 11 is ignored.
  for (let id = 2; id <= 11; id++) provider.toggleFavorite(team(id));
  expect([provider.draftTeams.size, provider.canAddMore]).toEqual([10, false]);
  expect(provider.isFavorite(team(11))).toBe(false);
});

it('stores what the player has changed, and leaves alone what was chosen elsewhere meanwhile', async () => {
  provider.toggleFavorite(team(8));
  provider.removeFromDraft(1);
  // Team 7 was chosen elsewhere. The draft becomes 1 and 7 as stored, plus 8, minus 1.
  kept.state = { sportFavoriteTeams: { id: 'a', configs: { 1: { TeamId: 1 }, 7: { TeamId: 7 } } } };
  kept.notifyListeners();
  expect([...provider.draftTeams.keys()]).toEqual(['7', '8']);
  await provider.save();
  // Team 7 is in neither argument, so saving doesn't touch it.
  expect(kept.updateSportFavoriteTeams).toHaveBeenCalledWith(new Map([['8', team(8)]]), ['1']);
});
