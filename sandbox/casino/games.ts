/*
 * Builds the list of casino games once, when the module is loaded. The makers of slots, tables and
 * races each give a name, a description and a function for the picture, and the final pass adds
 * everything that follows from a game's position: ids, provider, badge, categories, modes and
 * blocked countries. Nothing is random, so the same position gives the same game at each start.
 * Adding or removing games anywhere but at the end therefore renumbers and reshuffles all that
 * come after.
 */
import { ground, races } from './pictures/grounds';
import { gameOf, type Picture } from './pictures/pictures';
import { providers } from './pictures/providers';
import { type Table, table, tableOf } from './pictures/tables';

export const VIEWS = { slots: '', skill: '36', virtual: '35', tv: '54', live: '28' } as const;

export interface CasinoGame {
  id: number;
  /** The number that starts the game. */
  externalId: number;
  view: string;
  name: string;
  description: string;
  provider: string;
  /** Numbers of categories. */
  categories: readonly string[];
  badge?: string;
  realMode: boolean;
  funMode: boolean;
  /** Countries where it can't be had. */
  blocked: readonly string[];
  svg: () => string;
  /** What its picture is made of, for games with reels. */
  look?: Picture;
}

/** The code by which the catalogue filters a provider's games. */
export const providerCode = (name: string) => name.replace(' ', '').slice(0, 6).toUpperCase();
/**
 * Games take their providers from this list in turn, by position modulo its length. That is why
 * "Originals", with a step of codes.length and a rest of 0, holds just the games of the first
 * provider.
 */
const codes = providers.map(({ name }) => providerCode(name));

interface Category {
  id: string;
  title: string;
  name: string;
  /**
   * `i` is the position in the whole catalogue, not within the view, and `thing` is the main
   * figure of the picture. A category without this test stays empty.
   */
  has?: (game: { i: number; thing: string }) => boolean;
}

const made = (...things: string[]) => {
  const all = new Set(things);
  return ({ thing }: { thing: string }) => all.has(thing);
};
/**
 * Picks one game out of every `step`: each(9, 4) holds for positions 4, 13, 22 and so on.
 */
const each =
  (step: number, rest: number) =>
  ({ i }: { i: number }) =>
    i % step === rest;

export const categories: Record<string, readonly Category[]> = {
  [VIEWS.slots]: [
    { id: '93', title: 'Top slots', name: 'topslots', has: ({ i }) => i < 120 },
    { id: '65', title: 'New', name: 'new', has: each(9, 4) },
    { id: '95', title: 'Popular', name: 'populargames', has: each(7, 1) },
    { id: '311', title: 'Hot slots', name: 'hotslots', has: each(8, 3) },
    { id: '77', title: 'Jackpots', name: 'jackpots', has: each(11, 2) },
    { id: '406', title: 'Crash games', name: 'crashgames', has: made('rocket', 'astro', 'pegs', 'mines') },
    { id: '41', title: 'Fruits', name: 'fruits', has: made('cherries', 'sevens', 'lolly') },
    { id: '42', title: 'Egypt', name: 'egypt', has: made('scarab', 'cat', 'pyramid', 'sun') },
    {
      id: '233',
      title: 'Fishing and hunting',
      name: 'fishing&hunting',
      has: made('fish', 'float', 'target'),
    },
    { id: '43', title: 'Animals', name: 'animalslots', has: made('wolf', 'bison', 'panda', 'tiger', 'owl') },
    { id: '1291', title: 'Originals', name: 'exclusive', has: each(codes.length, 0) },
  ],
  [VIEWS.live]: [
    { id: '281', title: 'Roulette', name: 'roulette', has: made('wheel') },
    { id: '282', title: 'Blackjack', name: 'blackjack', has: made('cards') },
    { id: '283', title: 'Baccarat', name: 'baccarat', has: made('duel') },
    { id: '284', title: 'Game shows', name: 'gameshows', has: made('fortune', 'dome') },
  ],
  [VIEWS.virtual]: [
    { id: '351', title: 'Ball games', name: 'football', has: each(2, 1) },
    { id: '352', title: 'Racing', name: 'racing', has: each(2, 0) },
  ],
};

/** Categories that partners build rows of their pages of. No tab shows them. */
const hidden: readonly Category[] = [
  { id: '1200', title: 'Featured', name: 'featured', has: each(29, 5) },
  { id: '1102', title: 'Recommended', name: 'extrarecommended', has: each(31, 7) },
];

const DRAWN = 3_000;
/**
 * The first pair that fits wins, so the order is a ranking. Position 13 fits both [9, 4] and [11,
 * 2] and gets "new", though it is listed under Jackpots too. The first two pairs repeat the
 * numbers of the categories "New" and "Jackpots" and have to change together with them.
 */
const BADGES: readonly (readonly [step: number, rest: number, badge: string])[] = [
  [9, 4, 'new'],
  [11, 2, 'jackpot'],
  [23, 3, 'hot'],
  [32, 0, 'exclusive'],
];

interface Drawing {
  view: string;
  name: string;
  thing: string;
  about: string;
  svg: () => string;
  look?: Picture;
}

/**
 * In a title, "|" marks where the picture breaks the line. Just the first one is replaced, which
 * is enough for titles of two lines.
 */
const plain = (title: string) => title.replace('|', ' ');

/**
 * The remainders of `i` choose the figures in the text. For 7 they give 25 lines, 10 free spins,
 * wins that count twice and a highest win of 5,000 times the stake.
 */
const slot = (i: number): Drawing => {
  const { title, hero, svg, look } = gameOf(i);
  return {
    view: VIEWS.slots,
    name: title,
    thing: hero,
    svg,
    look,
    about: `Five reels and ${[10, 20, 25, 40, 50][i % 5]} lines. Three stars open ${[8, 10, 12][i % 3]} free spins, in which every win counts ${i % 2 ? 'twice' : 'three times'}. The highest win is ${[500, 1_000, 2_500, 5_000][i % 4]} times the stake.`,
  };
};
const live = (of: Table, view: string): Drawing => ({
  view,
  name: plain(of.title),
  thing: of.thing,
  svg: () => table(of),
  about: 'A real table, filmed as it is played. Place your stake while the clock runs, and watch.',
});

/**
 * The order here fixes the positions: slots 0 to 2999, live tables 3000 to 3047, races 3048 to
 * 3055, games of skill 3056 to 3085, and the tables for TV from 3086. Games of skill and TV tables
 * go on counting where the slots and live tables stopped, so they ask for other numbers than those
 * did.
 */
function drawAll(): Drawing[] {
  const few = <T>(count: number, make: (i: number) => T) => Array.from({ length: count }, (_, i) => make(i));
  return [
    ...few(DRAWN, slot),
    ...few(48, (i) => live(tableOf(i), VIEWS.live)),
    ...races.map(
      ([title, scene, ink, side]): Drawing => ({
        view: VIEWS.virtual,
        name: plain(title),
        thing: scene,
        svg: () => ground(title, scene, ink, side),
        about: 'A new start every three minutes, around the clock. The results come from a tested generator.',
      }),
    ),
    ...few(30, (i) => ({ ...slot(DRAWN + i), view: VIEWS.skill })),
    ...few(16, (i) => live(tableOf(48 + i), VIEWS.tv)),
  ];
}

const FIRST_ID = 1_001;
/**
 * Offers of free spins name their game by this number: 400_007 is position 6, whose `id` is 1007.
 */
const FIRST_EXTERNAL_ID = 400_001;

/** The whole catalogue. Its pictures are drawn when they are asked for. */
export const games: readonly CasinoGame[] = drawAll().map(({ view, name, thing, about, svg, look }, i) => {
  const inView = [...(categories[view] ?? []), ...(view ? [] : hidden)];
  const badge = BADGES.find(([step, rest]) => i % step === rest)?.[2];
  // Positions 52, 105 and so on stay in the catalogue but can be played neither for money nor for
  // fun.
  const isResting = i % 53 === 52;
  return {
    id: FIRST_ID + i,
    externalId: FIRST_EXTERNAL_ID + i,
    view,
    name,
    description: about,
    provider: codes[i % codes.length] as string,
    categories: inView.filter(({ has }) => has?.({ i, thing })).map(({ id }) => id),
    ...(badge && { badge }),
    realMode: !isResting,
    funMode: !isResting && view !== VIEWS.live && i % 6 !== 5,
    blocked: i % 97 === 96 ? ['DE'] : [],
    svg,
    ...(look && { look }),
  };
});
