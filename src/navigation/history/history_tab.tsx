import type { ReactNode } from 'react';
import { FiltersButton } from '@/components/buttons/filters_button';
import { Text } from '@/components/text/text';
import styles from './history_tab.module.css';

interface HistoryTabProps {
  hasFilters: boolean;
  onFilter: () => unknown;
  /** The days that the history covers, in words. */
  period: string;
  /** What else was chosen, in words: without it, a history of nothing but deposits would seem to be the whole. */
  chosen?: readonly (string | false | undefined)[];
  /** The list, or what stands in for it. */
  children: ReactNode;
}

/** A history as a tab: the way to its filters, and the list. */
export const HistoryTab = ({ hasFilters, onFilter, period, chosen = [], children }: HistoryTabProps) => (
  <div className={styles.tab}>
    <div className={styles.tools}>
      <FiltersButton hasFilters={hasFilters} onTap={onFilter} />
      <Text style="bodyR13_16" color="textSoft">
        {[...chosen.filter(Boolean), period].join(' · ')}
      </Text>
    </div>
    {children}
  </div>
);
