import type { League, Team } from './leagues';
import type { Random } from './random';
import { lengthOf, type Rules } from './sports';

const HOUR = 3600;
/** Hours ahead of Greenwich. Countries that aren't listed are one ahead. */
const ZONES: Record<string, number> = {
  GB: 0,
  IE: 0,
  PT: 0,
  BR: -3,
  AR: -3,
  CL: -4,
  US: -5,
  CA: -5,
  CO: -5,
  MX: -6,
  FI: 2,
  RO: 2,
  CY: 2,
  TR: 3,
  AM: 4,
  CN: 8,
  JP: 9,
  KR: 9,
  AU: 10,
  NZ: 12,
};
/** A side rests this long between two games. */
const REST_S = 20 * HOUR;

const RACE_GAP_S = 300;
/** A race that is to start soon can't wait for longer. */
const LONGEST_WAIT_S = 900;

/** Whether a game is on already, has to start next, or may wait for a time when people go to matches. */
export type When = 'running' | 'next' | 'some day';

const slotOf = (rules: Rules): number => (lengthOf(rules) < 0.75 * HOUR ? 300 : 900);

/** When games start, and who is free to play then. */
export class Calendar {
  private readonly games = new Map<number, { start: number; against: number }[]>();

  private readonly races = new Map<League, number[]>();

  constructor(private readonly random: Random) {}

  /** Whether people go to matches at this hour in the league's country. A league without one plays at any hour. */
  isGoodTime({ row, teams: [team] }: League, start: number): boolean {
    const hour = this.hourAt(team, start);
    return (
      row.type === 1 || row.sides === 'squads' || (hour >= (row.sides === 'people' ? 10 : 12) && hour < 22)
    );
  }

  /** Games start on a full quarter of an hour, short ones every five minutes. */
  startOf(league: League, wanted: number, when: When): number {
    const slot = slotOf(league.row.rules);
    if (when === 'running') return Math.floor(wanted / slot) * slot;
    let start = wanted;
    if (when === 'some day' && !this.isGoodTime(league, wanted)) {
      const hour = this.hourAt(league.teams[0], wanted);
      start += ((this.random.between(12, 21.5) - hour + 24) % 24) * HOUR;
    }
    start = Math.ceil(start / slot) * slot;
    return league.row.rules.kind === 'race' ? this.freeStart(league, start) : start;
  }

  /** A course has one race at a time, as far as that can be had. */
  private freeStart(course: League, start: number): number {
    const races = this.races.get(course) ?? [];
    let free = start;
    const isTaken = () => races.some((race) => Math.abs(race - free) < RACE_GAP_S);
    while (isTaken() && free < start + LONGEST_WAIT_S) free += RACE_GAP_S;
    this.races.set(course, [...races.slice(-50), free]);
    return free;
  }

  /** Two sides that play nobody else around then, and not each other in these days, if there are any such. */
  pair({ teams }: League, start: number): Team[] {
    const clashes = (pair: Team[]) =>
      pair.flatMap(({ id }) =>
        (this.games.get(id) ?? []).filter(
          (game) => Math.abs(game.start - start) < REST_S || pair.some((other) => other.id === game.against),
        ),
      ).length;
    let best = this.random.several(teams, 2);
    for (let tries = 0; tries < 12 && clashes(best) > 0; tries++) {
      const next = this.random.several(teams, 2);
      if (clashes(next) < clashes(best)) best = next;
    }
    for (const [index, { id }] of best.entries()) {
      const recent = (this.games.get(id) ?? []).slice(-20);
      this.games.set(id, [...recent, { start, against: best[1 - index]?.id ?? 0 }]);
    }
    return best;
  }

  private hourAt(team: Team | undefined, start: number): number {
    return (((start / HOUR + (ZONES[team?.country ?? ''] ?? 1)) % 24) + 24) % 24;
  }
}
