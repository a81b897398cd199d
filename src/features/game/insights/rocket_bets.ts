import { RequestSystem } from '@/core/http/request_system';
import { asMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { GameCardModel } from '@/line/game_card_model';
import { isNotStarted } from '@/line/game_facts';
import { GameEdition } from '../settings';
import { type BetInsightModel, readInsights } from './bet_insight';

const PAUSE_MS = 60_000;
/** After this time there are matches that the collection doesn't know. */
const OLD_MS = 3 * 3_600_000;
const NONE: readonly BetInsightModel[] = [];

interface Collection {
  games: JsonMap;
  /** The advice of the games that were asked for, as it is shown. */
  read: Map<number, readonly BetInsightModel[]>;
}

/**
 * What speaks for bets on matches. The service tells it at once for all matches that haven't started, in one
 * language.
 */
export class RocketBets extends ChangeNotifier {
  private readonly collections = new Map<string, Collection>();
  private readonly requests = new Map<string, Promise<void>>();

  /** Called by every view that shows advice. It fetches once in a few hours, and a minute after a failure. */
  load(language: string): Promise<void> {
    const request = this.requests.get(language) ?? this.fetch(language);
    this.requests.set(language, request);
    return request;
  }

  of(gameId: number, language: string): readonly BetInsightModel[] {
    const collection = this.collections.get(language);
    if (!collection || !(gameId in collection.games)) return NONE;
    const known = collection.read.get(gameId) ?? readInsights(collection.games[gameId], language);
    collection.read.set(gameId, known);
    return known;
  }

  /** A match in play keeps its mark: what is worth saying of it changes with every minute. */
  isAvailable(game: GameCardModel, language: string): boolean {
    if (!isNotStarted(game)) return game.id in (this.collections.get(language)?.games ?? {});
    return this.of(game.id, language).length > 0;
  }

  private async fetch(languages: string): Promise<void> {
    if (!GameEdition.isRocketBetEnabled) return;
    const url = `${GameEdition.rocketBetUrl}/prematch/collection/all`;
    const { data } = await RequestSystem.get(url, { queryParameters: { languages }, decoder: asMap });
    setTimeout(() => this.requests.delete(languages), data ? OLD_MS : PAUSE_MS);
    if (!data) return;
    // The new answer leaves out matches that have started since: they keep their mark.
    const games = { ...this.collections.get(languages)?.games, ...data };
    this.collections.set(languages, { games, read: new Map() });
    this.notifyListeners();
  }
}

locator.register(RocketBets, () => new RocketBets(), 'client');
