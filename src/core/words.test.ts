// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { asHtml, asWords } from './words';

// `<2.5` is no tag, as no letter follows the bracket. A line break in the source becomes a space
// where the HTML ends lines itself, but stays where it doesn't.
it.each([
  ['Fish &amp; Chips', 'Fish & Chips'],
  ['Val d&#39;Or&nbsp;', "Val d'Or"],
  ['Live\u00a0casino', 'Live casino'],
  ['Under <2.5 & more', 'Under <2.5 & more'],
  ['<p>Each <b>euro</b>\ncounts,</p>\n<div>today<br />twice</div>', 'Each euro counts,\ntoday\ntwice'],
  ['One line\n\nand &gt; another', 'One line\n\nand > another'],
  ['<style>p { top: 0 }</style><table><td>IBAN</td><td>DE89</td></table>', 'IBAN DE89'],
  [7, '7'],
  [null, ''],
])('reads %j as the words %j', (written, words) => expect(asWords(written)).toBe(words));

it('takes an empty paragraph for nothing, and a picture for something', () => {
  const picture = '<p><img src="a.png"></p>';
  // The picture has no words left without its tags, yet it is kept.
  expect(['<p>&nbsp;</p>\n<br>', ' ', null, picture, 0].map(asHtml)).toEqual(['', '', '', picture, '0']);
});
