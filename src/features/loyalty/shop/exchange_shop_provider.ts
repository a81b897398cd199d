import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { type ActOptions, type ActOutcome, act } from '@/core/orbel/act';
import { Busy } from '@/core/orbel/busy';
import { FilteredAnswer } from '@/core/orbel/filtered_answer';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { now } from '@/core/time/now';
import { pause } from '@/values/pause';
import {
  type ExchangeShopItem,
  ExchangeShopItems,
  type ExchangeShopItemType,
  itemTypes,
} from './exchange_items';
import {
  blankFilter,
  getShopOrders,
  type LoyaltyFilterModel,
  readShopOrders,
  type ShopOrder,
} from './shop_orders';

/** Where a reload finds the chosen types again. */
const TYPES_KEY = `${OF_PLAYER}filter.items`;

/** How long a purchase waits for the latest price. */
const PRICE_MS = 2_000;

/** An item, at the price that the player has read. */
type Priced = Pick<ExchangeShopItem, 'id' | 'price'>;

/** What the player buys for points, and has bought. */
export class ExchangeShopProvider extends ChangeNotifier {
  /** Empty: all of them. */
  selectedItemTypes = TabStore.get<readonly ExchangeShopItemType[]>(TYPES_KEY, []);
  readonly orders: FilteredAnswer<LoyaltyFilterModel, readonly ShopOrder[]>;
  /** The latest orders, whatever the filter is: they tell whether one has arrived whose answer was lost. */
  private readonly latest: KeptAnswer<readonly ShopOrder[]>;
  private readonly busy = this.handOn(new Busy<string>());

  constructor(
    private readonly orbel: Orbel,
    private readonly items: Pick<ExchangeShopItems, 'data' | 'load'>,
  ) {
    super();
    this.orders = this.handOn(
      this.own(new FilteredAnswer(orbel, blankFilter, getShopOrders, readShopOrders, 'orders')),
    );
    this.latest = this.own(new KeptAnswer(orbel, () => getShopOrders(blankFilter), readShopOrders));
  }

  /** The item that is being bought; empty while there is none. */
  get buying(): string {
    return this.busy.first ?? '';
  }

  /** All types are as good as none. */
  updateItemTypes(types: readonly ExchangeShopItemType[]): void {
    this.selectedItemTypes = types.length === itemTypes().length ? [] : types;
    TabStore.set(TYPES_KEY, this.selectedItemTypes);
    this.notifyListeners();
  }

  get filterModel(): LoyaltyFilterModel {
    return this.orders.selectedFilter;
  }

  setFilterModel = (filter: LoyaltyFilterModel): Promise<void> => this.orders.setSelectedFilter(filter);

  /** Null while another order is under way. */
  async createShopOrder(item: Priced): Promise<ActOutcome | null> {
    if (this.buying) return null;
    const outcome = await this.busy.run(item.id, () => this.order(item));
    if (this.orders.status !== 'idle') void this.orders.load();
    return outcome;
  }

  private order(item: Priced): Promise<ActOutcome> {
    const params = { created_ts: Math.round(now()), shop_order_items: [{ item_id: item.id, count: 1 }] };
    return act(this.orbel, { command: 'create_shop_order', params, rid: 'CREATE_SHOP_ORDER' }, () =>
      this.prepare(item),
    );
  }

  private async prepare(item: Priced): Promise<ActOptions | ActOutcome> {
    const [known] = await Promise.all([
      this.latest.note((all) => all.map(({ id }) => id)),
      Promise.race([this.items.load(), pause(PRICE_MS)]),
    ]);
    // An order names no price: the back-end takes the one of now, whatever the player has read.
    const latest = this.items.data?.find(({ id }) => id === item.id);
    if (latest && latest.price !== item.price)
      return { is: 'refused', text: tr('ORBEL_ERRORS.AMOUNT_CHANGED'), code: '' };
    const isThere = (all: readonly ShopOrder[]) => all.some(({ id }) => !known?.includes(id));
    // An order that isn't there may still arrive: a second one would cost the points twice.
    return { look: async () => (known && (await this.latest.look(isThere))) || null };
  }
}

locator.register(
  ExchangeShopProvider,
  () => new ExchangeShopProvider(OrbelSocket, locator.get(ExchangeShopItems)),
  'player',
);
