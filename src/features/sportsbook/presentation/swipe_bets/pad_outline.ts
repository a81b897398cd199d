/*
 * Turns a side and a size into a closed SVG path: five corners, listed clockwise, each replaced by
 * a curve that bends towards the corner itself.
 */
import type { SwipeBetDirection } from './swipe_outcomes';

type Point = readonly [x: number, y: number];

const ROUND = 12;

/** The corners of a pad: a house whose gable points at the middle of the card. */
function corners(side: SwipeBetDirection, w: number, h: number): Point[] {
  const houses: Record<SwipeBetDirection, Point[]> = {
    right: [
      [0.42 * w, 0],
      [w, 0],
      [w, h],
      [0.42 * w, h],
      [0, h / 2],
    ],
    left: [
      [0, 0],
      [0.58 * w, 0],
      [w, h / 2],
      [0.58 * w, h],
      [0, h],
    ],
    down: [
      [w / 2, 0],
      [w, 0.42 * h],
      [w, h],
      [0, h],
      [0, 0.42 * h],
    ],
    up: [
      [0, 0],
      [w, 0],
      [w, 0.58 * h],
      [w / 2, h],
      [0, 0.58 * h],
    ],
  };
  return houses[side];
}

/** The outline of a pad, as the path of an SVG. */
export function buildSwipePadPath(
  side: SwipeBetDirection,
  width: number,
  height: number,
  round = ROUND,
): string {
  const points = corners(side, width, height);
  const lines = points.map((corner, i) => {
    // The first corner's neighbour is the last one, through `at(-1)`, and the modulo closes the
    // ring at the other end.
    const before = points.at(i - 1) ?? corner;
    const after = points[(i + 1) % points.length] ?? corner;
    const [a, b] = [before, after].map(([x, y]) => Math.hypot(x - corner[0], y - corner[1])) as [
      number,
      number,
    ];
    // The curve takes less than half of the shorter edge, so two curves on one edge can't meet. An
    // edge of 22 allows 10, and a `round` of 12 is cut to that; with edges of 89.9 and more, 12
    // stands.
    const radius = Math.min(round, Math.min(a, b) / 2.2);
    const towards = ([x, y]: Point, distance: number) =>
      [corner[0] + ((x - corner[0]) * radius) / distance, corner[1] + ((y - corner[1]) * radius) / distance]
        .map((value) => value.toFixed(2))
        .join(' ');
    const [x, y] = corner.map((value) => value.toFixed(2));
    return `${i ? 'L' : 'M'}${towards(before, a)}Q${x} ${y} ${towards(after, b)}`;
  });
  return `${lines.join('')}Z`;
}
