import { sumIn } from '@/forms/engine/money';
import type { CustomCheck } from '@/forms/engine/rules';
import { round } from '@/values/round';

/**
 * A longer period can't have a lower limit than a shorter one, nor a week more than seven times the limit of a day.
 */
export const checkLossLimits: CustomCheck = ({ item, value }, form) => {
  if (item.type !== 'number' || !value) return undefined;
  const [day, week, month] = [
    sumIn(form, 'daily_loss'),
    sumIn(form, 'weekly_loss'),
    sumIn(form, 'monthly_loss'),
  ];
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
