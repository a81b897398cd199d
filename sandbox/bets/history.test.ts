/*
 * Places one bet of three legs, sells a part of it and reads it back in two ways: betRecord
 * through readHistory and betStatus through readBetStatus. The two must agree in the fields
 * compared here, so a change to one of the records alone makes the test fail.
 */
import { expect, it } from 'vitest';
import { readBetStatus, readHistory } from '@/bets/record/read_bet';
import { Accounts } from '../core/accounts';
import { createWorld } from '../line/world';
import { BetBook } from './bet_book';
import { betRecord, betStatus } from './history';

it('tells others of a bet what it tells the player', () => {
  const world = createWorld({ seed: 4, sports: 1, live: 0, coming: 12, markets: [30, 30] });
  const accounts = new Accounts();
  const anna = accounts.create({ username: 'anna', balance: 100, currency: 'USD' });
  const book = new BetBook(world, accounts, () => ({}));
  const games = [...world.games.values()].filter(({ markets }) => markets[0]?.kind.type === 'P1XP2');
  const pick = (game: number, type: string) => {
    const { data, markets = [] } = games[game] ?? {};
    const id = markets.find(({ kind }) => kind.type === type)?.events[0]?.id;
    return { SelectionId: id, Coeficient: 1, gameId: data?.id };
  };
  // BetBuilderMatchId joins the two legs of the first game in a bet builder; the third leg, of
  // another game, stays on its own.
  const Events = [pick(0, 'P1XP2'), pick(0, 'BothTeamsToScore')].map(({ gameId, ...leg }) => {
    return { ...leg, BetBuilderMatchId: gameId };
  });
  const request = { Type: 2, AcceptTypeId: 2, Amount: 10, Events: [...Events, pick(1, 'OverUnder')] };
  const [bet] = book.place(anna, [request]);
  if (!bet) throw new Error();
  // Sells only a part, so that there is a cashed-out amount to compare.
  book.cashOut(anna, bet.id, 9.5, 2, 2);

  const [own] = readHistory([betRecord(book, world, bet, 'eng')]);
  const { events = [], amount, remainingStake, cashedOutAmount, possibleWin, k, typeId } = own ?? {};
  expect(readBetStatus(betStatus(book, world, bet, 'eng'))).toMatchObject({
    ...{ amount, remainingStake, cashedOutAmount, possibleWin, k, typeId, currency: 'USD' },
    events: events.map(
      ({ eventName, marketName, base, odds, betBuilderMatchId, betBuilderPrice, regionName }) => ({
        ...{ eventName, marketName, base, odds, betBuilderMatchId, betBuilderPrice, regionName },
      }),
    ),
  });
  // Makes sure that the records do not merely agree on nothing: 2 was cashed out, and only one of
  // the three legs has a base.
  expect([cashedOutAmount, events.filter(({ base }) => base !== null).length]).toEqual([2, 1]);
});
