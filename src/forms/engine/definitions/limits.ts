import { CurrenciesConfig } from '@/core/config/currencies_config';
import { SessionUserData } from '@/core/session/session_user_data';
import { round } from '@/values/round';
import type { FormElementDto, FormRows } from '../form_document';
import { type Form, type FormElement, makeForm, makeSteps, mapForm } from '../form_element';

type LimitPeriod = 'single' | 'daily' | 'weekly' | 'monthly' | 'yearly';

/** What a player may still deposit, lose or stake, and the limits themselves. */
export interface UserDepositLimitsModel {
  limits: Partial<Record<LimitPeriod, number>>;
  remaining: Partial<Record<LimitPeriod, number>>;
}

const PERIODS: Record<string, LimitPeriod> = {
  sport_max_single_bet: 'single',
  casino_max_single_bet: 'single',
  max_single_deposit: 'single',
  sport_max_daily_bet: 'daily',
  casino_max_daily_bet: 'daily',
  max_day_deposit: 'daily',
  daily_loss: 'daily',
  sport_max_weekly_bet: 'weekly',
  casino_max_weekly_bet: 'weekly',
  max_week_deposit: 'weekly',
  weekly_loss: 'weekly',
  sport_max_monthly_bet: 'monthly',
  casino_max_monthly_bet: 'monthly',
  max_month_deposit: 'monthly',
  monthly_loss: 'monthly',
  max_year_deposit: 'yearly',
};

/** The period that the limit in a field counts for; none for other fields. */
export const periodOf = (name: string): LimitPeriod | undefined => PERIODS[name];

const write = (amount: number | undefined) =>
  amount === undefined
    ? ''
    : CurrenciesConfig.formatAmountWithCurrencyRoundingClean(SessionUserData.currency, amount);

/** Amount fields with the limit in force, and below them what is left of it. */
const withLimits = (form: Form, user: UserDepositLimitsModel, remainingTitle: string): Form =>
  mapForm(form, (element): FormElement => {
    if (element.item.type !== 'number') return element;
    const period = periodOf(element.item.name);
    const limit = period && user.limits[period];
    const left = period && user.remaining[period];
    if (limit === undefined || left === undefined) return { ...element, value: write(limit), subItems: [] };
    const used = { title: 'FORM.LIMIT.USED', amount: round(Math.max(0, limit - left), 8) };
    return {
      ...element,
      value: write(limit),
      // Nothing is used of a limit that counts for each bet anew. More than all is used of one that was lowered.
      subItems: [
        ...(period === 'single' ? [] : [used]),
        { title: remainingTitle, amount: Math.max(0, left) },
      ],
    };
  });

/** No back-end takes a limit for a year, or for each deposit. Where one is in force it is shown, and none can be typed. */
const onlySaved =
  ({ limits }: UserDepositLimitsModel) =>
  (item: FormElementDto): FormElementDto | [] => {
    const period = periodOf(item.name);
    if (period !== 'yearly' && period !== 'single') return item;
    return limits[period] === undefined ? [] : { ...item, readOnly: true };
  };

/** Each step shows its first row alone. */
export const depositLimitsForm = (document: readonly FormRows[], user: UserDepositLimitsModel): Form =>
  withLimits(
    makeSteps(document.map(([first = []]) => first.flatMap(onlySaved(user)))),
    user,
    'FORM.DEPOSIT_LIMITS.REMAINING_DEPOSIT',
  );

export const lossLimitForm = (document: readonly FormRows[], user: UserDepositLimitsModel): Form =>
  withLimits(makeForm(document), user, 'FORM.LOSS_LIMIT.REMAINING_LOSS_LIMIT');

/** One document holds the limits of both products; a field's label says whose it is. */
export function betLimitsForm(
  document: readonly FormRows[],
  product: 'sport' | 'casino',
  user: UserDepositLimitsModel,
): Form {
  const steps = document.flatMap((rows) => {
    const own = rows.map((row) => row.filter(({ label }) => label.toLowerCase().includes(product)));
    const first = own.find((row) => row.length > 0);
    return first ? [first] : [];
  });
  return withLimits(makeSteps(steps), user, 'FORM.BET_LIMIT.REMAINING_DEPOSIT');
}
