/*
 * Turns the groups of advice that aren't an express into cards for single bets. A change in the
 * advice or in the line runs sync, which follows the recommended selections, builds the cards from
 * what the line has now and tells the listeners. When no card is left while somebody listens, the
 * shared advice is asked for more.
 */
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import type { GameCardModel } from '@/line/game_card_model';
import { isOutright } from '@/line/game_facts';
import { keepEqual } from '@/line/keep_equal';
import type { LineStatus } from '@/line/line_feed';
import type { MarketModel } from '@/line/market_model';
import type { MateAdvice } from './mate_advice';
import { MateGames } from './mate_games';

export interface SingleBet {
  game: GameCardModel;
  market: MarketModel;
  message: string;
}

const NONE: readonly SingleBet[] = [];

/** Single bets, each with a word on why. */
export class BettingMateSingleProvider extends ChangeNotifier {
  items = NONE;
  private readonly games: MateGames;

  constructor(
    orbel: Orbel,
    private readonly advice: MateAdvice,
  ) {
    super();
    this.games = this.own(new MateGames(orbel));
    this.whileHeard(this.games.use);
    for (const source of [advice, this.games]) this.own(source.addListener(() => this.sync()));
    // The advice may still be on its way here: then the list of groups is empty and nothing is
    // asked of the line.
    this.sync();
  }

  get status(): LineStatus {
    const { advice } = this;
    // Until the advice holds a single bet there is nothing to ask the line for, so the advice's
    // own status counts.
    return advice.data?.some(({ isExpress }) => !isExpress) ? this.games.status : advice.status;
  }

  readonly retry = (): void => {
    if (this.advice.status === 'error') void this.advice.load();
    else this.games.retry();
  };

  private sync(): void {
    const groups = (this.advice.data ?? []).filter(({ isExpress }) => !isExpress);
    this.games.follow(groups.flatMap(({ recommendations }) => recommendations));
    // The first recommendation of a group makes its card, with the first message or an empty one,
    // though all of the group are followed.
    const items = groups.flatMap(({ recommendations: [first], messages: [message = ''] }) => {
      const game = first && this.games.game(first.gameId);
      if (!game || isOutright(game)) return [];
      // The leg is remembered by the recommendation object, so its market is still there after it
      // has left the line.
      const known = this.games.legOf(first)?.market;
      // The advice may name a market alone.
      const marketId = first.selectionId ? known?.id : first.marketId;
      // After a goal, a market can leave the line for a moment: its card stays.
      const market = game.market.find(({ id }) => id === marketId) ?? known;
      return market ? [{ game, market, message }] : [];
    });
    this.items = keepEqual(this.items, items);
    // This reads the new items, so it has to come after they are set.
    this.wantMore();
    this.notifyListeners();
  }

  protected override onHeard(): void {
    super.onHeard();
    // A sync that ran while nobody listened couldn't ask for more, so the check is made again
    // here.
    this.wantMore();
  }

  private wantMore(): void {
    // An empty list means used up advice only once the line has answered; while it loads or has
    // failed, nothing more is asked.
    if (!this.items.length && this.isHeard && !this.games.isWaiting) this.advice.wantMore();
  }
}
