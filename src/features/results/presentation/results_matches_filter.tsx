/*
 * Edits a draft of the filter for one kind of results, leaving the one in force alone. The draft
 * starts as the kind's filter and takes changes from the date picker and from the picker page.
 * FilterPage gets it together with the applied and the initial filter, and ResultsList sets what
 * the page is closed with.
 */
import { useEffect, useState } from 'react';
import { TapField } from '@/components/fields/tap_field';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { sportName } from '@/features/sportsbook/shared/sport_tabs/sport_name';
import { CustomRoundedDatePicker } from '@/navigation/choosers/custom_rounded_date_picker';
import type { Period } from '@/navigation/choosers/period';
import { FilterPage } from '@/navigation/history/filter_page';
import { MainNavigator } from '@/navigation/main_navigator';
import { datePeriodFixer, initialFilter } from '../domain/results_filter';
import { ResultsMatchesProvider } from '../domain/results_matches_provider';
import styles from './results_pages.module.css';

/** The sport, competition and days of the results. */
export function ResultsMatchesFilter({ isLive }: { isLive: boolean }) {
  const tr = useTr();
  const kind = useProvider(ResultsMatchesProvider, (own) => (isLive ? own.live : own.finished));
  // State without a setter: it holds the filter of the first render, so the draft is measured
  // against the same one for as long as the page is open.
  const [applied] = useState(kind.filter);
  const [filter, setFilter] = useState(applied);
  const { sportId, competition, dateRange } = filter;
  // Asks again whenever the drafted days change, since the choice of sports and competitions
  // depends on them. The void matters: React would take a returned promise for a cleanup function.
  useEffect(() => void kind.getCompetitions(dateRange), [kind, dateRange]);

  // The picker returns part of a filter, which is laid over the latest draft. A sport arrives with
  // competition: null and so clears the old competition; a competition leaves sport and days as
  // they are.
  const choose = async (what: 'sport' | 'competition') => {
    const chosen = await MainNavigator.push('ResultsMatchesPicker', { isLive, what, filter });
    if (chosen) setFilter((last) => ({ ...last, ...chosen }));
  };
  // The period goes through datePeriodFixer before it enters the draft, so the field shows the
  // fixed range.
  const setPeriod = (period: Period) =>
    setFilter((last) => ({ ...last, dateRange: datePeriodFixer(period) }));
  // Days can be chosen for finished results alone. Until the sports have loaded, sportName gets an
  // empty name and has the id to go by.
  return (
    <FilterPage
      draft={filter}
      applied={applied}
      initial={initialFilter}
      onReset={() => setFilter(initialFilter)}
      texts="RESULTS_MATCHES.FILTERS"
    >
      {!isLive && (
        <div className={styles.period}>
          <CustomRoundedDatePicker
            label={tr('RESULTS_MATCHES.FILTERS.PERIOD')}
            value={dateRange ?? undefined}
            onChanged={setPeriod}
          />
          <Text as="p" style="bodyR12_16" color="textSoft">
            {tr('RESULTS_MATCHES.FILTERS.MOST_DAYS')}
          </Text>
        </div>
      )}
      <TapField
        label={tr('RESULTS_MATCHES.FILTERS.SPORT')}
        value={sportName({
          sportId,
          sportName: kind.sports.data?.find(({ id }) => id === sportId)?.name ?? '',
        })}
        onTap={() => choose('sport')}
      />
      <TapField
        label={tr('RESULTS_MATCHES.FILTERS.COMPETITIONS')}
        value={competition?.name ?? tr('RESULTS_MATCHES.COMPETITIONS.ALL')}
        onTap={() => choose('competition')}
      />
    </FilterPage>
  );
}
