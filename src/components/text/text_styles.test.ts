/*
 * Reads the style sheet as text and compares its class names with the list in code, so that no
 * style is without its rule. It also fails if `bodyTextStyle` gets one.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { textStyles } from './text_styles';

it('has a rule for every style but the one that only inherits', () => {
  const css = readFileSync(new URL('./text_styles.css', import.meta.url), 'utf8');
  // Only a class at the very start of a line counts.
  const rules = new Set(css.match(/(?<=^\.)\w+/gm));
  expect(textStyles.filter((style) => !rules.has(style))).toEqual(['bodyTextStyle']);
});
