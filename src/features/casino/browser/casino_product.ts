import { KeptContent } from '@/core/cms/kept_content';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { version } from '@/core/version';
import { CasinoUrls } from '../shared/casino_urls';
import { type GamesQuery, readCategories, readProviders } from '../shared/catalogue';
import {
  type CasinoGameModel,
  CasinoGameTypesEnum,
  type CasinoMenuCategoryModel,
  type CasinoProvidersModel,
  uniteGames,
} from '../shared/game_model';
import { GamesList } from '../shared/games_list';

/** No category: all games of the product. */
export const ALL_GAMES = '';
/** The catalogue can name a lobby among the categories of the live casino: all its tables. */
const LIVE_LOBBY = 'casinoLiveLobbyTabId';
const numberOf = (categoryId: string): string => (categoryId === LIVE_LOBBY ? ALL_GAMES : categoryId);

const { slotsCasino, liveCasino } = CasinoGameTypesEnum;
const SEARCHED_TOGETHER: readonly CasinoGameTypesEnum[] = [slotsCasino, liveCasino];

/** Slots, live casino, virtual sports and the like: categories, providers, games, and what the player has chosen. */
export class CasinoProduct extends ChangeNotifier {
  readonly categories: KeptContent<CasinoMenuCategoryModel[]>;
  /** The same choice for all categories. */
  selectedProviders: readonly CasinoProvidersModel[];
  /** Where they are kept: a reload comes back to them. */
  private readonly key: string;
  /** The providers that a link has named last, until the player chooses. */
  private wanted = '';
  private readonly providers = new Map<string, KeptContent<CasinoProvidersModel[]>>();
  private readonly lists = new Map<string, GamesList>();

  constructor(
    private readonly orbel: Orbel,
    readonly view: CasinoGameTypesEnum,
  ) {
    super();
    this.key = `${OF_PLAYER}casino providers ${version} ${view}`;
    this.selectedProviders = TabStore.get<readonly CasinoProvidersModel[]>(this.key, []);
    this.categories = this.own(
      new KeptContent(orbel, () => CasinoUrls.categories(view), readCategories, {
        storedAs: `casino categories ${view}`,
      }),
    );
  }

  /** The providers that have games in a category. */
  providersOf(categoryId: string): KeptContent<CasinoProvidersModel[]> {
    let providers = this.providers.get(categoryId);
    if (!providers) {
      const address = () => CasinoUrls.providers(this.view, numberOf(categoryId));
      providers = this.own(new KeptContent(this.orbel, address, readProviders));
      this.providers.set(categoryId, providers);
    }
    return providers;
  }

  /** The chosen providers that have games in a category; all chosen ones while nobody knows which those are. */
  chosenOf(categoryId: string): readonly CasinoProvidersModel[] {
    const offered = this.providersOf(categoryId).data;
    return offered
      ? offered.filter(({ name }) => this.selectedProviders.some((chosen) => chosen.name === name))
      : this.selectedProviders;
  }

  /** Whether none of the chosen providers has a game in a category. */
  isNoneOffered = (categoryId: string): boolean =>
    this.selectedProviders.length > 0 && this.chosenOf(categoryId).length === 0;

  gamesOf(categoryId: string): GamesList {
    let list = this.lists.get(categoryId);
    if (!list) {
      list = this.own(new GamesList());
      this.lists.set(categoryId, list);
    }
    return list;
  }

  /** Asks for the first games of a category, unless they are there. */
  async open(categoryId: string): Promise<void> {
    // As a repeated try: the view, which the wait for it would change, may be what asks.
    if (this.categories.status === 'error') void this.categories.load(true);
    const providers = this.providersOf(categoryId);
    if (this.selectedProviders.length && !providers.data) await providers.load();
    // Live tables are shown also where none is of a chosen provider, below a line that says so.
    if (this.isNoneOffered(categoryId) && this.view !== CasinoGameTypesEnum.liveCasino) return;
    this.gamesOf(categoryId).show(this.queryOf(categoryId));
  }

  /** What of the catalogue a category shows. */
  queryOf = (categoryId: string): GamesQuery => ({
    view: this.view,
    category: numberOf(categoryId),
    providers: this.chosenOf(categoryId).map(({ name }) => name),
  });

  /** What a search in a category looks through. Among all slots, players also look for a roulette, and the other way round. */
  searchedIn(categoryId: string): GamesQuery[] {
    const query = this.queryOf(categoryId);
    const isAll = categoryId === ALL_GAMES && SEARCHED_TOGETHER.includes(this.view);
    const others = isAll ? SEARCHED_TOGETHER.filter((view) => view !== this.view) : [];
    return [query, ...others.map((view) => ({ ...query, view }))];
  }

  /** The providers whose codes a link names, "A,B", as far as there are any. Null while the list isn't here. */
  providersNamed(codes: string): readonly CasinoProvidersModel[] | null {
    const { data } = this.providersOf(ALL_GAMES);
    return data && codes.split(',').flatMap((code) => data.find(({ name }) => name === code) ?? []);
  }

  /**
   * Chooses the providers that a link names. Where none is known all games are shown; a list that can't be had
   * changes nothing.
   */
  async chooseProviders(codes: string): Promise<void> {
    this.wanted = codes;
    if (!this.providersNamed(codes)) await this.providersOf(ALL_GAMES).load();
    const found = this.providersNamed(codes);
    if (found && this.wanted === codes) this.setSelectedProviders(found);
  }

  setSelectedProviders(providers: readonly CasinoProvidersModel[]): void {
    this.wanted = '';
    this.selectedProviders = providers;
    TabStore.set(this.key, providers);
    this.notifyListeners();
  }

  /** What has been loaded so far of the games that a category shows. */
  knownGames(categoryId: string): readonly CasinoGameModel[] {
    const isFiltered = categoryId !== ALL_GAMES || this.selectedProviders.length > 0;
    if (isFiltered) {
      // During a search the list may still be that of an earlier choice of providers.
      const list = this.gamesOf(categoryId);
      return list.answers(this.queryOf(categoryId)) ? list.games : [];
    }
    return uniteGames(...[...this.lists.values()].map(({ games }) => games));
  }
}

/** One product of each kind for the whole client, so that a page finds its games as it has left them. */
class CasinoProducts extends ChangeNotifier {
  private readonly products = new Map<CasinoGameTypesEnum, CasinoProduct>();

  of(view: CasinoGameTypesEnum): CasinoProduct {
    const product = this.products.get(view) ?? this.own(new CasinoProduct(OrbelSocket, view));
    this.products.set(view, product);
    return product;
  }
}

locator.register(CasinoProducts, () => new CasinoProducts(), 'player');

export const casinoProduct = (view: CasinoGameTypesEnum): CasinoProduct =>
  locator.get(CasinoProducts).of(view);
