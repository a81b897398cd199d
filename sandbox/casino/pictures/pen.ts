/*
 * Builds SVG text from small parts: colour mixing, a Pen for shapes and shared gradients, helpers
 * that place or repeat markup, and words for lettering. Shape methods return markup at once, while
 * any gradient they need is added to the Pen's defs on first use and referred to by id. A caller
 * therefore draws first and then puts defs into the same SVG.
 */
import { letters } from './letters';

export { letters };

/** A seed gives the same picture every time. */
export function dice(seed: number) {
  // The product is cut to 32 bits, and a result of zero becomes 1, because the shifts and xors
  // below would turn zero into zero for ever. Seed 0 therefore acts as state 1.
  let s = (seed * 2654435761) >>> 0 || 1;
  return () => {
    s ^= s << 13;
    s ^= s >>> 17;
    s ^= s << 5;
    // The xors leave a signed number; >>> 0 makes it unsigned, so the result is at least 0 and
    // below 1.
    return (s >>> 0) / 4294967296;
  };
}
const rgb = (c: string) => [1, 3, 5].map((i) => Number.parseInt(c.slice(i, i + 2), 16));
/**
 * Takes #rrggbb only; short forms and names give NaN. A k of 0 returns a and 1 returns b: black to
 * white at 0.5 is 127.5, rounded to 128, so #808080. Keep k within 0 to 1, as nothing clamps it.
 */
export function mix(a: string, b: string, k: number): string {
  const [p, q] = [rgb(a), rgb(b)];
  return `#${p
    .map((v, i) =>
      Math.round(v + ((q[i] as number) - v) * k)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}
const r1 = (n: number) => Math.round(n * 10) / 10;

/** One light from the upper left, one dark line around each thing: that makes forty hands look like one. */
export class Pen {
  defs = '';
  private known = new Map<string, string>();
  constructor(private id: string) {}

  /**
   * The key starts with a letter for the kind of gradient, so a vol and a round of one colour stay
   * apart. Ids are the prefix plus the number known so far; Pens sharing a page need prefixes that
   * cannot produce the same id.
   */
  private def(key: string, make: (id: string) => string): string {
    let id = this.known.get(key);
    if (!id) {
      id = `${this.id}${this.known.size}`;
      this.known.set(key, id);
      this.defs += make(id);
    }
    return `url(#${id})`;
  }
  lin(from: string, to: string, turned = false): string {
    return this.def(
      `l${from}${to}${turned}`,
      (id) =>
        `<linearGradient id="${id}" x1="0" y1="0" x2="${turned ? 1 : 0}" y2="${turned ? 0 : 1}"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`,
    );
  }
  /** From the colour to nothing. */
  glow(color: string, strength = 1): string {
    return this.def(
      `g${color}${strength}`,
      (id) =>
        `<radialGradient id="${id}"><stop stop-color="${color}" stop-opacity="${strength}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`,
    );
  }
  vol(color: string): string {
    return this.def(
      `v${color}`,
      (id) =>
        `<linearGradient id="${id}" x1=".25" y1="0" x2=".7" y2="1"><stop stop-color="${mix(color, '#ffffff', 0.42)}"/><stop offset=".42" stop-color="${color}"/><stop offset="1" stop-color="${mix(color, '#12061f', 0.52)}"/></linearGradient>`,
    );
  }
  round(color: string): string {
    return this.def(
      `r${color}`,
      (id) =>
        `<radialGradient id="${id}" cx=".34" cy=".28" r=".8"><stop stop-color="${mix(color, '#ffffff', 0.62)}"/><stop offset=".4" stop-color="${color}"/><stop offset="1" stop-color="${mix(color, '#12061f', 0.58)}"/></radialGradient>`,
    );
  }
  /** A solid thing. */
  s(d: string, color: string, rest = ''): string {
    // The colour must be #rrggbb here, as it is mixed for both gradient and edge.
    return `<path d="${d}" fill="${this.vol(color)}" stroke="${mix(color, '#0a0414', 0.78)}" stroke-width="3" stroke-linejoin="round" ${rest}/>`;
  }
  /** Flat, without an edge. */
  f(d: string, color: string, rest = ''): string {
    return `<path d="${d}" fill="${color}" ${rest}/>`;
  }
  line(d: string, color: string, width = 4, rest = ''): string {
    return `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${rest}/>`;
  }
  ball(x: number, y: number, r: number, color: string, rest = ''): string {
    return `<circle cx="${r1(x)}" cy="${r1(y)}" r="${r1(r)}" fill="${this.round(color)}" stroke="${mix(color, '#0a0414', 0.78)}" stroke-width="${r > 12 ? 3 : 2}" ${rest}/>`;
  }
  dot(x: number, y: number, r: number, color: string, rest = ''): string {
    return `<circle cx="${r1(x)}" cy="${r1(y)}" r="${r1(r)}" fill="${color}" ${rest}/>`;
  }
  shine(d: string, strength = 0.55, width = 5): string {
    return this.line(d, '#ffffff', width, `stroke-opacity="${strength}"`);
  }
}
/** Both halves of a thing. */
export const both = (s: string) => `${s}<g transform="scale(-1 1)">${s}</g>`;
/**
 * SVG applies these from right to left: scale, turn, then move, so x and y are not affected by
 * size.
 */
export const at = (x: number, y: number, s: string, size = 1, turn = 0) =>
  `<g transform="translate(${r1(x)} ${r1(y)}) rotate(${r1(turn)}) scale(${size})">${s}</g>`;
export const ring = (n: number, make: (angle: number, i: number) => string) =>
  Array.from({ length: n }, (_, i) => make((i / n) * 360, i)).join('');
/**
 * Outer and inner points alternate every 180 / n degrees, starting at the top: 36 degrees for five
 * points.
 */
export const star = (n: number, out: number, inn: number, turn = -90) =>
  `M${Array.from({ length: n * 2 }, (_, i) => {
    const a = ((turn + (i * 180) / n) * Math.PI) / 180;
    const r = i % 2 ? inn : out;
    return `${r1(Math.cos(a) * r)} ${r1(Math.sin(a) * r)}`;
  }).join('L')}Z`;

export type Face = 'round' | 'comic' | 'roman' | 'west' | 'deco' | 'block';
export const INKS: Record<string, [string, string, string]> = {
  gold: ['#fff6b8', '#ffb21c', '#5a1e05'],
  ice: ['#ffffff', '#7fd0ff', '#0c2a6b'],
  candy: ['#ffffff', '#ff9adb', '#7a0f66'],
  fire: ['#ffec8a', '#ff5a1f', '#4d0712'],
  lime: ['#f6ffc2', '#8fe02c', '#0f3d1c'],
  silver: ['#ffffff', '#b9c4dc', '#1a1d3a'],
  mint: ['#efffff', '#4fe6c8', '#053b4a'],
  rose: ['#ffe6d6', '#ff7d86', '#55092f'],
};

/** Lines of lettering inside a box; each is as wide as its letters ask, never wider than the box. */
export function words(
  pen: Pen,
  lines: string[],
  face: Face,
  ink: string,
  box: { x: number; y: number; w: number; h: number; align?: 0 | 0.5 | 1 },
  bend = 0,
): string {
  const [light, deep, edge] = INKS[ink] as [string, string, string];
  const { x, y, w, h, align = 0.5 } = box;
  const gap = 7;
  const widths = lines.map((line) =>
    [...line].reduce((sum, c) => sum + (letters[face]?.[c]?.[0] ?? 38) + 2, 0),
  );
  const each = (h - gap * (lines.length - 1)) / lines.length;
  const sizes = widths.map((width) => Math.min(w / width, each / 100));
  const total = sizes.reduce((sum, size) => sum + size * 100, 0) + gap * (lines.length - 1);
  // Spare height goes above the text, so the block rests on the bottom of the box.
  let top = y + (h - total);
  let back = '';
  let front = '';
  lines.forEach((line, n) => {
    const size = sizes[n] as number;
    const width = (widths[n] as number) * size;
    let left = x + (w - width) * align;
    // Advanced before drawing, so letters are placed on the line's lower edge.
    top += size * 100;
    for (const c of line) {
      const [advance, d] = letters[face]?.[c] ?? [38, ''];
      // Runs from -1 at the box's left edge to 1 at its right. Squared, it shifts both ends by the
      // full bend and the middle not at all.
      const mid = (left + (advance * size) / 2 - (x + w / 2)) / (w / 2);
      const t = `transform="translate(${r1(left)} ${r1(top + bend * mid * mid)}) rotate(${r1(bend * mid * 0.7)}) scale(${size.toFixed(3)})"`;
      if (d) {
        // Dividing by size cancels the scale: at 0.5 the width is 24, which shows as 12.
        back += `<path d="${d}" ${t} stroke-width="${r1((6 + 12 * Math.min(size, 0.5)) / size)}"/>`;
        front +=
          face === 'west'
            ? `<path d="${d}" ${t} stroke="${light}" stroke-width="${r1(1.6 / size)}"/>`
            : `<path d="${d}" ${t}/>`;
      }
      left += (advance + 2) * size;
    }
    top += gap;
  });
  const fill = pen.lin(light, deep);
  // The edges of all letters go beneath all the fronts, so no letter's edge covers its neighbour.
  return `<g fill="${edge}" stroke="${edge}" stroke-linejoin="round"><g opacity=".55" transform="translate(0 4)">${back}</g>${back}</g><g fill="${fill}">${front}</g>`;
}
