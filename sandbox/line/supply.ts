import { type Fixture, newGame } from './fixtures';
import { createLeagues, type League } from './leagues';
import type { OfferedGame } from './offer';
import type { Random } from './random';
import { type Rules, SPORTS } from './sports';

/** The markets of a match on which everything can be bet. */
const FULL = 400;

/** Invents games so that the world never runs dry. */
export class Supply {
  private readonly sports: League[][];
  private nextId = 10_000;

  constructor(
    private readonly random: Random,
    sports: number,
    private readonly markets: [least: number, most: number],
    private readonly full: number,
  ) {
    this.sports = SPORTS.slice(0, sports).map((row, index) => createLeagues(random, row, index + 1));
  }

  /** As many games as are missing, of the sports that have the fewest for their weight. */
  fill(present: OfferedGame[], wanted: number, startOf: (rules: Rules) => number): OfferedGame[] {
    const counts = new Map<number, number>();
    const add = (id: number) => counts.set(id, (counts.get(id) ?? 0) + 1);
    for (const { competition } of present) add(competition.region.sport.data.id);
    const share = ([league]: League[]) => (league ? (counts.get(league.row.id) ?? 0) / league.row.weight : 1);
    const games: OfferedGame[] = [];
    let full = present.filter(({ wanted }) => wanted === FULL).length;
    while (present.length + games.length < wanted) {
      const leagues = this.sports.reduce((least, next) => (share(next) < share(least) ? next : least));
      const isFull = full < this.full && leagues[0]?.row.alias === 'Soccer';
      // The first ones are the important ones.
      const league = leagues[isFull ? 0 : Math.floor(this.random.next() ** 2 * leagues.length)];
      if (!league) break;
      add(league.row.id);
      if (isFull) {
        full++;
        games.push(this.invent(league, { start: startOf(league.row.rules), markets: FULL, full: true }));
        continue;
      }
      const markets = this.random.chance(0.02) ? 0 : this.random.whole(...this.markets);
      games.push(this.invent(league, { start: startOf(league.row.rules), markets }));
    }
    return games;
  }

  /** Bets on who wins the biggest competitions, months ahead. */
  outrights(now: number): OfferedGame[] {
    const leagues = this.sports.flatMap((sport) => sport.slice(0, 2));
    return leagues
      .filter(({ row }) => row.sides === 'clubs' && row.type === 0)
      .map((league) => {
        const start = now + this.random.whole(30, 200) * 86_400;
        return this.invent(league, { start, markets: 1, outright: true });
      });
  }

  private invent(league: League, fixture: Omit<Fixture, 'id'>): OfferedGame {
    const start = Math.ceil(fixture.start / 60) * 60;
    return newGame(this.random, league, { ...fixture, start, id: this.nextId++ });
  }
}
