// @vitest-environment jsdom
import { beforeAll, expect, it } from 'vitest';
import { holdFocus } from './hold_focus';

// Once for all tests: the listeners sit on the window and outlast each new body. The focus that a
// test sets replaces the element remembered from the test before.
beforeAll(holdFocus);

const ROWS = '<li><a href="/a">A</a><button id="a"></button></li><li><button id="b"></button></li>';

it.each([
  ['the next row', '#a', '#b'],
  ['the last row that is left', '#b', 'a'],
  ['the page, when nothing is left', 'ul', 'div'],
])('the focus of a button that is removed goes to %s', async (_, removed, next) => {
  // The first row has a link before its button. When the second row goes, the focus therefore
  // lands on the link, the first control found in the row before.
  document.body.innerHTML = `<div tabindex="-1"><ul>${ROWS}</ul></div>`;
  const box = document.querySelector(removed);
  const button = box?.querySelector('button') ?? (box as HTMLElement);
  button.focus();
  (box?.closest('li') ?? box)?.remove();
  // Mutation observers report in a microtask, so the focus has moved only after this wait.
  await null;
  expect(document.activeElement).toBe(document.querySelector(next));
});

it.each([
  ['goes on there', true, 0],
  ['is left alone, who had left it', false, 0],
  ['is left alone, who had scrolled on', true, -500],
])('who was in a field when the connection was lost %s', async (_, isTyping, top) => {
  document.body.innerHTML = '<div id="pages"><div data-front><input></div></div>';
  const [pages, field] = [document.querySelector('#pages'), document.querySelector('input')];
  field?.focus();
  // jsdom lays nothing out, so the place is made up. A top of −500 with a height of 40 puts the
  // bottom at −460, which is out of view.
  if (field) field.getBoundingClientRect = () => new DOMRect(0, top, 100, 40);
  // Must come before `inert` is set: a blur outside an inert box counts as the player's own
  // leaving, one inside it doesn't.
  if (!isTyping) field?.blur();
  pages?.toggleAttribute('inert', true);
  // Browsers do so by themselves.
  field?.blur();
  await null;
  expect(document.activeElement).toBe(document.body);
  pages?.toggleAttribute('inert', false);
  await null;
  expect(document.activeElement).toBe(isTyping && !top ? field : document.body);
});

it('goes on in the page that has opened while there was no connection', async () => {
  document.body.innerHTML =
    '<div id="pages"><div id="under" data-front><button></button></div><div id="new" tabindex="-1"></div></div>';
  const [pages, under, opened] = ['pages', 'under', 'new'].map((id) => document.getElementById(id));
  document.querySelector('button')?.focus();
  pages?.toggleAttribute('inert', true);
  // Browsers do so by themselves.
  document.querySelector('button')?.blur();
  await null;
  // Only changes of `inert` and of children are observed, so the swap of pages goes unnoticed
  // until `inert` is lifted. By then the old button lies under `aria-hidden`, and the front page
  // gets the focus instead.
  under?.removeAttribute('data-front');
  under?.setAttribute('aria-hidden', 'true');
  opened?.setAttribute('data-front', 'true');
  pages?.toggleAttribute('inert', false);
  await null;
  expect(document.activeElement).toBe(opened);
});

it('a toast that goes leaves the focus to the page in front', async () => {
  // The toast stands outside any element with `tabindex="-1"`, which is how it is told from a
  // control within a page.
  document.body.innerHTML = '<main data-front tabindex="-1"></main><p><button></button></p>';
  const toast = document.querySelector('button');
  toast?.focus();
  toast?.remove();
  await null;
  expect(document.activeElement).toBe(document.querySelector('main'));
});
