import { EDITION } from '../core/documents';
import type { League, Team } from './leagues';
import { type MarketKind, marketKinds, raceKinds } from './markets';
import { type OfferedGame, renewOffer } from './offer';
import { newPlay } from './play';
import type { Random } from './random';
import type { Rules, SportRow } from './sports';

export interface Fixture {
  id: number;
  /** Seconds since the epoch. */
  start: number;
  /** How many markets it shall have. */
  markets: number;
  /** Who wins the whole competition, in place of one match. */
  outright?: boolean;
}

const OUTRIGHT: Rules = { kind: 'race', runners: [10, 14], minutes: 5 };
const NOT_STARTED = { current_game_state: 'notstarted', current_game_time: '', score1: '', score2: '' };
const kinds = new Map<SportRow, MarketKind[]>();

/** A coming game of a league, with its markets and prices. */
export function newGame(
  random: Random,
  league: League,
  { id, start, markets, outright }: Fixture,
): OfferedGame {
  const { row, competition, teams } = league;
  const { region } = competition;
  const rules = outright ? OUTRIGHT : row.rules;
  const sides = shuffled(random, teams).slice(0, rules.kind === 'race' ? random.whole(...rules.runners) : 2);
  const isMatch = rules.kind !== 'race';
  if (isMatch && !kinds.has(row)) kinds.set(row, marketKinds(row));

  const time = new Date(start * 1000).toISOString().slice(11, 16);
  const title = outright ? `${competition.data.name} Winner` : `${time} ${competition.data.name}`;
  const [home, away] = isMatch ? sides : [{ id: competition.data.id, name: title, country: '' }];
  const isBig = isMatch && competition.data.order === 1 && region.data.order <= 3;
  const game: OfferedGame = {
    competition,
    markets: [],
    kinds: isMatch
      ? (kinds.get(row) ?? [])
      : raceKinds(
          sides.map(({ name }) => name),
          extraInfo(random, rules),
        ),
    play: newPlay(rules, random, sides.length),
    wanted: markets,
    renewedAt: 0,
    blockedUntil: 0,
    suspended: false,
    data: {
      id,
      start_ts: start,
      type: random.chance(0.15) ? 2 : 0,
      ...team(1, home),
      ...team(2, away),
      sport_alias: row.alias,
      region_alias: region.data.alias,
      order: competition.data.order,
      favorite_order: 0,
      is_live: 0,
      is_blocked: 0,
      visible_in_prematch: 1,
      promoted: isBig && random.chance(0.3),
      markets_count: 0,
      show_type: outright ? 'OUTRIGHT' : '',
      text_info: '',
      express_min_len: outright ? 1 : 0,
      sportcast_id: isBig ? id : 0,
      is_stat_available: isMatch && row.type === 0,
      is_itf: false,
      game_external_id: id,
      info: NOT_STARTED,
      stats: {},
    },
  };
  renewOffer(game);
  return game;
}

const team = (number: 1 | 2, side: Team | undefined) => ({
  [`team${number}_id`]: side?.id ?? 0,
  [`team${number}_name`]: side?.name ?? '',
  [`team${number}_reg_name`]: side?.country ?? '',
  [`team${number}_external_id`]: side?.id ?? 0,
});

/** Each-way terms, now and then with better ones of this partner's own. */
function extraInfo(random: Random, rules: Rules): Record<string, unknown> | undefined {
  if (rules.kind !== 'race' || !rules.eachWay) return undefined;
  const own = { PartnerId: EDITION.siteId, ManualEachWayPlace: 4, ManualEachWayK: 5 };
  return { EachWayPlace: 3, EachWayK: 4, EarlyPrices: true, ManualTerms: random.chance(0.25) ? [own] : [] };
}

function shuffled<T>(random: Random, list: T[]): T[] {
  const ranks = new Map(list.map((entry) => [entry, random.next()]));
  return [...list].sort((a, b) => (ranks.get(a) ?? 0) - (ranks.get(b) ?? 0));
}
