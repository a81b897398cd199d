/*
 * Picks the message for one element at a time from the form's day, week and month sums. A table
 * holds the conditions by element name, and the first true one in their written order wins.
 */
import { round } from '@/values/round';
import type { FormMessage } from './form_element';
import { sumIn } from './money';
import type { CustomCheck } from './rules';

/** A player's deposit limits must fit together: a day's can't pass a week's, and so on. */
export const checkDepositLimits: CustomCheck = (element, form): FormMessage | undefined => {
  if (element.item.type !== 'number' || !element.value) return undefined;
  const [day, week, month] = [
    sumIn(form, 'max_day_deposit'),
    sumIn(form, 'max_week_deposit'),
    sumIn(form, 'max_month_deposit'),
  ];
  // `!(day > 0)` also holds for NaN, which `day <= 0` would let through. 7 * 0.1 gives
  // 0.7000000000000001, hence `round`.
  const problems: Record<string, Record<string, boolean>> = {
    max_day_deposit: {
      'DEPOSIT.DAILY.INVALID': !(day > 0),
      'DEPOSIT.DAILY.EXCEEDS_WEEKLY_OR_MONTHLY': day > week || day > month,
    },
    max_week_deposit: {
      'DEPOSIT.WEEKLY.INVALID': !(week > 0),
      'DEPOSIT.WEEKLY.EXCEEDS_MONTHLY': week > month,
      'DEPOSIT.WEEKLY.EXCEEDS_DAILY_X7': week > round(7 * day, 8),
    },
    max_month_deposit: {
      'DEPOSIT.MONTHLY.INVALID': !(month > 0),
      'DEPOSIT.MONTHLY.EXCEEDS_DAILY_X30': month > round(30 * day, 8),
    },
  };
  // A number field with another name has no conditions here, and so no message.
  const [key] = Object.entries(problems[element.item.name] ?? {}).find(([, isSo]) => isSo) ?? [];
  return key ? { key } : undefined;
};
