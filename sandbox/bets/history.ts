/*
 * Turns bets into the two shapes in which clients read them: betRecord for the history, betStatus
 * for a lookup by number. Both build their legs with legRecord and take the odds and the possible
 * win from the BetBook, but each has its own codes for how a bet stands. filterBets picks and
 * sorts bets, and asOf gives one as it stood at an earlier time; both leave the bets they are
 * given unchanged.
 */
import type { Json } from '../core/orbel';
import { money } from '../core/sums';
import type { Game } from '../line/model';
import { translate } from '../line/translate';
import type { World } from '../line/world';
import type { BetBook } from './bet_book';
import { betDetails } from './bet_details';
import { pricesOf } from './cash_out';
import type { Bet, BetState, Leg } from './model';

/**
 * Returned and rejected bets share 2, so filterBets finds both with that number.
 */
export const OUTCOMES: Record<BetState, number> = {
  onHold: -5,
  open: 0,
  lost: 1,
  returned: 2,
  rejected: 2,
  won: 3,
  cashedOut: 5,
  lostReturn: 6,
  wonReturn: 11,
};
/**
 * Not the numbers that bets have: 5 is wonReturn here, but cashedOut in OUTCOMES.
 */
const LEG_OUTCOMES = { lost: 1, returned: 2, won: 3, wonReturn: 5, lostReturn: 6 };
const PLACED = 7;
const NAMES = ['event_name', 'market_name', 'competition_name', 'region_name', 'sport_name'];
/** What a group of bet-builder legs is called once it is placed. */
const BET_BUILDER = 50;

/**
 * Type 51 is told as 50, so a filter for 50 finds it and is_bet_builder holds for both.
 */
const typeOf = ({ type }: Bet): number => (type === 51 ? BET_BUILDER : type);

/** "2:1"; empty before the start, and for races. */
export function scoreOf({ data }: Game): string {
  const { score1, score2, current_game_state } = (data.info ?? {}) as Record<string, string>;
  // As a string, a score of "0" is truthy, so a goalless game under way gives "0:0".
  return !score1 || current_game_state === 'notstarted' ? '' : `${score1}:${score2}`;
}

function legOutcome({ result, isPlaced }: Leg, isEachWay: boolean): number {
  if (result === null) return 0;
  return isEachWay && isPlaced && result === 'lost' ? PLACED : LEG_OUTCOMES[result];
}

/**
 * Later spreads win: translated names replace the English ones, and a game that the world still
 * has replaces the start and the live mark in the facts. Once it is gone, the facts noted at
 * placing remain, without match_info. ownPrice goes first, since the price of a builder leg is
 * that of all such legs together; -1 stands for a price still to be made.
 */
function legRecord(world: World, leg: Leg, { isEachWay }: Bet, language: string): Json {
  const names = Object.fromEntries(
    NAMES.map((name) => [name, translate({ name: leg.facts[name] }, language).name]),
  );
  const game = world.games.get(leg.gameId);
  return {
    ...leg.facts,
    ...names,
    ...(game && {
      match_info: scoreOf(game),
      is_live: game.data.type === 1,
      game_start_date: game.data.start_ts,
    }),
    coeficient: leg.ownPrice ?? leg.price ?? -1,
    game_id: leg.gameId,
    selection_id: leg.selectionId,
    sport_id: leg.sportId,
    outcome: legOutcome(leg, isEachWay),
    is_calculated: leg.result !== null,
    ...(leg.endedAt !== null && { game_end_time: leg.endedAt }),
    ...(leg.isBuilderLeg && { bet_builder_match_id: leg.gameId, bet_builder_price: leg.price }),
  };
}

const cashOutsOf = ({ cashOuts }: Bet): Json[] =>
  cashOuts.map(({ amount, stake, at }) => ({
    cashout_amount: money(amount),
    stake: money(stake),
    date: at,
  }));

/** A bet as the history tells it. */
export function betRecord(
  book: BetBook,
  world: World,
  bet: Bet,
  language: string,
  prices = pricesOf(world),
): Json {
  // Null leaves out cash_out. A caller with many bets can pass the prices, which are otherwise
  // worked out anew for each record.
  const offer = book.offerOf(bet, prices);
  const isOpen = bet.state === 'open' || bet.state === 'onHold';
  const isBonus = bet.wallet === 'freeBet';
  const tax = isOpen ? book.possibleTax(bet) : bet.tax;
  const bonus = isOpen || bet.state === 'won' ? book.bonusOf(bet) : 0;
  // A condition that fails spreads nothing, so its key is missing rather than null or 0. A free
  // bet has the amount 0 and its stake in bonus_bet_amount. Mind the wallet flags:
  // is_free_bet_money goes with bonus_money, is_bonus_money with sport_bonus.
  return {
    id: bet.id,
    type: typeOf(bet),
    ...(bet.type === 3 && { system_min_count: bet.systemSize }),
    date_time: bet.placedAt,
    ...(bet.settledAt !== null && { calc_date: bet.settledAt }),
    outcome: OUTCOMES[bet.state],
    amount: isBonus ? 0 : money(bet.stake),
    ...(isBonus && { bonus_bet_amount: money(bet.stake) }),
    ...(bet.stakeTax > 0 && { stake_tax_amount: money(bet.stakeTax) }),
    ...(bet.bonus && { client_bonus_id: bet.bonus.id }),
    remaining_stake: money(bet.remaining),
    possible_win: money(book.possibleWin(bet)),
    ...(bonus > 0 && { bonus: money(bonus) }),
    payout: money(bet.payout),
    ...(offer !== null && { cash_out: money(offer) }),
    cashouts_history: cashOutsOf(bet),
    total_partial_cashout_amount: money(bet.cashOuts.reduce((sum, { amount }) => sum + amount, 0)),
    ...(bet.autoCashOut && { auto_cash_out_amount: money(bet.autoCashOut.least) }),
    ...(tax > 0 && (isOpen ? { possible_tax_amount: money(tax) } : { tax_amount: money(tax) })),
    k: book.oddsOf(bet),
    each_way: bet.isEachWay,
    is_super_bet: bet.isSuperBet,
    is_free_bet_money: bet.wallet === 'bonus_money',
    is_bonus_money: bet.wallet === 'sport_bonus',
    is_bet_builder: typeOf(bet) === BET_BUILDER,
    old_bet_id: bet.oldBetId ?? 0,
    currency: bet.player.profile.currency,
    client_id: bet.player.id,
    client_login: bet.player.profile.username,
    odd_type: bet.oddType,
    accept_type_id: bet.acceptType,
    ...(bet.isOutside
      ? { bet_details: betDetails(bet) }
      : { events: bet.legs.map((leg) => legRecord(world, leg, bet, language)) }),
  };
}

/**
 * Null means no filter, while an empty list stays a filter that no bet passes.
 */
const numbers = (value: unknown): number[] | null => (Array.isArray(value) ? value.map(Number) : null);

/** A bet as it was at that time, in seconds; null before there was one. */
export function asOf(bet: Bet, time: number): Bet | null {
  if (bet.placedAt > time) return null;
  const isLater = ({ at }: { at: number }) => at > time;
  const wasOpen = bet.settledAt !== null && bet.settledAt > time;
  const cashOuts = bet.cashOuts.filter((part) => !isLater(part));
  // Counted down from the full stake: with 1000 staked and parts of 300 sold at 50 and 200 at 90,
  // the bet as of 60 has 700 left.
  const remaining = bet.stake - cashOuts.reduce((sum, { stake }) => sum + stake, 0);
  // OfferFeed clears a rule once it is due, so it is fetched back from the first later part that
  // it sold.
  const rule = bet.cashOuts.find((part) => isLater(part) && part.rule)?.rule;
  return {
    ...bet,
    cashOuts,
    ...(rule && { autoCashOut: rule }),
    ...(bet.cashOuts.some(isLater) && { remaining }),
    ...(wasOpen && { state: 'open', payout: 0, tax: 0, settledAt: null }),
  };
}

/** The newest first. */
export function filterBets(bets: readonly Bet[], where: Json): Bet[] {
  // A missing field does not narrow the list. outcome and bet_type are compared strictly and have
  // to be numbers; bet_id may be a number or a string.
  const { from_date = 0, to_date = Number.POSITIVE_INFINITY, outcome, bet_type, bet_id } = where;
  const sports = numbers(where.sport_ids);
  return bets
    .filter(
      (bet) =>
        bet.placedAt >= Number(from_date) &&
        bet.placedAt <= Number(to_date) &&
        // A bet that the bookmaker still looks at is an open one, too.
        (outcome === undefined ||
          OUTCOMES[bet.state] === outcome ||
          (outcome === 0 && bet.state === 'onHold')) &&
        (bet_type === undefined || typeOf(bet) === bet_type) &&
        (!bet_id || String(bet.id) === String(bet_id)) &&
        (!sports || bet.legs.some(({ sportId }) => sports.includes(sportId))),
    )
    .sort((a, b) => b.placedAt - a.placedAt || b.id - a.id);
}

/**
 * wonReturn and lostReturn count as plain won and lost here; LEG_STATES keeps them apart.
 */
const STATES: Record<BetState, number> = {
  onHold: 0,
  open: 1,
  returned: 2,
  rejected: -1,
  lost: 3,
  won: 4,
  wonReturn: 4,
  lostReturn: 3,
  cashedOut: 5,
};
const LEG_STATES = { lost: 3, returned: 2, won: 4, wonReturn: 5, lostReturn: 6 };
/**
 * toISOString throws on an invalid date, so a leg without any game_start_date would fail the whole
 * status.
 */
const iso = (seconds: number) => new Date(seconds * 1000).toISOString();

/** A bet as anybody gets it who knows its number. */
export function betStatus(book: BetBook, world: World, bet: Bet, language: string): Json {
  return {
    Id: bet.id,
    TypeId: typeOf(bet),
    Created: iso(bet.placedAt),
    ...(bet.settledAt !== null && { CalcDate: iso(bet.settledAt) }),
    StateId: STATES[bet.state],
    Amount: money(bet.stake),
    RemainingStake: money(bet.remaining),
    Currency: bet.player.profile.currency,
    EachWay: bet.isEachWay,
    cashouts_history: cashOutsOf(bet),
    PossibleWin: money(book.possibleWin(bet)),
    WinAmount: money(bet.payout),
    Price: book.oddsOf(bet),
    IsVidazAzi: bet.isSuperBet,
    ...(bet.type === 3 && { SystemMinCount: bet.systemSize }),
    SelectionList: bet.legs.map((leg) => {
      const record = legRecord(world, leg, bet, language);
      // State is read from the result itself, so a lost runner that was placed has 3 here, while
      // legOutcome gives it a code of its own in an each-way bet.
      return {
        SelectionId: leg.selectionId,
        MatchId: leg.gameId,
        SportId: leg.sportId,
        Price: record.coeficient,
        Base: record.base,
        ...(leg.isBuilderLeg && { BetBuilderMatchId: leg.gameId, BetBuilderPrice: leg.price }),
        DisplaySelectionName: record.event_name,
        DisplayMarketName: record.market_name,
        HomeTeamName: record.team1 ?? '',
        AwayTeamName: record.team2 ?? '',
        CompetitionName: record.competition_name,
        RegionName: record.region_name,
        MatchInfo: record.match_info,
        StartTime: iso(Number(record.game_start_date)),
        State: leg.result ? LEG_STATES[leg.result] : 1,
        isCalculated: leg.result !== null,
      };
    }),
  };
}
