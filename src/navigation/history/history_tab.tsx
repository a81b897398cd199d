import type { ReactNode } from 'react';
import { FiltersButton } from '@/components/buttons/filters_button';
import { Text } from '@/components/text/text';
import styles from './history_tab.module.css';

interface HistoryTabProps {
  hasFilters: boolean;
  onFilter: () => unknown;
  /** The days that the history covers, in words. */
  period: string;
  /** The list, or what stands in for it. */
  children: ReactNode;
}

/** A history as a tab: the way to its filters, and the list. */
export const HistoryTab = ({ hasFilters, onFilter, period, children }: HistoryTabProps) => (
  <div className={styles.tab}>
    <div className={styles.tools}>
      <FiltersButton hasFilters={hasFilters} onTap={onFilter} />
      <Text style="bodyR13_16" color="textSoft">
        {period}
      </Text>
    </div>
    {children}
  </div>
);
