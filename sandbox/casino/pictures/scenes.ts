/*
 * Paints the backgrounds that stand behind a game's thing, each as a string of SVG shapes on a
 * field of 310 × 220. behind looks a scene up by name and hands it the pen, two colours and a
 * fresh random source made from the seed. Each scene lays down a full sky first and then its
 * shapes from back to front, so the order inside the strings is the order of depth. Scenes that
 * use chance draw their numbers in a fixed order, which makes a seed repeatable.
 */
import { at, dice, mix, type Pen, ring, star } from './pen';

/**
 * The scenes also have 310, 220 and the middle, 155, written into their paths, so a change here
 * alone would stretch the sky and leave the shapes behind.
 */
export const W = 310;
export const H = 220;
/** What stands behind the thing: sky colours from above to below. */
type Scene = (p: Pen, a: string, b: string, rnd: () => number) => string;
const sky = (p: Pen, a: string, b: string) => `<rect width="${W}" height="${H}" fill="${p.lin(a, b)}"/>`;
/**
 * Calls make in the order of i. Scenes rely on that: one more or one fewer random number in a step
 * shifts all those after it.
 */
const many = (n: number, make: (i: number) => string) =>
  Array.from({ length: n }, (_, i) => make(i)).join('');
const halo = (p: Pen, color: string, r = 150, y = 92, k = 0.75) =>
  `<circle cx="155" cy="${y}" r="${r}" fill="${p.glow(color, k)}"/>`;

export const scenes = {
  rays: (p, a, b) =>
    `${sky(p, a, b)}<g transform="translate(155 92)" fill="${mix(a, '#ffffff', 0.35)}" opacity=".42">${ring(14, (t) => `<path d="M0 0L-21 -300H21Z" transform="rotate(${t + 9})"/>`)}</g>${halo(p, mix(a, '#ffffff', 0.75), 130)}`,
  night: (p, a, b, r) =>
    `${sky(p, a, b)}${many(46, () => p.dot(r() * W, r() * 150, 0.5 + r() * 1.3, '#fff', `opacity="${(0.3 + r() * 0.7).toFixed(2)}"`))}${halo(p, mix(b, '#ffffff', 0.5), 140, 100, 0.6)}`,
  // The snow caps start at the same three summits as the mountains, 132 62, 46 84 and 240 78; move
  // a summit in both paths.
  peaks: (p, a, b) =>
    `${sky(p, a, b)}${halo(p, mix(b, '#ffffff', 0.7), 150, 90, 0.8)}${p.f('M0 150L46 84L84 128L132 62L188 134L240 78L310 146V220H0Z', mix(a, b, 0.45))}${p.f('M132 62L112 90L126 86L136 98L148 82ZM46 84L32 104L44 100L54 108L60 100ZM240 78L226 93L240 92L250 101L258 95Z', mix(b, '#ffffff', 0.75))}${p.f('M0 178Q80 138 170 172T310 156V220H0Z', mix(a, '#0a0618', 0.35))}`,
  dunes: (p, a, b) =>
    `${sky(p, a, b)}<circle cx="155" cy="92" r="74" fill="${p.lin(mix(b, '#ffffff', 0.7), b)}"/>${halo(p, mix(b, '#ffffff', 0.6), 150, 92, 0.55)}${p.f('M206 160L252 96L300 160Z', mix(a, b, 0.45))}${p.f('M252 96L300 160H262Z', mix(a, b, 0.2))}${p.f('M14 160L48 112L84 160Z', mix(a, b, 0.5))}${p.f('M48 112L84 160H56Z', mix(a, b, 0.25))}${p.f('M0 158Q70 138 150 160T310 152V220H0Z', mix(b, a, 0.35))}${p.f('M0 184Q110 152 190 180T310 178V220H0Z', mix(b, a, 0.6))}`,
  sea: (p, a, b, r) =>
    `${sky(p, a, b)}<g fill="#fff" opacity=".13">${many(5, (i) => `<path d="M${30 + i * 62} -10h34l${i * 18 - 50} 240h-44z"/>`)}</g>${many(20, () => `<circle cx="${(r() * W).toFixed(0)}" cy="${(r() * H).toFixed(0)}" r="${(2 + r() * 6).toFixed(1)}" fill="#fff" fill-opacity=".14" stroke="#fff" stroke-opacity=".5" stroke-width="1"/>`)}${p.f('M0 220V150Q14 130 18 158Q26 118 38 160Q46 140 50 176L70 220ZM310 220V136Q296 120 292 152Q280 112 272 158Q262 140 258 180L240 220Z', mix(b, '#04102a', 0.5))}`,
  // Two rows of firs, the nearer one standing 22 lower and 10 shorter. Their feet, at 180 and 202,
  // end below the edge of the ground, which is drawn last to hide them.
  forest: (p, a, b, r) =>
    `${sky(p, a, b)}${halo(p, mix(b, '#ffffff', 0.6), 150, 100, 0.75)}${[0.4, 0.7]
      .map((k, n) =>
        many(12, (i) => {
          const x = i * 29 + r() * 14 - 10;
          const h = 60 + r() * 60 - n * 10;
          return p.f(`M${x} ${180 + n * 22}l16 -${h}l16 ${h}z`, mix(b, mix(a, '#04080c', 0.6), k));
        }),
      )
      .join('')}${p.f('M0 176Q150 158 310 178V220H0Z', mix(a, '#04080c', 0.6))}`,
  // Each of nine window slots draws one number, and a lit one draws a second for its colour, so
  // changing the 0.45 also changes the houses that follow. Houses are at least 50 high: the fifth
  // row of windows ends 75 below the roof, and the wall goes on 30 below its street line at 196.
  city: (p, a, b, r) =>
    `${sky(p, a, b)}${halo(p, mix(b, '#ffffff', 0.35), 150, 120, 0.8)}${many(13, (i) => {
      const h = 50 + r() * 90;
      const x = i * 25 - 6;
      return `<rect x="${x}" y="${(196 - h).toFixed(0)}" width="23" height="${(h + 30).toFixed(0)}" fill="${mix(a, '#06040f', 0.5)}"/>${many(9, (k) => (r() > 0.45 ? `<rect x="${x + 4 + (k % 2) * 9}" y="${(204 - h + Math.floor(k / 2) * 15).toFixed(0)}" width="6" height="7" fill="${r() > 0.5 ? '#ffd76a' : mix(b, '#ffffff', 0.5)}" opacity=".8"/>` : ''))}`;
    })}`,
  reels: (p, a, b) =>
    `${sky(p, a, b)}<g stroke="${mix(b, '#ffffff', 0.55)}" stroke-width="3" fill="${mix(a, '#08040f', 0.45)}">${many(5, (i) => `<rect x="${-10 + i * 67}" y="10" width="62" height="200" rx="8"/>`)}</g><g opacity=".5">${many(15, (i) => at(21 + (i % 5) * 67, 42 + Math.floor(i / 5) * 64, i % 3 ? p.s(star(i % 2 ? 4 : 5, 17, 9), b) : p.ball(0, 0, 15, mix(b, '#ffffff', 0.3))))}</g>${halo(p, mix(b, '#ffffff', 0.5), 140, 92, 0.8)}`,
  // One set of four curtain folds, drawn twice: the second is mirrored about the middle, so both
  // sides always match.
  stage: (p, a, b) =>
    `${sky(p, mix(a, '#08040f', 0.6), a)}<path d="M155 -30L20 230H290Z" fill="${mix(b, '#ffffff', 0.55)}" opacity=".28"/><path d="M155 -30L70 230H240Z" fill="${mix(b, '#ffffff', 0.75)}" opacity=".3"/>${[0, 1].map((m) => `<g transform="${m ? 'translate(310 0) scale(-1 1)' : ''}">${many(4, (i) => `<path d="M${i * 19 - 6} -5h21q4 120 -${12 + i * 5} 230h-24z" fill="${p.lin(mix(b, '#ffffff', 0.05), mix(b, '#08040f', 0.72), true)}"/>`)}</g>`).join('')}`,
  honey: (p, a, b) =>
    `${sky(p, a, b)}<g fill="none" stroke="${mix(a, '#ffffff', 0.45)}" stroke-width="4" opacity=".55">${many(45, (i) => `<path d="${star(3, 24, 24, 0)}" transform="translate(${(i % 9) * 42} ${Math.floor(i / 9) * 49 + ((i % 9) % 2) * 24})"/>`)}</g>${halo(p, '#fff3b0', 150, 92, 0.8)}`,
  // The factors with 4 and 4.5 keep the middle free for the thing. Hanging rock is 24 long at i =
  // 4 but can reach almost 99 at i = 0; the crystals' h runs from 46 to 72 in the middle and from
  // 94 to 120 at the left edge.
  cave: (p, a, b, r) =>
    `${sky(p, mix(a, '#08040f', 0.4), a)}${halo(p, b, 165, 104, 0.95)}${many(9, (i) => {
      const x = i * 40 - 8;
      const h = 24 + (r() * 56 * Math.abs(i - 4)) / 3;
      return p.f(`M${x} -4h44l-20 ${h.toFixed(0)}z`, mix(a, '#08040f', 0.66));
    })}${many(10, (i) => {
      const x = i * 34 - 10;
      const h = 40 + r() * 26 + Math.abs(i - 4.5) * 12;
      return `${p.f(`M${x} 224l7 -${h.toFixed(0)}l13 -12l12 ${(14).toFixed(0)}l6 ${h.toFixed(0)}z`, mix(b, a, 0.35))}${p.f(`M${x + 20} ${(212 - h).toFixed(0)}l12 14l6 ${h.toFixed(0)}h-20z`, mix(b, a, 0.62))}`;
    })}`,
  sweets: (p, a, b) =>
    `${sky(p, a, b)}${many(7, (i) => `<circle cx="${i * 54 - 8}" cy="${34 + (i % 3) * 14}" r="30" fill="#fff" opacity=".4"/>`)}${p.f('M0 150Q60 92 120 146T240 140T310 150V220H0Z', mix(b, '#ffffff', 0.35))}${p.f('M0 176Q90 130 170 172T310 164V220H0Z', mix(b, '#ffffff', 0.08))}${many(9, (i) => at(12 + i * 36, 196 - (i % 3) * 9, p.ball(0, 0, 8 + (i % 2) * 4, ['#ff5f9e', '#7ad7ff', '#ffd34f'][i % 3] as string)))}`,
  waves: (p, a, b) =>
    `${sky(p, a, b)}<circle cx="155" cy="96" r="80" fill="${mix(b, '#ffffff', 0.6)}" opacity=".85"/>${many(4, (n) => `<path d="M${-40 - n * 22} ${146 + n * 22}${many(9, () => 'q20 -26 42 0')}V240H-120Z" fill="${mix(mix(a, '#0a1030', 0.3), b, 0.4 - n * 0.13)}" stroke="${mix(b, '#ffffff', 0.6)}" stroke-width="2"/>`)}`,
  // Depth comes from the spacing: the lines stand 16 apart on the horizon and 62 apart at the
  // bottom, and the gaps between the cross lines grow from 6 to 9, 13 and 18.
  grid: (p, a, b) =>
    `${sky(p, mix(a, '#05030f', 0.5), a)}<circle cx="155" cy="96" r="70" fill="${p.lin('#ffe45e', b)}"/><g stroke="${mix(a, '#05030f', 0.45)}" stroke-width="4">${many(6, (i) => `<path d="M60 ${100 + i * 12}H250"/>`)}</g><rect y="158" width="${W}" height="62" fill="${mix(a, '#05030f', 0.62)}"/><g stroke="${b}" stroke-width="1.600" opacity=".9">${many(19, (i) => `<path d="M${155 + (i - 9) * 16} 158L${155 + (i - 9) * 62} 224"/>`)}${[158, 164, 173, 186, 204].map((y) => `<path d="M0 ${y}H${W}"/>`).join('')}</g>`,
  // The largest disc comes first, from radius 210 down to 48; the other way round, each would
  // cover the smaller ones.
  rings: (p, a, b) =>
    `${sky(p, a, b)}${many(7, (i) => `<circle cx="155" cy="92" r="${210 - i * 27}" fill="${i % 2 ? a : mix(a, b, 0.55)}" opacity=".85"/>`)}${halo(p, '#ffffff', 110, 92, 0.4)}`,
} satisfies Record<string, Scene>;
export type SceneName = keyof typeof scenes;
export const behind = (name: SceneName, p: Pen, a: string, b: string, seed: number) =>
  (scenes[name] as Scene)(p, a, b, dice(seed));
