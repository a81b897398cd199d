import { roundPrice } from '@/core/config/price';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { EventModel } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import { isOutright } from '@/line/game_facts';
import { LineFeed } from '@/line/line_feed';
import { lineQuery, PREMATCH_GAMES } from '@/line/line_query';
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
}

/** What the line says of recommended selections. */
export class MateGames extends LineFeed {
  private asked: readonly string[] = [];

  /** Those that are shown stay until the others are here. Leaving some out asks for nothing. */
  follow(recommendations: readonly BettingMateRecommendationModel[]): void {
    const wanted = recommendations.map(({ gameId, marketId }) => `${gameId}/${marketId}`);
    if (wanted.every((one) => this.asked.includes(one)) && (wanted.length || !this.asked.length)) return;
    this.asked = wanted;
    if (recommendations.length) this.change(gamesSubscription(recommendations));
    else this.close();
  }

  /** Undefined where the line doesn't offer just this selection any more: another isn't what was recommended. */
  legOf = (recommendation: BettingMateRecommendationModel): MateLeg | undefined => {
    const { gameId, selectionId } = recommendation;
    const game = this.game(gameId);
    if (!game || isOutright(game) || game.isBlocked) return undefined;
    const market = game.market.find(({ events }) => events.some(({ id }) => id === selectionId));
    const event = market?.events.find(({ id }) => id === selectionId);
    return market && event && event.price > 0 ? { recommendation, game, market, event } : undefined;
  };

  legsOf(recommendations: readonly BettingMateRecommendationModel[]): MateLeg[] {
    return recommendations.flatMap((one) => this.legOf(one) ?? []);
  }
}

/** Of the selections that are shown, and no others; as the slip will say it. */
export const totalOddsOf = (legs: readonly MateLeg[]): number =>
  legs.length ? roundPrice(legs.reduce((product, { event }) => product * event.price, 1)) : 0;
