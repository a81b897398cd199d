/*
 * Builds the competitions of one sport: the sport's row settles the countries, each country
 * becomes a region with its titles, and each title becomes a league with its own set of distinct
 * sides. Ids come from two counters that run on through the whole call, so they depend on the
 * order of countries and titles and not on the random draws. The leagues of a call share the sport
 * object and the market kinds, and those of one country share the region too.
 */
import { type MarketKind, marketKinds } from './markets';
import type { Competition, Region } from './model';
import {
  COUNTRIES,
  type Country,
  clubName,
  personName,
  runnerName,
  squadName,
  townName,
  WORLD,
} from './names';
import type { Random } from './random';
import type { SportRow } from './sports';

export interface Team {
  id: number;
  name: string;
  /** Two letters. */
  country: string;
}

/** A competition, who plays in it and what can be bet on. */
export interface League {
  row: SportRow;
  competition: Competition;
  teams: Team[];
  kinds: MarketKind[];
}

const TEAMS = 14;
const RACING = ['GB', 'IE', 'AU', 'US', 'MX'];

/** The competitions of one sport, the most important first. */
export function createLeagues(random: Random, row: SportRow, order: number): League[] {
  const { id, alias, name, type } = row;
  const sport = { data: { id, alias, name, order, type: type || (row.sides === 'squads' ? 0 : 2) } };
  const kinds = marketKinds(row);
  // Each sport has a range of ids of its own.
  let competitionId = id * 100;
  // At 14 teams a league, 1500 ids last for 107 leagues; the 100 competition ids of a sport run
  // out before that.
  let teamId = 10_000 + id * 1500;

  return countriesOf(row).flatMap((country, index) => {
    const data = {
      id: country.number * 10_000 + id,
      alias: country.name,
      name: country.name,
      order: index + 1,
    };
    const region: Region = { sport, data };
    return titlesOf(random, row, country).map((title, place): League => {
      // Only the first title of a country qualifies. A sport of weight 10 gets ceil(10 / 6) = 2
      // favourite countries, and the third sport's entry in its second country is ordered 10 * 1 +
      // 3 = 13, after the first countries of all sports.
      const isFavourite = place === 0 && order <= FAVOURITES && index < Math.ceil(row.weight / 6);
      const competition = {
        region,
        data: {
          id: ++competitionId,
          name: title,
          order: place + 1,
          cloud_available: row.sides === 'clubs' && place === 0,
          bog: row.sides === 'runners' && place === 0,
          favorite: isFavourite,
          favorite_order: isFavourite ? 10 * index + order : 0,
        },
      };
      const names = new Set<string>();
      // The set drops a name drawn twice, so the loop draws again until there are 14. The word
      // lists must allow at least that many different names, or it would never end.
      while (names.size < TEAMS) names.add(sideName(random, row, country));
      const teams = [...names].map((side) => ({ id: ++teamId, name: side, country: country.code }));
      return { row, competition, teams, kinds };
    });
  });
}

function countriesOf({ sides, type, weight }: SportRow): Country[] {
  if (type === 1 || sides === 'squads') return [WORLD];
  // The result keeps the order of COUNTRIES, not that of RACING.
  if (sides === 'runners') return COUNTRIES.filter(({ code }) => RACING.includes(code));
  return COUNTRIES.slice(0, 2 + weight);
}

/** So many sports have competitions that the partner puts first; the greater the sport, the more. */
const FAVOURITES = 5;

/** Where football's first league has a name of its own. */
const FIRST: Record<string, string> = {
  DE: 'Bundesstaffel',
  ES: 'Liga Dorada',
  FR: 'Ligue Lumière',
  IT: 'Serie Azzurra',
  PT: 'Liga Atlântica',
  TR: 'Yıldız Ligi',
};

function titlesOf(random: Random, { sides, weight, alias, name }: SportRow, country: Country): string[] {
  if (sides === 'squads') return ['Pro Series', 'Open Qualifier'];
  if (sides === 'clubs') {
    const first = alias === 'Soccer' ? (FIRST[country.code] ?? 'Premier Division') : `${name} League`;
    // The cup comes last so that the cut removes it for sports of weight 8 or less.
    return [first, 'First Division', 'National Cup'].slice(0, weight > 8 ? 3 : 2);
  }
  const towns = [townName(random, country), townName(random, country)];
  return sides === 'people' ? towns.map((town) => `${town} Open`) : towns;
}

function sideName(random: Random, { sides }: SportRow, country: Country): string {
  if (sides === 'squads') return squadName(random);
  if (sides === 'runners') return runnerName(random);
  if (sides === 'people') return personName(random, random.pick(COUNTRIES));
  // WORLD is compared by identity; its clubs each take the tongue of a country drawn for them.
  return clubName(random, country === WORLD ? random.pick(COUNTRIES) : country);
}
