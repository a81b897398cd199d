/*
 * Answers three commands about games of a period: the games with their scores, the competitions
 * that have such games, and the winning outcomes of one ended game. The first two share one
 * search, which checks the period and then reads either the games now in `world` or the ended ones
 * that `Played` keeps. The third looks a single game up by its number and lists what won in it.
 * Names pass through the speaker of the client's language as each answer is built.
 */
import { type Json, Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import type { OfferedGame } from '../line/offer';
import { Played } from '../line/played';
import { speakerOf } from '../line/translate';

const WRONG_DATA = 8;
const NOT_FOUND = 16;
/** Three days by the calendar, of which one can have 25 hours. */
const LONGEST_S = 3 * 86_400 + 3600;
const CRICKET = 19;

/** Games in play and ended ones with their scores, and what has won in each. */
export function enter({ orbel, world }: Sandbox): void {
  const played = new Played(world);
  // Both times are in seconds and have to be real integers: a numeric string is refused, too. A
  // period of 262,800 seconds passes and one of 262,801 doesn't. An empty period, with both times
  // equal, is allowed.
  const find = ({ from_date: from, to_date: to }: Json, isLive: boolean, sportId: number) => {
    if (!Number.isInteger(from) || !Number.isInteger(to)) throw new Refusal(WRONG_DATA);
    const [start, end] = [Number(from), Number(to)];
    if (end < start || end - start > LONGEST_S) throw new Refusal(WRONG_DATA);
    if (!isLive) return played.between(start, end, sportId);
    // Goes by the start alone, both ends included: a game still in play that began before `from`
    // is left out.
    return [...world.games.values()].filter(
      ({ data, competition }) =>
        data.type === 1 &&
        competition.region.sport.data.id === sportId &&
        data.start_ts >= start &&
        data.start_ts <= end,
    );
  };

  orbel.commands.set('get_result_games', (params, { language }) => {
    const { sport_id, competition_id, live, is_date_ts } = params;
    if (is_date_ts !== 1 || !Number.isInteger(sport_id)) throw new Refusal(WRONG_DATA);
    const say = speakerOf(language);
    // The comparison is strict, so a `competition_id` sent as a string, or as null, finds nothing.
    // Only leaving it out means all competitions.
    const games = find(params, live === 1, Number(sport_id)).filter(
      ({ competition }) => competition_id === undefined || competition.data.id === competition_id,
    );
    return {
      games: {
        game: games.map((game) => {
          const { data, competition } = game;
          const { region } = competition;
          return {
            game_id: String(data.id),
            sport_id: String(sport_id),
            sport_name: say(region.sport.data.name),
            region_id: region.data.id,
            region_name: say(region.data.name),
            region_alias: region.data.alias,
            competition_id: competition.data.id,
            competition_name: say(competition.data.name),
            team1_id: data.team1_id,
            team2_id: data.team2_id,
            team1_name: say(String(data.team1_name)),
            team2_name: data.team2_name && say(String(data.team2_name)),
            scores: scoresOf(game),
            date: data.start_ts,
          };
        }),
      },
    };
  });

  orbel.commands.set('get_active_competitions', (params, { language }) => {
    const say = speakerOf(language);
    // The first entry of each sport leads to its id and name. Since the search runs once for each
    // sport, a wrong period refuses the whole command. Live games are asked for by `true` here,
    // but by the number 1 in `get_result_games`.
    const details = world.supply.sports.flatMap(([league]) => {
      const { id, name } = league?.competition.region.sport.data ?? { id: 0, name: '' };
      const regions = new Map<string, Map<number, string>>();
      for (const { competition } of find(params, params.is_live === true, id)) {
        const region = say(competition.region.data.name);
        // Regions are grouped by their translated name, competitions by id, so a competition with
        // five games is listed once. `Map.set` returns the map, which lets one expression add the
        // competition and store the map of a new region.
        const competitions = regions.get(region) ?? new Map();
        regions.set(region, competitions.set(competition.data.id, say(competition.data.name)));
      }
      const Regions = [...regions].map(([Name, all]) => ({
        Name,
        Competitions: [...all].map(([Id, name]) => ({ Id, Name: name })),
      }));
      return regions.size > 0 ? [{ Id: id, Name: say(name), Regions }] : [];
    });
    return { details };
  });

  orbel.commands.set('get_results', ({ game_id }, { language }) => {
    const running = world.games.get(Number(game_id));
    // An ended game is found only if `game_id` is a string, while a running one is found by a
    // number as well.
    const result = typeof game_id === 'string' && played.find(Number(game_id));
    // Nothing is settled before the end.
    if (running) return { lines: { line: [] } };
    if (!result) throw new Refusal(NOT_FOUND);
    const { game, outcomes } = result;
    const say = speakerOf(language);
    const sides = [game.data.team1_name, game.data.team2_name].map(String);
    // Puts the teams in place of their numbers before translating: with "Reds" as the first team,
    // "W1" and "Team 1" both become "Reds". The word boundaries leave "W12" alone.
    const named = (name: string) =>
      say(name.replaceAll(/\b(?:W|Team )([12])\b/g, (_, side) => sides[side - 1] ?? ''));
    // Sorts a copy, because `sort` works in place and would reorder the markets of the kept game.
    const markets = [...game.markets].sort((one, other) => Number(one.data.order) - Number(other.data.order));
    // Gives one line for each winning outcome: a market with two winners appears twice under the
    // same name, and one without winners not at all.
    const line = markets.flatMap(({ data, events }) =>
      events
        .filter(({ id }) => outcomes.get(id) === 'won')
        .map(({ name, base }) => ({
          line_name: named(String(data.name)),
          events: { event_name: [base === undefined ? named(name) : `${named(name)} (${base})`] },
        })),
    );
    return { lines: { line } };
  });
}

/** "2:1 (1:0, 1:1)"; a race has none. */
function scoresOf({ data, play, competition }: OfferedGame): string {
  // The scores are strings, so "0" counts as a score and only an empty or absent one gives no
  // text. Cricket shows the two totals without periods.
  const { score1, score2 } = data.info as { score1: string; score2: string };
  if (!score1) return '';
  if (competition.region.sport.data.id === CRICKET) return `${score1} - ${score2}`;
  return `${score1}:${score2} (${play.periods.map((period) => period.join(':')).join(', ')})`;
}
