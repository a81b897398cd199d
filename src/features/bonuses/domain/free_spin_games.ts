import { asInt, asList, asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { CasinoUrls } from '@/features/casino/shared/casino_urls';
import { CasinoCatalogue } from '@/features/casino/shared/catalogue';
import type { CasinoGameModel } from '@/features/casino/shared/game_model';
import { getFreeSpinGameIdQuery } from './bonuses_queries';

/** The games on which free spins are played. */
export class FreeSpinGames extends ChangeNotifier {
  /** `base`: the catalogue's address when the game was asked for. It names the language. */
  private readonly games = new Map<number, { game: CasinoGameModel | null; base: string }>();
  private readonly asked = new Set<number>();

  constructor(private readonly orbel: Orbel) {
    super();
  }

  /** The game of some free spins, by their `externalId`. Null: nobody could say which game it is. */
  find = (externalId: number): CasinoGameModel | null | undefined => this.games.get(externalId)?.game;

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
    const id = error ? 0 : asInt(asList(asMap(data.details).Result)[0]);
    const result = id ? await CasinoCatalogue.fetchByIds([String(id)]) : undefined;
    this.asked.delete(externalId);
    const game = result?.data?.[0];
    if (game || !known?.game) this.games.set(externalId, { game: game ?? null, base });
    this.notifyListeners();
  }
}

locator.register(FreeSpinGames, () => new FreeSpinGames(OrbelSocket), 'player');
