/*
 * Answers which games of a sport are over and what became of them. Games that end in the world are
 * gathered as their results come in; earlier ones are worked out on demand, one day and sport at a
 * time, and then kept. Random numbers are seeded from the day, the sport and the game's id, so the
 * order of calls does not change a game.
 */
import { Calendar } from './calendar';
import { newGame } from './fixtures';
import type { League } from './leagues';
import type { OfferedGame } from './offer';
import { Random } from './random';
import { type GameResult, resultOf } from './results';
import type { World } from './world';

const DAY_S = 86_400;
const DAYS_KEPT = 30;
const STEP_S = 15;
/** Invented games of one sport on one day. */
const MOST_GAMES = 100;
const MARKETS = 40;

interface PastGame {
  game: OfferedGame;
  /** What has become of its markets, which take longer to make than the game. */
  result(): GameResult;
}

/**
 * The games that are over: those that ended in this world, and invented ones of the days before it began. These are the
 * same whenever they are asked for.
 */
export class Played {
  private readonly beganAt: number;
  private readonly ended = new Map<number, PastGame>();
  private readonly invented = new Map<string, PastGame[]>();

  constructor(private readonly world: World) {
    this.beganAt = world.now / 1000;
    world.onResult((result) => {
      this.ended.set(result.game.data.id, { game: result.game, result: () => result });
    });
  }

  /** The games of a sport that started in this time, in seconds since the epoch. */
  between(from: number, to: number, sportId: number): OfferedGame[] {
    const earliest = Math.max(from, this.world.now / 1000 - DAYS_KEPT * DAY_S);
    const games: PastGame[] = [...this.ended.values()];
    // Stops at the moment the world began, since later games come from `ended`.
    for (let day = Math.floor(earliest / DAY_S); day * DAY_S < Math.min(to, this.beganAt); day++) {
      games.push(...this.ofDay(day, sportId));
    }
    return games
      .map(({ game }) => game)
      .filter(
        ({ data, competition }) =>
          data.start_ts >= earliest && data.start_ts <= to && competition.region.sport.data.id === sportId,
      );
  }

  find(id: number): GameResult | undefined {
    // Undoes the id made in `invent`: 2088000107 gives day 20880 and sport 1, with index 7 in the
    // last two digits. Sport ids must stay below 1000 for this.
    const [day, sportId] = [Math.floor(id / 1000 / MOST_GAMES), Math.floor(id / MOST_GAMES) % 1000];
    const known = this.ended.get(id) ?? this.ofDay(day, sportId).find(({ game }) => game.data.id === id);
    return known?.result();
  }

  private ofDay(day: number, sportId: number): PastGame[] {
    const key = `${day} ${sportId}`;
    const leagues = this.world.supply.sports.find(([league]) => league?.row.id === sportId);
    const games = this.invented.get(key) ?? (leagues ? this.invent(day, leagues) : []);
    // An id that names no known sport leaves no entry behind.
    if (leagues) this.invented.set(key, games);
    return games;
  }

  private invent(day: number, leagues: readonly League[]): PastGame[] {
    const { row } = leagues[0] as League;
    const random = new Random(day * 1000 + row.id);
    const calendar = new Calendar(random);
    const count = Math.min(Math.ceil(row.weight * 2.5), MOST_GAMES);
    const games = Array.from({ length: count }, (_, index): PastGame | undefined => {
      // Squaring favours the front of the list: a draw of 0.5 among 100 leagues gives index 25.
      const league = leagues[Math.floor(random.next() ** 2 * leagues.length)] as League;
      const wish = calendar.startOf(league, random.between(day, day + 1) * DAY_S, 'some day');
      // Takes only the time of day from the wish, so that the start stays within the day that the
      // id names.
      const start = (wish % DAY_S) + day * DAY_S;
      const pair = row.rules.kind === 'race' ? undefined : calendar.pair(league, start);
      const id = (day * 1000 + row.id) * MOST_GAMES + index;
      // Seeded by the id alone, so that the run with markets plays out like the first one without.
      const play = (markets: number) => {
        const game = newGame(new Random(id), league, { id, start, pair, markets });
        let seconds = 0;
        while (game.play.step(STEP_S) !== 'over') seconds += STEP_S;
        Object.assign(game.data, game.play.fields());
        return { game, isOver: start + seconds < this.beganAt };
      };
      const { game, isOver } = play(0);
      // Games still running when the world began are dropped, but the index has counted them, so
      // the other ids have gaps rather than shifts.
      return isOver ? { game, result: () => resultOf(play(MARKETS).game) } : undefined;
    });
    return games.filter((game) => game !== undefined);
  }
}
