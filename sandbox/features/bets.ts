/*
 * Connects the client's betting commands, and the control commands for tests, with one shared
 * `BetBook`. Handlers read the parameters, find the player and leave placing, cashing out and
 * settling to the book, then shape its bets into answers. Commands registered through `add` turn a
 * `Refused` into an ordinary answer. Besides the book, the state kept here is the delay of the
 * history and the scores of finished games, which are gathered from results as they come in.
 */
import { BetBook } from '../bets/bet_book';
import { enterBetBuilder } from '../bets/bet_builder';
import { withTeams } from '../bets/bet_details';
import { enterBonuses } from '../bets/bonuses';
import { enterBooking } from '../bets/booking';
import { pricesOf } from '../bets/cash_out';
import { asOf, betRecord, betStatus, filterBets, scoreOf } from '../bets/history';
import { readLegs } from '../bets/legs';
import { multipleRecord, sampleRecords } from '../bets/multiples';
import { CODES, Refused, refuse } from '../bets/refused';
import { mostStake, priceBuilders } from '../bets/request';
import type { Command, Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { money, readId, readSum } from '../core/sums';
import type { Outcome } from '../line/results';

/** Bets in earnest: placed, looked at, cashed out and settled. */
export function enter(sandbox: Sandbox): void {
  const { orbel, world, accounts, documents, control, bonuses } = sandbox;
  // The configuration is passed as a function, so the book reads it when needed and not as it
  // stood at the start.
  const book = new BetBook(world, accounts, () => documents.session.partner_config, bonuses.inSlip);
  enterBonuses(sandbox, book);
  enterBooking(sandbox);
  enterBetBuilder(sandbox);

  orbel.commands.set('get_predefined_multiples', (_params, { language }) => ({
    details: book.multiples.offers.map((multiple, i) => multipleRecord(multiple, i + 1, language)),
  }));

  // Where a bet needs selections from several countries, the slip can be completed with these samples.
  orbel.commands.set('get_fake_markets', (_params, { language }) => ({
    details: sampleRecords(book.multiples.offers, language),
  }));

  /** What the rules of bets refuse is an answer of its own kind, no error of the protocol. */
  const add = (name: string, command: Command) =>
    orbel.commands.set(name, (params, client) => {
      try {
        // The result isn't awaited, so only what is thrown synchronously is caught: a command
        // added here has to refuse before it waits for anything.
        return command(params, client);
      } catch (error) {
        if (error instanceof Refused) return error.answer;
        // Other errors, such as those for a missing login, go on to the protocol's own handling.
        throw error;
      }
    });

  add('create_bets', ({ bets }, client) => {
    const player = accounts.requirePlayer(client);
    // An empty list is refused like a value of the wrong type, so the book gets at least one bet.
    if (!Array.isArray(bets) || !bets.length) refuse(CODES.typeError);
    const placed = book.place(player, bets as Json[]);
    return {
      result: 0,
      Data: placed.map((bet) => ({
        bet_id: bet.id,
        k: book.oddsOf(bet),
        amount: money(bet.stake),
        type: bet.type,
        system_min_count: bet.systemSize,
        events: bet.legs.map(({ selectionId }) => ({ selection_id: selectionId })),
        ...(bet.isSuperBet && { is_vidazazi: true }),
      })),
    };
  });

  // The uid of the bet builder's page names the outcomes and the price that it was shown for.
  add('sport_cast_create_bet', ({ betslip_uid, amount }, client) => {
    // For example, `1204:31,32:4.5` is match 1204, selections 31 and 32, and the price 4.5.
    const [gameId, ids = '', price] = String(betslip_uid).split(':');
    // Shared by all selections of the bet: each carries the price of the whole combination, not
    // one of its own.
    const leg = { BetBuilderMatchId: Number(gameId), Coeficient: Number(price) };
    const Events = ids.split(',').map((id) => ({ SelectionId: Number(id), ...leg }));
    const request = { Type: 50, AcceptTypeId: 2, Amount: amount, Events };
    // The request goes through the same book as other bets. The mark can be set only afterwards,
    // on the bets that `place` returns.
    for (const bet of book.place(accounts.requirePlayer(client), [request])) bet.isOutside = true;
    return { result: 0 };
  });
  add('do_bet', (params, client) => {
    const { id } = book.placeForecast(accounts.requirePlayer(client), params);
    return { result: 0, details: { bet_id: id } };
  });

  add('get_max_bet', ({ type, events, each_way, sys_min_count }, client) => {
    const ids = Array.isArray(events) ? events : [];
    // An event may be a bare id or a full object. The id 31 becomes `{ SelectionId: 31,
    // Coeficient: 0 }`, so both forms go through the same reader.
    const legs = readLegs(
      world,
      ids.map((id) => (typeof id === 'object' ? id : { SelectionId: id, Coeficient: 0 })),
    );
    // Its result isn't used: it works on the legs themselves, so it has to run before `mostStake`
    // looks at them.
    priceBuilders(world, legs);
    // Without a usable count the size is 1.
    const size = readId(sys_min_count) || 1;
    const bet = { type: Number(type), systemSize: size, legs, isEachWay: each_way === true };
    // Asks with `playerOf`, not `requirePlayer`, so a visitor gets a limit too, worked out without
    // a currency.
    return { details: { amount: money(mostStake(bet, accounts.playerOf(client)?.profile.currency)) } };
  });

  // How far the history lags behind, for tests. It starts at 0 and applies to all players until it
  // is set again.
  let lateMs = 0;
  control.set('tellBetsLate', ({ ms }) => {
    lateMs = Number(ms);
  });
  add('bet_history', ({ where }, client) => {
    const player = accounts.requirePlayer(client);
    const filter = (where ?? {}) as Json;
    // The book's times are in seconds. With a delay of 5000 ms each bet is shown as it stood five
    // seconds ago, and those for which `asOf` has nothing at that time are left out.
    const known = book.ofPlayer(player).flatMap((bet) => asOf(bet, (Date.now() - lateMs) / 1000) ?? []);
    const bets = filterBets(known, filter);
    // Counted after filtering, and returned before any prices are worked out.
    if (filter.only_counts) return { bets: { count: bets.length } };
    // Worked out once and shared by all records of the answer.
    const prices = pricesOf(world);
    return { bets: bets.map((bet) => betRecord(book, world, bet, client.language, prices)) };
  });

  // The list is empty for everyone, but a login is still needed.
  add('get_gifted_bets', (_params, client) => {
    accounts.requirePlayer(client);
    return { details: [] };
  });

  add('check_bet_status', ({ bet_id }, client) => {
    const bet = book.bets.get(Number(bet_id));
    if (!bet) return refuse(CODES.betNotFound);
    return { details: betStatus(book, world, bet, client.language) };
  });

  // The first answer is empty, as offers come only by `push`. What `watchOffers` returns ends the
  // watch together with the subscription.
  orbel.sources.set('notifications', (_query, client) => {
    const player = accounts.requirePlayer(client);
    return client.subscribe((push) => ({ data: {}, end: book.watchOffers(player, push) }));
  });

  // {"username": "player", "entry": {"type": "popup", "Id": 1, "ClientId": 7}}
  control.set('pickFor', ({ username, entry }) => {
    book.pick(accounts.named(username), entry as Json);
  });

  add('cashout', ({ bet_id, price, mode, partial_price }, client) => {
    book.cashOut(accounts.requirePlayer(client), readId(bet_id), price, mode, partial_price);
    return { result: 0 };
  });

  // `findBet` is declared below. That works because this runs only when a command arrives, after
  // both constants are set.
  const ownBet: (...args: Parameters<Command>) => ReturnType<typeof findBet> = ({ bet_id }, client) =>
    findBet(readId(bet_id), accounts.requirePlayer(client).id);
  const findBet = (id: number, playerId: number) => {
    const bet = book.bets.get(id);
    // Another player's bet is refused with the same code as one that doesn't exist.
    return bet?.player.id === playerId ? bet : refuse(CODES.betNotFound);
  };
  add('get_bet_auto_cashout', (params, client) => {
    const { autoCashOut: rule } = ownBet(params, client);
    // `null` means that the rule has no partial amount, and then `PartialAmount` is left out. A
    // bet without a rule gives an empty object.
    const part = rule?.part ?? null;
    return {
      details: rule
        ? { MinAmount: money(rule.least), ...(part !== null && { PartialAmount: money(part) }) }
        : {},
    };
  });
  add('set_bet_auto_cashout', (params, client) => {
    const { min_amount, partial_amount } = params;
    const bet = ownBet(params, client);
    const { currency } = bet.player.profile;
    const least = readSum(min_amount, currency);
    // An absent partial amount becomes `null`, which is allowed. A given amount of 0 stays 0 and
    // is refused below, hence the comparison with 0 and not a test for falsy.
    const part = partial_amount == null ? null : readSum(partial_amount, currency);
    // Amounts are checked before the state, so a wrong amount on a settled bet is answered with
    // `wrongAmount`.
    if (!least || part === 0) refuse(CODES.wrongAmount);
    if (bet.state !== 'open') refuse(CODES.noCashOut);
    // Replaces an earlier rule as a whole: setting only a least amount drops a partial one set
    // before.
    bet.autoCashOut = { least, part };
    return { result: 0 };
  });
  // There is no check of the state, and cancelling where no rule is set succeeds as well.
  add('cancel_bet_auto_cashout', (params, client) => {
    ownBet(params, client).autoCashOut = null;
    return { result: 0 };
  });

  /** The scores of games that are over: empty for races, and for matches that never began. */
  const scores = new Map<number, string>();
  // Listens from the start, since a score is known only if the result came in while this was
  // registered.
  world.onResult(({ game }) => scores.set(game.data.id, scoreOf(game)));
  // Ids are made numbers before duplicates are dropped, and games without a result get no row: for
  // `["7", 7, 9]` with only 7 finished, the answer has one entry.
  add('get_match_scores', ({ match_id_list }) => ({
    details: [...new Set(Array.isArray(match_id_list) ? match_id_list.map(Number) : [])]
      .filter((id) => scores.has(id))
      .map((match_id) => ({ match_id, score: scores.get(match_id) })),
  }));

  add('bet_explain', ({ game_id, team1_name, team2_name, market_name, selection_name }) => {
    // Three cases matter below: undefined means not over yet, an empty text means over without a
    // score, and anything else is the score to show.
    const score = scores.get(Number(game_id));
    const sides = [team1_name, team2_name].filter(Boolean).join(' – ');
    // Without a second team the game counts as a race.
    const game = team2_name ? 'match' : 'race';
    const end = team2_name ? 'The match didn’t take place' : 'The race has ended';
    const pick = withTeams(String(selection_name), team1_name, team2_name);
    const explanation = {
      verdict: score === undefined ? `The ${game} isn’t over yet` : score ? `The match ended ${score}` : end,
      summary: `“${pick}” in ${market_name} is settled by the official result of ${sides}.`,
      factors: [
        { title: 'Official result', sources: [{ title: sides, url: 'https://example.com/results' }] },
      ],
    };
    return { details: { explanation } };
  });

  /** `bets` are written as for "create_bets". */
  control.set('placeBets', ({ username, bets }) => ({
    ids: book.place(accounts.named(username), bets as Json[]).map(({ id }) => id),
  }));
  // Only a literal `true` accepts. Any other value, or none, is passed on as a refusal.
  add('super_bet_answer', ({ bet_id, accept }, client) =>
    book.answerOffer(accounts.requirePlayer(client), readId(bet_id), accept === true),
  );
  control.set('offerBet', ({ bet, price, amount }) =>
    book.makeOffer(Number(bet), Number(price), Number(amount)),
  );
  // Here it is the other way round: the bet is accepted unless `accepted` is `false`, so it can be
  // left out.
  control.set('reviewBet', ({ bet, accepted }) => book.review(Number(bet), accepted !== false));
  // {"bet": 500001, "outcomes": ["won", "lostReturn"]}, leg by leg
  control.set('decideBet', ({ bet, outcomes }) => book.decide(Number(bet), outcomes as Outcome[]));
  control.set('bets', ({ username }) => ({
    bets: book.ofPlayer(accounts.named(username)).map(({ id, state, payout }) => ({ id, state, payout })),
  }));
}
