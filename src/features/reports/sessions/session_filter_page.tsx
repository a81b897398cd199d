/*
 * Lets the player edit a draft of the session filter, which starts as a copy of the applied one.
 * Both go to `FilterPage`, together with the filter to which a reset returns. Choosing a period
 * replaces the draft and clears its dates; with `custom`, two fields appear whose pickers fill in
 * the start and the end.
 */
import { useState } from 'react';
import { TapField } from '@/components/fields/tap_field';
import { useTr } from '@/components/use_tr';
import { now, onOwnClock } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { Choices } from '@/navigation/history/choices';
import { FilterPage } from '@/navigation/history/filter_page';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from '../reports.module.css';
import { lastDay, type SessionFilter, type SessionFilterType, sessionFilterTitles } from './session_filter';

const PICKER = 'SESSION_HISTORY_PAGE.DATE_PICKER';
/**
 * The earliest day on offer while no start limits the choice.
 */
const FIRST_DAY = new Date(2000, 0, 1);

/** Which logins are listed: those of today, of some days back, or of the days that the player names. */
export function SessionFilterPage({ filter: applied }: { filter: SessionFilter }) {
  const tr = useTr();
  const [filter, setFilter] = useState(applied);
  const { type, start, end } = filter;
  // The latest day that either picker offers.
  const today = onOwnClock(now());
  const pickStart = async () => {
    const day = await MainNavigator.showAppDatePicker(FIRST_DAY, start ?? today, today);
    // Without a picked day the draft stays as it was. A start after the end pulls the end along:
    // with an end of 5 May, picking 10 May sets both to 10 May. A missing end stays missing.
    if (day) setFilter({ ...filter, start: day, end: end && end < day ? day : end });
  };
  const pickEnd = async () => {
    // The start is the lower limit here, so the end can't come before it.
    const day = await MainNavigator.showAppDatePicker(start ?? FIRST_DAY, end ?? start ?? today, today);
    if (day) setFilter({ ...filter, end: day });
  };
  const write = (day: Date | null) =>
    day ? TimeSystem.toTimeFromDateTime(day, DateFormats.yearMonthDay) : '';
  // `Object.entries` types the keys as plain strings, hence the cast. The choices appear in the
  // order of `sessionFilterTitles`.
  const choices = Object.entries(sessionFilterTitles) as [SessionFilterType, string][];
  // With `custom`, the draft counts as complete only once both dates are set; the other periods
  // need none.
  return (
    <FilterPage
      draft={filter}
      applied={applied}
      initial={lastDay}
      onReset={() => setFilter(lastDay)}
      isComplete={type !== 'custom' || (start !== null && end !== null)}
      texts={{
        TITLE: 'SESSION_HISTORY_PAGE.SESSION_FILTER.TITLE',
        RESET_BUTTON: 'COUPON.MY_BETS_FILTER.RESET_BUTTON',
        SHOW_BUTTON: 'SESSION_HISTORY_PAGE.BUTTON.APPLY',
      }}
    >
      <Choices
        choices={choices.map(([value, title]) => ({ value, title: tr(title) }))}
        chosen={type}
        onChosen={(chosen) => setFilter({ ...lastDay, type: chosen })}
      />
      {type === 'custom' && (
        <div className={styles.dates}>
          <TapField label={tr(`${PICKER}.FROM`)} value={write(start)} icon="calendar" onTap={pickStart} />
          <TapField label={tr(`${PICKER}.TO`)} value={write(end)} icon="calendar" onTap={pickEnd} />
        </div>
      )}
    </FilterPage>
  );
}
