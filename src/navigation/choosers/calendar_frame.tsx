/*
 * Lays out a calendar as a panel page: the caller's days go in the middle, its foot below, and the
 * title with an optional reset button into the app bar. It holds no choice itself; a tap on reset
 * only calls back to the owner.
 */
import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '../app_bar/main_app_bar';
import { Page } from '../page/page';
import styles from './calendar_frame.module.css';

interface CalendarFrameProps {
  title?: string;
  /** Takes the choice back. Left out while nothing is chosen. */
  onReset?: () => void;
  foot: ReactNode;
  children: ReactNode;
}

export function CalendarFrame({ title, onReset, foot, children }: CalendarFrameProps) {
  const tr = useTr();
  // Without `onReset` this is undefined, and the app bar gets no action.
  const reset = onReset && (
    <BlinkWell className={styles.reset} onTap={onReset}>
      <Text style="btnS16" color="oc1Text">
        {tr('COMPONENTS.CALENDAR.RESET_BUTTON')}
      </Text>
    </BlinkWell>
  );
  return (
    <Page isPanel appBar={<MainAppBar title={title} actions={reset} />} foot={foot}>
      {children}
    </Page>
  );
}
