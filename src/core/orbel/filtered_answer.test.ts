import { expect, it } from 'vitest';
import { FilteredAnswer } from './filtered_answer';
import { ScriptedOrbel } from './testing';

it('finds its filter again after a reload, with its days, and begins anew once its page was closed', () => {
  const create = () =>
    new FilteredAnswer<{ day: Date | null }, null>(
      new ScriptedOrbel(),
      { day: null },
      () => null,
      () => null,
      'days',
    );
  const filter = { day: new Date(2027, 0, 2) };
  void create().setSelectedFilter(filter);
  const reloaded = create();
  expect(reloaded.selectedFilter).toEqual(filter);
  reloaded.dispose();
  expect(create().selectedFilter).toEqual({ day: null });
});
