/**
 * Pictures of one family: sport seen from straight above, at the last light of the day. One ball, the lines it lies on,
 * one long shadow.
 */
type V = [number, number, number];
const add = (a: V, b: V): V => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
const mul = (a: V, k: number): V => [a[0] * k, a[1] * k, a[2] * k];
/**
 * Keeps the direction and makes the length 1. A zero vector comes out as NaN.
 */
const unit = (a: V): V => mul(a, 1 / Math.hypot(...a));
const dot = (a: V, b: V) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];

/**
 * Turns a point about x, then y, then z, in radians. The result depends on that order, so a tilt
 * tuned by eye looks different if the steps are swapped. Afterwards z above 0 faces the viewer.
 */
const turn = ([x, y, z]: V, rx: number, ry: number, rz: number): V => {
  let p: V = [x, y * Math.cos(rx) - z * Math.sin(rx), y * Math.sin(rx) + z * Math.cos(rx)];
  p = [p[0] * Math.cos(ry) + p[2] * Math.sin(ry), p[1], -p[0] * Math.sin(ry) + p[2] * Math.cos(ry)];
  return [p[0] * Math.cos(rz) - p[1] * Math.sin(rz), p[0] * Math.sin(rz) + p[1] * Math.cos(rz), p[2]];
};
const f = (n: number) => n.toFixed(1);

/**
 * Centre and radius are in units of the picture, not of the ground, whose turn and scale do not
 * touch the ball. The tilt is in radians about x, y and z; without one each kind of ball uses its
 * own default, and the puck and the chip ignore it.
 */
export interface Ball {
  x: number;
  y: number;
  r: number;
  tilt?: [number, number, number];
}

/** Lines over the front of a sphere, cut where they pass behind it. */
function curve(points: V[], { x, y, r }: Ball): string {
  let d = '';
  // The pen starts up, so the text begins with M and the results of several calls can be joined
  // into one path.
  let pen = false;
  for (const p of points) {
    // A hidden point lifts the pen, so the next visible one starts a new stroke. Otherwise a
    // straight line would cut across the ball between the two places where the curve passes the
    // rim.
    if (p[2] < 0) pen = false;
    else {
      d += `${pen ? 'L' : 'M'}${f(x + p[0] * r)} ${f(y + p[1] * r)}`;
      pen = true;
    }
  }
  return d;
}
/**
 * Gives n + 1 points, the last at a full turn on top of the first, because curve does not close
 * its path.
 */
const round = (n: number, at: (t: number) => V) =>
  Array.from({ length: n + 1 }, (_, i) => at((i / n) * 2 * Math.PI));

const PHI = (1 + Math.sqrt(5)) / 2;
/**
 * The twelve corners of an icosahedron around the centre. They are about 1.9 long, so football
 * brings them to length 1 first.
 */
const CORNERS: V[] = [-1, 1].flatMap((a) =>
  [-PHI, PHI].flatMap((b): V[] => [
    [0, a, b],
    [a, b, 0],
    [b, 0, a],
  ]),
);

/**
 * Cuts the corners off an icosahedron: a dark five-sided patch stands around each corner, and the
 * middle third of each edge becomes a seam between two patches.
 */
function football(ball: Ball): string {
  const [rx, ry, rz] = ball.tilt ?? [0.5, 0.35, 0.2];
  const corners = CORNERS.map((c) => turn(unit(c), rx, ry, rz));
  // Neighbouring corners have a dot product of about 0.447, the next ones -0.447 and the opposite
  // one -1, so 0.4 picks exactly the five neighbours. The corner itself would give 1 and is left
  // out by identity.
  const near = (a: V) => corners.filter((b) => b !== a && dot(a, b) > 0.4);
  let patches = '';
  let seams = '';
  for (const a of corners) {
    // Twice a plus b points a third of the way from a to b. These five points are the corners of
    // the patch.
    const ring = near(a).map((b) => unit(add(mul(a, 2), b)));
    // Takes the part along a out of the first ring point. What is left lies flat against the
    // sphere at a, and with w, square to both, gives two axes to measure angles around a.
    const u = unit(add(ring[0] as V, mul(a, -dot(ring[0] as V, a))));
    const w: V = [a[1] * u[2] - a[2] * u[1], a[2] * u[0] - a[0] * u[2], a[0] * u[1] - a[1] * u[0]];
    // The neighbours come in the order of CORNERS, not around the patch. Without sorting by angle
    // the outline would cross itself.
    ring.sort((p, q) => Math.atan2(dot(p, w), dot(p, u)) - Math.atan2(dot(q, w), dot(q, u)));
    // Each side becomes six points pushed out to the sphere, so it bends with the ball. It stops
    // short of its end, where the next side starts, which makes 30 points in all.
    const edge = ring.flatMap((p, i) => {
      const q = ring[(i + 1) % ring.length] as V;
      return Array.from({ length: 6 }, (_, k) => unit(add(mul(p, 1 - k / 6), mul(q, k / 6))));
    });
    // A patch reaches about 20 degrees from its centre, so one centred a little behind the rim can
    // still show its near side.
    if (a[2] > -0.25) {
      // What lies behind the rim is drawn on the rim.
      const flat = edge.map((p) => (p[2] < 0 ? (mul(unit([p[0], p[1], 0]), 1) as V) : p));
      patches += `M${flat.map((p) => `${f(ball.x + p[0] * ball.r)} ${f(ball.y + p[1] * ball.r)}`).join('L')}Z`;
    }
    for (const b of near(a)) {
      // The seam runs from one third of the edge to two thirds, and these are the very points
      // where the patches at both ends have a corner.
      const p = unit(add(mul(a, 2), b));
      const q = unit(add(a, mul(b, 2)));
      seams += curve(
        Array.from({ length: 7 }, (_, k) => unit(add(mul(p, 1 - k / 6), mul(q, k / 6)))),
        ball,
      );
    }
  }
  // The patches come after the seams and cover their ends.
  return `<path d="${seams}" fill="none" stroke="#8e99a6" stroke-width="${f(ball.r / 34)}"/><path d="${patches}" fill="#171b22" stroke="#171b22" stroke-width="${f(ball.r / 30)}" stroke-linejoin="round"/>`;
}

/**
 * One closed line that swings up twice and down twice in a full turn. As a and b add up to 1, the
 * three parts already have length 1: at t = π/4 they are about 0.354, 0.354 and 0.866.
 */
const seam = (t: number): V => {
  const [a, b] = [0.75, 0.25];
  return unit([
    a * Math.cos(t) + b * Math.cos(3 * t),
    a * Math.sin(t) - b * Math.sin(3 * t),
    2 * Math.sqrt(a * b) * Math.sin(2 * t),
  ]);
};
/**
 * The points must be turned before curve sees them, since it decides by the turned z what is
 * hidden.
 */
const turned = (ball: Ball, points: V[], fallback: [number, number, number]) => {
  const [rx, ry, rz] = ball.tilt ?? fallback;
  return curve(
    points.map((p) => turn(p, rx, ry, rz)),
    ball,
  );
};

const tennis = (ball: Ball) =>
  `<path d="${turned(ball, round(120, seam), [0.9, 0.5, 0.3])}" fill="none" stroke="#fbfff0" stroke-width="${f(ball.r / 9)}" stroke-linecap="round"/>`;

const basketball = (ball: Ball) => {
  // A smaller circle beside the middle one, at x = 0.62 or -0.62. The radius follows from that
  // distance, 0.62² + 0.7846² = 1, so changing one means changing the other.
  const side = (k: number) => round(90, (t) => unit([k * 0.62, 0.7846 * Math.cos(t), 0.7846 * Math.sin(t)]));
  const lines = [
    round(90, (t) => [Math.cos(t), 0, Math.sin(t)]),
    round(90, (t) => [0, Math.cos(t), Math.sin(t)]),
    side(1),
    side(-1),
  ];
  const d = lines.map((line) => turned(ball, line, [0.45, 0.3, 0.5])).join('');
  return `<path d="${d}" fill="none" stroke="#2a1208" stroke-width="${f(ball.r / 17)}"/>`;
};

/**
 * The three colours run from the highlight out to the edge. The marks are drawn between the body
 * and its shading, so they darken along with the ball.
 */
interface Skin {
  lit: string;
  body: string;
  rim: string;
  marks: (ball: Ball) => string;
}
/**
 * With satisfies the three keys stay known to the type checker, so sphere accepts just these
 * names. A plain Record annotation would let any string through.
 */
const skins = {
  football: { lit: '#ffffff', body: '#eef1f4', rim: '#b4bec9', marks: football },
  tennis: { lit: '#f1ff7a', body: '#d4ee3f', rim: '#8fae1c', marks: tennis },
  basketball: { lit: '#ffb26b', body: '#ee7f35', rim: '#a6461a', marks: basketball },
} satisfies Record<string, Skin>;

/**
 * Shared by all calls of art and part of each id. Several pictures inlined in one page would
 * otherwise fill from each other's gradients. It also means that the same options give a different
 * text each time.
 */
let count = 0;

/** The shadow falls to the lower right, for as long as the sun is low. */
const shadow = (ball: Ball, id: string, length = 4.4, angle = 32, strength = 0.55) => `
  <g transform="translate(${f(ball.x)} ${f(ball.y)}) rotate(${angle})">
    <path d="M0 ${f(-ball.r * 0.98)}H${f(ball.r * length)}a${f(ball.r)} ${f(ball.r * 0.98)} 0 0 1 0 ${f(ball.r * 1.96)}H0z" fill="url(#s${id})"/>
  </g>
  <defs><linearGradient id="s${id}" gradientUnits="userSpaceOnUse" x1="0" x2="${f(ball.r * (length + 1))}" y1="0" y2="0">
    <stop offset="0" stop-color="#04070c" stop-opacity="${strength}"/><stop offset=".55" stop-color="#04070c" stop-opacity="${strength * 0.62}"/>
    <stop offset="1" stop-color="#04070c" stop-opacity="0"/></linearGradient></defs>`;

/**
 * Stacks body, marks, shade and highlight, all clipped to the circle. The gradients are centred up
 * and to the left, to agree with a shadow that falls to the lower right. The farthest rim point is
 * 1 + 0.35 × √2, about 1.495 radii from the centre of the body gradient, so its radius of 1.5
 * brings the rim colour in just there.
 */
function sphere(kind: keyof typeof skins, ball: Ball, id: string): string {
  const { lit, body, rim, marks } = skins[kind];
  const { x, y, r } = ball;
  return `<defs>
    <radialGradient id="b${id}" gradientUnits="userSpaceOnUse" cx="${f(x - r * 0.35)}" cy="${f(y - r * 0.35)}" r="${f(r * 1.5)}">
      <stop offset="0" stop-color="${lit}"/><stop offset=".55" stop-color="${body}"/><stop offset="1" stop-color="${rim}"/></radialGradient>
    <radialGradient id="d${id}" gradientUnits="userSpaceOnUse" cx="${f(x - r * 0.4)}" cy="${f(y - r * 0.42)}" r="${f(r * 1.55)}">
      <stop offset=".45" stop-color="#05080d" stop-opacity="0"/><stop offset="1" stop-color="#05080d" stop-opacity=".72"/></radialGradient>
    <radialGradient id="h${id}" gradientUnits="userSpaceOnUse" cx="${f(x - r * 0.42)}" cy="${f(y - r * 0.46)}" r="${f(r * 0.6)}">
      <stop offset="0" stop-color="#fff" stop-opacity=".55"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>
    <clipPath id="c${id}"><circle cx="${f(x)}" cy="${f(y)}" r="${f(r)}"/></clipPath></defs>
  <g clip-path="url(#c${id})"><circle cx="${f(x)}" cy="${f(y)}" r="${f(r)}" fill="url(#b${id})"/>${marks(ball)}
  <circle cx="${f(x)}" cy="${f(y)}" r="${f(r)}" fill="url(#d${id})"/><circle cx="${f(x)}" cy="${f(y)}" r="${f(r)}" fill="url(#h${id})"/></g>`;
}

function puck({ x, y, r }: Ball, id: string): string {
  // The dark disc shows as a thin edge around the slightly smaller face. The bright arc starts
  // 0.68 r left and 0.68 r up, about 0.96 r from the centre, which is also its radius, so it
  // follows the rim.
  return `<defs><linearGradient id="p${id}" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#3b434f"/><stop offset="1" stop-color="#12161c"/></linearGradient></defs>
  <circle cx="${f(x)}" cy="${f(y)}" r="${f(r)}" fill="#0b0e13"/><circle cx="${f(x)}" cy="${f(y)}" r="${f(r * 0.97)}" fill="url(#p${id})"/>
  <circle cx="${f(x)}" cy="${f(y)}" r="${f(r * 0.82)}" fill="none" stroke="#fff" stroke-opacity=".12" stroke-width="${f(r * 0.04)}"/>
  <path d="M${f(x - r * 0.68)} ${f(y - r * 0.68)}a${f(r * 0.96)} ${f(r * 0.96)} 0 0 1 ${f(r * 1.1)} ${f(-r * 0.2)}" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="${f(r * 0.035)}" stroke-linecap="round"/>`;
}

function chip({ x, y, r }: Ball, id: string): string {
  // The length of the dashed ring. Sixteenths give eight dashes and eight gaps, so the pattern
  // closes without a cut piece; at r = 100 each is 34.6 long. Another divisor has to be even.
  const edge = 2 * Math.PI * r * 0.88;
  return `<circle cx="${f(x)}" cy="${f(y)}" r="${f(r)}" fill="#c6f135"/>
  <circle cx="${f(x)}" cy="${f(y)}" r="${f(r * 0.88)}" fill="none" stroke="#10141a" stroke-width="${f(r * 0.24)}" stroke-dasharray="${f(edge / 16)} ${f(edge / 16)}"/>
  <circle cx="${f(x)}" cy="${f(y)}" r="${f(r * 0.7)}" fill="#10141a"/><circle cx="${f(x)}" cy="${f(y)}" r="${f(r * 0.6)}" fill="none" stroke="#c6f135" stroke-width="${f(r * 0.03)}" stroke-opacity=".7"/>
  <path d="M${f(x - r * 0.32)} ${f(y + r * 0.12)}l${f(r * 0.2)} ${f(-r * 0.2)}l${f(r * 0.14)} ${f(r * 0.12)}l${f(r * 0.32)} ${f(-r * 0.32)}" fill="none" stroke="#c6f135" stroke-width="${f(r * 0.09)}" stroke-linejoin="round" stroke-linecap="round"/>
  <defs><linearGradient id="k${id}" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#fff" stop-opacity=".35"/><stop offset=".5" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#000" stop-opacity=".35"/></linearGradient></defs>
  <circle cx="${f(x)}" cy="${f(y)}" r="${f(r)}" fill="url(#k${id})"/>`;
}

/**
 * A new name needs a ground in grounds, and either a skin or its own branch in art.
 */
export type Scene = 'football' | 'tennis' | 'basketball' | 'hockey' | 'casino' | 'track';

interface ArtOptions {
  width: number;
  height: number;
  ball?: Ball;
  /** How far the ground is turned, in degrees. */
  turn?: number;
  /** Where the lines cross. */
  at?: [number, number];
  /** The scale of the ground. */
  zoom?: number;
  /**
   * How dark the lower right corner gets, from 0 to 1.
   */
  vignette?: number;
  /**
   * Stretches the picture to its frame; otherwise it keeps its proportions and is cropped to fill.
   */
  isStretched?: boolean;
  /** Nothing but the circle, to stand behind text. */
  isBare?: boolean;
}

const LINE = 'stroke="#fff" stroke-opacity=".88" fill="none"';

/** Ground around (0, 0), large enough to turn. */
const grounds: Record<Scene, () => string> = {
  football: () => {
    // 40 stripes of 200 reach from -4000 to 4000.
    const stripes = Array.from(
      { length: 40 },
      (_, i) =>
        `<rect x="${-4000 + i * 200}" y="-4000" width="200" height="8000" fill="${i % 2 ? '#1d7a4c' : '#17693f'}"/>`,
    ).join('');
    // For a bare picture art takes out the middle line and the spot by matching this very text, so
    // a change here has to be made there too.
    return `${stripes}<g ${LINE} stroke-width="14"><path d="M0 -1600V1600"/><circle r="330"/></g><circle r="20" fill="#fff" fill-opacity=".9"/>`;
  },
  tennis: () => `<rect x="-4000" y="-4000" width="8000" height="8000" fill="#a9502c"/>
    <rect x="-1600" y="-1600" width="1600" height="3200" fill="#b95c34"/>
    <g ${LINE} stroke-width="20"><path d="M0 -1600V1600M-1600 0H0M-1600 420H1600"/></g>`,
  basketball: () => {
    const tones = ['#a8703c', '#b27a44', '#9d6735', '#ab7440', '#a36c39'];
    // Planks stand 80 apart but are 79 high, so the darker floor shows through as a joint. The
    // tones go 0, 2, 4, 1, 3 and start again, so neighbours differ.
    const planks = Array.from(
      { length: 40 },
      (_, i) =>
        `<rect x="-1600" y="${-1600 + i * 80}" width="3200" height="79" fill="${tones[(i * 7) % 5]}"/>`,
    ).join('');
    return `<rect x="-4000" y="-4000" width="8000" height="8000" fill="#7d4f28"/>${planks}
      <rect x="-1600" y="-330" width="1600" height="660" fill="#3a2568"/><g ${LINE} stroke-width="16"><rect x="-1600" y="-330" width="1600" height="660"/><path d="M0 -330a330 330 0 0 1 0 660"/><path d="M0 -330a330 330 0 0 0 0 660" stroke-dasharray="70 50"/></g>`;
  },
  hockey: () => `<rect x="-4000" y="-4000" width="8000" height="8000" fill="#b7d0e0"/>
    <path d="M-1600 -900L1600 300M-1600 500L1600 1100M-900 -1600L300 1600" stroke="#fff" stroke-opacity=".4" stroke-width="7"/>
    <rect x="-40" y="-1600" width="80" height="3200" fill="#d2384a"/><circle r="330" fill="none" stroke="#2d62b8" stroke-width="18"/><circle r="34" fill="#2d62b8"/>`,
  casino: () => `<rect x="-4000" y="-4000" width="8000" height="8000" fill="#3b2a7e"/>
    <g fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="10"><circle r="520"/><circle r="560" stroke-opacity=".25"/><path d="M-1600 0H-560M560 0H1600"/></g>`,
  track: () => {
    const lanes = Array.from({ length: 12 }, (_, i) => `M${-1500 + i * 250} -1600V1600`).join('');
    // The numbers stand midway between lines: -375 lies between those at -500 and -250.
    return `<rect x="-4000" y="-4000" width="8000" height="8000" fill="#a03a34"/><g ${LINE} stroke-width="14"><path d="${lanes}"/></g>
      <g fill="#fff" fill-opacity=".9" font-family="Inter Variable, system-ui, sans-serif" font-weight="700" font-size="220" text-anchor="middle">${[1, 2, 3, 4].map((n, i) => `<text x="${-375 + i * 250}" y="80">${n}</text>`).join('')}</g>`;
  },
};

/**
 * Lays the ground first, then the shadow, then a tint from warm light to dark, and the object
 * last, so the tint does not dull it. The words in pictures.ts are put in before the first closing
 * svg tag, so the result must hold only one.
 */
export function art(scene: Scene, options: ArtOptions): string {
  const { width, height, turn: angle = -18, zoom = 1, vignette = 0.55 } = options;
  const id = `${scene}${count++}`;
  const [cx, cy] = options.at ?? [width / 2, height / 2];
  const ball = options.ball ?? { x: width / 2, y: height / 2, r: Math.min(width, height) / 4 };
  // Track has no object, and the empty text also leaves out its shadow further down.
  const thing =
    scene === 'hockey'
      ? puck(ball, id)
      : scene === 'casino'
        ? chip(ball, id)
        : scene === 'track'
          ? ''
          : sphere(scene, ball, id);
  // Flat things throw a short shadow. It ends at length + 1 radii, so with r = 100 it reaches 150
  // instead of 540.
  const flat = scene === 'hockey' || scene === 'casino';
  // The ground is scaled, then turned, then moved, so its (0, 0) lands on the given point. At a
  // zoom of 0.15 it still reaches 600 units each way.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" preserveAspectRatio="${options.isStretched ? 'none' : 'xMidYMid slice'}">
    <g transform="translate(${cx} ${cy}) rotate(${angle}) scale(${zoom})">${
      options.isBare
        ? grounds[scene]()
            .replace('<path d="M0 -1600V1600"/>', '')
            .replace(/<circle r="(20|34)"[^>]*>/, '')
            .replace(/<rect x="-40"[^>]*>/, '')
        : grounds[scene]()
    }</g>
    ${thing && shadow(ball, id, flat ? 0.5 : 4.4, 32, flat ? 0.6 : 0.55)}
    <defs><linearGradient id="v${id}" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#ffe9c4" stop-opacity=".16"/><stop offset=".45" stop-color="#0a0f1c" stop-opacity="0"/>
      <stop offset="1" stop-color="#0a0f1c" stop-opacity="${vignette}"/></linearGradient></defs>
    <rect width="${width}" height="${height}" fill="url(#v${id})"/>
    ${thing}
  </svg>`;
}
