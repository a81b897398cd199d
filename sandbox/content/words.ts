import { readFileSync } from 'node:fs';

/** Inter Bold as paths, 100 high: a picture has no font of the page around it. */
const letters: Record<string, string> = JSON.parse(
  readFileSync(new URL('letters.json', import.meta.url), 'utf8'),
);

interface Line {
  text: string;
  x: number;
  /** Of the line on which the letters stand. */
  y: number;
  size: number;
  opacity?: number;
  color?: string;
}

/** A line of text for a picture, white unless it says otherwise. */
export function words({ text, x, y, size, opacity = 1, color = '#fff' }: Line): string {
  let at = 0;
  const paths = [...text].map((letter) => {
    const [width = '30', path = ''] = (letters[letter] ?? '').split(/ (.*)/);
    const placed = `<path transform="translate(${at.toFixed(1)} 0)" d="${path}"/>`;
    // Large letters stand closer.
    at += Number(width) * 0.975;
    return path && placed;
  });
  return `<g transform="translate(${x} ${y}) scale(${size / 100})" fill="${color}" fill-opacity="${opacity}">${paths.join('')}</g>`;
}

export const widthOf = (text: string, size: number): number =>
  [...text].reduce((sum, letter) => sum + Number.parseFloat(letters[letter] ?? '30') * 0.00975 * size, 0);
