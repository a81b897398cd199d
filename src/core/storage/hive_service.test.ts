// @vitest-environment jsdom
import { IDBFactory, IDBObjectStore } from 'fake-indexeddb';
import { beforeEach, expect, it, vi } from 'vitest';

/** The service as a new start of the client has it. */
async function start(early = 0) {
  // Forgetting the loaded modules gives each start an empty memory, so whatever it finds must have
  // been stored outside the module.
  vi.resetModules();
  const { HiveService } = await import('./hive_service');
  // Not awaited, and before `init` on purpose: this is a write that comes while the stored values
  // are not loaded yet.
  if (early) void HiveService.putToMain('format', early);
  await HiveService.init();
  return HiveService;
}

beforeEach(() => {
  // A new factory has no databases, so no test finds what another has stored.
  vi.stubGlobal('indexedDB', new IDBFactory());
});

it('brings everything back at the next start', async () => {
  const first = await start();
  await first.putToMain('pinned', { 4: [1, 2] });
  await first.putToMain('format', 3);
  await first.putToMain('old', true);
  await first.deleteFromMain('old');

  const second = await start();
  expect(second.getFromMain('pinned', {})).toEqual({ 4: [1, 2] });
  expect(second.getFromMain('format', 0)).toBe(3);
  expect(second.getFromMain('old', false)).toBe(false);
  // The stored value is an object and the fallback a text: a value of another kind than the
  // fallback is not handed out.
  expect(second.getFromMain('pinned', 'another kind')).toBe('another kind');
  // 3 is on disk, but the 5 written before `init` is newer, and loading must not overwrite it.
  expect((await start(5)).getFromMain('format', 0)).toBe(5);
});

it('knows at the next start what was under way when the disk was full', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const first = await start();
  await first.putToMain('player.open.payments', [1]);
  // From here on each write to the database fails, while reading still works and would give the
  // old [1].
  const full = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  await first.putToMain('player.open.payments', [2, 1]);
  const second = await start();
  expect(second.getFromMain('player.open.payments', [])).toEqual([2, 1]);
  // Writing has to work again before the next put, which is to clear what the failed one left
  // behind.
  full.mockRestore();
  await second.putToMain('player.open.payments', [3]);
  // The value that the database refused was kept in `localStorage`. Once a write gets through,
  // that copy has to go, or it could hide the newer [3] at the next start.
  expect([localStorage.length, (await start()).getFromMain('player.open.payments', [])]).toEqual([0, [3]]);
});

it('is not changed through what it gave or took', async () => {
  const box = await start();
  const list = [1];
  await box.putToMain('list', list);
  // Neither this change to the list handed in nor the next one, to a list handed out, may reach
  // the stored value.
  list.push(2);
  box.getFromMain<number[]>('list', []).push(3);
  expect(box.getFromMain('list', [])).toEqual([1]);
});

it('takes over what another tab writes, and puts none of it back', async () => {
  // Two instances of the module over the same database act as two tabs.
  const one = await start();
  const other = await start();
  const heard = vi.fn();
  other.onChangeElsewhere('pinned', heard);
  await one.putToMain('pinned', [1]);
  await one.putToMain('format', 3);
  // News from the other tab comes with a delay. `format` was written last, so `pinned` is expected
  // to be there once it has arrived.
  await vi.waitFor(() => expect(other.getFromMain('format', 0)).toBe(3));
  await other.putToMain('pinned', [...other.getFromMain<number[]>('pinned', []), 2]);
  // The one call is for the value from the other tab. Neither the write to `format` nor this tab's
  // own write to `pinned` adds another.
  expect(heard).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(one.getFromMain('pinned', [])).toEqual([1, 2]));
  await other.deleteFromMain('pinned');
  await vi.waitFor(() => expect(one.getFromMain('pinned', [])).toEqual([]));
});

it('starts without a storage that never answers', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  // The request that `open` returns never fires an event, so nothing but a time limit can end the
  // wait.
  vi.stubGlobal('indexedDB', { open: () => ({}) });
  const started = start();
  // The module loads asynchronously, so the clock may be moved on only once `init` has set its
  // timer.
  await vi.waitFor(() => expect(vi.getTimerCount()).toBe(1));
  vi.advanceTimersByTime(3_000);
  vi.useRealTimers();
  const box = await started;
  void box.putToMain('format', 3);
  // The write was not awaited: a value can be read back from memory at once, whatever becomes of
  // storing it.
  expect(box.getFromMain('format', 0)).toBe(3);
});

it('goes on in memory where the browser refuses storage, and all that tabs share', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const refuse = () => {
    throw new DOMException('refused', 'SecurityError');
  };
  vi.stubGlobal('indexedDB', { open: refuse });
  vi.stubGlobal('BroadcastChannel', refuse);
  // Both refusals are thrown during the start or later use, and none may reach the caller.
  const box = await start();
  await box.putToMain('format', 3);
  expect(box.getFromMain('format', 0)).toBe(3);
});
