/*
 * Checks which fields are shown or editable as values change. Forms get their values before
 * `setUpForm`, which works out visibility from them; later changes go through `fill`, and `shown`
 * reduces the result to names in document order.
 */
import { expect, it } from 'vitest';
import { followChange, renewForm, setUpForm } from './dependencies';
import { readFormDocument } from './form_document';
import { allElements, changeElement, type Form, findByName, makeForm, mapForm } from './form_element';

const field = (name: string, watched: string, text: string, value: string) => ({
  name,
  type: 'text',
  dependencies: [{ related_field_name: watched, related_field_values: [text], value }],
});
/**
 * A chain: "none" in occupation shows income_source, whose value decides on the other two. The
 * empty text makes iban hide while income_source is empty, or hidden itself.
 */
const document = readFormDocument([
  [
    [
      { name: 'occupation', type: 'text' },
      field('income_source', 'occupation', 'none', 'show'),
      field('reason_text', 'income_source', 'other', 'show'),
      field('iban', 'income_source', '', 'hide'),
    ],
  ],
]);
const begin = (values: Record<string, string>): Form =>
  setUpForm(
    mapForm(makeForm(document), (element) => ({ ...element, value: values[element.item.name] ?? '' })),
  );

function fill(form: Form, name: string, value: string): Form {
  const element = findByName(form, name);
  if (!element) throw new Error(name);
  // `element` was found before the change and still holds the old value, so the new one is laid
  // over it.
  return followChange(changeElement(form, element.key, { value }), { ...element, value });
}
const shown = (form: Form) =>
  allElements(form).flatMap(({ item, isHidden }) => (isHidden ? [] : String(item.name)));

it('takes a hidden field for an empty one, from the start on and after a change elsewhere', () => {
  const hidden = ['occupation'];
  const all = ['occupation', 'income_source', 'reason_text', 'iban'];
  // income_source holds "other", which would show reason_text, but "teacher" hides it and it
  // counts as empty.
  expect(shown(begin({ occupation: 'teacher', income_source: 'other' }))).toEqual(hidden);

  const initial = begin({ occupation: 'none' });
  const chosen = fill(initial, 'income_source', 'other');
  const gone = fill(chosen, 'occupation', 'teacher');
  expect([shown(chosen), shown(gone)]).toEqual([all, hidden]);
  // Both typed values are laid over `initial`, where income_source is visible, so "teacher" has to
  // hide it again.
  expect(shown(renewForm(gone, initial, initial))).toEqual(hidden);
  // Only income_source was typed here: "teacher" comes from the fresh form.
  expect(shown(renewForm(chosen, initial, begin({ occupation: 'teacher' })))).toEqual(hidden);
  expect(shown(renewForm(chosen, initial, initial))).toEqual(all);
});

it('begins a field that watches two others as the last condition in its document says', () => {
  const watch = (name: string, value: string) => ({
    related_field_name: name,
    related_field_values: [value],
    value: 'show',
  });
  const shownBy = (...dependencies: object[]) => {
    const fields = [
      { name: 'product', type: 'text', value: 'a' },
      { name: 'period', type: 'text' },
    ];
    return shown(
      setUpForm(makeForm(readFormDocument([[[...fields, { name: 'city', type: 'text', dependencies }]]]))),
    );
  };
  const [product, period] = [watch('product', 'a'), watch('period', 'b')];
  // product meets its condition, the empty period fails its own. With period last, city is hidden
  // and two names remain; with product last, three.
  expect([shownBy(product, period).length, shownBy(period, product).length]).toEqual([2, 3]);
});

it('lets players correct after a reload what the form locks, but they have had to fill in themselves', () => {
  const document = readFormDocument([[[{ name: 'birth_date', type: 'date', readOnly: true }]]]);
  // Value and lock are equal in both runs; only `isChosen` differs.
  const isEditable = (isChosen: boolean) =>
    allElements(
      setUpForm(mapForm(makeForm(document), (one) => ({ ...one, value: '1990-05-14', isChosen }))),
    )[0]?.isEditable;
  expect([isEditable(true), isEditable(false)]).toEqual([true, false]);
});
