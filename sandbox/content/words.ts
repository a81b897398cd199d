import { readFileSync } from 'node:fs';

/** Inter Bold as paths, 100 high: a picture has no font of the page around it. */
const letters: Record<string, string> = JSON.parse(
  readFileSync(new URL('letters.json', import.meta.url), 'utf8'),
);

const STAND_INS: Record<string, string> = { ı: 'i', ø: 'o', ł: 'l', đ: 'd', ß: 'ss', Ø: 'O', Ł: 'L', Đ: 'D' };

/** Takes the accents off letters: only plain ones can be drawn. */
const plain = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .replace(/[ıøłđßØŁĐ]/g, (letter) => STAND_INS[letter] ?? letter);

interface Line {
  text: string;
  x: number;
  /** The height of the line on which the letters stand. */
  y: number;
  size: number;
  opacity?: number;
  color?: string;
}

/** A line of text for a picture, white unless it says otherwise. */
export function words({ text, x, y, size, opacity = 1, color = '#fff' }: Line): string {
  let at = 0;
  const paths = [...plain(text)].map((letter) => {
    const [width = '30', path = ''] = (letters[letter] ?? '').split(/ (.*)/);
    const placed = `<path transform="translate(${at.toFixed(1)} 0)" d="${path}"/>`;
    // Large letters stand closer.
    at += Number(width) * 0.975;
    return path && placed;
  });
  return `<g transform="translate(${x} ${y}) scale(${size / 100})" fill="${color}" fill-opacity="${opacity}">${paths.join('')}</g>`;
}

export const widthOf = (text: string, size: number): number =>
  [...plain(text)].reduce(
    (sum, letter) => sum + Number.parseFloat(letters[letter] ?? '30') * 0.00975 * size,
    0,
  );
