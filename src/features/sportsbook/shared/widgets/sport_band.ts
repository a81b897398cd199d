import { getSportColor, getSportOptionFromId } from '@/line/tables/sports';
import { BLACK, legible, parseColor, toCss, WHITE } from '@/theme/color';

const bands = new Map<number, string>();

/** The colour of a sport, as dark as white text on it needs. */
export function sportBand(sportId: number): string {
  const known = bands.get(sportId);
  if (known) return known;
  const band = toCss(legible(parseColor(getSportOptionFromId(sportId).color, BLACK), WHITE, BLACK, 4.5));
  bands.set(sportId, band);
  return band;
}

/** The colour of a sport for its icon, which stands on light pages and on dark ones. */
export const sportMark = (sportId: number): string =>
  `color-mix(in srgb, ${getSportColor(sportId)} 65%, var(--on-background))`;
