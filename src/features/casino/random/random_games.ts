/*
 * Loads the games for the random pick and tells its listeners when loading begins and ends. The
 * categories are asked at the same time, and their games are united and reduced to those that can
 * be played or tried.
 */
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { CasinoSettings } from '../settings';
import { CasinoCatalogue, PAGE_SIZE } from '../shared/catalogue';
import { type CasinoGameModel, uniteGames } from '../shared/game_model';
import { canPlay, canTry } from '../shared/open_casino_game';

/** The games of which one is picked: the first of the categories that the partner names, or of all. */
export class PlayRandomCasinoGameProvider extends ChangeNotifier {
  /**
   * Null until a load succeeds; a failed one leaves the earlier games in place.
   */
  data: readonly CasinoGameModel[] | null = null;
  status: LoadStatus = 'idle';

  async load(): Promise<void> {
    this.status = 'loading';
    this.notifyListeners();
    const { randomCasinoGameCategoryIds: ids } = CasinoSettings;
    const answers = await Promise.all(
      (ids.length ? ids : ['']).map((id) => CasinoCatalogue.fetchSome(id, PAGE_SIZE)),
    );
    // One answer without an error is enough, and the failed ones add no games. The list is never
    // empty, for which `every` would report a failure.
    const hasFailed = answers.every(({ error }) => error);
    if (!hasFailed) {
      const games = uniteGames(...answers.map(({ data }) => data ?? []));
      this.data = games.filter((game) => canPlay(game) || canTry(game));
    }
    this.status = hasFailed ? 'error' : 'loaded';
    this.notifyListeners();
  }
}

locator.register(PlayRandomCasinoGameProvider, () => new PlayRandomCasinoGameProvider(), 'page');
