/*
 * Checks the money rows, the paid odds and the name of a bet card on hand-made records. `bet`
 * fills in an open single, and the cases change just the fields they are about. Labels are cut to
 * their last part, so the expectations name a figure without its translation path.
 */
import { expect, it } from 'vitest';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { PartnerConfig } from '@/core/config/partner_config';
import { figuresOf, paidOdds, typeLabel } from './bet_figures';

/**
 * An open bet of 10 at odds of 2, without tax or bonus. The cast lets fields like `isBonusBet`
 * stay undefined, which counts as false.
 */
const bet = (fields: Partial<BetHistoryModel>) =>
  ({
    typeId: 1,
    systemMinCount: null,
    events: [],
    amount: 10,
    remainingStake: 10,
    stakeTaxAmount: 0,
    k: 2,
    bonus: null,
    cashedOutAmount: 0,
    payout: null,
    possibleWin: 20,
    taxAmount: null,
    possibleTaxAmount: null,
    outcome: 'notResulted',
    ...fields,
  }) as BetHistoryModel;

// A row holds the description, the record, the rows in their order on the card, and the main
// figure or null. A stake tax of 2.5 on 10 gives 10 / 12.5 = 0.8. Four runners over three places
// have 4 × 3 × 2 = 24 orders, so 60 becomes 2.5 for each. A known tax of 0 beats the possible tax
// of 5, while an unknown one falls back to it. After a part was cashed out, a payout of 8 is
// compared with the 4 that remained, so it is a win although 10 was staked.
it.each([
  ['open', bet({}), ['BET 10'], 'POSSIBLE_WINNINGS 20'],
  [
    'open with tax, to the cent',
    bet({ possibleWin: 1.01, possibleTaxAmount: 0.34 }),
    ['BET 10', 'POSSIBLE_WINNINGS 1.01', 'TAX_AMOUNT 0.34'],
    'NET_WIN 0.67',
  ],
  [
    'open with a tax on the stake',
    bet({ stakeTaxAmount: 2.5 }),
    ['BET 10', 'TAX 2.5', 'COEFICIENT 0.8', 'GROSS_RATE 12.5'],
    'POSSIBLE_WINNINGS 20',
  ],
  [
    'open with a tax on a free bet, which has cost nothing',
    bet({ stakeTaxAmount: 2.5, isBonusBet: true }),
    ['BET 10', 'TAX 2.5', 'COEFICIENT 0.8'],
    'POSSIBLE_WINNINGS 20',
  ],
  ['open with a bonus', bet({ bonus: 3 }), ['BET 10', 'BONUS 3'], 'FINAL_POSSIBLE_WINNINGS 20'],
  [
    'on four runners in any order',
    bet({ typeId: 44, amount: 60, remainingStake: 60, k: -1, events: Array(4).fill({}) }),
    ['BET 60', 'STAKE_PER_BET 2.5'],
    null,
  ],
  [
    'in a currency of eight decimals, on two runners in any order',
    bet({ typeId: 41, amount: 0.0003, remainingStake: 0.0003, k: -1, events: Array(2).fill({}) }),
    ['BET 0.0003', 'STAKE_PER_BET 0.00015'],
    null,
  ],
  ['without a price yet', bet({ k: -1 }), ['BET 10'], null],
  [
    'partly cashed out',
    bet({ remainingStake: 4, cashedOutAmount: 7 }),
    ['BET 10', 'REMAINING_STAKE 4', 'CASHOUT 7'],
    'POSSIBLE_WINNINGS 20',
  ],
  [
    'won after a part was cashed out',
    bet({ outcome: 'won', remainingStake: 4, cashedOutAmount: 7, payout: 8 }),
    ['BET 10', 'REMAINING_STAKE 4', 'CASHOUT 7'],
    'WON 8',
  ],
  ['cashed out', bet({ outcome: 'cashedOut', cashedOutAmount: 7, payout: 7 }), ['BET 10'], 'CASHOUT 7'],
  [
    'won, of which nobody says another tax',
    bet({ outcome: 'won', payout: 50, possibleTaxAmount: 5 }),
    ['BET 10', 'TAX_AMOUNT 5'],
    'WON 45',
  ],
  [
    'won without tax after all',
    bet({ outcome: 'won', payout: 50, taxAmount: 0, possibleTaxAmount: 5 }),
    ['BET 10'],
    'WON 50',
  ],
  ['won with tax', bet({ outcome: 'won', payout: 50, taxAmount: 5 }), ['BET 10', 'TAX_AMOUNT 5'], 'WON 45'],
  [
    'won system that pays less than it cost',
    bet({ outcome: 'won', payout: 6 }),
    ['BET 10'],
    'FINAL_PAYOUT 6',
  ],
  ['won free bet', bet({ outcome: 'won', payout: 6, isBonusBet: true }), ['BET 10'], 'WON 6'],
  ['lost', bet({ outcome: 'lost', payout: 0, possibleTaxAmount: 5, bonus: 3 }), ['BET 10'], null],
  ['returned', bet({ outcome: 'returned', payout: 10, possibleTaxAmount: 5 }), ['BET 10'], 'FINAL_PAYOUT 10'],
  ['half lost', bet({ outcome: 'lostReturn', payout: 5 }), ['BET 10'], 'FINAL_PAYOUT 5'],
  [
    'half lost, where all that is paid is taxed',
    bet({ outcome: 'lostReturn', payout: 5, taxAmount: 0.5 }),
    ['BET 10', 'TAX_AMOUNT 0.5'],
    'FINAL_PAYOUT 4.5',
  ],
])('says what an %s bet is about', (_, record, rows, main) => {
  // Amounts are printed unrounded, so a remainder of floating-point arithmetic would show up here.
  const text = ({ label, amount }: { label: string; amount: number }) =>
    `${label.split('.').at(-1)} ${amount}`;
  const figures = figuresOf(record);
  expect(figures.rows.map(text)).toEqual(rows);
  // A missing main figure passes through as null, which the table expects for lost bets and those
  // without a price.
  expect(figures.main && text(figures.main)).toBe(main);
});

it('leaves returned outcomes out of the odds, and what comes back of others, unless the back-end has done so', () => {
  // Partners round odds up, if they say nothing else.
  PartnerConfig.setFromMap({});
  // Game 7 has two legs that share the builder's price, so 2.05 counts once, and their own odds of
  // 1.5 and 1.6 don't count.
  const eventsWith = (second: string, third: string) =>
    [
      { gameId: 5, odds: 1.85, outcome: 'won' },
      { gameId: 6, odds: 3.1, outcome: second },
      // A bet builder at 2.05.
      { gameId: 7, odds: 1.5, outcome: third, betBuilderPrice: 2.05 },
      { gameId: 7, odds: 1.6, outcome: 'notResulted', betBuilderPrice: 2.05 },
    ] as unknown as BetHistoryModel['events'];
  const events = eventsWith('returned', 'notResulted');
  const oddsOf = (k: number, typeId = 2) => paidOdds(bet({ typeId, k, events }));
  // 1.85 × 3.1 × 2.05 is 11.757, close enough to 11.76 to show that the returned leg is still in
  // it; without that leg, 3.7925 is rounded up to 3.8. Odds of 3.79 are too far from 11.76 and
  // stay, as do those of type 3, which is no multiple.
  expect([oddsOf(11.76), oddsOf(3.79), oddsOf(11.76, 3)]).toEqual([3.8, 3.79, 11.76]);
  const withoutBuilder = eventsWith('won', 'returned');
  // One returned leg takes the whole builder out, its open leg too: 1.85 × 3.1 = 5.735.
  expect(paidOdds(bet({ typeId: 2, k: 11.76, events: withoutBuilder }))).toBe(5.74);
  // 1.85 × 2.05 × half of 3.10, or × 2.05.
  const [halfLost, halfWon] = ['lostReturn', 'wonReturn'].map((outcome) =>
    paidOdds(bet({ typeId: 2, k: 11.76, events: eventsWith(outcome, 'won') })),
  );
  // A half won leg at 3.1 pays (3.1 + 1) / 2 = 2.05, which happens to equal the builder's price.
  expect([halfLost, halfWon]).toEqual([1.9, 7.78]);
  // Where another outcome has lost all, nothing comes back.
  expect(
    paidOdds(bet({ typeId: 2, k: 11.76, events: eventsWith('lostReturn', 'lost'), outcome: 'lost' })),
  ).toBe(11.76);
});

it('names a bet by its type and its outcomes', () => {
  const say = (key: string, args = {}) => `${key.split('.').at(-1)}${Object.values(args).join('/')}`;
  const builder = { betBuilderMatchId: 7 };
  // Beside others, the two builder legs count as one selection, which makes three here. Alone, as
  // in the slice below, they count as two.
  const events = [{}, {}, builder, builder] as unknown as BetHistoryModel['events'];
  expect(typeLabel(bet({}), say)).toBe('SINGLE');
  expect(typeLabel(bet({ typeId: 3, systemMinCount: 2, events }), say)).toBe('SYSTEM2/3 (3)');
  expect(typeLabel(bet({ typeId: 50, events: events.slice(2) }), say)).toBe('BET_BUILDER (2)');
  expect(typeLabel(bet({ typeId: 999 }), say)).toBe('UNKNOWN_BET_TYPE');
});
