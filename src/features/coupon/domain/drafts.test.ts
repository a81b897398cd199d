/*
 * Checks that an offer is dropped together with its selection, while the stake of the multiple
 * stays.
 */
import { expect, it } from 'vitest';
import { EMPTY_DRAFT } from './bet_draft';
import { loadingSelection, selectionKey } from './bet_event_details';
import { draftsFor } from './drafts';

it('forgets the odds asked for on a selection that leaves a multiple: it can come back with another line', () => {
  const [one, two, three] = [1, 2, 3].map((id) => loadingSelection({ eventId: id, gameId: id }));
  if (!one || !two || !three) throw new Error();
  const offers = new Map([one, two].map((own) => [selectionKey(own), '2.5']));
  const drafts = new Map([['multiple', { ...EMPTY_DRAFT, stake: '5', offers }]]);
  // The inner call drops the second selection and its offer; the outer one brings the selection
  // back, and finds nothing to restore.
  const later = draftsFor([one, two, three], draftsFor([one, three], drafts));
  expect(later.get('multiple')).toMatchObject({ stake: '5', offers: new Map([[selectionKey(one), '2.5']]) });
});
