/*
 * Invents race cards and jockeys' silks from random numbers seeded with ids, so nothing has to be
 * stored. The card route looks up a game, takes its first market as the field and makes up a
 * rider, a trainer and past form for each runner. Each runner's card links to the silks route by
 * the runner's id, and that route draws the picture from the id alone.
 */
import { picture } from '../core/http';
import type { Sandbox } from '../core/sandbox';
import { COUNTRIES, personName } from '../line/names';
import { Random } from '../line/random';

/**
 * Drawn in the same 24 by 24 box as BODY and cut to its outline, so a shape may reach beyond the
 * shirt.
 */
const PATTERNS = [
  '',
  '<path d="M5 7h14v3H5zM5 13h14v3H5zM5 19h14v3H5z"/>',
  '<path d="M5 5l3-3 12 14v6z"/>',
  '<circle cx="9" cy="8" r="1.5"/><circle cx="15" cy="8" r="1.5"/><circle cx="12" cy="12.500" r="1.500"/><circle cx="9" cy="17" r="1.500"/><circle cx="15" cy="17" r="1.500"/>',
  '<path d="M12 2h8v10h-8zM4 12h8v10H4z"/>',
  '<path d="M5 7l7 5 7-5v4.500l-7 5-7-5z"/>',
];
const COLORS = [
  '#f4d03f',
  '#1b4f9c',
  '#b3202c',
  '#fff',
  '#1f8a5b',
  '#ef7d22',
  '#232323',
  '#8fd3f4',
  '#5b2a86',
  '#d6336c',
];
const TITLES = ['Handicap', 'Stakes', 'Novices’ Hurdle', 'Maiden', 'Classified Stakes'];
const BODY = 'M8.2 3h7.6l2 1.200V21H6.200V4.200z';
const SLEEVES =
  'M6.400 4.100 2.900 6.300 1 13.400l3.400 1.100 2-5zM17.600 4.100l3.500 2.200L23 13.400l-3.400 1.100-2-5z';

/** The race-card service: who rides, who trains, how the runners did before. The same each time for a race. */
export function enter({ routes, world }: Sandbox): void {
  routes.set('rc', ([file = ''], _request, origin) => {
    // parseInt stops at the first character that isn't a digit, so a file extension after the id
    // does no harm.
    const game = world.games.get(Number.parseInt(file, 10));
    const winner = game?.markets[0];
    // The runners of a bet on a whole meeting run in many races: it has no card of its own.
    if (!game || !winner || game.data.show_type === 'OUTRIGHT') return undefined;
    // All draws below come from this one sequence. Adding, removing or moving a draw changes what
    // follows it on the card of each race.
    const random = new Random(game.data.id);
    const country = COUNTRIES.find(({ name }) => name === game.competition.region.data.name) ?? COUNTRIES[0];
    // Shortens the first name to its initial: 'John Smith' becomes 'J. Smith'.
    const person = () => (country ? personName(random, country).replace(/^(\S)\S*/, '$1.') : '');
    // In furlongs, eight to a mile. 12 is shown as '1m 4f', 16 as '2m' and 5 as '5f'.
    const distance = random.whole(5, 20);
    // Properties are evaluated from top to bottom, so their order here is also the order of the
    // draws. The 'Favourite' event is no runner of its own and is dropped before the numbering,
    // which keeps `runnerNum` without gaps.
    return {
      id: game.data.id,
      title: `${personName(random, country ?? random.pick(COUNTRIES)).split(' ')[1]} ${random.pick(TITLES)}`,
      distanceText:
        `${distance >= 8 ? `${Math.floor(distance / 8)}m ` : ''}${distance % 8 ? `${distance % 8}f` : ''}`.trim(),
      prizes: [0.6, 0.2, 0.1].map((share, index) => ({
        position: index + 1,
        amount: Math.round((random.whole(4, 40) * 1000 * share) / 100) * 100,
      })),
      selections: winner.events
        .filter(({ type }) => type !== 'Favourite')
        .map(({ id, name }, index) => ({
          runnerNum: index + 1,
          name,
          age: random.whole(3, 9),
          lastRunDays: random.whole(6, 70),
          formFigures: Array.from({ length: 6 }, () =>
            random.pick(['1', '2', '3', '4', '5', '6', '0', '-']),
          ).join(''),
          weightStones: random.whole(8, 11),
          weightPounds: random.whole(0, 13),
          jockeyInfo: {
            name: person(),
            allowancePounds: random.chance(0.2) ? 3 : 0,
            coloursFilename: `${origin}/silks/${id}.svg`,
          },
          trainerInfo: { name: person() },
          raceHistoryStat: ['CD', 'BF', 'C', 'D'].filter(() => random.chance(0.15)).map((type) => ({ type })),
        })),
    };
  });

  routes.set('silks', ([file = '']) => {
    // The seed depends on nothing but the runner's id, so the silks stay the same wherever they
    // are asked for.
    const random = new Random(Number.parseInt(file, 10) * 31);
    const [body = '', other = ''] = random.several(COLORS, 2);
    // The first colour fills the body, the second the sleeves and the pattern. The outline comes
    // last so that the fills don't cover it.
    return picture(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">
      <clipPath id="b"><path d="${BODY}"/></clipPath><path d="${SLEEVES}" fill="${other}"/>
      <g clip-path="url(#b)"><path d="${BODY}" fill="${body}"/><g fill="${other}">${random.pick(PATTERNS)}</g></g>
      <path d="${BODY}${SLEEVES}" fill="none" stroke="#888" stroke-width=".8" stroke-linejoin="round"/></svg>`);
  });
}
