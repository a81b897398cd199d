// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { IDBFactory } from 'fake-indexeddb';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { locator } from './locator';
import { beginPlayer, endPlayer } from './player';
import { HiveService } from './storage/hive_service';
import { Store } from './storage/store';
import { TabStore } from './storage/tab_store';

class Bets {
  readonly dispose = vi.fn();
}
/**
 * Throws when it is ended, to show that one failing `dispose` doesn't keep `Bets` from being
 * ended.
 */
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
  // The methods are called without their class here, so they must work without `this`.
  const storages = [HiveService.putToMain, Store.set, TabStore.set];
  for (const put of storages) {
    put('player.token', 'secret');
    put('theme', 'dark');
  }

  endPlayer();
  expect(bets.dispose).toHaveBeenCalledOnce();
  // The player's instance is made anew after the end, while the client's `Theme` stays the same
  // one.
  expect(locator.get(Bets)).not.toBe(bets);
  expect(locator.get(Theme)).toBe(theme);
  for (const read of [HiveService.getFromMain, Store.get, TabStore.get]) {
    expect([read('player.token', ''), read('theme', '')]).toEqual(['', 'dark']);
  }
  // Nobody has begun, so there is no id to put anything aside for. A copy under another key would
  // show up here; "theme" is in both storages, but counts as one key.
  expect(Object.keys({ ...localStorage, ...sessionStorage })).toEqual(['theme']);

  TabStore.set('player.token', 'secret');
  // With `true` only the tab's own storage is emptied, which is why the value was put there alone.
  endPlayer(true);
  expect(TabStore.get('player.token', '')).toBe('');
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
  // False, as nothing is under way for "8", and what "7" has left must not be shown to them.
  expect(beginPlayer('8')).toBe(false);
  expect(payment()).toBe('');
  endPlayer();
  expect(beginPlayer('7')).toBe(true);
  // The two visits of "8" and their end must leave untouched what was put aside for "7".
  expect([...reads(), payment()]).toEqual(['sent', 'sent', 'sent']);
  endPlayer();
});

it('puts aside once what a full storage keeps in memory', () => {
  beginPlayer('7');
  Store.set('player.open.bet', 'sent');
  // From here on every write fails. The storage still holds "sent", and only the memory knows
  // "sent again".
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  Store.set('player.open.bet', 'sent again');
  endPlayer();
  // Storage takes writes again before the player returns. The newer value has to come back, not
  // the one that the storage held when it became full.
  vi.restoreAllMocks();
  beginPlayer('7');
  expect(Store.get('player.open.bet', '')).toBe('sent again');
  endPlayer();
});

describe('on a device whose storage opens after the start', () => {
  const SLOW_MS = 10_000;

  /** A start of the client, with the disk as the last one has left it. */
  async function start(disk: IDBFactory, isSlow: boolean) {
    // Loads the modules anew, as a page start does, with no state of the last one. Tests therefore
    // have to use the functions that `start` returns, not those imported above.
    vi.resetModules();
    // Hands out an empty request at once and opens the real database 10 s later. The handlers are
    // looked up only when an event fires, so the caller can set them after `open` has returned,
    // and `result` is filled in before they run.
    const open = (name: string) => {
      const request: Record<string, unknown> = {};
      setTimeout(() => {
        const real = disk.open(name);
        for (const event of ['onupgradeneeded', 'onsuccess'] as const)
          real[event] = () => {
            request.result = real.result;
            (request[event] as () => void)();
          };
      }, SLOW_MS);
      return request;
    };
    vi.stubGlobal('indexedDB', isSlow ? { open } : disk);
    const [player, { HiveService }] = await Promise.all([
      import('./player'),
      import('./storage/hive_service'),
    ]);
    const isOpen = HiveService.init();
    // `init` has to settle by now although the disk opens only after 10 s: the client starts
    // without it.
    if (isSlow) await vi.advanceTimersByTimeAsync(3_000);
    await isOpen;
    const read = (key: string) => HiveService.getFromMain<string[]>(key, []);
    const arrive = async () => {
      await vi.advanceTimersByTimeAsync(SLOW_MS);
      // This write ends when the disk has been read.
      await HiveService.putToMain('theme', 'dark');
    };
    return { ...player, HiveService, read, arrive };
  }

  let disk: IDBFactory;
  // Leaves a disk and a localStorage that belong to "7", with one finished list and one still
  // under way. It runs before the timers are faked, so this first start needs nobody to move the
  // time.
  beforeEach(async () => {
    localStorage.clear();
    disk = new IDBFactory();
    const { beginPlayer, HiveService } = await start(disk, false);
    beginPlayer('7');
    await HiveService.putToMain('player.payments', ['old']);
    await HiveService.putToMain('player.open.payments', ['sent']);
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  // The disk names "7" as its owner while "8" is playing, so its things are put aside or dropped
  // when it is read at last.
  it('keeps what the player before has left from the next one, and for their own return', async () => {
    const { endLeftovers, beginPlayer, endPlayer, HiveService, read, arrive } = await start(disk, true);
    endLeftovers();
    beginPlayer('8');
    // Not awaited: the write ends only when the disk has been read, and the time stands still
    // until `arrive`.
    void HiveService.putToMain('player.payments', ['new']);
    void HiveService.deleteFromMain('player.open.payments');
    await arrive();
    expect([read('player.payments'), read('player.open.payments')]).toEqual([['new'], []]);
    endPlayer();
    beginPlayer('7');
    // The finished payments of "7" are gone, but the open one is back: the deletion by "8" didn't
    // touch it.
    expect([read('player.payments'), read('player.open.payments')]).toEqual([[], ['sent']]);
  });

  it('joins it with what the same player has begun since, and says so', async () => {
    const { beginPlayer, playerStorage, HiveService, read, arrive } = await start(disk, true);
    const heard = vi.fn();
    playerStorage.addListener(heard);
    HiveService.onChangeElsewhere('player.open.payments', heard);
    beginPlayer('7');
    void HiveService.putToMain('player.payments', ['new']);
    void HiveService.putToMain('player.open.payments', ['new']);
    void HiveService.deleteFromMain('player.open.payments');
    await arrive();
    // The new entries come before the old ones. The deletion took away only what was begun in this
    // start, so "sent" from the disk remains.
    expect([read('player.payments'), read('player.open.payments')]).toEqual([['new', 'old'], ['sent']]);
    // Both listeners share `heard`, so this is the sum of their calls.
    expect(heard).toHaveBeenCalledTimes(2);
  });

  // The first start ends before its 10 s are over, so the disk still names "7". By then
  // localStorage has no owner, and the second start sees from the difference that the things have
  // to go.
  it('notices it at the next start, if it never came in this one', async () => {
    (await start(disk, true)).endLeftovers();
    vi.useRealTimers();
    const { beginPlayer, read } = await start(disk, false);
    beginPlayer('8');
    expect([read('player.payments'), read('player.open.payments')]).toEqual([[], []]);
  });
});
