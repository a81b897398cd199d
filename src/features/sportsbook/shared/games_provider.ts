import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import type { GameCardModel, GameHeadModel } from '@/line/game_card_model';
import { type SliversGameCardModel, sortListForSlivers } from '@/line/game_sections';
import { HeadMarket } from '@/line/head_market';
import { forLatest } from '@/line/keep_equal';
import { LineFeed, type LineStatus } from '@/line/line_feed';

/**
 * A live list of games, each with the one main market that the player chose to see. Lists and sections keep their
 * identity until a game comes, goes or moves: a row takes its game from `game`, which has the newest of each.
 */
export class GamesProvider extends ChangeNotifier {
  readonly headMarket = this.own(new HeadMarket());
  protected readonly feed: LineFeed;
  private readonly toSections = forLatest((games: readonly GameHeadModel[]) => this.divide(games));

  constructor(orbel: Orbel) {
    super();
    this.feed = this.own(new LineFeed(orbel));
    this.whileHeard(this.feed.use);
    this.own(this.feed.addListener(() => this.notifyListeners()));
    this.own(this.headMarket.addListener(() => this.notifyListeners()));
  }

  get status(): LineStatus {
    return this.feed.status;
  }

  get games(): readonly GameHeadModel[] {
    return this.feed.games;
  }

  get sections(): readonly SliversGameCardModel[] {
    return this.toSections(this.games);
  }

  readonly game = (id: number): GameCardModel | undefined => {
    const game = this.feed.game(id);
    return game && this.headMarket.narrow(game);
  };

  readonly retry = (): void => this.feed.retry();

  protected divide(games: readonly GameHeadModel[]): SliversGameCardModel[] {
    return sortListForSlivers(games);
  }
}
