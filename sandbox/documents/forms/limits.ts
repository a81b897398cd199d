import { amountUpTo, type Field, field } from './fields';

const limits = (...names: string[]): Field[] =>
  names.map((name) => field('number', name, amountUpTo(100_000)));

/** Limits that have to be set together: each has the text that is shown when it is empty. */
const together = (names: Record<string, string>): Field[] =>
  Object.entries(names).map(([name, message]) =>
    field('number', name, { required: { value: 1, message }, ...amountUpTo(100_000) }),
  );

/** The client shows only the first row of a step. */
export const profile_deposit_limits = [
  [
    together({
      max_day_deposit: 'DEPOSIT.DAILY.INVALID',
      max_week_deposit: 'DEPOSIT.WEEKLY.INVALID',
      max_month_deposit: 'DEPOSIT.MONTHLY.INVALID',
    }),
  ],
];

export const profile_loss_limits = [
  [
    together({
      daily_loss: 'LOSS.DAILY.INVALID',
      weekly_loss: 'LOSS.WEEKLY.INVALID',
      monthly_loss: 'LOSS.MONTHLY.INVALID',
    }),
  ],
];

const periods = ['single', 'daily', 'weekly', 'monthly'];

/** The client tells by the label whether a limit is for sports or for the casino. */
export const profile_bet_limits = [
  ['sport', 'casino'].map((product) => limits(...periods.map((period) => `${product}_max_${period}_bet`))),
];
