// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { linkPictures, readPopupContent } from './popup_content';

/**
 * Counts as a picture only because the extension is compared without regard to case, after the
 * query has been cut off.
 */
const PNG = 'https://media.example/offer.PNG?w=300';

// Columns are the content, its kind and the value. `sized/12` has no extension and still counts,
// as an `img` needs only a web address. In the escaped row the backslashes before quotes go, while
// the one before `n` stays.
it.each([
  [PNG, 'image', PNG],
  [' https://media.example/offer.svg?v=2 ', 'image', 'https://media.example/offer.svg?v=2'],
  [`<p style="x"><img alt="" src="${PNG}"></p>&nbsp;`, 'image', PNG],
  ['<img src="https://media.example/sized/12">', 'image', 'https://media.example/sized/12'],
  [`<p>Only today</p><img src="${PNG}">`, 'html', `<p>Only today</p><img src="${PNG}">`],
  [`<a href="/x"><img src="${PNG}"></a>`, 'html', `<a href="/x"><img src="${PNG}"></a>`],
  ['<img src="javascript:alert(1)">', 'html', '<img src="javascript:alert(1)">'],
  ['See https://team.example/rules for more', 'plainText', 'See https://team.example/rules for more'],
  ['<b class=\\"x\\">Free &amp; easy\\n</b>', 'html', '<b class="x">Free &amp; easy\\n</b>'],
  ['Free & easy', 'plainText', 'Free & easy'],
  ['Nur f&uuml;r dich', 'plainText', 'Nur für dich'],
  ['Get <b>10 €</b>', 'html', 'Get <b>10 €</b>'],
])('reads %j as %s', (content, type, value) => {
  expect(readPopupContent(content)).toEqual({ type, value });
});

// No tag here has its `>`, so none matches as a picture, and the text falls through to the HTML
// check, which knows `<img` by its start.
it('is not held up by a long text whose pictures never end', { timeout: 1_000 }, () => {
  expect(readPopupContent(`<img src="${PNG}" `.repeat(600)).type).toBe('html');
});

it('leads from a picture beside words to the link of the pop-up, unless it has one of its own', () => {
  const own = '<a href="/own"><img src="b.png"></a>';
  expect(linkPictures(`<p>Only today</p><img src="a.png">${own}`, '/promotions')).toBe(
    `<p>Only today</p><a href="/promotions"><img src="a.png"></a>${own}`,
  );
});
