// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { JsonMap } from '../json';
import { accountId } from '../player';
import { Store } from '../storage/store';
import { SavedAnswer } from './saved_answer';
import { ScriptedOrbel } from './testing';

let stars: string[];
let orbel: ScriptedOrbel;
const open = () =>
  new SavedAnswer(
    orbel,
    { command: 'get_stars', params: {}, rid: 'STARS' },
    (data: JsonMap) => data.stars as string[],
  );
/**
 * "SAVE" has no reply of its own, so the promise stays open until the test calls
 * `orbel.answer('SAVE')`. Awaiting it earlier would hang.
 */
const save = (kept: SavedAnswer<string[]>, star: string) =>
  kept.carryOut(
    { command: 'save', params: {}, rid: 'SAVE' },
    (all) => [...all.filter((one) => one !== star), star],
    {},
  );
const read = async (kept: SavedAnswer<string[]>) => {
  await kept.load();
  return kept.data;
};

beforeEach(() => {
  vi.useFakeTimers();
  stars = ['a'];
  // A function, so that each load is given the `stars` of that moment.
  orbel = new ScriptedOrbel({ STARS: () => ({ stars }) });
  accountId.value = '7';
});
afterEach(() => {
  accountId.value = '';
  vi.useRealTimers();
});

it('keeps what was saved until an answer knows of it, also on a page opened anew, but no longer', async () => {
  const kept = open();
  await kept.load();
  const saving = save(kept, 'b');
  orbel.answer('SAVE');
  await saving;
  // The back-end still says ['a']. The "b" is laid over it, also for the second instance, since
  // corrections are shared by account and rid.
  expect([await read(kept), await read(open())]).toEqual([
    ['a', 'b'],
    ['a', 'b'],
  ]);
  stars = ['a', 'b'];
  // Laying "b" over ['a', 'b'] changes nothing, so the correction is dropped here. That is why the
  // next ['a'] stays as it is.
  expect(await read(kept)).toEqual(['a', 'b']);
  // Taken back on another device.
  stars = ['a'];
  expect(await read(kept)).toEqual(['a']);
});

it('follows another tab that takes back what was saved here', async () => {
  const kept = open();
  kept.addListener(() => {});
  await kept.load();
  const saving = save(kept, 'b');
  orbel.answer('SAVE');
  await saving;
  const key = Object.keys(localStorage).find((name) => name.includes('changed')) ?? '';
  // Browsers send this event only to other tabs, so the test has to play the other tab itself.
  dispatchEvent(new StorageEvent('storage', { key, storageArea: localStorage }));
  await vi.advanceTimersByTimeAsync(0);
  // The correction is gone before its 40 s are over, and the data is again what the back-end says.
  expect([Store.get(key, ''), kept.data]).toEqual([expect.stringContaining('7 STARS'), ['a']]);
});

it('lays nothing over the answer of another wallet, where the player has gone meanwhile', async () => {
  const kept = open();
  await kept.load();
  const saving = save(kept, 'b');
  // The account changes between sending and answer, so `carryOut` doesn't call `correct`.
  accountId.value = '8';
  orbel.answer('SAVE');
  await saving;
  expect(await read(kept)).toEqual(['a']);
});
