import { findByName } from '@/forms/engine/form_element';
import type { CustomCheck } from '@/forms/engine/rules';
import { round } from '@/values/round';

/**
 * A longer period can't have a lower limit than a shorter one, nor a week more than seven times the limit of a day.
 */
export const checkLossLimits: CustomCheck = ({ item, value }, form) => {
  if (item.type !== 'number' || !value) return undefined;
  const amount = (name: string) => Number(findByName(form, name)?.value || Number.NaN);
  const [day, week, month] = [amount('daily_loss'), amount('weekly_loss'), amount('monthly_loss')];
  const problems: Record<string, Record<string, boolean>> = {
    daily_loss: { 'LOSS.DAILY.INVALID': !(day > 0) },
    weekly_loss: {
      'LOSS.WEEKLY.INVALID': !(week > 0),
      'LOSS.WEEKLY.LOWER_THAN_DAILY': week < day,
      'LOSS.WEEKLY.EXCEEDS_DAILY_X7': week > round(7 * day, 8),
    },
    monthly_loss: {
      'LOSS.MONTHLY.INVALID': !(month > 0),
      'LOSS.MONTHLY.LOWER_THAN_WEEKLY': month < week,
    },
  };
  const [key] = Object.entries(problems[item.name] ?? {}).find(([, isSo]) => isSo) ?? [];
  return key ? { key } : undefined;
};
