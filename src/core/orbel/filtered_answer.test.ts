/*
 * Creates the same answer anew to act out reloads, with the filter kept in the tab's store between
 * them.
 */
import { expect, it } from 'vitest';
import { reload } from '../storage/tab_store';
import { FilteredAnswer } from './filtered_answer';
import { ScriptedOrbel } from './testing';

it('finds its filter again after a reload, with its days, and begins anew with its page', () => {
  const create = () =>
    new FilteredAnswer<{ day: Date | null }, null>(
      new ScriptedOrbel(),
      { day: null },
      () => null,
      () => null,
      'days',
      true,
    );
  const filter = { day: new Date(2027, 0, 2) };
  // It isn't disposed, just as in a reload: `dispose` would delete the stored filter, as it does
  // further down.
  void create().setSelectedFilter(filter);
  const reloaded = create();
  expect(reloaded.selectedFilter).toEqual(filter);
  reloaded.dispose();
  expect(create().selectedFilter).toEqual({ day: null });

  void create().setSelectedFilter(filter);
  // The filter is still stored, but one that belongs to its page is read only during a reload.
  reload.isOver = true;
  expect(create().selectedFilter).toEqual({ day: null });
});
