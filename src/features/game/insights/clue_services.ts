import { Config } from '@/core/config/config';
import { RequestSystem } from '@/core/http/request_system';
import { asMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { GameEdition } from '../settings';
import { type BetInsightModel, readInsights } from './bet_insight';
import { RocketBets } from './rocket_bets';

/** An outside service that knows what speaks for selections. */
export interface ClueService {
  /** The clues of a match that hasn't started. */
  fetch(gameId: number, language: string, signal: AbortSignal): Promise<readonly BetInsightModel[]>;
  /** The address of the socket that tells of matches in play. */
  socket(): string;
  /** What the socket wants to know beside the match. */
  greeting(): JsonMap;
}

const PATH = '/prematch/v2';

export const insightsService: ClueService = {
  async fetch(gameId, lang, signal) {
    const base = GameEdition.betInsightsUrl.replace(/\/$/, '');
    const url = `${base}${base.includes(PATH) ? '' : PATH}/${gameId}/${Config.partnerId}`;
    const decoder = (body: unknown) => readInsights(asMap(body).clues, lang);
    const { data } = await RequestSystem.get(url, { queryParameters: { lang }, decoder, signal });
    return data ?? [];
  },
  socket: () => GameEdition.betInsightsLiveSocket,
  greeting: () => ({ partner_id: Config.partnerId, replace_all: true }),
};

export const rocketBetsService: ClueService = {
  async fetch(gameId, language) {
    const all = locator.get(RocketBets);
    await all.load(language);
    return all.of(gameId, language);
  },
  socket: () => GameEdition.rocketBetLiveSocket,
  greeting: () => ({}),
};
