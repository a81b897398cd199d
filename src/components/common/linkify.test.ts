/*
 * Checks which stretches of a text become links and with which href, and that the pieces joined
 * give the text back unchanged.
 */
import { expect, it } from 'vitest';
import { linkify } from './linkify';

it('finds addresses in a text, without the sentence around them', () => {
  const links = (text: string) => linkify(text).flatMap(({ text, href }) => (href ? [[text, href]] : []));
  expect(links('See https://a.example/x?y=1, or (www.b.example).')).toEqual([
    ['https://a.example/x?y=1', 'https://a.example/x?y=1'],
    ['www.b.example', 'https://www.b.example'],
  ]);
  expect(links('Write to help@c.example!')).toEqual([['help@c.example', 'mailto:help@c.example']]);
  // None fits: the first has no http or www, 2.50 has no @, and 3@home no dot after it.
  expect(links('javascript:alert(1) at 2.50, or 3@home')).toEqual([]);

  const text = 'a https://a.example b';
  expect(
    linkify(text)
      .map((piece) => piece.text)
      .join(''),
  ).toBe(text);
});
