/*
 * Pins sports through one PinnedSports and reads them back through others, with fake-indexeddb in
 * place of the browser's database.
 */
import 'fake-indexeddb/auto';
import { expect, it } from 'vitest';
import { HiveService } from '@/core/storage/hive_service';
import { PinnedSports } from './pinned_sports';

it('keeps pins in their order, apart for live and prematch', async () => {
  await HiveService.init();
  const live = new PinnedSports('PINNED_LIVE_SPORTS');
  // The second 7 takes the pin away and the last one appends it again, so 7 ends up behind 3.
  for (const id of [7, 3, 7, 7]) live.setPinSport(id);
  expect(new PinnedSports('PINNED_LIVE_SPORTS').ids).toEqual([3, 7]);
  expect(new PinnedSports('PINNED_PREMATCH_SPORTS').ids).toEqual([]);
  expect(live.first([1, 7, 2, 3], (id) => id)).toEqual([7, 3, 1, 2]);
});
