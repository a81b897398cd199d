/*
 * Draws the tiles of the live tables as SVG strings and holds the list they come from. tableOf
 * turns a number into a Table, either one of the twelve written out or a mix of several, and table
 * paints it: room, lights, dealer, table top, the deciding thing and the words, from back to
 * front. Dealers and things are drawn around their own zero point and then put in place with at.
 * One Pen serves a whole drawing, and its definitions are printed only after the last shape that
 * needs them.
 */
import { at, both, INKS, letters, mix, Pen, ring, star, words } from './pen';
import { H, W } from './scenes';

/** Live tables: a person, a table, the thing that decides. Lit from above, so they belong to the shelf of the drawn games. */
interface Dealer {
  skin: string;
  /**
   * Compared letter by letter with #f0d890 to give that one hair its own brow colour; other hair
   * gets brows darkened from itself, even if it is nearly the same blond.
   */
  hair: string;
  cut: 'bun' | 'short' | 'long' | 'bald' | 'bob';
  suit: string;
}
/**
 * Zero is the tip of the chin: the head reaches up to about -80 and the suit down to 92.
 */
const dealer = (p: Pen, { skin, hair, cut, suit }: Dealer) => {
  const ink = mix(skin, '#1a0810', 0.75);
  const back =
    cut === 'long'
      ? p.s('M-44 -40Q-48 -88 0 -90Q48 -88 44 -40L50 34H-50Z', hair)
      : cut === 'bob'
        ? p.s('M-42 -44Q-46 -90 0 -92Q46 -90 42 -44L44 -4H-44Z', hair)
        : cut === 'bun'
          ? p.ball(0, -94, 17, hair)
          : '';
  const front = {
    bun: 'M-35 -44Q-38 -84 0 -86Q38 -84 35 -44Q28 -66 0 -68Q-28 -66 -35 -44Z',
    long: 'M-36 -30Q-40 -86 0 -87Q40 -86 36 -30Q34 -62 10 -72Q-20 -66 -36 -30Z',
    bob: 'M-36 -34Q-40 -88 0 -89Q40 -88 36 -34Q34 -54 30 -60H-30Q-34 -54 -36 -34Z',
    short: 'M-35 -42Q-44 -84 -8 -92Q40 -94 35 -42Q32 -62 16 -68Q-16 -64 -35 -42Z',
    bald: '',
  }[cut];
  // Hair behind the head comes first, then neck, suit, shirt, face and front hair, so each covers
  // the edges of the one before. Eyes, brows and cheeks are given for one side and doubled by
  // both. A bald head has no front path; it gets a beard instead, which hides the first mouth, so
  // a white one is drawn over it.
  return `${back}${p.s('M-13 -14H13V18H-13Z', mix(skin, '#5a1a10', 0.25))}${p.s('M-76 92Q-74 24 -34 14L0 40L34 14Q74 24 76 92Z', suit)}${p.f('M-26 11L0 46L26 11L14 2L0 20L-14 2Z', '#fff', 'stroke="#1a1020" stroke-width="2.500" stroke-linejoin="round"')}${p.f('M-10 46H10L14 92H-14Z', '#fff')}${both(p.f('M0 26L18 16V36Z', '#e2b23a', 'stroke="#2a1606" stroke-width="2.500" stroke-linejoin="round"'))}${p.f('M-34 -46Q-34 -80 0 -80Q34 -80 34 -46Q34 -6 0 0Q-34 -6 -34 -46Z', p.lin(mix(skin, '#fff0dc', 0.22), mix(skin, '#a8321a', 0.2)), `stroke="${ink}" stroke-width="3"`)}${front && p.s(front, hair)}${both(`${p.dot(13, -38, 3.6, '#1a0c16')}${p.line('M7 -48Q13 -52 20 -48', hair === '#f0d890' ? '#a8823a' : mix(hair, '#1a0810', 0.5), 3)}${p.dot(21, -26, 6, '#ff6a6a', 'opacity=".22"')}`)}${p.line('M-9 -18Q0 -10 9 -18', ink, 3.5)}${p.line('M0 -36L-3 -27H2', ink, 2)}${cut === 'bald' ? p.s('M-30 -28Q-28 2 0 8Q28 2 30 -28Q18 -22 12 -24H-12Q-18 -22 -30 -28Z', hair) + p.line('M-9 -16Q0 -10 9 -16', '#fff', 4) : ''}`;
};

const suits: Record<string, string> = {
  s: 'M0 -12Q14 0 11 7Q7 12 1 7L4 14H-4L-1 7Q-7 12 -11 7Q-14 0 0 -12Z',
  h: 'M0 12Q-16 0 -11 -8Q-5 -13 0 -5Q5 -13 11 -8Q16 0 0 12Z',
  d: 'M0 -14L10 0L0 14L-10 0Z',
};
/**
 * suit must be a key of suits, which has no clubs, and face a key of the roman letters; the cast
 * lets a wrong suit through the compiler.
 */
const card = (p: Pen, suit: string, face: string) => {
  const ink = suit === 's' ? '#1a1a2e' : '#d8203a';
  return `<rect x="-25" y="-36" width="50" height="72" rx="6" fill="${p.lin('#ffffff', '#dfe4f2')}" stroke="#1a1026" stroke-width="2.500"/>${at(2, 12, p.f(suits[suit] as string, ink), 1.3)}<path d="${letters.roman?.[face]?.[1]}" transform="translate(-19 -11) scale(.19)" fill="${ink}"/>`;
};
/**
 * Goes from the bottom chip up, each 7 higher, so that every chip covers the back of the one
 * below.
 */
const chips = (p: Pen, color: string, n: number) =>
  Array.from(
    { length: n },
    (_, i) =>
      `<ellipse cy="${-i * 7}" rx="22" ry="9" fill="${mix(color, '#12061f', 0.35)}" stroke="#160a1c" stroke-width="2"/><ellipse cy="${-i * 7 - 4}" rx="22" ry="9" fill="${p.vol(color)}" stroke="#160a1c" stroke-width="2"/><ellipse cy="${-i * 7 - 4}" rx="13" ry="5" fill="none" stroke="#fff" stroke-opacity=".8" stroke-width="2" stroke-dasharray="5 4"/>`,
  ).join('');
/**
 * Angles are in degrees, clockwise from the right, as y grows downwards. wedge(0, 15, 73) runs
 * from 73.0 0.0 to 70.5 18.9. The arc is always the short one, so a wedge must stay under 180
 * degrees.
 */
const wedge = (from: number, to: number, r: number) => {
  const c = (t: number) =>
    `${(Math.cos((t * Math.PI) / 180) * r).toFixed(1)} ${(Math.sin((t * Math.PI) / 180) * r).toFixed(1)}`;
  return `M0 0L${c(from)}A${r} ${r} 0 0 1 ${c(to)}Z`;
};

const things = {
  // Only the disc is squeezed to half its height, to lie flat; the handle and the ball are outside
  // that group and keep their shape. 24 pockets of 15 degrees close the circle, and with pocket 0
  // green, red and black alternate from 1 to 23.
  wheel: (p: Pen, c: string) =>
    `<g transform="scale(1 .5)"><circle r="92" cy="10" fill="#2a1206"/><circle r="92" fill="${p.vol('#8a4a1c')}" stroke="#1f0d06" stroke-width="4"/><circle r="76" fill="#e2b23a"/>${Array.from({ length: 24 }, (_, i) => p.f(wedge(i * 15, i * 15 + 15, 73), i === 0 ? '#1fa85a' : i % 2 ? '#c81f32' : '#17131f', 'stroke="#e2b23a" stroke-width="1.600"')).join('')}<circle r="46" fill="${p.vol(c)}" stroke="#e2b23a" stroke-width="4"/></g>${p.s('M-6 -2L-3 -30H3L6 -2Z', '#e2b23a')}${p.ball(0, -30, 8, '#e2b23a')}${p.dot(52, 12, 6, '#fff', 'stroke="#5a5a6a" stroke-width="1.600"')}`,
  cards: (p: Pen, c: string) =>
    `${at(-58, 14, chips(p, c, 4))}${at(-14, -4, card(p, 's', 'A'), 1.1, -10)}${at(28, 0, card(p, 'h', 'K'), 1.1, 10)}${at(72, 18, chips(p, '#e2b23a', 2))}`,
  duel: (p: Pen) =>
    `${at(-52, 0, card(p, 's', '9'), 1, -8)}${at(-30, 4, card(p, 'd', '4'), 1, 6)}${at(34, 4, card(p, 'h', '8'), 1, -6)}${at(56, 0, card(p, 's', 'J'), 1, 8)}`,
  dome: (p: Pen, c: string) => {
    const die = (pips: [number, number][]) =>
      `<rect x="-15" y="-15" width="30" height="30" rx="6" fill="${p.vol('#fff6ee')}" stroke="#2a0c16" stroke-width="2.500"/>${pips.map(([x, y]) => p.dot(x * 8, y * 8, 3.2, '#c81f32')).join('')}`;
    // The dice, showing 3, 4 and 5, are drawn before the glass, which is see-through and lies over
    // them.
    return `${p.s('M-66 26H66L58 42H-58Z', '#e2b23a')}${at(
      -28,
      8,
      die([
        [-1, -1],
        [0, 0],
        [1, 1],
      ]),
      1,
      -12,
    )}${at(
      8,
      10,
      die([
        [-1, -1],
        [1, 1],
        [-1, 1],
        [1, -1],
      ]),
      1,
      6,
    )}${at(
      36,
      -10,
      die([
        [-1, -1],
        [1, 1],
        [-1, 1],
        [1, -1],
        [0, 0],
      ]),
      1,
      24,
    )}<path d="M-60 26Q-60 -58 0 -58Q60 -58 60 26Z" fill="${c}" fill-opacity=".18" stroke="#fff" stroke-opacity=".85" stroke-width="3"/>${p.shine('M-46 0Q-42 -34 -18 -44', 0.9)}`;
  },
  // Sixteen wedges of 22.5 degrees take the eight colours twice. The group sits 30 higher, so the
  // rim's top is at -128 and the pointer, drawn outside it, reaches 18 into the wheel.
  fortune: (p: Pen, c: string) =>
    `<g transform="translate(0 -30)"><circle r="98" fill="${p.vol('#e2b23a')}" stroke="#2a1206" stroke-width="4"/>${Array.from({ length: 16 }, (_, i) => p.f(wedge(i * 22.5, i * 22.5 + 22.5, 86), [c, '#2fa8ff', '#ffcf3a', '#37c878', '#ff7a2a', '#a84fe8', '#ffcf3a', '#2fd8d8'][i % 8] as string, 'stroke="#2a1206" stroke-width="2"')).join('')}${ring(16, (t) => p.dot(0, -92, 4, '#fff8c8', `transform="rotate(${t})"`))}${p.ball(0, 0, 26, '#e2b23a')}${p.f(star(5, 16, 7), '#fff6c8')}</g>${p.s('M-12 -138H12L0 -110Z', '#ff3f4f')}`,
};

export interface Table {
  /**
   * A bar splits the title into lines; table doesn't break long ones by itself.
   */
  title: string;
  thing: keyof typeof things;
  color: string;
  felt: string;
  room: [string, string];
  ink: string;
  /**
   * Without a dealer the table top sits 22 lower, and the thing takes the dealer's side, larger.
   */
  who?: Dealer;
  side?: 1 | -1;
}
/**
 * Starts at 0 like the counter of the games, so the prefix t is what keeps these ids apart from
 * theirs on one page.
 */
let count = 0;
export function table({ title, thing, color, felt, room, ink, who, side = 1 }: Table): string {
  const id = `t${count++}_`;
  const p = new Pen(id);
  const x = side === 1 ? 212 : 98;
  const far = W - x;
  const edge = (INKS[ink] as string[])[2] as string;
  // Fourteen blurs scattered by remainders instead of chance, so they stand in the same places on
  // each table.
  const lights = Array.from({ length: 14 }, (_, i) =>
    p.dot(
      ((i * 67) % 300) + 8,
      16 + ((i * 41) % 92),
      5 + ((i * 7) % 12),
      mix(room[1], '#ffffff', 0.5),
      `opacity="${(0.12 + (i % 4) * 0.07).toFixed(2)}"`,
    ),
  ).join('');
  const lines = title.toUpperCase().split('|');
  const top = who ? 168 : 190;
  const body = `<rect width="${W}" height="${H}" fill="${p.lin(room[0], room[1])}"/><g fill="${mix(room[0], '#08040f', 0.4)}" opacity=".6">${[20, 92, 164, 236].map((c) => `<rect x="${c}" y="0" width="44" height="170" rx="22"/>`).join('')}</g>${lights}<ellipse cx="${x}" cy="50" rx="150" ry="130" fill="${p.glow(mix(room[1], '#ffffff', 0.65), 0.6)}"/>`;
  // Drawn after the dealer, whose suit reaches to about y 192 while this top begins at 146: it
  // hides where the body ends.
  const felted = `<ellipse cx="155" cy="${top + 62}" rx="250" ry="84" fill="${p.vol('#7a3f1c')}" stroke="#160a0c" stroke-width="3"/><ellipse cx="155" cy="${top + 68}" rx="238" ry="78" fill="${p.lin(mix(felt, '#ffffff', 0.15), mix(felt, '#08040f', 0.4))}"/>`;
  const text = words(p, lines, 'roman', ink, {
    x: side === 1 ? 16 : 164,
    y: 44,
    w: 130,
    h: lines.length > 1 ? 62 : 36,
    align: side === 1 ? 0 : 1,
  });
  // The dealer and the thing are drawn while this string is being built, from left to right, so
  // defs has to stay behind them; placed first, it would be read before their fills exist. SVG
  // lets a shape refer to a definition that follows it.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${W} ${H}" preserveAspectRatio="xMidYMid slice">${body}${who ? at(x, 104, dealer(p, who), 0.96) : ''}${felted}${who ? at(far + side * 12, 176, things[thing](p, color), thing === 'wheel' ? 1.04 : 0.96) : at(x + side * 4, 150, things[thing](p, color), 1.08)}<defs>${p.defs}</defs><rect width="${W}" height="${H}" fill="${edge}" opacity="0"/>${text}</svg>`;
}

const T = (
  title: string,
  thing: Table['thing'],
  color: string,
  felt: string,
  room: [string, string],
  ink: string,
  side: 1 | -1,
  who?: Dealer,
): Table => ({ title, thing, color, felt, room, ink, side, who });
export const tables: Table[] = [
  T('Velvet|Roulette', 'wheel', '#7a1fa8', '#a81f4a', ['#2a0a3a', '#8a1f5a'], 'gold', 1, {
    skin: '#f2c29a',
    hair: '#2a1a1a',
    cut: 'bun',
    suit: '#2a1530',
  }),
  T('Salon|Blackjack', 'cards', '#e2304a', '#17804a', ['#0c2a24', '#1f7a5a'], 'silver', -1, {
    skin: '#8a5232',
    hair: '#1a1014',
    cut: 'short',
    suit: '#1a2438',
  }),
  T('Wonder|Wheel', 'fortune', '#ff3f7a', '#5a2ac8', ['#2a1a8a', '#c83fd8'], 'candy', 1),
  T('Pearl|Baccarat', 'duel', '#2fa8ff', '#1f4fa8', ['#0a1a4a', '#2a7ac8'], 'ice', -1, {
    skin: '#f6d2ae',
    hair: '#1a1424',
    cut: 'bob',
    suit: '#a8203a',
  }),
  T('Dice|Den', 'dome', '#8fe0ff', '#8a1f2a', ['#3a0a14', '#d8402a'], 'fire', 1, {
    skin: '#d89a6a',
    hair: '#3a1f14',
    cut: 'bald',
    suit: '#241a2a',
  }),
  T('Sky|Roulette', 'wheel', '#1f7ae0', '#12786a', ['#0a4a6a', '#5ad0e0'], 'mint', -1, {
    skin: '#f4c8a4',
    hair: '#f0d890',
    cut: 'long',
    suit: '#0f4a5a',
  }),
  T('Ruby|Holdem', 'cards', '#2f6aff', '#8a1a3a', ['#1a0a1a', '#a82a4a'], 'rose', 1, {
    skin: '#a86a42',
    hair: '#241218',
    cut: 'long',
    suit: '#5a1030',
  }),
  T('Left or|Right', 'duel', '#ff8a2a', '#b8501f', ['#5a1f0a', '#ffae3a'], 'gold', -1, {
    skin: '#f2c29a',
    hair: '#a8442a',
    cut: 'short',
    suit: '#1f3a2a',
  }),
  T('Candy|Numbers', 'fortune', '#ff5fae', '#c83f8a', ['#1a6a9a', '#6ae0f0'], 'candy', -1),
  T('Orchid|Baccarat', 'duel', '#a84fe8', '#5a2a9a', ['#1a0f3a', '#7a4fd8'], 'silver', 1, {
    skin: '#e8b48a',
    hair: '#14101c',
    cut: 'bun',
    suit: '#3a1a5a',
  }),
  T('Turbo|Blackjack', 'cards', '#ffb01f', '#2a2f3a', ['#14161f', '#e2501f'], 'fire', -1, {
    skin: '#6a3a24',
    hair: '#16101a',
    cut: 'bald',
    suit: '#8a1f1f',
  }),
  T('Garden|Roulette', 'wheel', '#1f8a4a', '#2a7a3a', ['#0f3a2a', '#8ad06a'], 'lime', 1, {
    skin: '#f6d2ae',
    hair: '#7a3a1f',
    cut: 'bob',
    suit: '#f0f0f6',
  }),
];

const ROOMS = 'Amber Cobalt Saffron Marble Lilac Harbour Copper Jade Opal Cedar Coral Ivory'.split(' ');
const NOUNS = { wheel: 'Roulette', cards: 'Blackjack', duel: 'Baccarat', dome: 'Sic Bo', fortune: 'Wheel' };

/** The first tables are those above. Later ones take the thing of one, the room and the dealer of others. */
export function tableOf(id: number): Table {
  const round = Math.floor(id / tables.length);
  // Steps 5, 7 and 11 share no factor with twelve tables, so within a round each table lends a
  // given trait once. Id 13 is round 1 on Salon Blackjack: dealer 96 % 12 = 0 from Velvet
  // Roulette, room 70 % 12 = 10 from Turbo Blackjack, ink 148 % 12 = 4 from Dice Den, title Copper
  // Blackjack.
  const pick = (step: number) => tables[(id * step + round * 5) % tables.length] as Table;
  const base = tables[id % tables.length] as Table;
  if (!round) return base;
  // The base's own dealer is taken out first, or the spread would bring it back. A new one comes
  // in only if both the base and the picked table have one, so wheels without a person stay that
  // way.
  const { who: _, ...look } = base;
  const { who } = pick(7);
  return {
    ...look,
    title: `${ROOMS[(id * 5 + round) % ROOMS.length]}|${NOUNS[base.thing]}`,
    room: pick(5).room,
    ink: pick(11).ink,
    ...(who && base.who && { who }),
  };
}
