import { expect, it } from 'vitest';
import { Accounts } from './accounts';
import type { Client, Json } from './orbel';

it('tells every client of a player what moved, until the player logs out', () => {
  const accounts = new Accounts();
  const player = accounts.create({ username: 'anna', balance: 10 });
  const [phone, tablet] = [{}, {}] as Client[];
  if (!phone || !tablet) throw new Error();
  const token = accounts.login(player, phone);
  accounts.restore(token, tablet);
  const news: Json[] = [];
  for (const _client of [phone, tablet]) accounts.watch(player, (changes) => news.push(changes));

  accounts.move(player, -0.1);
  accounts.move(player, -0.2);
  expect(news).toHaveLength(4);
  expect(news.at(-1)).toEqual({ profile: { [player.id]: { balance: 9.7 } } });
  accounts.logout(phone);
  expect([accounts.playerOf(phone), accounts.playerOf(tablet)]).toEqual([undefined, undefined]);
});
