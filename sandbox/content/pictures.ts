import { art, type Scene } from './art';
import { widthOf, words } from './words';

interface Offer {
  scene: Scene;
  lead: string;
  title: [string, string?];
  foot: string;
}

/** For words, beside the ball. */
const ROOM = 345;

const withWords = (svg: string, ...lines: string[]) => svg.replace('</svg>', `${lines.join('')}</svg>`);

/** A wide picture, its words on the calm half. */
export function banner({ scene, lead, title, foot }: Offer): string {
  // Long names stay off the ball.
  const size = Math.min(62, (62 * ROOM) / Math.max(...title.map((text = '') => widthOf(text, 62))));
  return withWords(
    art(scene, {
      width: 732,
      height: 360,
      zoom: 0.66,
      at: [610, 190],
      turn: -24,
      ball: { x: 588, y: 214, r: 158 },
    }),
    words({ text: lead, x: 40, y: 112, size: 26 }),
    ...title.map((text = '', i) => words({ text, x: 38, y: 186 + i * 68, size })),
    words({ text: foot, x: 40, y: 308, size: 26, opacity: 0.85 }),
  );
}

/** Higher, for a list of promotions. */
export function promotion({ scene, lead, title, foot }: Offer): string {
  const size = Math.min(64, (64 * ROOM) / Math.max(...title.map((text = '') => widthOf(text, 64))));
  return withWords(
    art(scene, {
      width: 732,
      height: 522,
      zoom: 0.85,
      at: [560, 290],
      turn: -24,
      ball: { x: 586, y: 320, r: 150 },
    }),
    words({ text: lead, x: 40, y: 172, size: 26 }),
    ...title.map((text = '', i) => words({ text, x: 38, y: 246 + i * 68, size })),
    words({ text: foot, x: 40, y: 372, size: 26, opacity: 0.85 }),
  );
}

/** For a ring: the ball, whole. */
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
      at: [650, 1420],
      turn: 66,
      ball: { x: 700, y: 1376, r: 320, tilt: [0.5, 0.35, 0.2] },
    }),
    ...above.map((text = '', i) => words({ text, x: 78, y: 300 + i * 72, size: 56 })),
    words({ text: figure, x: 56, y: 800, size: 480 }),
    ...below.map((text = '', i) => words({ text, x: 78, y: 900 + i * 72, size: 56 })),
  );
