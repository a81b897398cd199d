import { ChangeNotifier } from '@/core/notifier';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { CasinoUrls } from '@/features/casino/shared/casino_urls';
import { CasinoCatalogue } from '@/features/casino/shared/catalogue';
import type { CasinoGameModel } from '@/features/casino/shared/game_model';
import { hasSameItems } from '@/line/keep_equal';
import type { FavoritesProvider } from './favorites_provider';

/** The starred casino games, the newest star last. Only those that aren't known yet are asked for. */
export class FavoriteCasinoProvider extends ChangeNotifier {
  data: readonly CasinoGameModel[] | null = null;
  private known = new Map<string, CasinoGameModel>();
  /** The catalogue's address when the known games were asked for. It names their language. */
  private base = '';
  private asked = '';
  private isFailed = false;

  constructor(private readonly favorites: FavoritesProvider) {
    super();
    this.own(favorites.addListener(() => this.takeIds()));
    this.takeIds();
  }

  get status(): LoadStatus {
    if (this.isFailed) return 'error';
    return this.asked ? 'loading' : this.favorites.status;
  }

  override notifyListeners(): void {
    const games = [...this.favorites.casinoGameIds].flatMap((id) => this.known.get(id) ?? []);
    if (this.status !== 'loaded' && games.length === 0) this.data = null;
    else if (!this.data || !hasSameItems(this.data, games)) this.data = games;
    super.notifyListeners();
  }

  async load(): Promise<void> {
    if (this.favorites.status === 'error') return void this.favorites.load();
    this.asked = '';
    this.takeIds();
  }

  private takeIds(): void {
    const { base } = CasinoUrls;
    if (base !== this.base) this.known = new Map();
    this.base = base;
    const missing = [...this.favorites.casinoGameIds].filter((id) => !this.known.has(id));
    const asked = missing.length ? `${base} ${missing}` : '';
    const isNew = asked !== this.asked;
    this.asked = asked;
    // The games that could not be fetched may no longer be starred.
    if (isNew) this.isFailed = false;
    if (missing.length && isNew) void this.fetch(missing);
    this.notifyListeners();
  }

  private async fetch(ids: readonly string[]): Promise<void> {
    this.isFailed = false;
    const { asked } = this;
    const { data, error } = await CasinoCatalogue.fetchByIds(ids);
    // A star has come or gone in the meantime, or the language has changed.
    if (this.isDisposed || asked !== this.asked) return;
    this.isFailed = error !== undefined;
    for (const game of data ?? []) this.known.set(game.externalGameId, game);
    // Games that the catalogue no longer has aren't waited for.
    if (!error) this.asked = '';
    this.notifyListeners();
  }
}
