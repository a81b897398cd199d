import { merge } from '../core/documents';
import { picture } from '../core/http';
import type { Sandbox } from '../core/sandbox';
import { isAlike } from '../line/alike';
import { speakerOf } from '../line/translate';

const CLIENT_KEY = '5d0c1c1e-7a44-4c0b-9e55-0f1f6f3f5a10';
/** The service has short codes for languages, and the line long ones. */
const LINE_LANGUAGES: Record<string, string> = { de: 'ger', ar: 'arb' };

/** The statistics service: pictures of teams and competitions, a shield with their initials, and a search for teams. */
export function enter({ routes, world, documents }: Sandbox): void {
  merge(documents.edition, { statistics: { url: '/statistics', client_key: CLIENT_KEY } });
  const findTeams = (word: string, language = '') => {
    const isNamed = isAlike([word]);
    const say = speakerOf(LINE_LANGUAGES[language] ?? '');
    const found = new Map<unknown, object>();
    for (const { data, competition } of world.games.values()) {
      // A race, or who wins a competition: its name isn't that of a team.
      if (!data.team2_id) continue;
      const { region } = competition;
      const { id: SportId, name: SportName } = region.sport.data;
      for (const [Id, Name] of [
        [data.team1_id, data.team1_name],
        [data.team2_id, data.team2_name],
      ])
        if (Id && isNamed(String(Name)))
          found.set(Id, {
            Id,
            Name,
            SportId,
            SportName,
            CompetitionId: competition.data.id,
            RegionId: region.data.id,
            RegionName: say(region.data.name),
          });
    }
    return [...found.values()];
  };

  const leagues = world.supply.sports.flat();
  const teams = new Map(leagues.flatMap((league) => league.teams.map(({ id, name }) => [id, name])));
  const competitions = new Map(leagues.map(({ competition: { data } }) => [data.id, data.name]));
  /** Also of those that don't play just now: results and old bets show them. A race has the number of its course. */
  const nameOf = (kind: string | undefined, id: number): string =>
    (kind === 'c' ? undefined : teams.get(id)) ?? competitions.get(id) ?? '';
  routes.set('statistics', (path, { url = '' }) => {
    if (path[0] === 'api') {
      const { searchParams } = new URL(url, 'http://localhost');
      const word = searchParams.get('searchString') ?? '';
      return path[3] === CLIENT_KEY
        ? findTeams(word, path[1]).slice(0, Number(searchParams.get('take')))
        : undefined;
    }
    const id = Number(path.at(-1)?.match(/(\d+)\.png$/)?.[1]);
    const name = nameOf(path[1], id);
    return name ? picture(shield(name, id)) : undefined;
  });
}

function shield(name: string, id: number): string {
  const initials = name
    .split(/[\s-]+/)
    .filter((word) => /^\p{Lu}/u.test(word))
    .map((word) => word[0])
    .join('')
    .slice(0, 2);
  // The golden angle keeps the colours of neighbouring ids apart.
  const hue = Math.round((id * 137.5) % 360);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">
    <path d="M32 3l25 8v20c0 15-10 25-25 30C17 56 7 46 7 31V11z" fill="hsl(${hue} 55% 42%)"/>
    <path d="M32 3l25 8v20c0 15-10 25-25 30z" fill="hsl(${hue} 55% 34%)"/>
    <text x="32" y="40" text-anchor="middle" font-family="system-ui, sans-serif" font-size="22" font-weight="700" fill="#fff">${initials}</text>
  </svg>`;
}
