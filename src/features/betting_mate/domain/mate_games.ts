import { multipleOdds } from '@/bets/figures/bet_odds';
import { tr } from '@/core/language/tr';
import type { OrbelRequest } from '@/core/orbel/queries';
import { PREMATCH_GAMES } from '@/line/coming_games';
import type { EventModel } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import { isOutright } from '@/line/game_facts';
import { LineFeed } from '@/line/line_feed';
import { lineQuery } from '@/line/line_query';
import type { MarketModel } from '@/line/market_model';
import type { BettingMateRecommendationModel } from '../data/assistant';

const distinct = (ids: readonly number[]) => [...new Set(ids)].filter(Boolean);

function gamesSubscription(all: readonly BettingMateRecommendationModel[]): OrbelRequest {
  const markets = distinct(all.map(({ marketId }) => marketId));
  return lineQuery('BETTING_MATE_GAMES_SUB', PREMATCH_GAMES, () => ({
    game: { id: { '@in': distinct(all.map(({ gameId }) => gameId)) } },
    ...(markets.length > 0 && { market: { id: { '@in': markets } } }),
  }));
}

/** A recommended selection as the line has it now. */
export interface MateLeg {
  recommendation: BettingMateRecommendationModel;
  game: GameCardModel;
  market: MarketModel;
  event: EventModel;
  /** The selection takes no bets for the moment. */
  isPaused: boolean;
}

/** What the line says of recommended selections. */
export class MateGames extends LineFeed {
  private asked: readonly string[] = [];
  /** Each selection as it was last: markets come and go while their game stays. */
  private readonly known = new WeakMap<BettingMateRecommendationModel, MateLeg>();

  /** Asks the line for these selections, unless all are known. The ones in sight stay until the others are here. */
  follow(recommendations: readonly BettingMateRecommendationModel[]): void {
    const wanted = recommendations.map(({ gameId, marketId }) => `${gameId}/${marketId}`);
    if (wanted.every((one) => this.asked.includes(one)) && (wanted.length || !this.asked.length)) return;
    this.asked = wanted;
    if (recommendations.length) this.change(gamesSubscription(recommendations));
    else this.close();
  }

  /** Undefined where this very selection was never offered, or its game has gone: another isn't what was recommended. */
  legOf = (recommendation: BettingMateRecommendationModel): MateLeg | undefined => {
    const { gameId, selectionId } = recommendation;
    const game = this.game(gameId);
    if (!game || isOutright(game)) return undefined;
    const market = game.market.find(({ events }) => events.some(({ id }) => id === selectionId));
    const event = market?.events.find(({ id }) => id === selectionId);
    const known = this.known.get(recommendation);
    if (!market || !event) return known && { ...known, game, isPaused: true };
    const leg = { recommendation, game, market, event, isPaused: game.isBlocked || event.price <= 0 };
    this.known.set(recommendation, leg);
    return leg;
  };

  /** The line hasn't told yet, or can't. */
  get isWaiting(): boolean {
    return this.status === 'loading' || this.status === 'error' || this.isChanging;
  }

  legsOf(recommendations: readonly BettingMateRecommendationModel[]): MateLeg[] {
    return recommendations.flatMap((one) => this.legOf(one) ?? []);
  }

  /** Says which of the selections can't be had, or not any more; empty where none is missing. */
  tellGone(recommendations: readonly BettingMateRecommendationModel[]): string {
    if (this.isWaiting) return '';
    const names = recommendations
      .filter((one) => !this.legOf(one))
      .map((one) => {
        const game = this.known.get(one)?.game;
        const [team1, team2] = game ? [game.team1Name, game.team2Name] : [one.homeTeamName, one.awayTeamName];
        return tr('BETTING_MATE.TEAMS_VS', { team1, team2 });
      });
    return names.length ? tr('BETTING_MATE.SELECTION_GONE', { name: names.join(', ') }) : '';
  }
}

export const isAnyPaused = (legs: readonly MateLeg[]): boolean => legs.some(({ isPaused }) => isPaused);

/** The odds of the selections in sight together, as the slip will say them. 0 while one of them can't be had. */
export const totalOddsOf = (legs: readonly MateLeg[]): number =>
  legs.length && !isAnyPaused(legs) ? multipleOdds(legs.map(({ event }) => event.price)) : 0;
