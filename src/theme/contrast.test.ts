/*
 * Holds the derived colours of each theme to minimum contrasts. Schemes from the sandbox documents
 * and six difficult ones made here go through `paletteFromJson` and `applyCustomColors`, with no
 * edition, and each role is then measured on the ground it stands on.
 */
import { describe, expect, it } from 'vitest';
import documents from '../../sandbox/documents/themes.json';
import { paletteFromJson } from './app_colors_palette';
import { contrast, over } from './color';
import { applyCustomColors, button, type ColorRole } from './custom_colors';

/** Text on the page and on a button. */
const TEXTS: ColorRole[] = [
  'onBackground',
  'textSoft',
  'textFaint',
  'heroText',
  'accentText',
  'oc1Text',
  'live',
  'success',
  'warning',
  'danger',
  'seeAll',
  'sectionTitle',
  'tabLabel',
  'tabLabelSelected',
  'floatBarLabel',
  'clock',
];
/**
 * Pairs of a text and its own ground, for roles that stand on something other than the page or a
 * price button.
 */
const TEXTS_ON: [ColorRole, ColorRole][] = [
  ['onHero', 'hero'],
  ['heroText', 'heroTint'],
  ['onOc1', 'oc1'],
  ['segmentLabelSelected', 'segment'],
  ['onDeposit', 'deposit'],
  ['onSlipButton', 'slipButton'],
  ['bottomBarSelected', 'bottomBar'],
  ['textFaint', 'popup'],
];
const MARKS: ColorRole[] = ['rise', 'fall', 'gold', 'searchIcon'];
const BRAND_MARKS: ColorRole[] = ['heroMark', 'tabIndicator'];

/** Brands whose colour is hard to read on, or close to the page. */
const partners = Object.entries({
  red: ['#15171C', '#E3122B'],
  orange: ['#1B1B2A', '#FF7A00'],
  white: ['#10141C', '#FFFFFF'],
  'nearly black': ['#14181F', '#1E232C'],
  'pale on white': ['#FFFFFF', '#FFE08A'],
  'white on white': ['#FFFFFF', '#FFFFFF'],
}).map(([title, [b, hero]]) => ({ title, scheme: { b, hero, accent: hero, oc1: hero } }));

describe.each([...documents.themes, ...partners])('$title theme', ({ scheme }) => {
  const palette = paletteFromJson(scheme);
  const colors = applyCustomColors(palette);
  // `contrast` ignores alpha, so a translucent role is laid on its ground first.
  const seen = (role: ColorRole, ground: number) => contrast(over(colors[role], ground), ground);

  it('has readable text', () => {
    for (const ground of [palette.background, button(palette)]) {
      for (const role of TEXTS) expect(seen(role, ground), role).toBeGreaterThanOrEqual(4.5);
      for (const role of MARKS) expect(seen(role, ground), role).toBeGreaterThanOrEqual(3);
    }
    for (const role of BRAND_MARKS) {
      expect(seen(role, palette.background), role).toBeGreaterThanOrEqual(3);
      // `tabBadge` is the same `heroMark` by default and carries `onHero`, so the mark must also
      // work as a ground.
      expect(contrast(palette.onHero, colors[role]), role).toBeGreaterThanOrEqual(3);
    }
    expect(seen('hero', palette.background)).toBeGreaterThanOrEqual(1.25);
    for (const [role, ground] of TEXTS_ON) {
      // `over` needs an opaque lower colour, and a ground such as `heroTint` has an alpha of 0.16,
      // so it is laid on the page before the text is measured.
      expect(seen(role, over(colors[ground], palette.background)), role).toBeGreaterThanOrEqual(4.5);
    }
  });
});
