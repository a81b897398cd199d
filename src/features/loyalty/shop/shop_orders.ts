import { asInt, asNumber, type JsonMap } from '@/core/json';
import { readEach } from '@/core/map_parsing';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { Period } from '@/navigation/choosers/period';
import { LAST_MONTH, windowOfDays } from '@/navigation/history/periods';

/** What the player has bought for points. */
export interface ShopOrder {
  id: number;
  /** In seconds. */
  created: number;
  /** In seconds; 0 while the order is on its way. */
  delivered: number;
  state: number;
  /** In points. */
  price: number;
}

const STATE = 'LOYALTY_PROGRAM.HISTORY.CARD.STATE';

/** The states of an order, with the back-end's words for them. Names are keys. */
export const loyaltyStates = [
  { name: `${STATE}.ALL`, value: 'NULL' },
  { name: `${STATE}.IN_PROC`, value: '1' },
  { name: `${STATE}.SHIP`, value: '2' },
  { name: `${STATE}.DELIVER`, value: '3' },
  { name: `${STATE}.CANCEL`, value: '4' },
] as const;

export interface LoyaltyFilterModel {
  state: (typeof loyaltyStates)[number]['value'];
  /** Null: the last month. */
  dateRange: Period | null;
}

export const blankFilter: LoyaltyFilterModel = { state: 'NULL', dateRange: null };

export function getShopOrders({ state, dateRange }: LoyaltyFilterModel): OrbelRequest {
  const { from, to } = windowOfDays(dateRange, LAST_MONTH);
  return {
    command: 'get_shop_orders',
    params: { created_start: from, created_end: to, state },
    rid: 'GET_SHOP_ORDERS',
  };
}

export const readShopOrders = ({ data }: JsonMap): readonly ShopOrder[] =>
  readEach('shop orders', data, (order) => ({
    id: asInt(order.Id),
    created: asInt(order.Created),
    delivered: asInt(order.Delivered),
    state: asInt(order.State),
    price: asNumber(order.Price),
  }));
