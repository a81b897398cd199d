/*
 * Checks when PopupMemory lets a pop-up be seen, and how nested notification entries become a flat
 * list. The first test moves one faked clock and reads the same storage through new instances, so
 * its steps depend on their order.
 */
import { expect, it, vi } from 'vitest';
import { parseCmsNotificationEntries } from '@/core/cms/crm_entries';
import { HiveService } from '@/core/storage/hive_service';
import { TabStore } from '@/core/storage/tab_store';
import { readPopups } from '../data/popups';
import { PopupMemory } from './popup_memory';

it('shows a pop-up again when its time has come, and never one that nobody wants to see', async () => {
  // Only Date is faked, so the timers that asynchronous storage may need keep running.
  vi.useFakeTimers({ toFake: ['Date'] });
  await HiveService.init();
  // The bare string is dropped and number 5 has no visible content, so four pop-ups remain and
  // `empty` must be undefined.
  const [halfHour, everyRun, onceEver, unwanted, empty] = readPopups([
    { id: 1, title: 'Clay week', repeat_time: '0.5' },
    'nonsense',
    { id: 2, title: 'Playoffs', repeat_time: -1 },
    { id: 3, title: 'Cup night', repeat_time: 0 },
    { id: 4, title: 'Face-off' },
    { id: 5, title: '', content: '<p>&nbsp;</p>' },
  ]);
  if (!halfHour || !everyRun || !onceEver || !unwanted || empty) throw new Error('not read');
  const memory = new PopupMemory();
  const all = [halfHour, everyRun, onceEver, unwanted];
  const seen = (own: PopupMemory) => all.filter((popup) => own.mayShow(popup)).map(({ id }) => id);
  expect(seen(memory)).toEqual([1, 2, 3, 4]);
  for (const popup of all) memory.markAsShown(popup);
  memory.dismiss(unwanted);
  vi.advanceTimersByTime(29 * 60_000);
  expect(seen(memory)).toEqual([]);
  // Now 30 minutes have passed, which is 0.5 * 60; at 29 it was still too early.
  vi.advanceTimersByTime(60_000);
  expect(seen(memory)).toEqual([1]);
  // After a reload, and in the next visit.
  expect(seen(new PopupMemory())).toEqual([1]);
  // Stands for a new visit. Numbers 2 and 4 go by this key, but 4 is still dismissed.
  TabStore.delete('popups.shown');
  expect(seen(new PopupMemory())).toEqual([1, 2]);
  memory.dismiss(unwanted, false);
  expect(seen(new PopupMemory())).toEqual([1, 2, 4]);
  vi.useRealTimers();
});

it('finds what the partner has picked, also one level deeper', () => {
  const entries = parseCmsNotificationEntries({
    a: { type: 'banner', id: '5', platforms: { mobile: 1 }, component: { id: 7, slug: 'home' } },
    b: { x: { Id: 6, ClientId: '9' }, y: 3 },
    c: 7,
  });
  expect(entries).toEqual([
    { type: 'banner', id: 5, clientId: 0, groups: ['7', 'home'], isMobile: true },
    { type: '', id: 6, clientId: 9, groups: [], isMobile: false },
  ]);
});
