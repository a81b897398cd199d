import { asInt, asList, asMap, type JsonMap } from '@/core/json';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { person } from '@/core/player';
import type { GameHeadModel } from '@/line/game_card_model';
import { isOutright } from '@/line/game_facts';
import { forLatest } from '@/line/keep_equal';
import { recommendedSportQuery, suggestedBetsGamesQuery } from '../../data/highlight_queries';
import { GamesBySportProvider } from '../../shared/games_by_sport_provider';

type Games = readonly GameHeadModel[];

export interface RecommendedOptions {
  limit: number;
  hasRaces?: boolean;
  /** What the back-end suggests to this player, in place of what the partner promotes. */
  suggestedBets?: boolean;
}

/** A few games for the player to see without asking for them. */
export class RecommendedSportProvider extends GamesBySportProvider {
  // Judged only when a game comes or goes: a card that is without prices for a moment says so, and keeps its place.
  private readonly withOdds = forLatest(
    (games: Games): Games =>
      games.filter(({ id }) => {
        const game = this.feed.game(id);
        return game && !isOutright(game) && game.market.some(({ events }) => events.length > 0);
      }),
  );

  /** How many games may come. */
  private most: number;

  /** `markets`: those that the player can choose from. Without it the games come with the winner market alone. */
  constructor(
    orbel: Orbel,
    private readonly options: RecommendedOptions,
    private readonly markets?: JsonMap,
  ) {
    super(orbel);
    this.most = options.limit;
    if (!options.suggestedBets) {
      this.feed.open(recommendedSportQuery(options, markets));
      return;
    }
    const request = { command: 'get_suggested_bets', params: {}, rid: 'GET_SUGGESTED_BETS' };
    const suggestions = this.own(
      new KeptAnswer(orbel, request, ({ data }) => [
        ...new Set(asList(data).flatMap((bet) => asInt(asMap(bet).game) || [])),
      ]),
    );
    this.feed.changeWith(
      suggestions,
      () => suggestions.data ?? [],
      (ids) => suggestedBetsGamesQuery(ids, markets),
    );
    // A player who logs in gets suggestions of their own. The visitor's games stay until those are here.
    this.own(person.addListener(() => void suggestions.load()));
    void suggestions.load();
  }

  override get allGames(): Games {
    return this.withOdds(super.allGames);
  }

  /** More games are on their way. */
  get isGrowing(): boolean {
    return this.feed.isChanging;
  }

  /** Asks for as many games again, unless these are all that there are. */
  readonly showMore = (): void => {
    const { options, markets } = this;
    if (this.feed.games.length < this.most) return;
    this.most += options.limit;
    this.feed.change(recommendedSportQuery({ ...options, limit: this.most }, markets));
  };
}

export const newRecommendedSport = (
  options: RecommendedOptions,
  markets?: JsonMap,
): RecommendedSportProvider => new RecommendedSportProvider(OrbelSocket, options, markets);
