import { aboveZero, aNumber, type JsonMap } from '@/core/json';
import type { UserDepositLimitsModel } from '@/forms/engine/definitions/limits';

type Period = keyof UserDepositLimitsModel['limits'];

/** The answers have several names for the limit of a period: the first name that is there counts. */
const LIMITS: Record<Period, string> = {
  single: 'max_single_deposit CasinoMaxSingleBet SportMaxSingleBet',
  daily: 'max_day_deposit CasinoMaxDailyBet SportMaxDailyBet DailyLoss',
  weekly: 'max_week_deposit CasinoWeek SportMaxWeeklyBet WeeklyLoss',
  monthly: 'max_month_deposit CasinoMonth SportMaxMonthlyBet MonthlyLoss',
  yearly: 'max_year_deposit CasinoYear',
};
const REMAINING: Record<Period, string> = {
  single: 'max_remaining_single_deposit CasinoMaxRemainingSingleBet SportMaxRemainingSingleBet',
  daily:
    'max_remaining_daily_deposit CasinoMaxRemainingDailyBet SportMaxRemainingDailyBet RemainingDailyLoss',
  weekly:
    'max_remaining_weekly_deposit CasinoWeekRemainingBet SportMaxRemainingWeeklyBet RemainingWeeklyLoss',
  monthly:
    'max_remaining_monthly_deposit CasinoMonthRemainingBet SportMaxRemainingMonthlyBet RemainingMonthlyLoss',
  yearly: 'max_remaining_yearly_deposit',
};

const read = (names: Record<Period, string>, details: JsonMap, asAmount: typeof aNumber) =>
  Object.fromEntries(
    Object.entries(names).flatMap(([period, all]) => {
      const [amount] = all.split(' ').flatMap((name) => asAmount(details[name]) ?? []);
      return amount === undefined ? [] : [[period, amount]];
    }),
  );

/** Reads limits of deposits, bets and losses alike. Nobody has a limit of 0, but nothing may be left of one. */
export const readLimits = (details: JsonMap): UserDepositLimitsModel => ({
  limits: read(LIMITS, details, aboveZero),
  remaining: read(REMAINING, details, aNumber),
});
