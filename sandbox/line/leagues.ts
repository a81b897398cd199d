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
  country: string;
}

/** A competition and who plays in it. */
export interface League {
  row: SportRow;
  competition: Competition;
  country: Country;
  teams: Team[];
}

const TEAMS = 14;
const RACING = ['GB', 'IE', 'AU', 'US', 'MX'];
const NAMES: Record<SportRow['sides'], string[]> = {
  clubs: ['Premier Division', 'First Division', 'National Cup'],
  squads: ['Pro Series', 'Open Qualifier'],
  people: [],
  runners: [],
};

/** The competitions of one sport, the most important first. */
export function createLeagues(random: Random, row: SportRow, order: number): League[] {
  const { id, alias, name, type } = row;
  const sport = { data: { id, alias, name, order, type } };
  let teamId = 10_000 + id * 1500;
  let competitionId = id * 100;

  const league = (
    region: Region,
    country: Country,
    title: string,
    place: number,
    newName: () => string,
  ): League => {
    const names = new Set<string>();
    while (names.size < TEAMS) names.add(newName());
    const teams = [...names].map((name) => ({ id: ++teamId, name, country: country.code }));
    const isFavourite = region.data.order === 1 && place === 1;
    const data = {
      id: ++competitionId,
      name: title,
      order: place,
      cloud_available: row.sides === 'clubs' && place === 1,
      bog: row.sides === 'runners' && place % 2 === 1,
      favorite: isFavourite,
      favorite_order: isFavourite ? order : 0,
    };
    return { row, competition: { region, data }, country, teams };
  };

  return countriesOf(row).flatMap((country, index) => {
    const data = {
      id: country.number * 10_000 + id,
      alias: country.name,
      name: country.name,
      order: index + 1,
    };
    const region: Region = { sport, data };
    const titles =
      row.sides === 'people' || row.sides === 'runners'
        ? [0, 1].map(() => `${townName(random, country)}${row.sides === 'people' ? ' Open' : ''}`)
        : NAMES[row.sides].slice(0, row.weight > 8 ? 3 : 2);
    const newName = () => {
      if (row.sides === 'clubs')
        return clubName(random, country === WORLD ? random.pick(COUNTRIES) : country);
      if (row.sides === 'squads') return squadName(random);
      if (row.sides === 'runners') return runnerName(random);
      return personName(random, random.pick(COUNTRIES));
    };
    return titles.map((title, place) => league(region, country, title, place + 1, newName));
  });
}

function countriesOf({ sides, type, weight }: SportRow): Country[] {
  if (type === 1 || sides === 'squads') return [WORLD];
  if (sides === 'runners') return COUNTRIES.filter(({ code }) => RACING.includes(code));
  return COUNTRIES.slice(0, 2 + weight);
}
