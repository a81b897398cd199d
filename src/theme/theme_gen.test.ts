// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { defaultColorsPalette, paletteFromJson } from './app_colors_palette';
import { showTheme, themeGen } from './theme_gen';

it('gives the document new colours in place of the old ones', () => {
  const { style, dataset } = document.documentElement;
  showTheme(themeGen(defaultColorsPalette));
  // jsdom has no view transitions, so this theme is painted at once as well and nothing has to be
  // awaited. The edition's `tabBadge` replaces the derived one.
  showTheme(themeGen(paletteFromJson({ b: '#FFFFFF' }), { tabBadge: 0xff00ff00 }));
  expect(
    ['--background', '--on-background', '--tab-badge'].map((name) => style.getPropertyValue(name)),
  ).toEqual(['#ffffff', '#000000', '#00ff00']);
  expect(dataset.scheme).toBe('light');
  // One entry proves that the second theme reused the meta element of the first.
  expect(Array.from(document.querySelectorAll('meta'), ({ content }) => content)).toEqual(['#ffffff']);
});
