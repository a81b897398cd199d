/*
 * Offers items for loyalty points, takes orders for them and tells how far each order has come. An
 * order costs its points at once, and an item with an offer gives the player a bonus in the same
 * step. Orders are kept in memory for each player, with the time they were made but without a
 * state: `progressOf` works that out from their age whenever the list is asked for.
 */
import { type Offer, promoBet, promoSpins } from '../bonuses/offers';
import { art, type Scene } from '../content/art';
import type { Player } from '../core/accounts';
import { merge } from '../core/documents';
import type { Product } from '../core/limits';
import { Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { cents, money } from '../core/sums';

const WIDTH = 732;
const HEIGHT = 354;

const shot = (scene: Scene, at: [number, number]) =>
  art(scene, { width: WIDTH, height: HEIGHT, zoom: 0.7, turn: -24, at, ball: { x: 366, y: 186, r: 118 } });

/** Red and cream wool on a dark bench. */
function scarf(): string {
  // Twelve stripes, 26.6 apart but 26.7 wide: the small overlap keeps the bench from showing
  // through between them. The last ends at 159.3, just inside the scarf's edge at 160.
  const stripes = Array.from(
    { length: 12 },
    (_, i) =>
      `<rect x="${-160 + i * 26.6}" y="-32" width="26.7" height="62" fill="${i % 2 ? '#f2efe6' : '#c62f3c'}"/>`,
  );
  const fringes = Array.from({ length: 10 }, (_, i) => `M-160 ${-29 + i * 6.2}h-16M159 ${-29 + i * 6.2}h16`);
  // The view box is half of `WIDTH` by half of `HEIGHT`, so the drawing keeps its proportions and
  // nothing is cut off.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 366 177" width="${WIDTH}" height="${HEIGHT}" preserveAspectRatio="xMidYMid slice">
    <defs><linearGradient id="light" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#ffe9c4" stop-opacity=".16"/><stop offset="1" stop-color="#0a0f1c" stop-opacity=".55"/></linearGradient></defs>
    <rect width="366" height="177" fill="#2b3a55"/><rect width="366" height="177" fill="url(#light)"/>
    <g transform="translate(183 92) rotate(-14)"><rect x="-150" y="-16" width="320" height="62" opacity=".28"/>
      ${stripes.join('')}<path d="${fringes.join('')}" stroke="#f2efe6" stroke-width="2.6"/><rect x="-160" y="-32" width="320" height="62" fill="url(#light)"/></g></svg>`;
}

const OF_SPORT = 1;
const OF_CASINO = 2;
/**
 * Has no entry in `PRODUCTS`, so orders of this type skip the check of a product.
 */
const OTHER = -1;

interface Item {
  id: number;
  type: number;
  /** In points. */
  price: number;
  title: string;
  description: string;
  /**
   * A function, so that the picture is drawn when the list is first asked for and not on loading.
   */
  picture: () => string;
  /** A bonus, which the player has at once. Items without one have to be sent. */
  offer?: Offer;
}

const ITEMS: readonly Item[] = [
  {
    id: 301,
    type: OF_SPORT,
    price: 400,
    title: 'Free bet of 10 €',
    offer: { ...promoBet, id: 4207 },
    description: '<p>For any sport. It waits in your bonuses for seven days.</p>',
    picture: () => shot('football', [420, 150]),
  },
  {
    id: 302,
    type: OTHER,
    price: 1_150,
    title: 'Matchday scarf',
    picture: scarf,
    description: '<p>Soft wool, woven in red and cream.</p><p>Sent to your door within ten days.</p>',
  },
  {
    id: 303,
    type: OF_CASINO,
    price: 250,
    title: '20 free spins',
    offer: { ...promoSpins, id: 4305 },
    description: '<p>Rounds at the lowest stake that cost you nothing.</p>',
    picture: () => shot('casino', [366, 186]),
  },
  {
    id: 304,
    type: OTHER,
    price: 2_400,
    title: 'Match ball',
    description: '<p>The one of the season, pumped up and signed by nobody yet.</p>',
    picture: () => shot('basketball', [300, 220]),
  },
];

const IN_PROCESS = 1;
const SHIPPED = 2;
const DELIVERED = 3;
/** A parcel here is fast. */
const SHIPPED_S = 20;
/**
 * Counted from the order, like `SHIPPED_S`, and not from the shipping: a parcel is under way from
 * 20 to 120 seconds after the order.
 */
const DELIVERED_S = 120;

interface Order {
  id: number;
  item: Item;
  created: number;
}

/** How far an order has come. */
function progressOf({ item, created }: Order): { state: number; delivered: number } {
  if (item.offer) return { state: DELIVERED, delivered: created };
  // All in seconds. An order made at 1000 is shipped when looked at from 1020 on. Looked at in
  // 1130 it is delivered, at 1120 and not at the time of asking.
  const age = Date.now() / 1000 - created;
  if (age >= DELIVERED_S) return { state: DELIVERED, delivered: created + DELIVERED_S };
  return { state: age >= SHIPPED_S ? SHIPPED : IN_PROCESS, delivered: 0 };
}

/** What an item is for, by its type. */
const PRODUCTS: Readonly<Record<number, Product>> = { [OF_SPORT]: 'Sport', [OF_CASINO]: 'Casino' };

const WRONG_ITEM = 2435;
const TOO_FEW_POINTS = 2443;

/** What players can have for their points, and what they have ordered. */
export function enterShop({ accounts, bonuses, content, documents, orbel, pictures }: Sandbox): void {
  merge(documents.settings, { casino: { enableExchangeShopInLoyalty: true } });
  content.set('exchange-items', () => ({
    data: ITEMS.map(({ id, type, price, title, description, picture }) => {
      const src = `exchange/${id}`;
      // Each picture is drawn once and then served from `pictures` under the same name.
      if (!pictures.has(src)) pictures.set(src, picture());
      return { id, type, price: price.toFixed(2), title, description, medias: [{ src }] };
    }),
  }));

  const orders = new WeakMap<Player, Order[]>();
  let nextOrder = 73_104;
  // The checks all come before the first change, so a refused order costs no points and leaves no
  // trace. Success answers with no data.
  orbel.commands.set('create_shop_order', ({ created_ts, shop_order_items: wanted }, client) => {
    const player = accounts.requirePlayer(client);
    // In milliseconds, other than most times.
    if (!(Number(created_ts) > 1e12)) throw new Refusal(WRONG_ITEM);
    // Something that is no list, or an empty one, gives an `item_id` of undefined, which matches
    // no item and is refused below.
    const [{ item_id, count } = {}, ...more] = Array.isArray(wanted) ? wanted : [];
    const item = ITEMS.find(({ id }) => String(id) === item_id);
    if (!item || count !== 1 || more.length) throw new Refusal(WRONG_ITEM);
    const product = PRODUCTS[item.type];
    // The player must be allowed to use the product that a bonus is for. The fault is itself the
    // code of the refusal.
    const fault = product && accounts.productFault(player, product);
    if (fault) throw new Refusal(fault);
    // Reckoned in hundredths to keep fractions exact: 900 points less 250 are 90000 − 25000 =
    // 65000, which `money` turns back into 650. Having exactly the price is enough.
    const left = cents(Number(player.profile.loyalty_point)) - cents(item.price);
    if (left < 0) throw new Refusal(TOO_FEW_POINTS);
    accounts.change(player, { loyalty_point: money(left) });
    if (item.offer) bonuses.give(player, item.offer);
    const order = { id: nextOrder++, item, created: Math.floor(Date.now() / 1000) };
    // Newest first, the order in which the list is answered.
    orders.set(player, [order, ...(orders.get(player) ?? [])]);
  });
  orbel.commands.set('get_shop_orders', ({ created_start, created_end, state: wanted }, client) => ({
    data: (orders.get(accounts.requirePlayer(client)) ?? []).flatMap((order) => {
      const { id, item, created } = order;
      const { state, delivered } = progressOf(order);
      const isWanted = wanted === 'NULL' || wanted === String(state);
      // Both bounds are in seconds and belong to the span. A bound that is left out becomes NaN,
      // with which no comparison holds, so it excludes nothing.
      if (!isWanted || created < Number(created_start) || created > Number(created_end)) return [];
      return [{ Id: id, Created: created, Delivered: delivered, State: state, Price: item.price }];
    }),
  }));
}
