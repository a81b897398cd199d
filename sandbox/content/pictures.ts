import { art, type Scene } from './art';
import { widthOf, words } from './words';

interface Offer {
  scene: Scene;
  lead: string;
  title: [string, string?];
  foot: string;
}

/** The width that words have beside the ball. */
const ROOM = 345;

const withWords = (svg: string, ...lines: string[]) => svg.replace('</svg>', `${lines.join('')}</svg>`);

interface Poster extends Pick<Parameters<typeof art>[1], 'height' | 'zoom' | 'at' | 'ball'> {
  /** Where the first line of words stands. */
  top: number;
  size: number;
}

/** Words on the calm half; long names stay off the ball. */
function poster({ scene, lead, title, foot }: Offer, { top, size, ...ground }: Poster): string {
  const fitting = Math.min(size, (size * ROOM) / Math.max(...title.map((text = '') => widthOf(text, size))));
  return withWords(
    art(scene, { width: 732, turn: -24, ...ground }),
    words({ text: lead, x: 40, y: top, size: 26 }),
    ...title.map((text = '', i) => words({ text, x: 38, y: top + 74 + i * 68, size: fitting })),
    words({ text: foot, x: 40, y: top + 198, size: 26, opacity: 0.85 }),
  );
}

/** A wide picture. */
export const banner = (offer: Offer): string =>
  poster(offer, {
    height: 360,
    zoom: 0.66,
    at: [610, 190],
    ball: { x: 588, y: 214, r: 158 },
    top: 112,
    size: 62,
  });

/** A higher picture, for a list of promotions. */
export const promotion = (offer: Offer): string =>
  poster(offer, {
    height: 522,
    zoom: 0.66,
    at: [650, 290],
    ball: { x: 586, y: 320, r: 150 },
    top: 172,
    size: 64,
  });

/** A small picture for a ring, with the whole ball. */
export const cover = (scene: Scene): string =>
  art(scene, { width: 120, height: 120, zoom: 0.15, at: [48, 56], ball: { x: 54, y: 54, r: 31 } });

interface Tale {
  scene: Scene;
  above: [string, string?];
  figure: string;
  below: [string, string?];
}

/** A high picture with one figure as its hero. */
export const story = ({ scene, above, figure, below }: Tale): string =>
  withWords(
    art(scene, {
      width: 1080,
      height: 1920,
      zoom: 1.35,
      // Here no line of the ground runs through the words.
      at: [scene === 'tennis' ? 1090 : 650, 1420],
      turn: 66,
      ball: { x: 700, y: 1376, r: 320, tilt: [0.5, 0.35, 0.2] },
    }),
    ...above.map((text = '', i) => words({ text, x: 78, y: 300 + i * 72, size: 56 })),
    words({ text: figure, x: 56, y: 800, size: 480 }),
    ...below.map((text = '', i) => words({ text, x: 78, y: 900 + i * 72, size: 56 })),
  );
