/*
 * Draws a game's tile as an SVG string from a small record that names its thing, background,
 * colours and lettering. gameOf turns a number into such a record, taken from the hand-made shelf
 * or mixed out of it by arithmetic, and returns it with a function that calls picture only when
 * the drawing is wanted. picture lends one Pen to the background, the thing and the words, then
 * prints what that pen holds in defs. The same number gives the same title and look each time,
 * while the module counter gives every drawing fresh ids.
 */
import { draw, type HeroName, heroes } from './heroes';
import { at, type Face, INKS, mix, Pen, words } from './pen';
import { behind, H, type SceneName, scenes, W } from './scenes';

export interface Picture {
  title: string;
  hero: HeroName;
  color: string;
  scene: SceneName;
  sky: [string, string];
  face: Face;
  /**
   * A key of INKS. As the type is a plain string, the compiler won't catch a wrong one; picture
   * throws at the latest when it reads the third colour.
   */
  ink: string;
  /** Where the words stand: below, or beside the thing. */
  form?: 'low' | 'left' | 'right';
}
/**
 * Goes up with each drawing. A reference such as url(#p0_f) is looked up in the whole page, so two
 * tiles with equal ids would paint with one another's gradients.
 */
let count = 0;
const TALL = new Set<HeroName>(['cat', 'train', 'octopus', 'phoenix', 'rabbit', 'lantern', 'pirate']);

/**
 * Gives one line or two, in capitals. A title of up to 14 characters stays whole with the words
 * below, but is split at the side, unless it is a single word.
 */
const split = (title: string, isNarrow: boolean): string[] => {
  const all = title.toUpperCase().split(' ');
  if (all.length < 2 || (!isNarrow && title.length <= 14)) return [all.join(' ')];
  let cut = 1;
  // How unequal the lines get, in characters, with the first n words on top. Only a smaller value
  // moves the cut, so a tie keeps the earlier one: HAMMER OF STORMS gives 6 against 9, then 9
  // against 6, and is cut after HAMMER.
  const far = (n: number) => Math.abs(all.slice(0, n).join(' ').length - all.slice(n).join(' ').length);
  for (let n = 2; n < all.length; n++) if (far(n) < far(cut)) cut = n;
  return [all.slice(0, cut).join(' '), all.slice(cut).join(' ')];
};

/** 310 × 220, the tile's own measure; it can be cropped by a tenth on each side. */
export function picture(
  { title, hero, color, scene, sky, face, ink, form = 'low' }: Picture,
  seed = title.length * 97 + title.charCodeAt(1),
): string {
  const id = `p${count++}_`;
  const pen = new Pen(id);
  const isLow = form === 'low';
  const lines = split(title, !isLow);
  const [x, y, size] = isLow
    ? [155, lines.length > 1 ? 72 : 86, lines.length > 1 ? 0.86 : 1.02]
    : [form === 'left' ? 230 : 80, 112, 1.08];
  const fit = isLow && TALL.has(hero) ? 0.9 : 1;
  // The side boxes run from x 16 to 154 and from 156 to 294, across from the thing at 230 or 80.
  // With two lines below, the box starts 14 higher, and the thing moves up by 14 too.
  const box = isLow
    ? { x: 20, y: lines.length > 1 ? 134 : 148, w: 270, h: lines.length > 1 ? 72 : 54 }
    : { x: form === 'left' ? 16 : 156, y: 58, w: 138, h: 100 };
  // The seed fixes the random parts of the background. Left out, it comes from the title: Oni
  // Midnight has 12 characters and an n as its second, so 12 × 97 + 110 = 1274. A title needs two
  // characters, or charCodeAt(1) gives NaN.
  const back = behind(scene, pen, sky[0], sky[1], seed);
  // A tall thing shrinks to 0.9 and moves down by 0.1 × 90 = 9, so that its lower end stays about
  // where it was.
  const thing = at(x, y + (1 - fit) * 90, draw(hero, pen, color), size * fit);
  const text = words(pen, lines, face, ink, box, isLow ? (face === 'roman' || face === 'deco' ? 0 : 9) : 0);
  const shade = pen.glow(mix(sky[0], '#0a0414', 0.55), 0.42);
  const edge = (INKS[ink] as string[])[2] as string;
  // What comes later covers what came before: the fade lies over the thing but under the words.
  // The pen's defs are read here, when back, thing, text and shade are all made; a pen call after
  // that reading would give a fill whose definition isn't printed.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${W} ${H}" preserveAspectRatio="xMidYMid slice"><defs>${pen.defs}<linearGradient id="${id}f" x1="0" y1="0" x2="0" y2="1"><stop offset=".5" stop-color="${edge}" stop-opacity="0"/><stop offset="1" stop-color="${edge}" stop-opacity=".9"/></linearGradient></defs>${back}<ellipse cx="${x}" cy="${y + 14}" rx="130" ry="112" fill="${shade}"/>${thing}${isLow ? `<rect width="${W}" height="${H}" fill="url(#${id}f)"/>` : ''}${text}</svg>`;
}

const P = (
  title: string,
  hero: HeroName,
  color: string,
  scene: SceneName,
  a: string,
  b: string,
  face: Face,
  ink: string,
  form?: Picture['form'],
): Picture => ({ title, hero, color, scene, sky: [a, b], face, ink, form });
/** The first games, made up one by one: neighbours never share a ground colour, a form and a lettering. */
export const shelf: Picture[] = [
  P('Ember Hatchling', 'egg', '#d62f2f', 'cave', '#3a0d1c', '#ff7a2a', 'round', 'fire'),
  P('Frostfang', 'wolf', '#5b86c8', 'peaks', '#12306e', '#8fd0ff', 'roman', 'ice'),
  P('Sugar Comet', 'lolly', '#ff4f9a', 'sweets', '#6ecbff', '#ff9fd0', 'round', 'candy', 'left'),
  P('Scarab Vault', 'scarab', '#149ca8', 'dunes', '#b8322a', '#ffc23a', 'roman', 'gold'),
  P('Triple Neon', 'sevens', '#ff3fa0', 'grid', '#2a1070', '#ff3f9c', 'deco', 'mint'),
  P('Reef Riches', 'fish', '#ff7a1f', 'sea', '#16b4d8', '#0a3f9c', 'round', 'gold'),
  P('Thunder Bison', 'bison', '#8a4a26', 'dunes', '#3a1f7a', '#ff6a4a', 'west', 'gold'),
  P('Orchard Spin', 'cherries', '#e2203c', 'rays', '#2c9c4a', '#0d5a3a', 'round', 'lime', 'right'),
  P('Oni Midnight', 'oni', '#d8263a', 'waves', '#1b1f52', '#4a66c8', 'comic', 'rose'),
  P('Queen Bee Royale', 'bee', '#ffbe1f', 'honey', '#ffb31f', '#d8720e', 'round', 'gold'),
  P('Rocket Hop', 'rocket', '#ff3f4f', 'night', '#120a3c', '#5a2ac8', 'block', 'silver', 'left'),
  P('Lucky Bamboo', 'panda', '#2fa862', 'forest', '#6fd08a', '#e8f7a8', 'comic', 'lime'),
  P('Hammer of Storms', 'hammer', '#7888a8', 'night', '#10243f', '#3f7ab8', 'roman', 'silver'),
  P('Diner Deluxe', 'donut', '#ff6fae', 'rings', '#35c7c0', '#ffe7b8', 'deco', 'candy'),
  P('Pumpkin Manor', 'pumpkin', '#f47a16', 'forest', '#1c0f3a', '#7a3fb8', 'west', 'fire'),
  P('Gem Foundry', 'gems', '#2fa8ff', 'cave', '#1c1450', '#6a4fe8', 'block', 'ice'),
  P('Sunstone Idol', 'sun', '#f0a01f', 'forest', '#0f6a4a', '#b8e84a', 'roman', 'gold'),
  P('Captain Bones', 'pirate', '#b8202e', 'waves', '#12506a', '#6fd8d0', 'west', 'silver', 'right'),
  P('Moon Rabbit', 'rabbit', '#f3f0ff', 'night', '#3a1a5a', '#e86a9a', 'comic', 'candy'),
  P('Pepper Parade', 'chilli', '#e2261c', 'rays', '#ffb01f', '#e8501a', 'comic', 'fire', 'left'),
  P('Grand Vault', 'vault', '#51627e', 'stage', '#4a1a1f', '#d8322a', 'deco', 'gold'),
  P('Tiger Drums', 'tiger', '#ff8a1c', 'rings', '#a81c2a', '#ff6a3a', 'comic', 'gold'),
  P('Owl Hollow', 'owl', '#7a5ad8', 'forest', '#0c1440', '#3a6ac8', 'round', 'ice'),
  P('Clover Trail', 'clover', '#2fb84a', 'rays', '#8ad83f', '#17803f', 'west', 'lime'),
  P('Kraken Crown', 'octopus', '#a83fe0', 'sea', '#0fa88a', '#073a5a', 'round', 'mint'),
  P('Lantern Street', 'lantern', '#e02a2a', 'city', '#3a0d2a', '#d8501f', 'roman', 'gold'),
  P('Astro Drift', 'astro', '#ff8a3c', 'night', '#0a1030', '#1f9c9c', 'deco', 'mint'),
  P('Skull Serenade', 'skull', '#ff4f8a', 'stage', '#5a1a6a', '#e8402f', 'comic', 'candy'),
  P('Iron Express', 'train', '#3f7a5a', 'peaks', '#8a2a4a', '#ff9a5a', 'west', 'silver'),
  P('Phoenix Ashes', 'phoenix', '#e2261c', 'rays', '#a8102a', '#ff9a2a', 'roman', 'fire'),
  P('Drop Zone', 'pegs', '#37f0a8', 'grid', '#1a2a7a', '#2fd8ff', 'block', 'lime', 'left'),
  P('Star Mines', 'mines', '#3f7aff', 'rings', '#141c4a', '#2a4ac8', 'block', 'ice', 'right'),
  P('Dusty Spurs', 'cactus', '#3f9c4a', 'dunes', '#e8622a', '#ffd66a', 'west', 'fire'),
  P('Raider Longship', 'helmet', '#7a8ca8', 'waves', '#2a5a7a', '#a8e0e8', 'roman', 'silver'),
  P('Sakura Wind', 'fan', '#d8344f', 'rings', '#ffd0dc', '#ff9ab8', 'deco', 'rose'),
  P('Madame Fortuna', 'orb', '#8a4fff', 'stage', '#2a0f4a', '#7a1f6a', 'roman', 'candy'),
  P('Croak & Coins', 'frog', '#5ac83a', 'sea', '#7ae0a0', '#1a7a5a', 'round', 'gold'),
  P('Royal Regalia', 'crown', '#e2203c', 'stage', '#1a2a6a', '#3f4fd8', 'roman', 'gold'),
  P('Bastet Gold', 'cat', '#2a2440', 'dunes', '#7a1f8a', '#ff7a6a', 'roman', 'mint'),
  P('Big Bite Lake', 'float', '#ff3a3a', 'peaks', '#2a8ad8', '#d8f4ff', 'round', 'ice'),
  P('Count Nocturne', 'bat', '#7a2a9c', 'city', '#1a0a2a', '#b81f4a', 'west', 'rose'),
  P('Archer Wood', 'target', '#d8262e', 'forest', '#3a9c7a', '#c8f0a0', 'roman', 'lime', 'left'),
  P('High Dice', 'dice', '#e0223c', 'reels', '#0f5a3a', '#1fa86a', 'block', 'gold'),
  P('Lamp of Wishes', 'lamp', '#e02a8a', 'night', '#2a1a6a', '#c85ac8', 'deco', 'gold'),
  P('Fairy Caps', 'mushroom', '#e2304a', 'forest', '#1a7a8a', '#a8f0c8', 'comic', 'mint'),
  P('Eye of Giza', 'pyramid', '#e8a83a', 'night', '#1a2a8a', '#a85ad8', 'roman', 'fire'),
];

/** What a thing is called in a title: two nouns each, so that the picture shows what the name says. */
const NOUNS: Record<HeroName, [string, string]> = {
  scarab: ['Scarab', 'Beetle Tomb'],
  wolf: ['Wolf', 'Howl'],
  lolly: ['Lolly', 'Candy Swirl'],
  egg: ['Dragon Egg', 'Hatchling'],
  fish: ['Reef', 'Fish'],
  sevens: ['Sevens', '777'],
  cherries: ['Cherries', 'Orchard'],
  hammer: ['Hammer', 'Thunder'],
  train: ['Express', 'Railway'],
  octopus: ['Kraken', 'Tentacles'],
  rabbit: ['Rabbit', 'Hare'],
  gems: ['Gems', 'Diamonds'],
  bison: ['Bison', 'Stampede'],
  panda: ['Panda', 'Bamboo Grove'],
  target: ['Archer', 'Bullseye'],
  sun: ['Sun Idol', 'Temple'],
  bat: ['Bat', 'Vampire'],
  rocket: ['Rocket', 'Lift Off'],
  pegs: ['Drop', 'Pegs'],
  mines: ['Mines', 'Minefield'],
  dice: ['Dice', 'Double Six'],
  float: ['Catch', 'Angler'],
  chilli: ['Chilli', 'Fiesta'],
  helmet: ['Viking', 'Raiders'],
  fan: ['Sakura', 'Fan'],
  donut: ['Donut', 'Diner'],
  pumpkin: ['Pumpkin', 'Halloween'],
  oni: ['Oni', 'Demon Mask'],
  bee: ['Bee', 'Honey'],
  astro: ['Astronaut', 'Orbit'],
  orb: ['Oracle', 'Crystal Ball'],
  frog: ['Frog', 'Pond'],
  owl: ['Owl', 'Nightwatch'],
  crown: ['Crown', 'Royals'],
  tiger: ['Tiger', 'Stripes'],
  phoenix: ['Phoenix', 'Firebird'],
  cat: ['Bastet', 'Temple Cat'],
  clover: ['Clover', 'Four Leaves'],
  skull: ['Sugar Skull', 'Calavera'],
  lantern: ['Lantern', 'Lamplight'],
  vault: ['Strongroom', 'Heist'],
  cactus: ['Cactus', 'Sheriff'],
  lamp: ['Magic Lamp', 'Genie'],
  mushroom: ['Toadstool', 'Mushroom'],
  pirate: ['Pirate', 'Captain'],
  pyramid: ['Pyramid', 'Pharaoh'],
};
/**
 * Forty words, through which gameOf moves by 3 each round. As 3 and 40 share no factor, a thing
 * meets all of them before one returns; another number of words can break that.
 */
const FIRST =
  'Wild Golden Lucky Mega Royal Hidden Electric Midnight Crazy Grand Ancient Turbo Magic Silver Dancing Burning Frozen Secret Happy Mighty Velvet Cosmic Sunny Rapid Lost Neon Brave Hungry Crystal Scarlet Sleepy Famous Double Jolly Roaring Emerald Sacred Little Flying Endless'.split(
    ' ',
  );

/**
 * The order of the keys in heroes and scenes decides what a number turns into, so inserting or
 * moving an entry there changes the generated games.
 */
const things = Object.keys(heroes) as HeroName[];
const grounds = Object.keys(scenes) as SceneName[];

/**
 * Makes a game out of its number. The first games are those of the shelf; of the thousands after them no two share a
 * title, nor thing, ground and colours.
 */
export function gameOf(id: number): { title: string; hero: HeroName; look: Picture; svg: () => string } {
  // id must be a whole number from 0 up, or the shelf has no entry for it. Round 0 is the shelf
  // itself.
  const round = Math.floor(id / shelf.length);
  const base = shelf[id % shelf.length] as Picture;
  if (!round) return { title: base.title, hero: base.hero, look: base, svg: () => picture(base) };
  const n = (id * 7 + round) % things.length;
  const hero = things[n] as HeroName;
  // The second noun takes over after forty rounds, so a thing has 80 titles before one comes back.
  // Id 46 is round 1 with n = 323 % 46 = 1; its first word is number (3 + 11) % 40 = 14, Dancing.
  const title = `${FIRST[(round * 3 + n * 11) % FIRST.length]} ${NOUNS[hero][Math.floor(round / FIRST.length) % 2]}`;
  // Different steps and divisors keep the traits from changing together. Id 46 in round 1 takes
  // its sky from shelf[511 % 46], number 5, Reef Riches; its face is 47 % 6 = 5, block, and its
  // form 47 % 5 = 2, left. The ink needs at least eight keys in INKS.
  const look: Picture = {
    title,
    hero,
    // Each thing keeps its natural colour: a green wolf is nobody's friend.
    color: (shelf.find((p) => p.hero === hero) ?? base).color,
    scene: grounds[(id * 4 + round * 3) % grounds.length] as SceneName,
    sky: (shelf[(id * 11 + round * 5) % shelf.length] as Picture).sky,
    face: (['round', 'roman', 'comic', 'deco', 'west', 'block'] as Face[])[(id + round) % 6] as Face,
    ink: Object.keys(INKS)[(id * 3 + round) % 8] as string,
    form: (['low', 'low', 'left', 'low', 'right'] as const)[(id + round) % 5],
  };
  return { title, hero, look, svg: () => picture(look, id) };
}
