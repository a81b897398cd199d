/*
 * Checks which selections `findConflicts` marks, by looking up the key of each one in its result.
 * The helpers build selections that have finished loading, since those still loading are left out
 * of the search.
 */
import { afterEach, expect, it } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { type BetEventDetailsModel, loadingSelection, selectionKey } from './bet_event_details';
import { findConflicts } from './selection_list';

/**
 * Gives each selection an event id of its own, also across the rows.
 */
let id = 0;
const selection = (gameId: number, known: Partial<BetEventDetailsModel> = {}): BetEventDetailsModel =>
  loadingSelection({ eventId: ++id, gameId, isLoading: false, title: `W${id}`, ...known });
const leg = (gameId: number, known: Partial<BetEventDetailsModel> = {}) =>
  selection(gameId, { isBetBuilderEvent: true, sportId: 1, ...known });

afterEach(() => PartnerConfig.setFromMap({}));

// One missing express id makes its whole game unclear, so both selections of game 1 clash while
// game 2 is untouched. A refused leg is marked itself, but is left out when the other legs are
// compared.
it.each([
  ['different games', [selection(1), selection(2)], [false, false]],
  [
    'one game, different express ids',
    [selection(1, { expressId: 1 }), selection(1, { expressId: 2 })],
    [false, false],
  ],
  [
    'one game, the same express id',
    [selection(1, { expressId: 1 }), selection(1, { expressId: 1 })],
    [true, true],
  ],
  [
    'one game, an express id missing',
    [selection(1, { expressId: 1 }), selection(1), selection(2)],
    [true, true, false],
  ],
  ['legs of a bet builder', [leg(1), leg(1)], [false, false]],
  ['legs of a sport that has no bet builder', [leg(1, { sportId: 2 }), leg(1, { sportId: 2 })], [true, true]],
  ['a leg beside a single', [leg(1), selection(1)], [true, true]],
  ['one that is still loading', [selection(1), selection(1, { isLoading: true })], [false, false]],
  [
    'a leg that the bet builder refused',
    [leg(1, { betBuilderRejected: true }), leg(1), leg(1)],
    [true, false, false],
  ],
])('marks conflicts: %s', (_, selections, marks) => {
  // Without this the partner has no bet builder, and legs of one game would clash.
  PartnerConfig.setFromMap({ bet_builder_ih_enabled: true });
  const conflicts = findConflicts(selections);
  expect(selections.map((own) => conflicts.has(selectionKey(own)))).toEqual(marks);
});
