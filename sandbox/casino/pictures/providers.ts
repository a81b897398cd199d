/*
 * Holds the list of game providers and turns each into a small logo made of plain path strings.
 * providerLogo measures the name in its face's letters, picks one scale for all lines, and stacks
 * the mark and the lines in the middle of a 78 × 44 field. Each shape goes through place, which
 * writes position and scale into the path's own numbers.
 */
import { type Face, letters } from './pen';

/** Word marks of one colour, cut from the same letters as the games' titles. A mark stands above or before the words. */
const marks: Record<string, string> = {
  fox: 'M2 4L9 9H15L22 4L20 15L12 22L4 15ZM8 13L11 15H8ZM16 13L13 15H16Z',
  leaf: 'M3 21Q1 6 21 3Q21 20 7 19L15 10L5 18Z',
  moon: 'M15 2A10 10 0 1 0 22 16A9 9 0 0 1 15 2Z',
  wave: 'M1 9q5 -6 11 0t11 0v4q-5 6 -11 0t-11 0zM1 17q5 -6 11 0t11 0v4q-5 6 -11 0t-11 0z',
  bolt: 'M14 1L4 14H11L9 23L20 9H13Z',
  gem: 'M6 3H18L23 9L12 22L1 9Z',
  anchor:
    'M12 1a3 3 0 0 1 1.500 5.600V9H18v3H13.500V19Q19 18 20 13l2 1Q20 22 12 23Q4 22 2 14l2 -1Q5 18 10.500 19V12H6V9H10.500V6.600A3 3 0 0 1 12 1Z',
  sun: 'M12 6a6 6 0 1 1 0 12a6 6 0 0 1 0 -12ZM11 0h2v4h-2zM11 20h2v4h-2zM0 11h4v2H0zM20 11h4v2h-4z',
};
export interface Provider {
  name: string;
  face: Face;
  /**
   * A key of marks. An unknown name still takes up the mark's room, but draws an empty path.
   */
  mark?: string;
  badge?: 'new' | 'hot' | 'exclusive';
}
export const providers: Provider[] = [
  { name: 'Tallfox', face: 'round', mark: 'fox', badge: 'new' },
  { name: 'Nine Gables', face: 'roman' },
  { name: 'Mossgate', face: 'deco', mark: 'leaf' },
  { name: 'Pinwhistle', face: 'comic' },
  { name: 'Old Harbour', face: 'west', mark: 'anchor' },
  { name: 'Kettle Drum', face: 'block', badge: 'hot' },
  { name: 'Moonay', face: 'deco', mark: 'moon' },
  { name: 'Saltbox', face: 'round' },
  { name: 'Iron Pony', face: 'west' },
  { name: 'Solvane', face: 'roman', mark: 'sun' },
  { name: 'Zapkin', face: 'comic', mark: 'bolt' },
  { name: 'Quartzy', face: 'deco', mark: 'gem' },
  { name: 'Driftmill', face: 'round', mark: 'wave' },
  { name: 'Parlour Six', face: 'roman' },
  { name: 'Oaken Row', face: 'west' },
  { name: 'Hexbarn', face: 'block' },
  { name: 'Lumowick', face: 'deco', badge: 'exclusive' },
  { name: 'Wren Field', face: 'roman' },
  { name: 'Tin Parrot', face: 'comic' },
  { name: 'Half Crown', face: 'west' },
  { name: 'Blue Turnip', face: 'round' },
  { name: 'Fernby', face: 'roman', mark: 'leaf' },
  { name: 'Gridmoth', face: 'block', mark: 'moon' },
  { name: 'Sundial', face: 'deco', mark: 'sun' },
  { name: 'Cobble Wick', face: 'west' },
  { name: 'Jestry', face: 'comic', mark: 'bolt' },
  { name: 'Marlspan', face: 'roman', mark: 'wave' },
  { name: 'Plumgate', face: 'round' },
  { name: 'Ruddock', face: 'block' },
  { name: 'Vesper', face: 'deco', mark: 'moon' },
  { name: 'Thistle Deck', face: 'west' },
  { name: 'Umber Fold', face: 'roman' },
];

/** A path, moved and scaled. Icons are plain paths: the icon service knows no transformations. */
const place = (path: string, x: number, y: number, size: number): string =>
  path.replace(/([a-z])([^a-z]*)/gi, (_, command: string, rest: string) => {
    const isArc = /a/i.test(command);
    const numbers = (rest.match(/-?\d*\.?\d+/g) ?? []).map((text, i) => {
      // Numbers 5 and 6 stand for x and y. An arc has seven numbers: 0 and 1 are radii, 2 to 4 its
      // turn and flags, 5 and 6 its end. The flags must be written apart, since 01 would be read
      // as one number.
      const at = isArc ? i % 7 : 5 + (i % 2);
      // These numbers say how an arc is turned, and which way it goes: they aren't lengths.
      if (at > 1 && at < 5) return text;
      const isVertical = /v/i.test(command) || (at === 6 && !/h/i.test(command));
      // Only capital commands name a place in the field; small ones and radii are lengths, so they
      // are scaled but not moved. A path therefore has to begin with a capital M, or it would stay
      // at the corner.
      const offset = at < 5 || command === command.toLowerCase() ? 0 : isVertical ? y : x;
      return (Number(text) * size + offset).toFixed(2);
    });
    return command + numbers.join(' ');
  });

/** A word mark in the colour of the text around it, as the icon service has it. */
export function providerLogo({ name, face, mark }: Provider): { paths: string[]; viewBox: string } {
  const lines = name.toUpperCase().split(' ');
  const [w, h] = [78, 44];
  const room = mark ? 16 : 0;
  const widths = lines.map((l) => [...l].reduce((s, c) => s + (letters[face]?.[c]?.[0] ?? 30) + 4, 0));
  // The widest line may fill 72 of the 78 units. Short names stop at a letter height of 16, or 13
  // with several lines.
  const size = Math.min(...widths.map((x) => 72 / x), (lines.length > 1 ? 13 : 16) / 100);
  const total = room + (room ? 4 : 0) + lines.length * size * 100 + (lines.length - 1) * 4;
  let y = (h - total) / 2;
  const paths = mark ? [place(marks[mark] ?? '', w / 2 - 8, y, 0.667)] : [];
  y += room ? room + 4 : 0;
  lines.forEach((line, i) => {
    let x = (w - (widths[i] as number) * size) / 2;
    // y goes down by a letter's height first, as letters stand on their zero line. Tallfox at full
    // size is 16 + 4 + 16 = 36 high: its mark starts at 4 and its letters stand at 40.
    y += size * 100;
    for (const c of line) {
      const [a, d] = letters[face]?.[c] ?? [30, ''];
      paths.push(place(d, x, y, size));
      x += (a + 4) * size;
    }
    y += 4;
  });
  return { paths, viewBox: `0 0 ${w} ${h}` };
}
