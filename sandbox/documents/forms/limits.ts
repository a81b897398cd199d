import { amountUpTo, type Field, field } from './fields';

const limits = (...names: string[]): Field[] =>
  names.map((name) => field('number', name, amountUpTo(100_000)));

/** The client shows the first row of a step alone. */
export const profile_deposit_limits = [[limits('max_day_deposit', 'max_week_deposit', 'max_month_deposit')]];

export const profile_loss_limits = [[limits('daily_loss', 'weekly_loss', 'monthly_loss')]];

const periods = ['single', 'daily', 'weekly', 'monthly'];

/** The label says whose limit it is, and the client goes by that. */
export const profile_bet_limits = [
  ['sport', 'casino'].map((product) => limits(...periods.map((period) => `${product}_max_${period}_bet`))),
];
