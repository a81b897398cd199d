import { aboveZero, asList, asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { CasinoUrls } from '@/features/casino/shared/casino_urls';
import { CasinoCatalogue } from '@/features/casino/shared/catalogue';
import type { CasinoGameModel } from '@/features/casino/shared/game_model';
import { getFreeSpinGameIdQuery } from './bonuses_queries';

/** Of the games of a bonus, so many are looked for: the first needn't be offered in the player's country. */
const MOST = 24;

/** The games on which free spins are played. */
export class FreeSpinGames extends ChangeNotifier {
  /** `base`: the catalogue's address when the game was asked for. It names the language. */
  private readonly games = new Map<
    number,
    { game: CasinoGameModel | null; isOffered: boolean; base: string }
  >();
  private readonly asked = new Set<number>();

  constructor(private readonly orbel: Orbel) {
    super();
  }

  /** The game of some free spins, by their `externalId`. Null: none is offered, or nobody could say which it is. */
  find = (externalId: number): CasinoGameModel | null | undefined => this.games.get(externalId)?.game;

  /** False: the catalogue doesn't have the game any more, or not in the player's country. */
  isOffered = (externalId: number): boolean => this.games.get(externalId)?.isOffered ?? true;

  /**
   * Asks while the game is missing, or named in another language. One that couldn't be had is asked for again the next
   * time.
   */
  async load(externalId: number): Promise<void> {
    const known = this.games.get(externalId);
    const { base } = CasinoUrls;
    if ((known?.game && known.base === base) || this.asked.has(externalId)) return;
    this.asked.add(externalId);
    const { error, data } = await askOrbel(this.orbel, getFreeSpinGameIdQuery(externalId));
    const all = error ? [] : asList(asMap(data.details).Result);
    const ids = all.flatMap((id) => aboveZero(id) ?? []).map(String);
    const found = ids.length ? (await CasinoCatalogue.fetchByIds(ids.slice(0, MOST))).data : undefined;
    this.asked.delete(externalId);
    const isFirst = ({ externalGameId }: CasinoGameModel) => externalGameId === ids[0];
    const game = found?.find(isFirst) ?? found?.[0] ?? null;
    const isOffered = found?.length !== 0;
    if (game || !known?.game) this.games.set(externalId, { game, isOffered, base });
    this.notifyListeners();
  }
}

locator.register(FreeSpinGames, () => new FreeSpinGames(OrbelSocket), 'player');
