import { IDBFactory } from 'fake-indexeddb';
import { beforeEach, expect, it, vi } from 'vitest';

/** The service as a new start of the client has it. */
async function start() {
  vi.resetModules();
  const { HiveService } = await import('./hive_service');
  await HiveService.init();
  return HiveService;
}

beforeEach(() => {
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
  expect(second.getFromMain('pinned', 'another kind')).toBe('another kind');
});

it('is not changed through what it gave or took', async () => {
  const box = await start();
  const list = [1];
  await box.putToMain('list', list);
  list.push(2);
  box.getFromMain<number[]>('list', []).push(3);
  expect(box.getFromMain('list', [])).toEqual([1]);
});

it('goes on in memory where the browser refuses storage', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.stubGlobal('indexedDB', {
    open: () => {
      throw new DOMException('refused', 'SecurityError');
    },
  });
  const box = await start();
  await box.putToMain('format', 3);
  expect(box.getFromMain('format', 0)).toBe(3);
});
