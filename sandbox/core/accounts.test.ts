import { expect, it } from 'vitest';
import { Accounts } from './accounts';
import type { Client, Json } from './orbel';

const device = () => ({ isProven: true }) as Client;

it('tells every client of a player what moved, until the player logs out', () => {
  const accounts = new Accounts();
  const player = accounts.create({ username: 'anna', balance: 10 });
  const [phone, tablet] = [device(), device()];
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

it('lets nobody in without the proof, nor anybody bet who owes more than a password', () => {
  const accounts = new Accounts();
  const player = accounts.create({ username: 'sam', asks: 'secondFactor' });
  expect(() => accounts.login(player, {} as Client)).toThrow('refused with 27');
  const [phone, tablet] = [device(), device()];
  const token = accounts.login(player, phone, true);
  accounts.restore(token, tablet);
  for (const client of [phone, tablet]) {
    expect(() => accounts.requirePlayer(client)).toThrow('refused with 2047');
    expect(accounts.requireComer(client)).toBe(player);
  }
  accounts.complete(phone);
  expect(accounts.requirePlayer(tablet)).toBe(player);
});
