/*
 * Runs isStillOffered on two readings of one selection, to pin down which changes between them the
 * player must agree to and which pass unasked.
 */
import { expect, it } from 'vitest';
import { ACCEPT_ANY, isStillOffered, loadingSelection } from './bet_event_details';

// Each row gives name, expected result, later reading, earlier reading and accept mode.
it.each<[string, boolean, object, object?, number?]>([
  ['at the odds that were read', true, {}],
  ['at other odds', false, { newPrice: 1.1 }],
  ['at odds that read the same', true, { newPrice: 3.9987654 }],
  ['at worse odds, to who accepts any', true, { newPrice: 1.1 }, {}, ACCEPT_ANY],
  ['no more, to who accepts any odds', false, { broken: true }, {}, ACCEPT_ANY],
  [
    'with others of its game, for less than all were worth together',
    false,
    { betBuilderCombinedCoefficient: 3 },
    { betBuilderCombinedCoefficient: 4.46 },
  ],
  ['with others whose odds nobody knows yet', false, { isPriceOpen: true }],
])('a selection is still there %s: %s', (_, isOffered, now, read = {}, mode = 0) => {
  const known = { eventId: 1, gameId: 1, price: 4, newPrice: 4 };
  // A row's own fields override the known ones: a later newPrice of 1.1 makes the odds fall from
  // 4.
  const [before, after] = [read, now].map((own) => loadingSelection({ ...known, ...own }));
  expect(before && after && isStillOffered(before, after, mode)).toBe(isOffered);
});
