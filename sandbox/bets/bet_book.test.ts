import { afterAll, beforeEach, expect, it } from 'vitest';
import { readBetBonuses } from '@/bets/bet_bonuses';
import { BetTypeEnum } from '@/bets/bet_types';
import { betOdds } from '@/bets/figures/bet_odds';
import { BetslipCouponCalculator } from '@/bets/figures/betslip_coupon_calculator';
import { exampleLeg, exampleStake } from '@/bets/figures/example_bet';
import { readSportBonusRule } from '@/bets/figures/sport_bonus_rules';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { SessionUserData } from '@/core/session/session_user_data';
import { manualTermsForPartner, readMarketExtraInfo } from '@/line/market_extra_info';
import { Accounts, type Player } from '../core/accounts';
import type { Json } from '../core/orbel';
import { CURRENCIES, money } from '../core/sums';
import type { OfferedGame } from '../line/offer';
import { Random } from '../line/random';
import { createWorld, type World } from '../line/world';
import { BetBook } from './bet_book';
import { rules } from './bonuses';

const partner = {
  max_odd_for_multiple_bet: 10_000,
  max_payout: 100_000,
  price_round_method: 1,
  is_vidazazi_on_live: true,
  is_vidazazi_on_prematch: true,
  is_counter_offer_available: 1,
  odds_raised_percent: 20,
};

let world: World;
let accounts: Accounts;
let anna: Player;
let book: BetBook;
let games: OfferedGame[];

beforeEach(() => {
  world = createWorld({ seed: 4, sports: 1, live: 0, coming: 12, markets: [30, 30] });
  world.freeze(true);
  accounts = new Accounts();
  anna = accounts.create({ username: 'anna', balance: 1000 });
  book = new BetBook(world, accounts, () => partner);
  games = [...world.games.values()].filter(({ markets }) => markets[0]?.kind.type === 'P1XP2');
});
afterAll(() => PartnerConfig.setFromMap({}));

const pick = (game: OfferedGame, type: string, market = 'P1XP2') => {
  const found = game.markets
    .find(({ kind }) => kind.type === market)
    ?.events.find((event) => event.type === type);
  if (!found) throw new Error(`no ${market} ${type}`);
  return found;
};
const event = ({ id, price }: { id: number; price: number }) => ({ SelectionId: id, Coeficient: price });
const single = (selection: { id: number; price: number }, fields: Json = {}) => ({
  Type: 1,
  AcceptTypeId: 0,
  Amount: 10,
  Events: [event(selection)],
  ...fields,
});
const end = (game: OfferedGame, home: number, away: number) => {
  world.kickOff(game.data.id);
  world.setScore(game.data.id, home, away);
  world.endGame(game.data.id);
  world.advance(0);
};
const [first, second, third] = [0, 1, 2].map((index) => () => games[index] as OfferedGame) as [
  () => OfferedGame,
  () => OfferedGame,
  () => OfferedGame,
];

it('pays what the client has promised, for bets of every type', () => {
  PartnerConfig.setFromMap({ ...partner });
  SessionUserData.currency = 'EUR';
  const bonusRules = rules().map(readSportBonusRule);
  const random = new Random(7);
  accounts.change(anna, { balance: 1_000_000 });
  const types = BetTypeEnum.values.filter(({ type, couponTabs }) => type < 17 && couponTabs.length > 0);
  let compared = 0;
  for (let round = 0; round < 300; round++) {
    const betType = random.pick(types);
    const count =
      betType === BetTypeEnum.single ? 1 : (betType.eventsCount ?? Math.floor(random.between(4, 8)));
    const legs = games.slice(0, count).map((game) => pick(game, random.pick(['P1', 'X', 'P2'])));
    const isWhole = [1, 2, 4].includes(betType.type);
    const size = Math.floor(random.between(2, Math.max(2.1, count)));
    const [minFold, maxFold] = isWhole
      ? [betType.type === 2 ? count : 1, betType.type === 2 ? count : 1]
      : [betType.eventsCount ? (betType.minFold ?? 1) : size, betType.eventsCount ?? size];
    const odds = betOdds({
      betType,
      minFold,
      maxFold,
      isEachWay: false,
      legs: legs.map(({ price }) => exampleLeg(price)),
    });
    const stake = Math.max(0.5, Math.round(random.next() * 300) / 100);
    const { totalAmount, potentialWin } = BetslipCouponCalculator.calculate(
      odds,
      exampleStake(stake),
      bonusRules,
    );
    const request = { Type: betType.type, SystemMinCount: maxFold, AcceptTypeId: -1, IsVidazAzi: true };
    const [bet] = book.place(anna, [{ ...request, Amount: totalAmount, Events: legs.map(event) }]);
    if (!bet) throw new Error();
    expect([betType.name, count, size, money(book.possibleWin(bet))]).toEqual([
      ...[betType.name, count, size, potentialWin],
    ]);
    compared++;
  }
  expect(compared).toBe(300);
});

it.each([
  ['BTC', 0.0187, {}],
  ['KWD', 12.345, {}],
  ['JPY', 10_500, {}],
  ['EUR', 12.35, { multiple_possiblewin_round_method: 2, multiple_price_decimals: 0 }],
  ['EUR', 12.35, { price_decimals: 3, price_round_method: 0 }],
  ['BTC', 0.0012, { multiple_possiblewin_round_method: 2, multiple_price_decimals: 0 }],
])('pays in %s what the client has promised', (currency, stake, rounding) => {
  const own = { ...partner, ...rounding, min_bet_stakes: { BTC: 0.0001 } };
  const currencies = Object.entries(CURRENCIES).map(([name, one]) => ({ name, iso_long: name, ...one }));
  CurrenciesConfig.setFromAnswer({ data: { currency: { ...currencies } } });
  SessionUserData.currency = currency;
  PartnerConfig.setFromMap(own);
  const player = accounts.create({ username: 'ben', currency, balance: 50_000 });
  const ownBook = new BetBook(world, accounts, () => own);
  const own4 = games.slice(0, 4);
  const homes = own4.map((game) => pick(game, 'P1'));
  for (const { id } of homes) world.setPrice(id, 2.37);
  const legs = homes.map(() => exampleLeg(2.37));
  const odds = betOdds({ betType: BetTypeEnum.multiple, legs, minFold: 4, maxFold: 4, isEachWay: false });
  const bonusRules = rules().map(readSportBonusRule);
  const { potentialWin } = BetslipCouponCalculator.calculate(odds, exampleStake(stake), bonusRules);
  ownBook.place(player, [{ Type: 2, AcceptTypeId: 0, Amount: stake, Events: homes.map(event) }]);
  expect(player.profile.balance).toBeCloseTo(50_000 - stake, 10);
  for (const game of own4) end(game, 1, 0);
  expect(player.profile.balance).toBeCloseTo(50_000 - stake + potentialWin, 10);
  // No currency has parts of its smallest unit.
  const next = games[4] ?? first();
  expect(() => ownBook.place(player, [single(pick(next, 'X'), { Amount: stake + 1e-9 })])).toThrow();
  SessionUserData.currency = 'EUR';
});

const bands = [
  { from: 20, to: 60, percent: 10, type: 2 },
  { from: 60, to: 0, percent: 25, type: 2 },
];

it.each([
  ['the profit', { tax_type: 1, tax_percent: 7.5 }],
  ['the return', { tax_type: 2, tax_percent: 12 }],
  ['each band', { tax_type: 3, tax_amount_ranges: bands }],
  ['the band that holds the profit', { tax_type: 1, tax_percent: 5, tax_amount_ranges: bands }],
  ['each band of the return', { tax_type: 2, tax_amount_ranges: bands }],
  ['the stake', { tax_type: 4, tax_percent: 12 }],
  ['the stake, and then each band', { tax_type: 4, tax_percent: 12, tax_amount_ranges: bands }],
  ['the stake in other sports', { tax_type: 4, tax_percent: 12, tax_sportIds: [99] }],
  ['the stake in betting shops', { tax_type: 4, tax_percent: 12, tax_integration_type: 2 }],
])('keeps back what the client has told, by %s', (_, tax) => {
  Object.assign(partner, tax);
  PartnerConfig.setFromMap({ ...partner });
  const bonusRules = rules().map(readSportBonusRule);
  const random = new Random(3);
  for (let round = 0; round < 100; round++) {
    const betType = random.pick([BetTypeEnum.single, BetTypeEnum.multiple, BetTypeEnum.chain]);
    const from = Math.floor(random.between(0, games.length - 4));
    const selections = games
      .slice(from, from + (betType === BetTypeEnum.single ? 1 : 4))
      .map((game) => pick(game, random.pick(['P1', 'X', 'P2'])));
    const stake = Math.round(50 + random.next() * 3000) / 100;
    const legs = selections.map(({ price }) => exampleLeg(price));
    const fold = betType === BetTypeEnum.multiple ? 4 : 1;
    const odds = betOdds({ betType, legs, minFold: fold, maxFold: fold, isEachWay: false });
    const { winResult } = BetslipCouponCalculator.calculate(odds, exampleStake(stake), bonusRules);
    const request = { Type: betType.type, AcceptTypeId: 0, Amount: stake, Events: selections.map(event) };
    const [bet] = book.place(anna, [request]);
    if (!bet) throw new Error();
    const [win, kept] = [book.possibleWin(bet), book.possibleTax(bet)];
    expect([betType.name, stake, money(win - kept)]).toEqual([
      ...[betType.name, stake, winResult?.finalPayout ?? winResult?.possibleWin],
    ]);
    accounts.change(anna, { balance: 1000 });
  }
  for (const key of Object.keys(tax)) delete (partner as Json)[key];
});

it('taxes a free bet and an accumulator bonus as the client has told', () => {
  const profitBands = [{ from: 20, to: 0, percent: 10, type: 1 }];
  const tax = { is_bonus_bet_taxed: true, tax_type: 1, tax_percent: 10 };
  Object.assign(partner, tax);
  PartnerConfig.setFromMap({ ...partner });
  const home = pick(first(), 'P1');
  world.setPrice(home.id, 2.5);
  book.bonusesOf(anna).push({ id: 7, amount: 5 });
  const [free] = book.place(anna, [single(home, { ClientBonusId: 7 })]);
  if (!free) throw new Error();
  expect([book.possibleWin(free), book.possibleTax(free)]).toEqual([750, 75]);
  Object.assign(partner, { is_bonus_bet_taxed: false });
  expect(book.possibleTax(free)).toBe(0);

  Object.assign(partner, { tax_type: 3, tax_percent: 0, tax_amount_ranges: profitBands });
  PartnerConfig.setFromMap({ ...partner });
  const legs = games.slice(0, 4).map((game) => pick(game, 'P1'));
  for (const { id } of legs) world.setPrice(id, 2);
  const odds = betOdds({
    betType: BetTypeEnum.multiple,
    legs: legs.map(() => exampleLeg(2)),
    minFold: 4,
    maxFold: 4,
    isEachWay: false,
  });
  const bonusRules = rules().map(readSportBonusRule);
  const { winResult } = BetslipCouponCalculator.calculate(odds, exampleStake(10), bonusRules);
  const [multiple] = book.place(anna, [{ ...single(home), Type: 2, Events: legs.map(event) }]);
  if (!multiple) throw new Error();
  expect(money(book.possibleWin(multiple) - book.possibleTax(multiple))).toBe(winResult?.finalPayout);
  for (const key of [...Object.keys(tax), 'tax_amount_ranges']) delete (partner as Json)[key];
});

it('takes no tax on a stake from who has won nothing, and pays none back that a free bet has not cost', () => {
  const own: Json = { ...partner, tax_type: 4, tax_percent: 10, is_bonus_bet_taxed: true };
  const ownBook = new BetBook(world, accounts, () => own);
  ownBook.bonusesOf(anna).push({ id: 7, amount: 5 });
  ownBook.place(anna, [single(pick(first(), 'P1', 'DrawNoBet'), { ClientBonusId: 7 })]);
  end(first(), 1, 1);
  expect(anna.profile.balance).toBe(1000);
  own.tax_amount_ranges = [{ from: 0, to: 0, percent: 10, type: 4 }];
  ownBook.place(anna, [single(pick(second(), 'P1'))]);
  end(second(), 0, 1);
  expect(anna.profile.balance).toBe(990);
});

it('pays a boost of 12.5 % as the client has promised', () => {
  PartnerConfig.setFromMap({ ...partner });
  const home = pick(first(), 'P1');
  world.setPrice(home.id, 2.5);
  book.bonusesOf(anna).push({ id: 7, amount_percent: 12.5 });
  const [bet] = book.place(anna, [single(home, { ClientBonusId: 7 })]);
  const [bonus = null] = readBetBonuses({ details: [{ id: 7, amount_percent: 12.5 }] }).profitBoosterSwitcher;
  const legs = [exampleLeg(2.5)];
  const odds = betOdds({ betType: BetTypeEnum.single, legs, minFold: 1, maxFold: 1, isEachWay: false });
  const { potentialWin } = BetslipCouponCalculator.calculate(odds, exampleStake(10, { bonus }), []);
  expect([bet && money(book.possibleWin(bet)), potentialWin]).toEqual([26.88, 26.88]);
});

it('pays no bonus for outcomes at raised odds where the client promises none', () => {
  const own = { ...partner, exclude_boosted_selections_from_bonuses: true };
  PartnerConfig.setFromMap(own);
  const ownBook = new BetBook(world, accounts, () => own);
  const bonusRules = rules().map(readSportBonusRule);
  const promised = [
    { count: 4, raised: 2 },
    { count: 5, raised: 2 },
    // Low odds don't raise the bonus of the others.
    { count: 5, raised: 1.2 },
  ].map(({ count, raised }) => {
    const homes = games.slice(0, count).map((game) => pick(game, 'P1'));
    for (const home of homes) Object.assign(home, { price: 2, isBoosted: false });
    Object.assign(homes[0] ?? {}, { price: raised, isBoosted: true });
    const legs = homes.map(({ price, isBoosted }) => exampleLeg(price, { isBoosted: isBoosted === true }));
    const shape = { betType: BetTypeEnum.multiple, legs, minFold: count, maxFold: count, isEachWay: false };
    const { potentialWin } = BetslipCouponCalculator.calculate(betOdds(shape), exampleStake(10), bonusRules);
    const [bet] = ownBook.place(anna, [
      { ...single(pick(first(), 'P1')), Type: 2, Events: homes.map(event) },
    ]);
    expect(bet && money(ownBook.possibleWin(bet))).toBe(potentialWin);
    return potentialWin;
  });
  expect(promised).toEqual([160, 335.5, 199.5]);
});

it('pays places by the terms that the client has read, and takes no bet on a place that there isn’t', () => {
  const races = createWorld({ seed: 5, live: 0, coming: 300, markets: [8, 8] });
  races.freeze(true);
  const raceBook = new BetBook(races, accounts, () => partner);
  PartnerConfig.setFromMap({ ...partner });
  const terms = { AcceptTypeId: -1, IsVidazAzi: true, EachWay: true };
  const winners = [...races.games.values()].flatMap(({ markets }) => markets[0]?.events ?? []);
  const favourite = winners.find(({ type }) => type === 'Favourite');
  expect(() => raceBook.place(anna, [single({ id: favourite?.id ?? 0, price: -1 }, terms)])).toThrow('1125');
  const runners = [...races.games.values()].flatMap(({ markets }) => {
    const market = markets.find(({ data, open }) => open && data.extra_info);
    const runner = market?.events.find(({ ew_allowed, price }) => ew_allowed && price > 1);
    return market && runner ? [{ runner, info: readMarketExtraInfo(market.data.extra_info as Json) }] : [];
  });
  expect(runners.length).toBeGreaterThan(5);
  for (const [index, one] of runners.entries()) {
    const both = [one, runners[(index + 1) % runners.length] ?? one];
    const legs = both.map(({ runner, info }) => {
      const terms = manualTermsForPartner(info);
      return { ...exampleLeg(runner.price), eachWayK: terms ? terms.manualEachWayK : info.eachWayK };
    });
    const odds = betOdds({ betType: BetTypeEnum.multiple, legs, minFold: 2, maxFold: 2, isEachWay: true });
    const { totalAmount, potentialWin } = BetslipCouponCalculator.calculate(odds, exampleStake(1), []);
    const events = both.map(({ runner }) => event(runner));
    const request = { Type: 2, ...terms, Events: events };
    const [bet] = raceBook.place(anna, [{ ...request, Amount: totalAmount }]);
    expect(bet && money(raceBook.possibleWin(bet))).toBe(potentialWin);
  }
});

it('takes the stake, settles by the result, pays out', () => {
  const home = { ...pick(first(), 'P1') };
  const draw = { ...pick(second(), 'X') };
  const [won, lost, both, system] = book.place(anna, [
    single(home),
    single(draw),
    { Type: 2, AcceptTypeId: 0, Amount: 10, Events: [event(home), event(draw)] },
    {
      Type: 3,
      SystemMinCount: 2,
      AcceptTypeId: 0,
      Amount: 30,
      Events: [home, draw, pick(third(), 'P2')].map(event),
    },
  ]);
  expect(anna.profile.balance).toBe(940);
  end(first(), 2, 0);
  expect([won?.state, lost?.state, both?.state, system?.state]).toEqual(['won', 'open', 'open', 'open']);
  expect(anna.profile.balance).toBeCloseTo(940 + 10 * home.price, 2);
  end(second(), 1, 0);
  // The system needs two of its three outcomes: one has won, and one still can.
  expect([lost?.state, both?.state, system?.state]).toEqual(['lost', 'lost', 'open']);
  const last = pick(third(), 'P2').price;
  end(third(), 0, 1);
  expect(system).toMatchObject({
    state: 'won',
    payout: Math.round(Math.ceil(home.price * last * 100 - 1e-6) * 10),
  });
});

it('pays halves of stakes, and takes a payout back for another result', () => {
  const [one, two] = [first, second].map((game) => {
    const { id } = pick(game(), 'P1');
    world.setPrice(id, 3);
    return { id, price: 3 };
  });
  if (!one || !two) throw new Error();
  const placed = book.place(anna, [single(one), { ...single(one), Type: 2, Events: [one, two].map(event) }]);
  const [alone, both] = placed.map(({ id }) => id) as [number, number];
  const after = (...decision: Parameters<BetBook['decide']>) => {
    book.decide(...decision);
    return [book.bets.get(decision[0])?.state, anna.profile.balance];
  };
  expect(after(alone, ['wonReturn'])).toEqual(['wonReturn', 1000]);
  expect(after(alone, ['lostReturn'])).toEqual(['lostReturn', 985]);
  expect(after(alone, ['lost'])).toEqual(['lost', 980]);
  expect(after(both, ['won', 'lostReturn'])).toEqual(['won', 995]);
});

it('gives stakes back when nothing was decided', () => {
  const noBet = pick(first(), 'P1', 'DrawNoBet');
  const [bet] = book.place(anna, [single(noBet)]);
  end(first(), 1, 1);
  expect([bet?.state, anna.profile.balance]).toEqual(['returned', 1000]);
});

const refusalOf = (...requests: Json[]): unknown => {
  try {
    book.place(anna, requests);
  } catch (error) {
    return (error as { answer?: unknown }).answer;
  }
  return 'taken';
};

it('refuses what it must, and then takes no part of it', () => {
  const home = pick(first(), 'P1');
  const other = pick(second(), 'P1');
  const old = home.price;
  world.setPrice(home.id, old + 0.5);
  const moved = { id: home.id, price: old };
  expect(refusalOf(single(other), single(moved))).toEqual({ result: 1800 });
  expect(refusalOf(single({ id: home.id, price: old + 1 }, { AcceptTypeId: 1 }))).toEqual({ result: 1800 });
  expect(refusalOf(single(home, { Amount: 1001 }))).toEqual({ result: 20 });
  expect(refusalOf(single(home, { Amount: 0.2 }))).toMatchObject({ StatusCode: 'ClientBetStakeLimitError' });
  const sameGame = [home, pick(first(), 'X')].map(event);
  expect(refusalOf({ Type: 2, AcceptTypeId: 0, Amount: 10, Events: sameGame })).toEqual({ result: 2613 });
  world.suspendGame(second().data.id, true);
  expect(refusalOf(single(other))).toEqual({ result: 2036 });
  for (const Amount of [0, -5, 10.005, 1e-7, 'Infinity', '1e3', null, [10]]) {
    expect([Amount, refusalOf(single(home, { Amount }))]).toEqual([Amount, { result: 1109 }]);
  }
  expect(refusalOf(single(home, { AcceptTypeId: -1 }))).toEqual({ result: 1125 });
  expect(refusalOf(single(home, { Amount: 5, AcceptTypeId: 3 }))).toEqual({ result: 2475 });
  expect(anna.profile.balance).toBe(1000);
  expect(refusalOf(single(moved, { AcceptTypeId: 1 }))).toBe('taken');
});

it('takes a free bet once, and puts no placed bet into two others', () => {
  const home = pick(first(), 'P1');
  world.setPrice(home.id, 4);
  book.bonusesOf(anna).push({ id: 7, amount: 5 });
  const free = single(home, { ClientBonusId: 7 });
  expect(refusalOf(free, free)).toEqual({ result: 2090 });
  const [old] = book.place(anna, [single(home)]);
  const grown = single(home, { OldBetId: old?.id, Amount: 9.5, AdditionalAmount: 1 });
  expect(refusalOf(grown, grown)).toEqual({ result: 2090 });
  expect(refusalOf({ ...grown, AdditionalAmount: -1 })).toEqual({ result: 1109 });
  expect([refusalOf(free), refusalOf(grown), refusalOf(free)]).toEqual(['taken', 'taken', { result: 2046 }]);
  expect(anna.profile.balance).toBe(989);
  // An abandoned match gives back the free bet, and the stake of the other bet.
  world.abandonGame(first().data.id);
  expect([anna.profile.balance, book.bonusesOf(anna)]).toEqual([999.5, [{ id: 7, amount: 5 }]]);
});

it('stakes neither money on hold nor more than is in the wallet that was chosen', () => {
  const home = pick(first(), 'P1');
  accounts.change(anna, { balance: 100, frozen_balance: 80, sport_bonus: 50, bonus_balance: 50 });
  expect(refusalOf(single(home, { Amount: 30, IsBonusMoney: false }))).toEqual({ result: 20 });
  const [bonus] = book.place(anna, [single(home, { Amount: 40, IsBonusMoney: true })]);
  expect(anna.profile).toMatchObject({ balance: 100, sport_bonus: 10, bonus_balance: 10 });
  expect(accounts.movementsOf(anna)).toMatchObject([{ wallet: 'sport_bonus', amount: -40, balance: 10 }]);
  expect(bonus?.wallet).toBe('sport_bonus');
});

it('takes counter offers up to the odds that the partner allows', () => {
  const home = pick(first(), 'P1');
  world.setPrice(home.id, 4);
  const offer = (price: number) => single({ id: home.id, price }, { AcceptTypeId: 3 });
  expect([refusalOf(offer(5.01)), refusalOf(offer(900)), refusalOf(offer(5))]).toEqual([
    ...[{ result: 2460 }, { result: 2460 }, 'taken'],
  ]);
});

it('prices a bet builder itself, and pays when all of it has come true', () => {
  const legs = [pick(first(), 'P1'), pick(first(), 'Yes', 'BothTeamsToScore')];
  const odds = Math.round(legs.reduce((product, { price }) => product * price, 0.93) * 100) / 100;
  const build = (Coeficient: number, own = legs) => ({
    Type: 51,
    AcceptTypeId: 0,
    Amount: 10,
    Events: own.map(({ id }) => ({ SelectionId: id, BetBuilderMatchId: first().data.id, Coeficient })),
  });
  expect(refusalOf(build(odds + 1))).toEqual({ result: 1800 });
  const totals = first().markets.filter(({ data, open }) => open && data.type === 'OverUnder');
  const lines = totals.slice(0, 2).flatMap(({ events }) => events.slice(0, 1));
  expect([lines.length, refusalOf(build(odds, lines))]).toEqual([2, { result: 2613 }]);
  const [bet] = book.place(anna, [build(odds)]);
  expect(bet && book.offerOf(bet)).toBe(950);
  end(first(), 2, 1);
  expect([bet?.state, anna.profile.balance]).toEqual(['won', 990 + Math.round(odds * 1000) / 100]);
});

it('gives no bonus to a multiple with a low price in its bet builder', () => {
  const low = pick(first(), 'Yes', 'BothTeamsToScore');
  world.setPrice(low.id, 1.2);
  const builder = [pick(first(), 'P1'), low].map(({ id }) => {
    return { SelectionId: id, BetBuilderMatchId: first().data.id, Coeficient: 1 };
  });
  const others = games.slice(1, 4).map((game) => event(pick(game, 'P1')));
  const multiple = { Type: 2, AcceptTypeId: 2, Amount: 10, Events: [...builder, ...others] };
  const [bet] = book.place(anna, [multiple]);
  expect(bet && money(book.possibleWin(bet))).toBeCloseTo(bet ? 10 * book.oddsOf(bet) : 0, 5);
});

it.each([
  ['a system', { Type: 3, SystemMinCount: 2 }],
  ['a chain', { Type: 4 }],
  ['a multiple', { Type: 2 }],
])('gives %s the odds that were agreed on, and no higher ones than the partner pays', (_, fields) => {
  for (const game of games) world.setPrice(pick(game, 'P1').id, 3);
  const events = games.map((game) => event(pick(game, 'P1')));
  const order = { AcceptTypeId: -1, IsVidazAzi: true, Amount: 100, Events: events.slice(0, 3), ...fields };
  const [bet, large] = book.place(anna, [order, { ...order, Type: 2, Events: events }]);
  if (!bet || !large) throw new Error();
  book.makeOffer(bet.id, 7.69, 40);
  book.answerOffer(anna, bet.id, true);
  expect([book.oddsOf(bet), book.possibleWin(bet)]).toEqual([7.69, 40 * 769]);
  expect(book.oddsOf(large)).toBe(10_000);
});

it('answers a super bet, also with an offer of its own', () => {
  const home = pick(first(), 'P1');
  world.setPrice(home.id, 3);
  const superBet = single(home, { Amount: 100, AcceptTypeId: -1, IsVidazAzi: true });
  const [taken, refused, changed] = book.place(anna, [superBet, superBet, superBet]);
  if (!taken || !refused || !changed) throw new Error();
  expect([taken.state, anna.profile.balance]).toEqual(['onHold', 700]);
  book.review(taken.id, true);
  book.review(refused.id, false);
  expect([taken.state, refused.state, anna.profile.balance]).toEqual(['open', 'rejected', 800]);
  book.makeOffer(changed.id, 2.5, 40);
  book.answerOffer(anna, changed.id, true);
  expect(changed).toMatchObject({ state: 'open', remaining: 4000, legs: [{ price: 2.5 }] });
  expect(anna.profile.balance).toBe(860);
});

it('cashes out whole, in part and by itself, at the offer of the moment', () => {
  const home = pick(first(), 'P1');
  world.setPrice(home.id, 8);
  const [bet] = book.place(anna, [single(home, { Amount: 100 })]);
  if (!bet) throw new Error();
  const news: Json[] = [];
  book.watchOffers(anna, (changes) => news.push(changes));
  expect(book.offerOf(bet)).toBe(9500);
  world.setPrice(home.id, 4);
  world.advance(0);
  expect(news.at(-1)).toEqual({ cashout: { [bet.id]: { amount: 190 } } });

  expect(() => book.cashOut(anna, bet.id, 95, 0, null)).toThrow('2468');
  for (const part of [-50, 0, 0.001]) expect(() => book.cashOut(anna, bet.id, 190, 0, part)).toThrow('1109');
  book.cashOut(anna, bet.id, 95, 1, 19);
  expect(bet).toMatchObject({ remaining: 9000, state: 'open' });
  expect(anna.profile.balance).toBe(919);

  bet.autoCashOut = { least: 20_000, part: null };
  world.setPrice(home.id, 2);
  // Another tab, before the step of the world that tells of the new price.
  book.watchOffers(anna, () => {});
  world.advance(0);
  expect(bet).toMatchObject({ state: 'cashedOut', payout: 34_200 });
  expect(news.at(-1)).toEqual({ cashout: { [bet.id]: null } });
});

it('sells no part of a bet for nothing, and leaves none that can win nothing', () => {
  const home = pick(first(), 'P1');
  world.setPrice(home.id, 8);
  const [bet] = book.place(anna, [single(home, { Amount: 1 })]);
  if (!bet) throw new Error();
  world.setPrice(home.id, 1.25);
  expect(book.offerOf(bet)).toBe(608);
  book.cashOut(anna, bet.id, 6.08, 2, 0.02);
  expect(bet).toMatchObject({ remaining: 99, state: 'open' });
  const offer = book.offerOf(bet) ?? 0;
  book.cashOut(anna, bet.id, money(offer), 2, money(offer - 1));
  expect(bet).toMatchObject({ state: 'cashedOut', payout: offer });
});

it('pays the bonus of a ready-made multiple as the client has promised, and only for that multiple', () => {
  const line = createWorld({ seed: 4, live: 0, coming: 300 });
  line.freeze(true);
  const own = new BetBook(line, accounts, () => partner);
  accounts.change(anna, { balance: 100_000 });
  const random = new Random(5);
  for (const { id, plan, legs } of own.multiples.offers) {
    const selections = legs.map(({ selection }) => selection);
    const odds = betOdds({
      betType: BetTypeEnum.multiple,
      minFold: legs.length,
      maxFold: legs.length,
      isEachWay: false,
      legs: selections.map(({ price }) => exampleLeg(price)),
    });
    const predefined = { bonusPercent: plan.bonus.percent, bonusType: plan.bonus.isOfProfit ? 2 : 1 };
    const request = { Type: 2, AcceptTypeId: 0, PredefinedMultipleId: String(id) };
    for (let round = 0; round < 100; round++) {
      const Amount = Math.round(100 + random.next() * 3000) / 100;
      const staked = exampleStake(Amount, { predefined });
      const { potentialWin } = BetslipCouponCalculator.calculate(odds, staked, []);
      const [bet] = own.place(anna, [{ ...request, Amount, Events: selections.map(event) }]);
      expect([Amount, bet && money(own.possibleWin(bet))]).toEqual([Amount, potentialWin]);
    }
    const others = selections.slice(1).map(event);
    expect(() => own.place(anna, [{ ...request, Amount: 1, Events: others }])).toThrow('2075');
  }
  expect(own.multiples.offers).toHaveLength(3);
});
