import { expect, it, vi } from 'vitest';
import { readStories } from './stories';

it('reads stories in both spellings, and leaves out only what is of no use', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const deep_links = { href: { type: ' casino ', params: {} } };
  expect(readStories([{ id: 3, stories: [{ id: 4, deepLinks: null, deep_links }, 'x'] }])).toMatchObject([
    { id: 3, stories: [{ id: 4, deepLinks: { href: { type: 'casino' } } }] },
  ]);
  expect(readStories({ id: 1 })).toEqual([]);
});
