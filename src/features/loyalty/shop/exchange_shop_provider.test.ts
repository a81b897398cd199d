/*
 * Buys the same item twice through the provider, with a scripted back-end, to show that a price
 * changed in between stops the second order.
 */
import { expect, it } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import type { ExchangeShopItem } from './exchange_items';
import { ExchangeShopProvider } from './exchange_shop_provider';

it('orders nothing at another price than the player has read', async () => {
  const read = { id: '7', price: '400' } as ExchangeShopItem;
  const items = { data: [read], load: async () => {} };
  const orbel = new ScriptedOrbel({ get_shop_orders: { data: [] }, create_shop_order: {} });
  const shop = new ExchangeShopProvider(orbel, items);
  expect(await shop.createShopOrder(read)).toMatchObject({ is: 'done' });
  // The loaded item now costs 900 against the 400 read, so the count below stays at one.
  items.data = [{ ...read, price: '900' }];
  expect(await shop.createShopOrder(read)).toMatchObject({ is: 'refused' });
  expect(orbel.asked('CREATE_SHOP_ORDER')).toHaveLength(1);
});
