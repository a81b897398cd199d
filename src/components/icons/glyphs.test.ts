/*
 * Checks that the icon tables leave no gaps: sports against both sport maps, and the codes that
 * `getByHexKey` accepts against `glyphPath`.
 */
import { expect, it } from 'vitest';
import { sportsOptionsList } from '@/line/tables/sports';
import { glyphPath } from './glyphs';
import { moreSportIcons } from './more_sport_icons';
import { NVIcons } from './nv_icons';
import { sportIcons } from './sport_icons';

it('has a picture for every sport', () => {
  expect(
    sportsOptionsList.filter(
      ({ icon }) => !sportIcons.has(icon.codePoint) && !moreSportIcons.has(icon.codePoint),
    ),
  ).toEqual([]);
});

it('finds an icon by the code that content writes', () => {
  for (const key of ['E905', 'e905', '0xe905', '0XE905']) {
    expect(NVIcons.getByHexKey(key)).toEqual({ font: 'NVIcons', codePoint: 0xe905 });
  }
  // The pattern is anchored, so a space at either end fails, and "e918" lies in the gap between
  // e917 and e91b.
  for (const key of ['e918', ' e905', 'e905 ', '', 'e91e']) expect(NVIcons.getByHexKey(key), key).toBeNull();
  for (let code = 0xe900; code <= 0xe91d; code++) {
    const icon = NVIcons.getByHexKey(code.toString(16));
    // Codes in the gap give null and are passed over; a code that is accepted without a drawing
    // fails, named in decimal.
    if (icon) expect(glyphPath(icon.font, icon.codePoint), String(code)).toBeTruthy();
  }
});
