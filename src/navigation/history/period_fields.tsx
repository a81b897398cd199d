/*
 * Lets a player choose a period from a list or, with the custom one, a first and last day from
 * date pickers. It keeps no state: the days shown are worked out from `filter`, and each choice
 * goes up through `onChanged` as a partial change. Choosing a period also clears `dateRange`,
 * because `windowOf` puts a range before the period.
 */
import { addDays } from '@/components/calendar/month';
import { TapField } from '@/components/fields/tap_field';
import { useTr } from '@/components/use_tr';
import { now, onOwnClock } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { CustomDropDown } from '../choosers/custom_drop_down';
import { MainNavigator } from '../main_navigator';
import styles from './history.module.css';
import { CUSTOM_PERIOD, daysOf, type PeriodFilter, periods, rangeOf } from './periods';

interface PeriodFieldsProps {
  filter: PeriodFilter;
  onChanged: (changes: Partial<PeriodFilter>) => void;
}

const FIRST_DAY = new Date(2000, 0, 1);
const MOST_DAYS = 30;

const earlier = (one: Date, other: Date) => (one < other ? one : other);

/** Fields for a period: the last so many days, or days that the player names, a month at most. */
export function PeriodFields({ filter: { period, dateRange }, onChanged }: PeriodFieldsProps) {
  const tr = useTr();
  const today = onOwnClock(now());
  const { start, end } = dateRange ? daysOf(dateRange) : { start: null, end: null };
  // The last day that may go with `from`: 30 days on, but never after today. From 1 March that is
  // 31 March, or 10 March if today is the 10th.
  const latest = (from: Date) => earlier(addDays(from, MOST_DAYS), today);

  const pickStart = async () => {
    const day = await MainNavigator.showAppDatePicker(FIRST_DAY, start ?? today, today);
    if (!day) return;
    // A range ends in the last second of its day, so the limit gets one day more; otherwise an end
    // on the very last allowed day would be dropped. With the end on 20 March, a new start of 1
    // February in a common year allows 3 March at most, so the end moves there.
    const isKept = end && end >= day && end <= addDays(latest(day), 1);
    onChanged({ dateRange: rangeOf(day, isKept ? end : latest(day)) });
  };
  const pickEnd = async () => {
    // The end is bounded by the start, so there is nothing to pick from before a start is known.
    if (!start) return;
    const day = await MainNavigator.showAppDatePicker(start, end ?? latest(start), latest(start));
    if (day) onChanged({ dateRange: rangeOf(start, day) });
  };
  const write = (date: Date | null) =>
    date ? TimeSystem.toTimeFromDateTime(date, DateFormats.dayMonthYear) : '';
  return (
    <>
      <CustomDropDown
        label={tr('COUPON.MY_BETS_FILTER.PERIOD')}
        items={periods.map((value) => ({ value, title: tr(value.name) }))}
        value={periods.find(({ name }) => name === period.name) ?? null}
        onChanged={(next) => onChanged({ period: next, dateRange: null })}
      />
      {period.name === CUSTOM_PERIOD.name && (
        <div className={styles.dates}>
          <TapField
            label={tr('COUPON.MY_BETS_FILTER.START_DATE')}
            value={write(start)}
            icon="calendar"
            onTap={pickStart}
          />
          <TapField
            label={tr('COUPON.MY_BETS_FILTER.END_DATE')}
            value={write(end)}
            icon="calendar"
            isEnabled={start !== null}
            onTap={pickEnd}
          />
        </div>
      )}
    </>
  );
}
