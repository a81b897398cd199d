/*
 * Checks that `readPageLayout` flattens rows and columns into one list, and throws where there is
 * no list at all.
 */
import { expect, it } from 'vitest';
import { readPageLayout } from './page_layout';

it('gives the components of a page in their order, whatever groups them', () => {
  const text = {
    type: 'COMPONENT',
    name: 'TextWidget',
    settings: { title: 'Hello' },
    content: [{ name: 'Hidden' }],
  };
  const layout = [
    { type: 'ROW', content: [{ type: 'COLUMN', content: [{ name: 'Slider' }, text] }] },
    { type: 'ROW' },
    7,
    { type: 'SOMETHING', name: 'BoostedBets', settings: 'none' },
  ];
  // The 7 still counts as a component, with an empty name, while the row without content adds
  // nothing.
  expect(readPageLayout({ layout }).map(({ name }) => name)).toEqual([
    'Slider',
    'TextWidget',
    '',
    'BoostedBets',
  ]);
  expect(readPageLayout({ layout })[1]?.settings).toEqual({ title: 'Hello' });
  // Two components come from the first block and one from the other.
  expect(readPageLayout({ layout: { 1: layout[0], 3: layout[3] } })).toHaveLength(3);
  expect(readPageLayout({ layout: [] })).toEqual([]);
  for (const wrong of [null, {}, { layout: null }]) expect(() => readPageLayout(wrong)).toThrow();
});
