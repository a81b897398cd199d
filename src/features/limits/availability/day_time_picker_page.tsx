/*
 * Lets the player choose a start and an end for one day, checks the pair at every render and hands
 * it back to whoever opened the page. It saves nothing itself: the caller decides what becomes of
 * the result. Both times live in local state until the page closes.
 */
import { useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { TimeField } from '@/components/fields/time_field';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import styles from './availability.module.css';
import { type AvailabilitySchedule, faultOf, type Weekday, weekdays } from './availability_schedule';

interface DayTimePickerProps {
  /**
   * Gives the page its title and goes back unchanged with the chosen hours.
   */
  day: Weekday;
  /** The hours in force: new ones can't be shorter. */
  saved?: AvailabilitySchedule | undefined;
}

/**
 * Asks for the hours that the player has off on one day of each week. Closes with them, or with nothing if the player
 * goes back.
 */
export function DayTimePickerPage({ day, saved }: DayTimePickerProps) {
  const tr = useTr();
  const close = useClose();
  // Empty means not chosen yet, which is how a day without saved hours begins.
  const [from, setFrom] = useState(saved?.from ?? '');
  const [to, setTo] = useState(saved?.to ?? '');
  // Null also while a time is missing, which is why the save button checks for empty fields as
  // well. With 22:00 to 23:00 saved, 22:30 to 23:00 is refused, being 30 minutes instead of 60,
  // while 20:00 to 21:00 passes: the length counts, not the place in the day.
  const fault = faultOf(from, to, saved);
  // The result has no stored part, so the request is built from the new times and not from the
  // entry that the back-end gave.
  return (
    <Page
      appBar={<MainAppBar title={tr(weekdays[day])} />}
      foot={
        <div className={styles.ways}>
          <NorvoButton isWide style="quiet" text={tr('COMMON.CANCEL')} onTap={() => close()} />
          <NorvoButton
            isWide
            style="neutral"
            text={tr('COMMON.SAVE')}
            isEnabled={from !== '' && to !== '' && fault === null}
            onTap={() => close({ day, from, to })}
          />
        </div>
      }
    >
      <div className={styles.fields}>
        <TimeField
          label={tr('AVAILABILITY_PERIOD.START_TIME')}
          value={from}
          onChanged={setFrom}
          hasError={fault !== null}
        />
        <TimeField
          label={tr('AVAILABILITY_PERIOD.END_TIME')}
          value={to}
          onChanged={setTo}
          hasError={fault !== null}
        />
        <Text style="bodyR13_16" color="danger" role="status" className={styles.fault}>
          {fault && (
            <>
              <Icon name="clear" size={16} />
              <span>{tr(fault)}</span>
            </>
          )}
        </Text>
      </div>
    </Page>
  );
}
