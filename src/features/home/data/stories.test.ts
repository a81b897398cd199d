/*
 * Checks that readStories copes with mixed spellings and useless entries.
 */
import { expect, it, vi } from 'vitest';
import { readStories } from './stories';

it('reads stories in both spellings, and leaves out only what is of no use, as one without a picture', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const deep_links = { href: { type: ' casino ', params: {} } };
  // The null under deepLinks must not hide the value under deep_links. The text 'x' and the story
  // without a picture drop out, but their group stays for the sake of story 4.
  const stories = [{ id: 4, src: 'a.png', deepLinks: null, deep_links }, 'x', { id: 5 }];
  expect(readStories([{ id: 3, stories }])).toMatchObject([
    { id: 3, stories: [{ id: 4, deepLinks: { href: { type: 'casino' } } }] },
  ]);
  expect(readStories({ id: 1 })).toEqual([]);
});
