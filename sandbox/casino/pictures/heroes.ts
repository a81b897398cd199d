/*
 * Turns a Pen and a main colour into SVG markup, one function per named picture, with draw as the
 * entry point that picks one. Each function returns a string of shapes painted in order, so later
 * shapes cover earlier ones, and many joints are hidden that way. Symmetric parts are written once
 * and passed through both, while parts that must not be mirrored stay outside it. Gradient fills
 * are only references such as url(#id): their definitions pile up in the Pen's defs, so that text
 * has to be read after drawing and placed in the same SVG.
 */
import { at, both, mix, type Pen, ring, star } from './pen';

/** Things around (0, 0), 150 across. Each has a shape of its own: told apart by the outline alone. */
type Hero = (p: Pen, c: string) => string;
/**
 * The iris sits slightly right and down and the glint up and left. The iris centre is about 0.16r
 * off and its radius is 0.62r, so it reaches 0.78r and stays within the white. Inside both the
 * second eye is a mirror image, so the two irises move apart; two separate calls keep both eyes
 * looking the same way.
 */
const eye = (p: Pen, x: number, y: number, r: number, iris = '#241032') =>
  p.dot(x, y, r, '#fff', 'stroke="#1a0b22" stroke-width="2"') +
  p.dot(x + r * 0.12, y + r * 0.1, r * 0.62, iris) +
  p.dot(x - r * 0.15, y - r * 0.25, r * 0.24, '#fff');
/**
 * Drawn around its own centre and then moved, because star can only make points around the origin.
 * The inner circle, its stroke and the star all scale with r: for r = 24 the inner circle is 17.8,
 * its stroke 2.4 and the star's points reach 12.
 */
const coin = (p: Pen, x: number, y: number, r: number) =>
  at(
    x,
    y,
    `${p.ball(0, 0, r, '#f6b21b')}${p.dot(0, 0, r * 0.74, 'none', `stroke="#8a4a05" stroke-opacity=".65" stroke-width="${(r * 0.1).toFixed(1)}"`)}${p.f(star(5, r * 0.5, r * 0.22), '#fff0a0', 'stroke="#a86508" stroke-width="1"')}`,
  );
/**
 * The facets are fixed paths for a half-width of 40, and the group's scale brings them to r. The
 * whole outline goes first with a stroke of 5, and the facets then cover the inner half of that
 * stroke, so the visible edge is about half as wide.
 */
const gem = (p: Pen, color: string, r = 40) => {
  // Here k is the share of white, and it shadows the scale factor k declared below.
  const l = (k: number) => mix(color, '#ffffff', k);
  const d = (k: number) => mix(color, '#12061f', k);
  // Strokes are scaled too: r = 66 gives 1.65 and turns the stroke of 5 into 8.25, while r = 16
  // gives 0.4 and a stroke of 2.
  const k = r / 40;
  // The top left facet is the lightest and the lower right one is the only one darkened, which
  // keeps the light coming from the upper left. The lower facets meet at (0, 40), so moving that
  // point means editing the outline and all three of them.
  return `<g transform="scale(${k})" stroke="${d(0.7)}" stroke-width="1" stroke-linejoin="round">${p.f('M-40 -10L-24 -34H24L40 -10L0 40Z', color, `stroke-width="5"`)}${p.f('M-40 -10L-24 -34L-14 -10Z', l(0.35))}${p.f('M-24 -34H0L-14 -10Z', l(0.7))}${p.f('M0 -34H24L14 -10H-14Z', l(0.5))}${p.f('M24 -34L40 -10H14Z', l(0.1))}${p.f('M-40 -10H-14L0 40Z', l(0.18))}${p.f('M-14 -10H14L0 40Z', l(0.3))}${p.f('M14 -10H40L0 40Z', d(0.3))}</g>`;
};

/**
 * The satisfies check at the end gives p and c their types and still keeps the exact keys, which
 * HeroName relies on. The colour c has to be written as #rrggbb, because mix reads its digits by
 * position.
 */
export const heroes = {
  // The coin, legs and wings come first, so that the body hides the wing roots and the head covers
  // the lower part of the coin. The coin stays outside both, since it sits on the centre line and
  // would otherwise be drawn twice.
  scarab: (p, c) =>
    `${coin(p, 0, -52, 24)}${both(`${p.line('M14 30Q44 34 52 62M20 6Q50 8 64 30M16 -16Q34 -34 30 -52', '#e8a21c', 7)}${p.s('M6 -20Q66 -62 92 -26Q84 0 40 10Q16 10 6 4Z', '#e8a21c')}${p.s('M10 -14Q56 -44 82 -24Q70 -6 40 2Q20 4 10 0Z', c)}${p.line('M18 -10L70 -26M22 -4L60 -12', '#fff6c8', 2.5)}`)}${p.s('M0 -30Q34 -26 36 16Q34 62 0 72Q-34 62 -36 16Q-34 -26 0 -30Z', c)}${p.line('M0 -6V70M-34 2Q0 -14 34 2', '#e8a21c', 5)}${p.s('M-20 -28Q0 -52 20 -28Q0 -14 -20 -28Z', '#e8a21c')}${p.shine('M-22 14Q-20 40 -10 52')}`,
  // Only the right half of the face is written. Its inner edges lie on x = 0, so the mirrored copy
  // meets it there without a gap; moving such a point off zero opens a slit or makes the halves
  // overlap. Nose and mouth cross the centre and are drawn once.
  wolf: (p, c) =>
    `${both(`${p.s('M0 -40L26 -44L56 -84L64 -22L84 12L60 20L54 42L30 48L0 78Z', c)}${p.f('M34 -42L54 -72L56 -26Z', mix(c, '#12061f', 0.6))}${p.f('M0 -40L26 -44L36 -6L10 10L0 -8Z', mix(c, '#ffffff', 0.3))}${p.f('M36 -6L64 -22L84 12L60 20Z', mix(c, '#ffffff', 0.55))}${p.f('M10 10L36 -6L60 20L54 42L30 48Z', mix(c, '#ffffff', 0.75))}${p.f('M0 14L12 12L26 48L0 78Z', '#f4f8ff')}${p.f('M14 -2L40 -14L34 4Z', '#ffdc3c', 'stroke="#20102c" stroke-width="3"')}`)}${p.f('M-15 40H15L6 56H-6Z', '#1a1226')}${p.line('M0 56V68', '#1a1226', 3)}`,
  // Six white blades, 60 degrees apart, start at the centre and end on an arc of radius 61, just
  // inside the disc of 62. At the rim a blade covers about 42 degrees and leaves about 18 of the
  // main colour. The blades sit in a group moved to (0, -14), because rotate turns around the
  // origin and the disc's centre is not there.
  lolly: (p, c) =>
    `<rect x="-6" y="20" width="12" height="88" rx="6" fill="#fff" stroke="#8a3a6a" stroke-width="3"/><circle r="62" cy="-14" fill="${c}" stroke="#6a1244" stroke-width="4"/><g transform="translate(0 -14)">${ring(6, (t) => `<path d="M0 0Q34 -14 30 -53A61 61 0 0 1 58 -19Q40 16 0 0" fill="#fff" transform="rotate(${t})"/>`)}</g>${p.shine('M-40 -42Q-28 -58 -12 -62', 0.9, 8)}${both(p.s('M10 50Q44 26 50 50Q54 72 10 56Z', '#ffd34f'))}${p.ball(0, 53, 10, '#ffd34f')}`,
  // Scales are 17 wide and 17 apart, and odd rows shift by half a scale. The half list holds one
  // half-width for each row, so both lists must stay the same length; scales too near the shell's
  // edge are dropped. In row 0 the limit is 26 - 7 = 19, which keeps x = -17, 0 and 17. In row 1
  // it is 33, which keeps -25.5, -8.5, 8.5 and 25.5.
  egg: (p, c) =>
    `${both(p.s('M0 80Q60 80 74 30Q60 44 56 28Q62 0 46 -14Q46 6 34 12L0 40Z', '#ff7a1c'))}${p.s('M0 -78Q50 -40 48 18Q44 66 0 68Q-44 66 -48 18Q-50 -40 0 -78Z', c)}<g fill="none" stroke="${mix(c, '#12061f', 0.6)}" stroke-width="3">${[
      -42, -20, 2, 24, 46,
    ]
      .map((y, n) =>
        Array.from({ length: 7 }, (_, i) => {
          const x = (i - 3) * 17 + (n % 2) * 8.5;
          const half = [26, 40, 46, 45, 34][n] as number;
          return Math.abs(x) < half - 7
            ? `<path d="M${x - 8.5} ${y - 7}q0 17 8.500 19q8.500 -2 8.500 -19"/>`
            : '';
        }).join(''),
      )
      .join(
        '',
      )}</g>${p.line('M4 -40L-10 -18L8 -2L-6 20', '#fff08a', 5)}${p.shine('M-30 -6Q-28 -32 -14 -48', 0.7, 7)}`,
  // Seen from the side, so nothing is mirrored and there is one eye. Tail and fins are painted
  // before the body, which covers their roots. Both white bands are subpaths of a single path and
  // share one fill and stroke.
  fish: (p, c) =>
    `${p.s('M46 0Q84 -46 90 -30Q80 0 92 30Q84 46 46 2Z', c)}${p.s('M-20 -40Q6 -78 36 -62Q26 -40 30 -26Z', c)}${p.s('M-6 38Q16 70 34 58Q28 44 30 26Z', c)}${p.s('M-78 4Q-50 -48 0 -46Q46 -40 62 0Q40 44 -4 48Q-56 44 -78 4Z', c)}${p.f('M-28 -40Q-10 -44 0 -45Q14 0 -2 47Q-20 46 -30 40Q-14 0 -28 -40ZM34 -31Q44 -26 50 -18Q56 0 48 20Q42 28 34 33Q46 0 34 -31Z', '#fff', 'stroke="#2a1030" stroke-width="3"')}${eye(p, -48, -8, 13)}${p.line('M-72 14Q-60 24 -50 16', '#2a1030', 4)}${p.shine('M-50 -28Q-34 -38 -22 -38')}`,
  // Only the middle figure takes the main colour; the outer two keep fixed colours.
  sevens: (p, c) => {
    // The same outline serves every layer below, so an edit here changes glow, body and highlight
    // together.
    const d = 'M-24 -40H26V-24Q2 4 -2 44H-22Q-18 4 4 -22H-24Z';
    // Three strokes centred on the same outline: a wide faint one of 20 as glow, one of 7 in the
    // colour, and a white one of 2.5 on top. That leaves (7 - 2.5) / 2 = 2.25 of colour on each
    // side of the white.
    const one = (k: string) =>
      `<g stroke-linejoin="round">${p.f(d, 'none', `stroke="${k}" stroke-width="20" opacity=".35"`)}${p.f(d, mix(k, '#12061f', 0.72), `stroke="${k}" stroke-width="7"`)}${p.f(d, 'none', 'stroke="#fff" stroke-width="2.500"')}</g>`;
    // The middle one comes last and is larger, 1.45 against 1.05, so it overlaps its neighbours,
    // which lean outwards by 9 degrees.
    return (
      at(-58, 8, one('#2fe0ff'), 1.05, -9) + at(58, 8, one('#ffd23c'), 1.05, 9) + at(0, -4, one(c), 1.45)
    );
  },
  // The stalks are painted first and end inside the fruit: the left one stops at y = 20 while its
  // ball begins at -6. The balls differ in size and place, so they are drawn one by one; mirroring
  // would also flip their light.
  cherries: (p, c) =>
    `${p.line('M-34 20Q-30 -40 22 -70Q34 -30 36 8', '#3d7a1c', 8)}${p.s('M20 -72Q62 -94 86 -62Q58 -42 20 -72Z', '#5fc52e')}${p.line('M26 -71L70 -66', '#2a6a12', 3)}${p.ball(-36, 34, 40, c)}${p.ball(38, 26, 36, c)}${p.shine('M-58 22Q-54 8 -42 4', 0.85, 8)}${p.shine('M20 12Q24 2 34 0', 0.85, 7)}`,
  // The hammer is drawn upright in its own coordinates and tilted as a whole by 24 degrees, while
  // the bolt stays outside that group and keeps its angle. The handle begins at y = -20 and the
  // head is painted over its top end, so no joint shows.
  hammer: (p, c) =>
    `${p.f('M-88 -30L-46 -46L-56 -14L-22 -24L-82 44L-66 2L-96 8Z', '#fff27a', 'stroke="#c98a12" stroke-width="3"')}${at(14, 6, `<rect x="-9" y="-20" width="18" height="98" rx="6" fill="${p.vol('#7a4322')}" stroke="#1f0d08" stroke-width="3"/>${[14, 30, 46, 62].map((y) => p.line(`M-8 ${y}L8 ${y - 8}`, '#e0a848', 4)).join('')}${p.s('M-54 -62H54L62 -44V-26L54 -10H-54L-62 -26V-44Z', c)}${p.s('M-30 -66H30V-6H-30Z', mix(c, '#ffffff', 0.25))}${p.f(star(4, 22, 8), '#7ff0ff', 'transform="translate(0 -36)" stroke="#0f5a86" stroke-width="3"')}${p.shine('M-50 -54H-36', 0.8)}`, 1.05, 24)}`,
  // The rivets name their pivot (0, -14) in the rotate call, because the boiler front is not
  // centred on the origin. They sit 34 from that pivot, within the plate of radius 42. The glow
  // comes after the rivets and brightens them, and the lamp goes on top of it.
  train: (p, c) =>
    `<rect x="-14" y="-92" width="28" height="36" fill="${p.vol('#30323e')}" stroke="#0e0b16" stroke-width="3"/>${p.s('M-20 -92H20V-82H-20Z', '#e0a23a')}${p.s('M-70 66L-54 34H54L70 66Z', '#c73b2b')}${p.line('M-44 40L-52 62M-22 40L-26 62M0 40V62M22 40L26 62M44 40L52 62', '#ffd98a', 5)}${p.ball(0, -14, 54, c)}<circle cy="-14" r="42" fill="${p.vol('#343746')}" stroke="#e0a23a" stroke-width="5"/>${ring(10, (t) => `<circle cx="0" cy="-48" r="2.600" fill="#ffe0a0" transform="rotate(${t} 0 -14)"/>`)}<circle cy="-14" r="60" fill="${p.glow('#fff3a8', 0.9)}"/>${p.ball(0, -14, 20, '#fff0a0')}${both(p.ball(52, 34, 12, '#e0a23a'))}`,
  // The arms are open lines, which cannot have an outline of their own, so the same path is drawn
  // twice: 21 wide in a dark shade, then 15 wide in the colour, leaving a 3 wide edge on each
  // side. Both copies of the path must stay identical. The eyes are two calls rather than a
  // mirrored pair, so both glints stay on the left.
  octopus: (p, c) =>
    `${both(
      `${p.line('M14 20Q30 70 62 56Q80 44 66 34M22 12Q66 34 84 4Q90 -18 72 -16M6 24Q10 70 30 78', mix(c, '#0a0414', 0.75), 21)}${p.line('M14 20Q30 70 62 56Q80 44 66 34M22 12Q66 34 84 4Q90 -18 72 -16M6 24Q10 70 30 78', c, 15)}${[
        [34, 54],
        [52, 58],
        [58, 22],
        [76, 12],
        [16, 60],
      ]
        .map(([x, y]) => p.dot(x as number, y as number, 3.6, mix(c, '#ffffff', 0.6)))
        .join('')}`,
    )}${p.s('M-46 -12Q-52 -80 0 -82Q52 -80 46 -12Q40 34 0 34Q-40 34 -46 -12Z', c)}${eye(p, -18, -10, 14)}${eye(p, 18, -10, 14)}${p.line('M-10 14Q0 22 10 14', '#2a0a2c', 4)}${p.shine('M-32 -42Q-28 -62 -10 -68', 0.7, 7)}${at(0, -72, p.s('M-34 10L-38 -22L-18 -6L0 -30L18 -6L38 -22L34 10Z', '#f7b72a'), 0.8)}`,
  // The ears go behind the head. Eyes, cheeks and whiskers are mirrored, but the bow is drawn
  // once, after everything else, because it belongs to one side only.
  rabbit: (p, c) =>
    `${both(`${p.s('M6 -24Q4 -92 32 -90Q52 -78 32 -18Z', c)}${p.f('M18 -30Q16 -76 30 -76Q40 -68 28 -26Z', '#ff9db8')}`)}${p.s('M0 -36Q58 -36 60 18Q54 62 0 64Q-54 62 -60 18Q-58 -36 0 -36Z', c)}${both(`${eye(p, 24, 6, 12, '#7a1838')}${p.dot(40, 30, 10, '#ffabc2', 'opacity=".8"')}${p.line('M30 34L66 28M30 40L64 44', '#8b8aa8', 2)}`)}${p.s('M-9 22H9L0 33Z', '#ff6d94')}${p.line('M0 33V40M-12 40Q-4 46 0 40Q4 46 12 40', '#4a2a48', 3.5)}${at(44, -44, p.s('M-20 0Q-2 -18 0 0Q2 -18 20 0Q2 18 0 0Q-2 18 -20 0Z', '#ef3d5b'), 1.1, 20)}`,
  // The large stone in the main colour is painted after the two fixed ones, so it stands in front.
  // The sparkles get their place through a transform in the rest argument, since star paths are
  // centred on the origin.
  gems: (p, c) =>
    at(-52, 22, gem(p, '#3ddc84', 40), 1, -14) +
    at(54, 22, gem(p, '#ff4f7b', 40), 1, 14) +
    at(0, -16, gem(p, c, 66)) +
    p.f(star(4, 22, 4), '#fff', 'transform="translate(-34 -54)"') +
    p.f(star(4, 14, 3), '#fff', 'transform="translate(74 -6)"'),
  // The dark mane repeats the upper curve of the head's own path, from (0, -66) to (46, -22) and
  // its mirror image, so the two edges match. Change one and the other has to follow.
  bison: (p, c) =>
    `${both(`${p.s('M30 -30Q78 -20 74 -74Q98 -26 66 2Q48 10 30 -2Z', '#f1e3c4')}${p.s('M34 -6Q62 -4 66 14Q50 24 34 16Z', c)}`)}${p.s('M0 -66Q44 -66 46 -22Q42 20 28 46L20 78L8 70L0 86L-8 70L-20 78L-28 46Q-42 20 -46 -22Q-44 -66 0 -66Z', c)}${p.f('M0 -66Q44 -66 46 -22L30 -8L20 -22L8 -4L0 -20L-8 -4L-20 -22L-30 -8L-46 -22Q-44 -66 0 -66Z', mix(c, '#12061f', 0.5))}${both(p.f('M14 4L32 0L26 12Z', '#ffcf3a', 'stroke="#1a0a0a" stroke-width="3"'))}${p.s('M-20 34Q0 24 20 34Q22 56 0 58Q-22 56 -20 34Z', mix(c, '#12061f', 0.35))}${both(p.dot(9, 42, 5, '#170808'))}${p.line('M-10 56Q0 74 10 56', '#ffcf3a', 5)}`,
  // The main colour goes to the hat alone, as the animal keeps its fixed black and white. Inside
  // both the dark patch comes before the eye, otherwise it would cover it. The hat has its own
  // coordinates, moved up by 62.
  panda: (p, c) =>
    `${both(p.ball(46, -48, 22, '#2a2634'))}${p.s('M0 -62Q68 -60 70 4Q64 62 0 64Q-64 62 -70 4Q-68 -60 0 -62Z', '#f7f7fb')}${both(`${p.f('M12 -6Q20 -30 40 -18Q52 2 34 18Q14 20 12 -6Z', '#2a2634')}${eye(p, 27, -2, 10)}${p.dot(48, 28, 9, '#ffb0bd')}`)}${p.s('M-11 18Q0 12 11 18Q8 30 0 30Q-8 30 -11 18Z', '#2a2634')}${p.line('M0 30V36M-14 36Q-5 46 0 36Q5 46 14 36', '#2a2634', 4)}${at(0, -62, `${p.s('M-50 8Q0 -62 50 8Q0 22 -50 8Z', c)}${p.line('M0 -28L-24 10M0 -28V12M0 -28L24 10', '#fff', 2, 'opacity=".7"')}${p.ball(0, -28, 6, '#ffd34f')}`)}`,
  // The discs run from large to small, so each leaves a ring of the one below it; 70, 40 and 11
  // take the main colour, 55 and 25 the cream. An arrow is drawn with its tip at (0, 0) and its
  // shaft along +x, so the x and y in the list are where it hits and the last number is its angle.
  target: (p, c) =>
    `${[70, 55, 40, 25, 11].map((r, i) => p.dot(0, 0, r, i % 2 ? '#fff7e6' : c, 'stroke="#3a0d12" stroke-width="3"')).join('')}${[
      [0, 0, -38],
      [-14, 22, -24],
    ]
      .map(([x, y, t]) =>
        at(
          x as number,
          y as number,
          `${p.line('M0 0H96', '#3a1c0c', 9)}${p.line('M0 0H96', '#e2a55a', 5)}${p.s('M78 0L94 -15H116L100 0L116 15H94Z', '#39c26b')}`,
          1,
          t as number,
        ),
      )
      .join('')}${p.shine('M-52 -30Q-40 -48 -20 -56', 0.6, 6)}`,
  // Twelve rays stand 30 degrees apart, with even ones broad in the main colour and odd ones
  // narrow in teal. Their inner corners lie at most about 49 from the centre, so the ball of
  // radius 52 painted afterwards hides them.
  sun: (p, c) =>
    `${ring(12, (t, i) => `<g transform="rotate(${t})">${i % 2 ? p.s('M-9 -48L0 -82L9 -48Z', '#21b5a4') : p.s('M-14 -46L-8 -76H8L14 -46Z', c)}</g>`)}${p.ball(0, 0, 52, c)}${p.s('M-34 -14Q0 -50 34 -14V14Q30 42 0 44Q-30 42 -34 14Z', mix(c, '#ffffff', 0.25))}${both(`${p.f('M6 -6L28 -12V4L10 6Z', '#21b5a4', 'stroke="#4a1d06" stroke-width="3"')}${p.dot(19, -3, 4, '#2a0e05')}${p.dot(44, 10, 8, '#21b5a4', 'stroke="#4a1d06" stroke-width="3"')}`)}${p.s('M-6 -10H6L11 16H-11Z', c)}${p.f('M-18 24H18V33H-18Z', '#fff4c8', 'stroke="#4a1d06" stroke-width="3"')}${p.line('M-9 24V33M0 24V33M9 24V33', '#4a1d06', 2)}`,
  // The wings go first and the head covers where they meet. The fangs come after the mouth,
  // because they hang over its edge.
  bat: (p, c) =>
    `${both(p.s('M10 -14Q26 -54 98 -62Q88 -34 92 -6Q74 -16 64 10Q46 -2 36 26Q24 10 8 30Z', c))}${both(p.line('M14 -10Q40 -38 90 -54M16 -4L62 4M14 4L36 20', mix(c, '#12061f', 0.6), 3))}${p.s('M-24 -52L-12 -34Q0 -40 12 -34L24 -52L28 -10Q24 40 0 60Q-24 40 -28 -10Z', mix(c, '#12061f', 0.35))}${both(p.f('M4 -10L20 -20V-4Z', '#ffde3a', 'stroke="#160818" stroke-width="2"'))}${p.f('M-14 8H14L9 14H-9Z', '#160818')}${both(p.f('M5 9H11L8 22Z', '#fff'))}`,
  // Everything is drawn pointing straight up, which keeps the mirrored fins simple, and the whole
  // is then turned 40 degrees to the right. Flames and fins precede the hull so that their upper
  // ends vanish behind it.
  rocket: (p, c) =>
    at(
      0,
      -2,
      `${p.s('M-16 46Q-26 90 0 112Q26 90 16 46Z', '#ff6a1a')}${p.f('M-8 48Q-12 76 0 90Q12 76 8 48Z', '#fff08a')}${both(p.s('M20 10Q54 26 48 64L18 46Z', '#3f6bff'))}${p.s('M0 -88Q36 -50 26 40Q0 56 -26 40Q-36 -50 0 -88Z', '#f4f6fb')}${p.f('M0 -88Q20 -68 27 -38H-27Q-20 -68 0 -88Z', c, 'stroke="#1a0b22" stroke-width="3"')}${p.ball(0, -12, 15, '#4fd0ff')}${p.dot(0, -12, 15, 'none', 'stroke="#8591ad" stroke-width="5"')}${p.shine('M-18 -34Q-22 0 -17 26', 0.8)}`,
      0.92,
      40,
    ),
  // Row r has r + 2 pegs, 30 apart and centred: row 0 gives x = -15 and 15, row 4 runs from -75 to
  // 75. The path of the ball is a dash of 1 with gaps of 11, which the round line caps turn into
  // dots. The ball is painted last, over the end of that trail.
  pegs: (p, c) =>
    `${[0, 1, 2, 3, 4].map((r) => Array.from({ length: r + 2 }, (_, i) => p.ball((i - (r + 1) / 2) * 30, -58 + r * 27, 7, '#e8ecff')).join('')).join('')}${p.line('M4 -86L-12 -46L18 -16L-10 12L22 40', c, 5, 'stroke-dasharray="1 11"')}${['#ff4f6d', '#ff9d2c', '#ffd83c', '#ff9d2c', '#ff4f6d'].map((k, i) => `<rect x="${-79 + i * 32}" y="62" width="29" height="22" rx="6" fill="${p.vol(k)}" stroke="#1b0b22" stroke-width="3"/>`).join('')}${p.ball(22, 38, 14, c)}`,
  // Nine tiles in a three by three grid, counted row by row from the upper left. A tile is either
  // open with a gem, the mine, or still covered; only covered tiles use the main colour.
  mines: (p, c) =>
    Array.from({ length: 9 }, (_, i) => {
      // The remainder gives the column and the quotient the row, each shifted to run from -1 to 1.
      // Tile 5 has column 2 and row 1, so it lands at (50, 0).
      const [x, y] = [((i % 3) - 1) * 50, (Math.floor(i / 3) - 1) * 50];
      // These are fixed positions, so the picture is the same every time. The mine's index must
      // not be listed here, because open is tested first and would show a gem instead.
      const open = [1, 3, 8].includes(i);
      const mine = i === 5;
      // A tile is 44 wide on a step of 50, which leaves 6 between neighbours, or 3 once the
      // strokes are counted. The gem of half-width 16 takes 32 of the 44.
      return at(
        x,
        y,
        `<rect x="-22" y="-22" width="44" height="44" rx="9" fill="${open || mine ? '#1a2140' : p.vol(c)}" stroke="#0a0d22" stroke-width="3"/>${open ? gem(p, '#37e6a0', 16) : mine ? `${ring(8, (t) => `<rect x="-2.500" y="-17" width="5" height="10" fill="#ff5566" transform="rotate(${t})"/>`)}${p.ball(0, 0, 11, '#e63046')}` : p.shine('M-14 -14H4', 0.5, 4)}`,
      );
    }).join(''),
  // Draws two dice from one template. It has no link with the dice function in pen.ts, which makes
  // random numbers.
  dice: (p, c) => {
    // Three faces meet at (0, 0): the top is lightened, the left keeps the colour and the right is
    // darkened. The pips are flattened ellipses to suit the slant, and their number is fixed at
    // one on top, three on the left and four on the right.
    const die = (k: string, pip: string) =>
      `${p.f('M0 -48L44 -24L0 0L-44 -24Z', mix(k, '#ffffff', 0.45), 'stroke="#200a1c" stroke-width="3" stroke-linejoin="round"')}${p.f('M-44 -24L0 0V50L-44 26Z', k, 'stroke="#200a1c" stroke-width="3" stroke-linejoin="round"')}${p.f('M44 -24L0 0V50L44 26Z', mix(k, '#12061f', 0.35), 'stroke="#200a1c" stroke-width="3" stroke-linejoin="round"')}<g fill="${pip}"><ellipse cy="-24" rx="9" ry="5"/><ellipse cx="-32" cy="-7" rx="4.500" ry="6"/><ellipse cx="-12" cy="32" rx="4.500" ry="6"/><ellipse cx="-22" cy="13" rx="4.500" ry="6"/><ellipse cx="12" cy="8" rx="4.500" ry="6"/><ellipse cx="32" cy="-4" rx="4.500" ry="6"/><ellipse cx="12" cy="34" rx="4.500" ry="6"/><ellipse cx="32" cy="22" rx="4.500" ry="6"/></g>`;
    // The pale die comes first and the coloured one, larger at 1.2, is painted over it.
    return at(38, -18, die('#fff4e4', '#c81e3a'), 1.05, 14) + at(-34, 18, die(c, '#fff'), 1.2, -10);
  },
  // The water is painted over the float at 0.82 opacity, so the part below the surface still shows
  // through. The T commands mirror the previous curve, which makes crests and troughs alternate
  // every 48 units. The white line repeats that top edge and has to change with it. Only the float
  // is tilted, not the water.
  float: (p, c) =>
    `${p.line('M44 -92Q20 -70 4 -62', '#fff', 3)}${at(0, 0, `<rect x="-5" y="-74" width="10" height="30" rx="4" fill="#ffe9b0" stroke="#2a1030" stroke-width="3"/><circle r="50" fill="${p.round('#fbfbff')}" stroke="#2a1030" stroke-width="4"/>${p.f('M-50 0A50 50 0 0 1 50 0Q0 18 -50 0Z', c, 'stroke="#2a1030" stroke-width="4"')}${p.shine('M-32 -18Q-24 -34 -8 -38', 0.85, 8)}`, 1, 12)}${p.f('M-96 34Q-72 20 -48 34T0 34T48 34T96 34V70H-96Z', '#3fb6e8', 'opacity=".82"')}${p.line('M-96 34Q-72 20 -48 34T0 34T48 34T96 34', '#fff', 4)}`,
  // Body and hat are separate groups with their own scale and tilt, and the hat comes second to
  // cover the top of the body. The eyes are two plain calls, so both look the same way.
  chilli: (p, c) =>
    `${at(-4, 12, `${p.s('M-30 -26Q-36 40 30 62Q74 68 84 36Q56 48 36 28Q20 6 22 -28Q-6 -46 -30 -26Z', c)}${eye(p, -8, 4, 9)}${eye(p, 12, 4, 9)}${p.line('M-8 24Q4 34 16 24', '#3a0608', 4)}${p.f('M-12 18Q4 8 18 18Q4 20 -12 18Z', '#2a0a0a')}${p.shine('M-20 10Q-16 34 2 44', 0.6, 6)}`, 1.05)}${at(-8, -28, `${p.s('M-78 4Q-64 -14 -30 -12Q-24 -52 0 -52Q24 -52 30 -12Q64 -14 78 4Q40 26 0 26Q-40 26 -78 4Z', '#f3bf4b')}${p.line('M-30 -12Q0 2 30 -12', '#16a37a', 8)}${p.line('M-66 6Q0 30 66 6', '#e0344c', 4, 'stroke-dasharray="2 10"')}`, 1, -8)}`,
  // The horns come first and the dome hides their roots. The rivets lie on the band, which spans y
  // = 2 to 24, at its middle height of 13.
  helmet: (p, c) =>
    `${both(p.s('M40 -12Q92 -16 80 -82Q62 -50 34 -42Z', '#f4e7c8'))}${p.s('M-52 8Q-54 -66 0 -68Q54 -66 52 8Z', c)}${p.s('M-9 -70H9V8H-9Z', '#e2a636')}${p.s('M-60 2H60V24H-60Z', '#e2a636')}${[-44, -22, 0, 22, 44].map((x) => p.dot(x, 13, 4, '#fff0c0', 'stroke="#5a3208" stroke-width="2"')).join('')}${p.s('M-10 24H10L6 60L0 68L-6 60Z', '#e2a636')}${both(`${p.s('M24 24H52Q56 62 34 76Q22 56 24 24Z', c)}${p.f('M10 30H24Q20 44 10 42Z', '#20d0ff')}`)}${p.shine('M-38 -16Q-36 -42 -20 -52', 0.7, 6)}`,
  // Each blade is written from the hinge upwards; the move to (0, 58) stands before the rotation,
  // so blades turn around the hinge. Angles run from -72 to 72 in steps of 18, and as even blades
  // take the main colour, both outer ones have it. The first three flowers in the list are drawn
  // at 1.2, the rest at 0.8. The last ball covers the spot where the blades meet.
  fan: (p, c) =>
    `${Array.from({ length: 9 }, (_, i) => `<g transform="translate(0 58) rotate(${(i - 4) * 18})">${p.s('M-5 0L-21 -120Q0 -132 21 -120L5 0Z', i % 2 ? '#fff1ea' : c)}</g>`).join('')}<g transform="translate(0 58)">${p.f('M-38 -34A52 52 0 0 1 38 -34L16 -12H-16Z', '#5a2338')}</g>${[
      [-50, -22],
      [0, -46],
      [52, -18],
      [26, -10],
      [-22, -6],
    ]
      .map(([x, y], i) =>
        at(
          x as number,
          y as number,
          `${ring(5, (t) => `<ellipse cy="-9" rx="6.500" ry="9" fill="#ffb8d4" stroke="#b8457c" stroke-width="1.600" transform="rotate(${t})"/>`)}${p.dot(0, 0, 4, '#ffe07a')}`,
          i < 3 ? 1.2 : 0.8,
        ),
      )
      .join('')}${p.ball(0, 58, 9, '#f6b21b')}`,
  // The hole is a painted brown disc, not an opening, so a background will not show through. Each
  // sprinkle turns 47 degrees further than the one before; a bar looks the same after 180 degrees,
  // and none of these eleven angles repeat within that. Colours go round in fours.
  donut: (p, c) =>
    `<circle r="66" fill="${p.round('#dc9447')}" stroke="#4a210c" stroke-width="4"/><path d="M0 -60Q50 -62 58 -14Q64 14 46 30Q40 54 14 48Q-6 62 -26 46Q-54 46 -52 16Q-66 -6 -50 -28Q-38 -58 0 -60Z" fill="${p.vol(c)}" stroke="${mix(c, '#12061f', 0.7)}" stroke-width="3"/><circle r="19" fill="#7a3c16" stroke="#4a210c" stroke-width="4"/>${[
      [-34, -24],
      [-14, -42],
      [14, -40],
      [38, -22],
      [42, 6],
      [26, 30],
      [-2, 36],
      [-30, 26],
      [-42, 2],
      [28, -4],
      [-22, -8],
    ]
      .map(
        ([x, y], i) =>
          `<rect x="-6" y="-2.500" width="12" height="5" rx="2.500" fill="${['#fff', '#57e0ff', '#ffe14f', '#7cf07c'][i % 4]}" transform="translate(${x} ${y}) rotate(${i * 47})"/>`,
      )
      .join('')}${p.shine('M-44 -22Q-34 -44 -12 -50', 0.7, 6)}`,
  // The ribs are painted from the outside in, each lighter than the last, so the middle one
  // overlaps its neighbours. Eyes, nose and mouth are one path on purpose: the gradient spans the
  // box of the whole path, so as separate paths each would run through the full gradient on its
  // own.
  pumpkin: (p, c) =>
    `${p.s('M-8 -46Q-12 -74 10 -84L18 -70Q6 -62 10 -44Z', '#4f8a2c')}${both(p.s('M24 -48Q84 -48 80 10Q72 62 26 60Z', c))}${both(p.s('M2 -52Q50 -58 48 6Q42 66 2 66Z', mix(c, '#ffffff', 0.1)))}${p.s('M0 -54Q24 -50 22 6Q20 66 0 68Q-20 66 -22 6Q-24 -50 0 -54Z', mix(c, '#ffffff', 0.2))}<g fill="${p.lin('#fffbb0', '#ffc21c')}" stroke="#5a1c04" stroke-width="3" stroke-linejoin="round"><path d="M-48 -6L-20 -24L-18 2ZM48 -6L20 -24L18 2ZM0 2L9 16H-9ZM-54 20L-34 28L-24 20L-10 32L0 24L10 32L24 20L34 28L54 20Q40 54 0 54Q-40 54 -54 20Z"/></g>`,
  // Horns go behind the head. The mouth is built in layers, dark opening, row of teeth, then the
  // tusks, and a different order would bury the tusks.
  oni: (p, c) =>
    `${both(p.s('M14 -48Q20 -82 58 -92Q52 -62 42 -38Z', '#fff0c4'))}${p.s('M0 -56Q56 -60 62 -12Q64 20 44 44L24 74H-24L-44 44Q-64 20 -62 -12Q-56 -60 0 -56Z', c)}${both(`${p.f('M8 -22Q34 -46 56 -34Q50 -18 10 -10Z', '#2a0812')}${p.f('M14 -6L46 -18Q42 6 20 6Z', '#ffe14a', 'stroke="#2a0812" stroke-width="3"')}${p.dot(30, -5, 4, '#2a0812')}${p.line('M50 8Q40 24 42 38', mix(c, '#12061f', 0.55), 4)}`)}${p.s('M-14 14Q0 -10 14 14Q0 24 -14 14Z', mix(c, '#ffffff', 0.15))}${p.f('M-34 28Q0 16 34 28L22 58H-22Z', '#2a0812')}${p.f('M-24 29H24V37H-24Z', '#fff')}${both(p.s('M16 60L20 30L30 58Z', '#fff'))}${p.line('M0 -52V-28M-12 -50L-6 -32M12 -50L6 -32', '#ffd34a', 4)}`,
  // The stripes are wider than the body and are cut to its ellipse by a clip path. Its id comes
  // from vol: url(#a3) loses its first five characters and the closing bracket, leaving a3, and
  // becomes a3bee. The second call with the same colour returns the same id from the Pen's cache,
  // so definition and use agree. This depends on the exact form of the text that def returns.
  bee: (p, c) =>
    `<g opacity=".88">${both(at(30, -40, '<ellipse rx="42" ry="24" fill="#eafaff" stroke="#4a6a8a" stroke-width="3"/>', 1, -30))}</g><clipPath id="${p.vol(c).slice(5, -1)}bee"><ellipse cy="14" rx="46" ry="56"/></clipPath><ellipse cy="14" rx="46" ry="56" fill="${p.round(c)}" stroke="#2a1606" stroke-width="5"/><g clip-path="url(#${p.vol(c).slice(5, -1)}bee)">${[14, 40].map((y) => p.line(`M-50 ${y - 2}Q0 ${y + 14} 50 ${y - 2}`, '#2a1a10', 14)).join('')}</g>${both(`${eye(p, 16, -14, 12)}${p.line('M10 -42Q16 -66 34 -70', '#2a1606', 4)}${p.dot(34, -70, 6, '#2a1606')}`)}${p.line('M-8 0Q0 7 8 0', '#2a1606', 4)}${at(0, -46, p.s('M-24 10L-28 -16L-12 -4L0 -22L12 -4L28 -16L24 10Z', '#ff5a7a'), 0.8)}`,
  // The visor's gradient runs from dark blue at the top to the main colour at the bottom. Planet,
  // stars and shine come after it, so they appear on the glass. The side packs are painted before
  // the helmet, which overlaps them.
  astro: (p, c) =>
    `${p.s('M-58 78Q-56 40 0 38Q56 40 58 78Z', '#e9edf8')}${both(p.s('M54 -24H72V20H54Z', c))}<circle cy="-8" r="62" fill="${p.round('#f4f7ff')}" stroke="#1c2040" stroke-width="4"/><rect x="-46" y="-42" width="92" height="64" rx="31" fill="${p.lin('#16104a', c)}" stroke="#1c2040" stroke-width="5"/>${at(16, -6, `${p.ball(0, 0, 15, '#ffb84a')}<ellipse rx="25" ry="6" fill="none" stroke="#fff0c0" stroke-width="3" transform="rotate(-18)"/>`)}${[
      [-26, -18],
      [-12, 6],
      [-30, 4],
      [38, -22],
    ]
      .map(([x, y]) => p.dot(x as number, y as number, 1.8, '#fff'))
      .join('')}${p.shine('M-36 -14Q-34 -32 -16 -34', 0.9, 5)}${p.s('M-16 54H16V70H-16Z', c)}`,
  // The crescent is one path made of two arcs with opposite sweeps, radius 32 on the outside and
  // 26 on the way back. The glow lies between ball and crescent, lightening the ball without
  // washing out the symbol.
  orb: (p, c) =>
    `${p.s('M-50 66Q-44 36 0 36Q44 36 50 66L58 80H-58Z', '#d99a2b')}<circle cy="-14" r="60" fill="${p.round(c)}" stroke="#1d0a3a" stroke-width="4"/><circle cy="-14" r="44" fill="${p.glow('#ffffff', 0.75)}"/>${at(2, -14, `${p.f('M10 -30A32 32 0 1 0 22 22A26 26 0 1 1 10 -30Z', '#fff3b8')}${p.f(star(5, 13, 6), '#fff3b8', 'transform="translate(20 -6)"')}`)}${p.shine('M-44 -26Q-38 -52 -14 -60', 0.85, 8)}${[-34, 0, 34].map((x, i) => at(x, 62, gem(p, ['#ff4f7b', '#37e6a0', '#ff4f7b'][i] as string, 9))).join('')}`,
  // The eye bumps come after the head, so they sit on top of it instead of behind. The coin is
  // drawn last and once, over the belly.
  frog: (p, c) =>
    `${both(p.s('M34 34Q86 20 82 62Q70 78 30 72Z', c))}${p.s('M0 -34Q64 -34 66 22Q60 70 0 70Q-60 70 -66 22Q-64 -34 0 -34Z', c)}${p.f('M0 26Q40 26 40 48Q30 68 0 68Q-30 68 -40 48Q-40 26 0 26Z', '#f4ffb8')}${both(`${p.ball(34, -38, 22, c)}${eye(p, 34, -40, 15, '#b03a08')}`)}${p.line('M-46 10Q0 40 46 10', '#143a14', 5)}${coin(p, 0, 46, 26)}`,
  // The shared eye has no separate pupil, so a dark dot is added over its orange iris; being
  // later, it also hides part of the glint. Each feather row is three relative curves of 12,
  // running from x = -18 to 18.
  owl: (p, c) =>
    `${both(p.s('M40 -20Q78 10 56 66Q36 60 34 20Z', mix(c, '#12061f', 0.25)))}${p.s('M-46 -70Q-30 -50 0 -52Q30 -50 46 -70Q60 -10 48 38Q36 76 0 78Q-36 76 -48 38Q-60 -10 -46 -70Z', c)}${p.f('M0 8Q30 14 30 44Q22 70 0 72Q-22 70 -30 44Q-30 14 0 8Z', mix(c, '#ffffff', 0.6))}${[26, 40, 54].map((y) => p.line(`M-18 ${y}q6 8 12 0q6 8 12 0q6 8 12 0`, mix(c, '#12061f', 0.3), 3)).join('')}${both(`${p.ball(22, -18, 25, '#ffe9b8')}${eye(p, 22, -18, 17, '#ef8a10')}${p.dot(22, -17, 6, '#1c0d24')}`)}${p.s('M-8 -8H8L0 12Z', '#f7a623')}`,
  // The expression i % 3 is zero for the first and last ball only, which puts those two at y = -38
  // and the inner two at -60. Each centre is 4 above the crown point it sits on.
  crown: (p, c) =>
    `${p.s('M-72 44L-84 -34L-44 2L-26 -56L0 -8L26 -56L44 2L84 -34L72 44Z', '#f7b72a')}${p.s('M-74 42H74V68H-74Z', '#e89a14')}${[-84, -26, 26, 84].map((x, i) => p.ball(x, i % 3 ? -60 : -38, 10, c)).join('')}${[-48, 0, 48].map((x, i) => at(x, 55, gem(p, i === 1 ? c : '#2fd2ff', 12))).join('')}${at(0, 20, gem(p, c, 20))}${p.shine('M-66 28L-72 -10', 0.8, 5)}`,
  tiger: (p, c) =>
    `${both(p.ball(50, -44, 20, c))}${p.s('M0 -60Q60 -58 64 -4L78 22L56 30Q40 66 0 68Q-40 66 -56 30L-78 22L-64 -4Q-60 -58 0 -60Z', c)}${both(`${p.f('M70 6L42 10L68 18ZM62 -16L38 -8L62 -2ZM58 30L38 28L52 40ZM12 -60L20 -34L26 -58Z', '#2a1210')}${p.f('M10 -14Q26 -30 44 -14Q30 -2 12 -4Z', '#fff7d8', 'stroke="#2a1210" stroke-width="3"')}${p.dot(26, -13, 6, '#188a5a')}${p.dot(26, -13, 2.5, '#0a0a0a')}${p.f('M0 16Q30 12 34 36Q24 54 0 52Z', '#fff4e2')}`)}${p.f('M-6 -60L0 -28L6 -60Z', '#2a1210')}${p.s('M-13 10H13L0 26Z', '#ff7d86')}${p.line('M0 26V34M-18 36Q-6 46 0 34Q6 46 18 36', '#2a1210', 4)}${both(p.f('M8 42H14L11 54Z', '#fff', 'stroke="#2a1210" stroke-width="1.600"'))}`,
  // Feathers turn from -12 to 84 degrees in steps of 24 and take their colour from the same index.
  // The reverse comes after the map, so it changes only the painting order: the lowest feather
  // goes down first and the uppermost, lightest one ends on top.
  phoenix: (p, c) =>
    `${both(
      [0, 1, 2, 3, 4]
        .map(
          (i) =>
            `<g transform="translate(8 8) rotate(${-12 + i * 24})">${p.s('M0 -8Q30 -34 88 -30Q62 -4 0 10Z', ['#ffd23c', '#ffae2c', '#ff842a', c, mix(c, '#12061f', 0.25)][i] as string)}</g>`,
        )
        .reverse()
        .join(''),
    )}${both(p.s('M0 30Q20 50 14 92Q0 70 0 60Z', '#ffae2c'))}${p.s('M0 -58Q22 -50 18 -22Q30 20 0 62Q-30 20 -18 -22Q-22 -50 0 -58Z', '#ffcf3c')}${p.s('M0 -58Q-16 -84 -4 -92Q0 -80 6 -94Q18 -78 0 -58Z', c)}${both(p.dot(7, -40, 3.6, '#3a0a08'))}${p.s('M-6 -32H6L0 -16Z', '#c8461a')}`,
  // The gem, the band and the coin sit on the centre line and stay outside both. The coin is drawn
  // at (0, 0) and placed by at.
  cat: (p, c) =>
    `${p.s('M-40 82Q-46 24 -24 -6L-34 -78L-12 -58H12L34 -78L24 -6Q46 24 40 82Z', c)}${both(`${p.f('M14 -56L30 -70L26 -42Z', '#f0b02e')}${p.f('M4 -34Q14 -46 24 -36Q16 -26 4 -30Z', '#37f0c8', 'stroke="#f0b02e" stroke-width="2.500"')}${p.dot(13, -35, 3, '#0a0a14')}`)}${p.s('M-28 -8Q0 10 28 -8L36 14Q0 38 -36 14Z', '#f0b02e')}${p.line('M-30 6Q0 26 30 6', '#1f8fd0', 6)}${at(0, 22, gem(p, '#ff4f5e', 13))}${p.f('M-5 -22H5L0 -16Z', '#f0b02e')}${p.line('M-16 82V46M16 82V46', mix(c, '#ffffff', 0.25), 3)}${at(0, -84, coin(p, 0, 0, 17))}`,
  // The extra 45 degrees puts the four leaves on the diagonals. The coin of radius 18 covers the
  // middle where their tips meet, and the stem is drawn twice to give it a dark edge.
  clover: (p, c) =>
    `${p.line('M4 10Q20 50 40 84', '#1c6a2c', 12)}${p.line('M4 10Q20 50 40 84', '#4fc04a', 6)}${ring(4, (t) => `<g transform="rotate(${t + 45})">${p.s('M0 -2Q-50 -34 -32 -64Q-14 -80 0 -56Q14 -80 32 -64Q50 -34 0 -2Z', c)}${p.line('M0 -10V-44', mix(c, '#ffffff', 0.5), 3)}</g>`)}${coin(p, 0, 0, 18)}`,
  // In the petals' transform the rotation applies first and the move second, so they turn around
  // the eye and not around the skull's centre. The dark disc of 17 then covers their inner parts,
  // and the star goes on top.
  skull: (p, c) =>
    `${p.s('M0 -74Q66 -72 64 -8Q62 20 38 30V58H-38V30Q-62 20 -64 -8Q-66 -72 0 -74Z', '#fdf6ee')}${both(`${ring(8, (t) => `<circle cy="-19" r="8" fill="${c}" transform="translate(27 -10) rotate(${t})"/>`)}${p.dot(27, -10, 17, '#1f1030')}${p.f(star(4, 8, 3), '#ffd34f', 'transform="translate(27 -10)"')}${p.line('M46 24Q54 14 56 4', '#18a6a0', 4)}`)}${p.f('M0 8L9 24H-9Z', '#1f1030')}${p.line('M-38 42H38M-24 34V56M-8 34V58M8 34V58M24 34V56', '#1f1030', 4)}${ring(6, (t) => `<ellipse cy="-9" rx="5" ry="8" fill="#18a6a0" transform="translate(0 -50) rotate(${t})"/>`)}${p.dot(0, -50, 5, '#ffd34f')}`,
  // The glow is painted between the side lanterns and the large one, so it falls on the small ones
  // but does not wash over the main body.
  lantern: (p, c) =>
    `${p.line('M0 -92V-60', '#f6b21b', 5)}${both(at(80, 4, `${p.s('M-14 -28H14V-22H-14ZM-14 22H14V28H-14Z', '#f6b21b')}${p.s('M-14 -22Q-34 0 -14 22H14Q34 0 14 -22Z', c)}${p.line('M0 28V50', '#f6b21b', 4)}`, 0.85))}<circle r="90" fill="${p.glow('#ffd36a', 0.7)}"/>${p.s('M-28 -62H28V-50H-28ZM-28 44H28V56H-28Z', '#f6b21b')}${p.s('M-28 -50Q-82 -2 -28 44H28Q82 -2 28 -50Z', c)}${both(p.line('M10 -50Q34 -2 10 44', '#ffc85a', 3))}${p.f('M0 -30L20 -2L0 26L-20 -2Z', '#ffd75a', 'stroke="#8a1a12" stroke-width="3"')}${p.line('M0 56V88M-8 58V80M8 58V80', '#f6b21b', 4)}`,
  // Three bars run right through the centre, so each gives two handles: turned by 20, 140 and 260
  // degrees, they put six ends 60 degrees apart. The coins at the bottom are 28 apart, and every
  // second one is raised by 8.
  vault: (p, c) =>
    `<rect x="-74" y="-74" width="148" height="148" rx="18" fill="${p.vol(c)}" stroke="#10131f" stroke-width="4"/><circle r="58" fill="${p.vol(mix(c, '#ffffff', 0.35))}" stroke="#10131f" stroke-width="4"/>${ring(12, (t) => `<circle cy="-49" r="4" fill="#ffe1a0" stroke="#10131f" stroke-width="1.600" transform="rotate(${t})"/>`)}${ring(3, (t) => `<g transform="rotate(${t + 20})">${p.line('M0 -36V36', '#5a3208', 12)}${p.line('M0 -36V36', '#f6b21b', 7)}${p.ball(0, -37, 7, '#f6b21b')}${p.ball(0, 37, 7, '#f6b21b')}</g>`)}${p.ball(0, 0, 16, '#f6b21b')}${[-46, -18, 10, 38].map((x, i) => coin(p, x + 6, 74 - (i % 2) * 8, 15)).join('')}`,
  // The arms start at x = 18, inside the trunk's edge at 24, and the trunk is painted over them,
  // which hides the joint.
  cactus: (p, c) =>
    `${both(p.s('M18 18H40V-14Q40 -26 52 -26Q64 -26 64 -14V30Q64 44 48 44H18Z', c))}${p.s('M-24 78V-30Q-24 -60 0 -60Q24 -60 24 -30V78Z', c)}${p.line('M-9 -34V70M9 -34V70', mix(c, '#12061f', 0.45), 3)}${eye(p, -11, -8, 9)}${eye(p, 11, -8, 9)}${p.f('M-20 10Q-8 2 0 10Q8 2 20 10Q10 20 0 14Q-10 20 -20 10Z', '#2a160c')}${at(0, -46, `${p.s('M-56 2Q-40 14 0 14Q40 14 56 2Q44 -4 26 -4Q24 -38 10 -32Q0 -26 -10 -32Q-24 -38 -26 -4Q-44 -4 -56 2Z', '#a5612e')}${p.line('M-25 -4Q0 6 25 -4', '#e23b3b', 6)}`)}${p.f(star(5, 9, 4), '#ffd34f', 'transform="translate(0 38)" stroke="#7a4a05" stroke-width="2"')}`,
  // The handle is drawn twice, 14 wide and then 8, for a dark edge of 3 on each side. The body
  // follows and covers both of its ends.
  lamp: (p, c) =>
    `${p.f('M76 -22Q104 -50 76 -72Q46 -90 66 -112Q20 -94 46 -66Q66 -46 62 -24Z', '#b6a2ff', 'opacity=".85"')}${p.line('M-54 0Q-96 -16 -88 16Q-80 36 -40 28', '#5a3208', 14)}${p.line('M-54 0Q-96 -16 -88 16Q-80 36 -40 28', '#f6b21b', 8)}${p.s('M-62 -6Q0 -22 40 -6Q60 -8 72 -26L86 -20Q74 30 32 38Q0 54 -34 38Q-58 26 -62 -6Z', '#f6b21b')}${p.s('M-32 46H32L42 66H-42Z', '#e2941a')}${p.s('M-34 -12Q-8 -46 18 -12Z', '#e2941a')}${p.ball(-8, -38, 9, c)}${at(-8, 12, gem(p, c, 17))}${p.shine('M-50 4Q-46 22 -30 30', 0.8, 5)}`,
  // The small mushroom is behind the large one. Each entry in the list of spots is x, y and
  // radius.
  mushroom: (p, c) =>
    `${at(52, 34, `${p.s('M-10 34V6H10V34Z', '#fff1dc')}${p.s('M-28 8Q-24 -22 0 -22Q24 -22 28 8Z', '#7a5cff')}`, 1.1)}${p.s('M-26 78Q-20 40 -24 6H24Q20 40 26 78Z', '#fff1dc')}${p.s('M-76 14Q-74 -70 0 -74Q74 -70 76 14Q40 28 0 26Q-40 28 -76 14Z', c)}${[
      [-40, -20, 13],
      [0, -46, 15],
      [40, -18, 13],
      [-12, -4, 8],
      [20, 6, 8],
    ]
      .map(([x, y, r]) =>
        p.dot(x as number, y as number, r as number, '#fff8ee', 'stroke="#5a1226" stroke-width="2"'),
      )
      .join(
        '',
      )}${both(p.dot(10, 44, 4, '#2a1030'))}${p.line('M-6 54Q0 60 6 54', '#2a1030', 3)}${p.shine('M-60 -8Q-54 -42 -28 -56', 0.6, 6)}`,
  // The mirrored bone brings its dark edge with it, so at the crossing one bone seems to lie over
  // the other. The knobs are listed for both sides rather than mirrored, which keeps their
  // highlights on the upper left. Skull and hat come afterwards and hide the crossing.
  pirate: (p, c) =>
    `${at(
      0,
      26,
      both(p.line('M0 0L70 44', '#241430', 19) + p.line('M0 0L70 44', '#fbf4e6', 12)) +
        [
          [-70, 44],
          [70, 44],
        ]
          .map(([x, y]) => p.ball(x as number, y as number, 11, '#fbf4e6'))
          .join(''),
    )}${p.s('M0 -46Q48 -46 48 4Q46 28 28 34V56H-28V34Q-46 28 -48 4Q-48 -46 0 -46Z', '#fbf4e6')}${p.dot(-19, 4, 13, '#1c0f28')}${p.f('M4 -8L36 -4L32 16Q20 24 8 16Z', '#1c0f28')}${p.line('M-46 -18L50 2', '#1c0f28', 4)}${p.f('M0 18L7 30H-7Z', '#1c0f28')}${p.line('M-16 42V56M-5 42V56M6 42V56M17 42V56', '#1c0f28', 3)}${p.s('M-84 -26Q-60 -36 -44 -66Q0 -96 44 -66Q60 -36 84 -26Q40 -14 0 -30Q-40 -14 -84 -26Z', c)}${p.line('M-76 -27Q-40 -20 0 -36Q40 -20 76 -27', '#f6b21b', 5)}${p.f(star(5, 12, 5), '#f6b21b', 'transform="translate(0 -58)"')}`,
  // Sixteen rays stand 22.5 degrees apart, and t % 45 is zero for every second one, which makes it
  // 26 long instead of 16. All start at radius 96, so the longer ones reach further inwards. The
  // body is passed to f with a gradient reference as its fill; s would not accept that, since it
  // mixes its colour from hex digits.
  pyramid: (p, c) =>
    `${ring(16, (t) => `<rect x="-2.500" y="-96" width="5" height="${t % 45 ? 16 : 26}" rx="2" fill="#fff0a0" transform="rotate(${t})"/>`)}${p.f('M0 -72L78 62H-78Z', p.vol(c), 'stroke="#3a1a06" stroke-width="4" stroke-linejoin="round"')}${p.f('M0 -72L78 62H20Z', mix(c, '#12061f', 0.45))}${p.line('M-58 28H58M-40 -2H40M-20 -38H20', '#3a1a06', 3)}${p.f('M-36 14Q0 -18 36 14Q0 40 -36 14Z', '#fff', 'stroke="#3a1a06" stroke-width="4"')}${p.dot(0, 12, 13, '#17a5c8', 'stroke="#3a1a06" stroke-width="3"')}${p.dot(0, 12, 5, '#10131f')}`,
} satisfies Record<string, Hero>;
/**
 * Follows the keys of the object above, so a new picture becomes a valid name without further
 * edits.
 */
export type HeroName = keyof typeof heroes;
/**
 * Drawing also adds gradients to p.defs, so read that only after this call. The cast gives every
 * entry the same signature; a name forced past the type check finds no function and the call
 * throws.
 */
export const draw = (name: HeroName, p: Pen, color: string) => (heroes[name] as Hero)(p, color);
