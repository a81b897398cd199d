/*
 * Makes a coming game out of a league and a fixture: it settles who takes part, fills in the
 * fields that describe the game, picks the kinds of markets and starts a play for it. The game
 * then goes to `renewOffer`, which gets nothing but this one object. Matches and races share a set
 * of default fields, and each lays its own over them. Nearly all that varies is drawn from the
 * `random` passed in, so the order of the draws is part of the result.
 */
import { EDITION } from '../core/documents';
import { footballKinds } from './football_markets';
import { LINE_UP } from './incidents';
import type { League, Team } from './leagues';
import { raceKinds } from './markets';
import type { Fields, Game } from './model';
import { COUNTRIES, personName, WORLD } from './names';
import { type OfferedGame, renewOffer } from './offer';
import { newPlay } from './play';
import type { Random } from './random';
import type { Rules } from './sports';

export interface Fixture {
  id: number;
  /** Seconds since the epoch. */
  start: number;
  /** How many markets it shall have. */
  markets: number;
  /** Not a match, but a bet on who wins the whole competition. */
  outright?: boolean;
  /** Who plays. Races do without: their runners are drawn from the league. */
  pair?: Team[];
  /** A football match on which everything can be bet. */
  full?: boolean;
}

/**
 * A bet on a whole competition is treated as a race between 10 to 14 of the league's teams,
 * whatever its sport. No each-way terms are set here, so it gets none.
 */
const OUTRIGHT: Rules = { kind: 'race', runners: [10, 14], minutes: 5 };
const NOT_STARTED = { current_game_state: 'notstarted', current_game_time: '', score1: '', score2: '' };

/** A coming game of a league, with its markets and prices. */
export function newGame(random: Random, league: League, fixture: Fixture): OfferedGame {
  const rules = fixture.outright ? OUTRIGHT : league.row.rules;
  const isRace = rules.kind === 'race';
  // The order of the sides matters from here on: the first is the home team in the data, and
  // names, line-ups and player numbers follow the same order.
  const sides = fixture.pair ?? random.several(league.teams, isRace ? random.whole(...rules.runners) : 2);
  const names = sides.map(({ name }) => name);
  const game: OfferedGame = {
    competition: league.competition,
    data: isRace ? raceData(league, fixture, sides.length) : matchData(random, league, fixture, sides),
    markets: [],
    kinds: isRace
      ? raceKinds(
          names,
          rules.eachWay ? eachWayTerms(random) : undefined,
          league.row.alias === 'HorseRacing' && !fixture.outright,
        )
      : fixture.full
        ? footballKinds(
            league.row,
            sides.flatMap((side) => lineUp(random, side)),
          )
        : league.kinds,
    play: newPlay(rules, random, sides.length),
    wanted: fixture.markets,
    renewedAt: 0,
    blockedUntil: 0,
    suspended: false,
  };
  // Comes last, as it needs the kinds, the play and the wanted number of markets to be in place.
  renewOffer(game);
  return game;
}

function matchData(random: Random, league: League, fixture: Fixture, [home, away]: Team[]): Game['data'] {
  const { row, competition } = league;
  // Only the first competition of a region with order 5 or lower counts as big; it alone can be
  // promoted, and it alone gets a `sportcast_id`.
  const isBig = row.type === 0 && competition.data.order === 1 && competition.region.data.order <= 5;
  // The common fields come first, so that `type`, `promoted` and the others below replace their
  // defaults.
  return {
    ...commonData(league, fixture),
    ...team(1, home),
    ...team(2, away),
    type: random.chance(0.15) ? 2 : 0,
    promoted: isBig && random.chance(0.08),
    add_info_name: row.sides === 'clubs' && row.type === 0 ? `Matchday ${random.whole(1, 34)}` : '',
    text_info: random.chance(0.04) ? 'Played on neutral ground' : '',
    sportcast_id: isBig ? fixture.id : 0,
    is_stat_available: row.type === 0,
  };
}

/** A race has one "team", which carries its name. */
function raceData(league: League, fixture: Fixture, runners: number): Game['data'] {
  const { id, name } = league.competition.data;
  // Characters 11 to 16 of the ISO text are hours and minutes in UTC: a start 52200 seconds into a
  // day gives `14:30`.
  const time = new Date(fixture.start * 1000).toISOString().slice(11, 16);
  // The second team is written with id 0 and empty names rather than left out, so that races have
  // the same fields as matches. Tricast needs at least eight runners, and an outright has neither
  // forecast nor tricast.
  return {
    ...commonData(league, fixture),
    ...team(1, { id, name: fixture.outright ? `${name} Winner` : `${time} ${name}`, country: '' }),
    ...team(2, undefined),
    show_type: fixture.outright ? 'OUTRIGHT' : '',
    express_min_len: Number(fixture.outright ?? false),
    game_info: {
      IsForecastAvailable: !fixture.outright,
      IsTricastAvailable: !fixture.outright && runners > 7,
    },
  };
}

function lineUp(random: Random, { country }: Team): string[] {
  const home = COUNTRIES.find(({ code }) => code === country) ?? WORLD;
  const names = new Set<string>();
  // A name drawn twice doesn't make the set grow, so the loop goes on until there are `LINE_UP`
  // different ones. The exact number matters: `footballKinds` gets both line-ups as one list and
  // tells the sides apart by position.
  while (names.size < LINE_UP)
    names.add(personName(random, random.chance(0.6) ? home : random.pick(COUNTRIES)));
  return [...names];
}

const commonData = ({ row, competition }: League, { id, start }: Fixture) => ({
  id,
  start_ts: start,
  type: 0,
  sport_alias: row.alias,
  region_alias: competition.region.data.alias,
  order: competition.data.order,
  favorite_order: 0,
  is_live: 0,
  is_blocked: 0,
  visible_in_prematch: 1,
  promoted: false,
  markets_count: 0,
  show_type: '',
  text_info: '',
  express_min_len: 0,
  add_info_name: '',
  game_info: { IsForecastAvailable: false, IsTricastAvailable: false },
  sportcast_id: 0,
  is_stat_available: false,
  is_itf: false,
  game_external_id: id,
  info: NOT_STARTED,
  stats: {},
});

/**
 * Without a side the keys are still there, with 0 and empty texts.
 */
const team = (number: 1 | 2, side: Team | undefined): Fields => ({
  [`team${number}_id`]: side?.id ?? 0,
  [`team${number}_name`]: side?.name ?? '',
  [`team${number}_reg_name`]: side?.country ?? '',
  [`team${number}_external_id`]: side?.id ?? 0,
});

/** The each-way terms of a race, now and then with better ones of the partner's own. */
function eachWayTerms(random: Random): Fields {
  // About one race in four carries these terms beside the usual ones; the others have an empty
  // list.
  const own = { PartnerId: EDITION.siteId, ManualEachWayPlace: 4, ManualEachWayK: 5 };
  return { EachWayPlace: 3, EachWayK: 4, EarlyPrices: true, ManualTerms: random.chance(0.25) ? [own] : [] };
}
