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
}

/** A line of white text for a picture. */
export function words({ text, x, y, size, opacity = 1 }: Line): string {
  let at = 0;
  const paths = [...text].map((letter) => {
    const [width = '30', path = ''] = (letters[letter] ?? '').split(/ (.*)/);
    const placed = `<path transform="translate(${at.toFixed(1)} 0)" d="${path}"/>`;
    // Large letters stand closer.
    at += Number(width) * 0.975;
    return path && placed;
  });
  return `<g transform="translate(${x} ${y}) scale(${size / 100})" fill="#fff" fill-opacity="${opacity}">${paths.join('')}</g>`;
}
