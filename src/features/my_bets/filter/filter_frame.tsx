import type { ReactNode } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { type BetHistoryFilterModel, isSameFilter } from '../domain/bet_history_filter';
import styles from './filter_frame.module.css';

export interface BetHistoryFilterProps {
  /** In force, and where "Reset" leads. */
  filter: BetHistoryFilterModel;
  initial: BetHistoryFilterModel;
}

interface FilterFrameProps extends BetHistoryFilterProps {
  /** As the player has changed it. */
  draft: BetHistoryFilterModel;
  onReset: () => void;
  /** Keys of the texts begin with it. */
  texts: string;
  children: ReactNode;
}

/** Which bets a history shows. Closes with the filter, or with nothing when the player went back. */
export function FilterFrame({ filter, initial, draft, onReset, texts, children }: FilterFrameProps) {
  const tr = useTr();
  const close = useClose();
  // Days of one's own are to be named first.
  const hasPeriod = draft.period.seconds !== null || draft.dateRange !== null;
  return (
    <Page
      appBar={
        <MainAppBar
          title={tr(`${texts}.TITLE`)}
          actions={
            !isSameFilter(draft, initial) && (
              <NorvoButton style="text" text={tr(`${texts}.RESET_BUTTON`)} onTap={onReset} />
            )
          }
        />
      }
      foot={
        <NorvoButton
          isWide
          style="secondary"
          text={tr(`${texts}.SHOW_BUTTON`)}
          isEnabled={hasPeriod && !isSameFilter(draft, filter)}
          onTap={() => close(draft)}
        />
      }
    >
      <div className={styles.fields}>{children}</div>
    </Page>
  );
}
