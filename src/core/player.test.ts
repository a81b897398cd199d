// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, it, vi } from 'vitest';
import { locator } from './locator';
import { beginPlayer, endPlayer } from './player';
import { HiveService } from './storage/hive_service';
import { Store } from './storage/store';
import { TabStore } from './storage/tab_store';

class Bets {
  readonly dispose = vi.fn();
}
class Stubborn {
  dispose() {
    throw new Error('has never been opened');
  }
}
class Theme {}

it('leaves nothing of a player, and everything else', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  locator.register(Stubborn, () => new Stubborn(), 'player');
  locator.register(Bets, () => new Bets(), 'player');
  locator.register(Theme, () => new Theme(), 'client');
  await HiveService.init();
  const [bets, theme] = [locator.get(Bets), locator.get(Theme)];
  locator.get(Stubborn);
  const storages = [HiveService.putToMain, Store.set, TabStore.set];
  for (const put of storages) {
    put('player.token', 'secret');
    put('theme', 'dark');
  }

  endPlayer();
  expect(bets.dispose).toHaveBeenCalledOnce();
  expect(locator.get(Bets)).not.toBe(bets);
  expect(locator.get(Theme)).toBe(theme);
  for (const read of [HiveService.getFromMain, Store.get, TabStore.get]) {
    expect([read('player.token', ''), read('theme', '')]).toEqual(['', 'dark']);
  }
  expect(Object.keys({ ...localStorage, ...sessionStorage })).toEqual(['theme']);
});

it('puts aside what is still under way, for the same player alone', async () => {
  await HiveService.init();
  const reads = () => [TabStore, Store].map((storage) => storage.get('player.open.bet', ''));
  const payment = () => HiveService.getFromMain('player.open.payment', '');
  beginPlayer('7');
  for (const put of [Store.set, TabStore.set]) put('player.open.bet', 'sent');
  await HiveService.putToMain('player.open.payment', 'sent');
  endPlayer();
  expect([...reads(), payment()]).toEqual(['', '', '']);
  expect(beginPlayer('8')).toBe(false);
  expect(payment()).toBe('');
  endPlayer();
  expect(beginPlayer('7')).toBe(true);
  expect([...reads(), payment()]).toEqual(['sent', 'sent', 'sent']);
  endPlayer();
});
