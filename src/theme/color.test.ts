/*
 * Checks parsing, CSS output, lightness and contrast of colours held as plain numbers. The
 * expected values are written as 0xAARRGGBB, so a slip in the order of the channels shows at once.
 */
import { expect, it } from 'vitest';
import {
  BLACK,
  contrast,
  isLight,
  isLightColor,
  labelOn,
  parseColor,
  toCss,
  WHITE,
  withAlpha,
} from './color';

// "#80FF0000" becomes 0xFF80FF0000, and `>>> 0` keeps the lower 32 bits, 0x80ff0000. "FF0000"
// without its # is not a number and gives the fallback.
it('reads the colours of documents', () => {
  const fallback = 0xff123456;
  const cases: [text: unknown, color: number][] = [
    ['#FF0000', 0xffff0000],
    ['#80FF0000', 0x80ff0000],
    ['#fff', WHITE],
    ['123456', 123456],
    ['0xFF00FF00', 0xff00ff00],
    ...['FF0000', '##FF0000', '#12345G', 'red', '', null, undefined, 255].map((text): [unknown, number] => [
      text,
      fallback,
    ]),
  ];
  for (const [text, color] of cases) expect(parseColor(text, fallback), String(text)).toBe(color);
});

it('writes them for style sheets', () => {
  expect([0xff000c24, 0x80ff0000, 0x00ffffff].map(toCss)).toEqual(['#000c24', '#ff000080', '#ffffff00']);
});

it('tells light from dark, by the page where a colour lets it through', () => {
  expect(isLight(0x00ffffff)).toBe(false);
  expect(isLightColor(BLACK, WHITE)).toBe(false);
  expect(isLightColor(withAlpha(BLACK, 0.5), WHITE)).toBe(true);
  expect(contrast(WHITE, BLACK)).toBeCloseTo(21);
});

// White reaches about 2.65 on the orange, under the 3 that `labelOn` asks for, but about 4.2 on
// the red.
it('writes on buttons so that it can be read', () => {
  const [amber, orange, red] = [0xfff9a825, 0xfff57f17, 0xffe53935];
  expect([amber, orange, red].map(labelOn)).toEqual([BLACK, BLACK, WHITE]);
});
