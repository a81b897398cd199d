/*
 * Shows a month in a dialog and closes with a day, or with nothing on Cancel. Taps only move the
 * mark: the day is handed over by Done. Since a day is marked from the start, Done works without
 * any tap.
 */
import { useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { dayOf, isSameDay, within } from '@/components/calendar/month';
import { MonthView } from '@/components/calendar/month_view';
import { useTr } from '@/components/use_tr';
import { useClose } from '../route_context';
import styles from './app_date_picker.module.css';
import { DialogFrame } from './dialog_frame';

interface AppDatePickerProps {
  firstDate: Date;
  initialDate: Date;
  lastDate: Date;
}

/** Closes with the day that was chosen. Open it by `MainNavigator.showAppDatePicker`. */
export function AppDatePicker({ firstDate, initialDate, lastDate }: AppDatePickerProps) {
  const tr = useTr();
  const close = useClose();
  const [first, last] = [dayOf(firstDate), dayOf(lastDate)];
  // The starting day is fitted between the first and the last one, so Done can't return one
  // outside them. Only the first render reads it; a later `initialDate` wouldn't move the mark.
  const [day, setDay] = useState(within(dayOf(initialDate), first, last));
  return (
    <DialogFrame label={tr('NAVIGATION.DATE.TITLE')} className={styles.picker}>
      <div className={styles.month}>
        <MonthView
          first={first}
          last={last}
          initial={day}
          isChosen={(other) => isSameDay(other, day)}
          onTap={setDay}
        />
      </div>
      <div className={styles.actions}>
        <NorvoButton text={tr('COMMON.CANCEL')} style="text" onTap={() => close()} />
        <NorvoButton text={tr('COMMON.DONE')} style="secondary" onTap={() => close(day)} />
      </div>
    </DialogFrame>
  );
}
