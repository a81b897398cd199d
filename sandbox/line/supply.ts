/*
 * Tops a world up with games so that each sport keeps to its weight. `fill` looks for the sport
 * with the fewest games for its weight, picks one of its leagues and has the calendar settle the
 * start, while outrights and specials take the first two leagues of a sport directly. All three
 * end in `invent`, which adds the sides and an id. Every draw comes from one random source, so a
 * changed order of calls gives other games for the same seed.
 */
import { Calendar, type When } from './calendar';
import { type Fixture, newGame } from './fixtures';
import { createLeagues, type League } from './leagues';
import type { OfferedGame } from './offer';
import type { Random } from './random';
import { type Rules, SPORTS } from './sports';

/** The markets of a match on which everything can be bet. */
const FULL = 400;

/** Invents games so that the world never runs dry. */
export class Supply {
  /** The competitions of each sport. */
  readonly sports: readonly League[][];
  private readonly calendar: Calendar;
  private nextId = 10_000;

  constructor(
    private readonly random: Random,
    sports: number,
    private readonly markets: [least: number, most: number],
    private readonly full: number,
  ) {
    this.calendar = new Calendar(random);
    this.sports = SPORTS.slice(0, sports).map((row, index) => createLeagues(random, row, index + 1));
  }

  /** As many games as are missing, of the sports that have the fewest for their weight. */
  fill(present: OfferedGame[], wanted: number, when: When, startOf: (rules: Rules) => number): OfferedGame[] {
    const counts = new Map<number, number>();
    const add = (id: number) => counts.set(id, (counts.get(id) ?? 0) + 1);
    for (const { competition } of present) add(competition.region.sport.data.id);
    // Three games at weight 30 make 0.1 and one game at weight 5 makes 0.2, so the first sport is
    // next. A sport without leagues counts as 1.
    const share = ([league]: League[]) => (league ? (counts.get(league.row.id) ?? 0) / league.row.weight : 1);
    const games: OfferedGame[] = [];
    // This `wanted` is the game's own number of markets and hides the parameter of that name.
    let full = present.filter(({ wanted }) => wanted === FULL).length;
    while (present.length + games.length < wanted) {
      const leagues = this.sports.reduce((least, next) => (share(next) < share(least) ? next : least));
      const isFull = full < this.full && leagues[0]?.row.alias === 'Soccer';
      // The first leagues are the important ones.
      const pick = () => leagues[Math.floor(this.random.next() ** 2 * leagues.length)];
      // The draw is squared: with 8 leagues, 0.5 gives 0.25 × 8, the third league, so half of all
      // draws fall on the first two.
      let league = isFull ? leagues[0] : pick();
      if (!league) break;
      const wish = startOf(league.row.rules);
      const isBound = when !== 'some day' && !isFull;
      // After five tries the last league is taken, even at a bad time.
      for (let tries = 0; tries < 5 && isBound && !this.calendar.isGoodTime(league, wish); tries++) {
        league = pick() ?? league;
      }
      // Counted at once, or the next turn would choose the same sport again.
      add(league.row.id);
      full += Number(isFull);
      const markets = isFull ? FULL : this.random.chance(0.02) ? 0 : this.random.whole(...this.markets);
      const start = this.calendar.startOf(league, wish, when);
      games.push(this.invent(league, { start, markets, full: isFull }));
    }
    return games;
  }

  /** Bets on who wins the biggest competitions, months ahead. */
  outrights(now: number): OfferedGame[] {
    const leagues = this.sports.flatMap((sport) => sport.slice(0, 2));
    return leagues
      .filter(({ row }) => row.sides === 'clubs' && row.type === 0)
      .map((league) => {
        // In seconds, rounded up to a midnight in UTC: day 100.5 and a draw of 30 give day 131.
        const start = Math.ceil(now / 86_400 + this.random.whole(30, 200)) * 86_400;
        return this.invent(league, { start, markets: 1, outright: true });
      });
  }

  /** Bets on who wins the biggest races, months ahead. */
  specials(now: number): OfferedGame[] {
    return this.sports
      .flatMap((sport) => sport.slice(0, 2))
      .filter(({ row }) => row.rules.kind === 'race' && row.type === 0)
      .map((league) => {
        const start = Math.ceil(now / 86_400 + this.random.whole(30, 200)) * 86_400;
        return this.invent(league, { start, markets: 1, outright: true });
      });
  }

  private invent(league: League, fixture: Omit<Fixture, 'id'>): OfferedGame {
    const isRace = fixture.outright || league.row.rules.kind === 'race';
    const pair = isRace ? undefined : this.calendar.pair(league, fixture.start);
    return newGame(this.random, league, { ...fixture, pair, id: this.newId() });
  }

  newId = (): number => this.nextId++;
}
