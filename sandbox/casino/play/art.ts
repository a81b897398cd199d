/*
 * Builds the SVG markup for a game's reel symbols, title and background out of its Picture. Each
 * image gets a Pen with a prefix of its own, draws with it, and then puts pen.defs beside the
 * drawing. The svg helper wraps the result in a viewBox that fills its frame and crops the
 * overflow.
 */
import { draw, type HeroName } from '../pictures/heroes';
import { at, mix, Pen, words } from '../pictures/pen';
import type { Picture } from '../pictures/pictures';
import { behind } from '../pictures/scenes';
import { PAYS } from './rules';

const OTHERS: readonly (readonly [HeroName, string])[] = [
  ['crown', '#e2203c'],
  ['gems', '#2fa8ff'],
  ['sun', '#f0a01f'],
  ['owl', '#7a5ad8'],
  ['clover', '#2fb84a'],
  ['cherries', '#e2203c'],
  ['frog', '#5ac83a'],
];

const svg = (size: string, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${size}" preserveAspectRatio="xMidYMid slice">${body}</svg>`;

/** What stands on the reels, the game's own thing first. */
export function symbolsOf({ hero, color }: Picture): string[] {
  const others = OTHERS.filter(([name]) => name !== hero);
  // The hero was filtered out above, so it can't appear twice. A symbol's place here is its number
  // on the reels and in the page's symbol classes.
  return [[hero, color] as const, ...others].slice(0, PAYS.length).map(([name, ink], i) => {
    const pen = new Pen(`s${i}_`);
    const thing = at(100, 100, draw(name, pen, ink));
    return svg('0 0 200 200', `<defs>${pen.defs}</defs>${thing}`);
  });
}

export function titleOf({ title, face, ink }: Picture): string {
  const pen = new Pen('w_');
  // A long title breaks at its last space: "Book of Golden Sands" becomes "Book of Golden" and
  // "Sands", and the picture grows from 76 to 120 high.
  const lines = title.length > 12 && title.includes(' ') ? title.split(/ (?=\S+$)/) : [title];
  const height = lines.length > 1 ? 104 : 60;
  const text = words(
    pen,
    lines.map((line) => line.toUpperCase()),
    face,
    ink,
    { x: 8, y: 6, w: 304, h: height },
  );
  return svg(`0 0 320 ${height + 16}`, `<defs>${pen.defs}</defs>${text}`);
}

export function groundOf({ sky }: Picture): string {
  const pen = new Pen('g_');
  const [above, below] = sky;
  const dim = (color: string) => mix(color, '#0a1436', 0.45);
  const back = behind('night', pen, dim(above), dim(below), 5);
  const dusk = `<rect width="310" height="220" fill="${pen.lin('#0a143600', '#0a1436')}"/>`;
  return svg('82 0 146 220', `${back}${dusk}<defs>${pen.defs}</defs>`);
}
