/*
 * Answers the betting assistant's three commands with selections from games that haven't started.
 * All go through `tips`, which offers at most one selection for each game, ordered by start time.
 * The first command takes them as they come, the second combines them towards a total price with
 * `reach`, and the third keeps some games and fills up with others. Only this last choice uses the
 * random generator.
 */
import { type Json, Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import type { Game, Market, Selection } from '../line/model';
import { Random } from '../line/random';
import { speakerOf } from '../line/translate';

const WRONG_INPUT = 8;

interface Tip {
  game: Game;
  market: Market;
  selection: Selection;
}

const MESSAGES = [
  'Both sides score a lot at home.',
  'They have won four of their last five.',
  'The price has been falling all day.',
  'The favourite rests its best players.',
];

/**
 * The line has start times in seconds, `Date` wants milliseconds. The price is that of the
 * selection at the time of the answer.
 */
const toRecommendation = ({ game, market, selection }: Tip): Json => {
  const { competition, data } = game;
  return {
    game: data.id,
    market: market.data.id,
    sport: competition.region.sport.data.id,
    competition_name: competition.data.name,
    home_team_name: data.team1_name,
    away_team_name: data.team2_name,
    start_time: new Date(data.start_ts * 1_000).toISOString(),
    selections: [selection.id],
    selection_prices: [selection.price],
  };
};

/** An assistant that proposes bets on coming games: the same ones for as long as they are there. */
export function enter({ orbel, accounts, world }: Sandbox): void {
  // Shared by all players and refreshes, so each refresh moves the sequence on and can bring other
  // games.
  const random = new Random(7);
  /** One selection of each game, with odds within the bounds, from markets of all kinds that a card has room for. */
  const tips = (without: readonly number[] = [], least = 1.3, most = 3): Tip[] =>
    [...world.games.values()]
      .filter(({ data }) => data.type === 0 && data.team2_name && !without.includes(data.id))
      .sort((a, b) => a.data.start_ts - b.data.start_ts)
      .flatMap((game) => {
        const markets = game.markets.filter(({ events }) => events.length <= 3);
        // The id picks the market, which spreads the kinds but stays the same between calls: with
        // four markets, game 1205 gets index 1. With no markets the index is `NaN`, and the game
        // is skipped.
        const market = markets[game.data.id % markets.length];
        // If this one market has no price within the bounds, the game is left out and its other
        // markets aren't tried.
        const selection = market?.events.find(({ price }) => price >= least && price <= most);
        return market && selection ? [{ game, market, selection }] : [];
      });

  /** Selections whose odds come to about `total` together, beginning with the highest that leave room for others. */
  function reach(total: number, least: number, most: number, [from, to]: readonly [number, number]): Tip[] {
    const found: Tip[] = [];
    // What the remaining selections still have to multiply to. It is divided by each chosen price.
    let left = total;
    while (found.length < to && left > least) {
      // Aims at equal shares for the games still needed. For a total of 8 and at least 3 games the
      // first aim is 2, the cube root. If 2.1 is taken, about 3.81 is left and the next aim is its
      // square root, 1.95. Once enough games are found, the aim is all that is left.
      const wanted = Math.min(most, Math.max(least, left ** (1 / Math.max(1, from - found.length))));
      // Games already used are excluded, so none appears twice. The upper bound lets a price pass
      // the remainder by 5 percent: with 2 left, up to 2.1.
      const [next] = tips(
        found.map(({ game }) => game.data.id),
        least,
        Math.min(most, left * 1.05),
      ).sort((a, b) => Math.abs(a.selection.price - wanted) - Math.abs(b.selection.price - wanted));
      if (!next) break;
      found.push(next);
      left /= next.selection.price;
    }
    // Too few games give an empty list, never a shorter combination than asked for.
    return found.length >= from ? found : [];
  }

  const answers: Record<string, (params: Json, say: (text: string) => string) => Json> = {
    get_recommendations_init({ num_recommendations }, say) {
      const count = Number(num_recommendations);
      // Written as a negation so that `NaN`, from a missing or unreadable count, is refused too.
      if (!(count >= 1 && count <= 10)) throw new Refusal(WRONG_INPUT);
      // The combined bet takes the three tips after the singles: with a count of 2, singles are
      // tips 0 and 1 and the combination 2 to 4.
      const [singles, express] = [tips().slice(0, count), tips().slice(count, count + 3)];
      return {
        recommendations: [
          ...singles.map((tip, i) => ({
            type: 'ORDINARY',
            messages: [say(MESSAGES[i % MESSAGES.length] ?? '')],
            recommendations: [toRecommendation(tip)],
          })),
          { type: 'EXPRESS', messages: [], recommendations: express.map(toRecommendation) },
        ],
        access_to_chat: false,
      };
    },
    generate_recommendations_by_total_odd(params) {
      const { total_odd_price, min_odd_per_game, max_odd_per_game, min_game_count, max_game_count } = params;
      const total = Number(total_odd_price);
      const byOdds = min_odd_per_game !== undefined;
      // Exactly one of the two minimums has to be given, odds per game or number of games. Both or
      // neither is refused.
      if (!(total > 1) || byOdds === (min_game_count !== undefined)) throw new Refusal(WRONG_INPUT);
      // By odds, one to twenty games will do. By number of games, the prices are nearly free, from
      // 1.05 to 50.
      const found = byOdds
        ? reach(total, Number(min_odd_per_game), Number(max_odd_per_game), [1, 20])
        : reach(total, 1.05, 50, [Number(min_game_count), Number(max_game_count)]);
      return { recommendations: found.map(toRecommendation) };
    },
    add_refresh_recommendations({ game_ids, new_games_count, exclude_game_ids }) {
      // Anything but an array counts as an empty list.
      const [games, gone] = [game_ids, exclude_game_ids].map((ids) =>
        Array.isArray(ids) ? ids.map(Number) : [],
      );
      const kept = (games ?? []).filter((id) => !gone?.includes(id));
      // Leaves out all games of the current proposal, also those being removed, so a removed one
      // can't come straight back.
      const others = tips(games).slice(3);
      // Picks where a run of neighbouring tips begins. With 10 others and 3 wanted, the draw is
      // scaled by 7, which leaves room for all three. The 1 keeps the factor positive when there
      // are too few.
      const start = Math.floor(random.next() * Math.max(1, others.length - Number(new_games_count)));
      // Kept games are looked up again, not copied from the request, so one drops out if its tip
      // no longer has odds within the default bounds.
      const all = [
        ...tips().filter(({ game }) => kept.includes(game.data.id)),
        ...others.slice(start, start + Number(new_games_count)),
      ];
      return { recommendations: [{ type: 'EXPRESS', recommendations: all.map(toRecommendation) }] };
    },
  };

  // The login is checked first, then the name. Missing parameters become an empty object, so each
  // answer does its own checks.
  orbel.commands.set('process_ai_assistant', ({ command_name, params }, client) => {
    accounts.requirePlayer(client);
    const answer = answers[String(command_name)];
    if (!answer) throw new Refusal(WRONG_INPUT);
    return { details: answer((params ?? {}) as Json, speakerOf(client.language)) };
  });
}
