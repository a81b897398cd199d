/*
 * Shows the player's hours off for the seven days of the week and lets them change, delete or
 * reset them day by day. These actions alter a draft in the provider and send nothing themselves.
 * The button in the foot sends the week as a whole, after a password and, where one is wanted, a
 * code. The page and its day cards read the same provider, so a choice made in a card is what
 * enables the button. Changes leave the draft once a save has succeeded, and stay there when it
 * fails.
 */
import { useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Kept } from '@/components/common/kept';
import { writeTime } from '@/components/fields/time_field';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { Provide, useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { tr } from '@/core/language/tr';
import { timeFormat } from '@/core/time/time_format';
import { confirmIfAsked } from '@/features/login/shared/confirm_by_code';
import { MainNavigator } from '@/navigation/main_navigator';
import { TabWithFoot } from '@/navigation/page/tab_with_foot';
import { tellOutcome, tellSaved } from '@/navigation/tell_outcome';
import { useUnsaved } from '@/navigation/use_unsaved';
import { PolicySection } from '../policy_section';
import { askPassword } from './ask_password';
import styles from './availability.module.css';
import { AvailabilityPeriodsProvider } from './availability_periods_provider';
import { type AvailabilitySchedule, type Weekday, weekdayNumbers, weekdays } from './availability_schedule';

const TEXTS = 'AVAILABILITY_PERIOD';

/** In which hours of the week the player neither bets nor plays. */
export const AvailabilityPeriodsPage = () => (
  <Provide type={AvailabilityPeriodsProvider}>
    <Week />
  </Provide>
);

function Week() {
  const tr = useTr();
  const provider = useProviderItself(AvailabilityPeriodsProvider);
  // True once some day's start or end differs from the saved one. Choosing the saved times again
  // therefore doesn't enable the button, although the draft has an entry for that day.
  const canSave = useProvider(AvailabilityPeriodsProvider, (own) => own.canSave);
  const user = useProviderItself(UserProvider);
  const [isSaving, setIsSaving] = useState(false);
  // A function, so that the answer is the one at the time of asking. Changes under way don't count
  // as unsent, but an edit during the save makes a new draft, and that one does.
  useUnsaved(() => provider.hasUnsent);
  const save = async () => {
    const password = await askPassword();
    if (!password) return;
    // Read before the save: a successful one replaces the saved hours and empties the draft, from
    // which this is worked out, so it would be undefined afterwards.
    const { givenUp } = provider;
    setIsSaving(true);
    // The callback takes the code as an argument, so the same draft can go out again with it. The
    // password is asked for once and used for both attempts.
    const outcome = await confirmIfAsked(user.userModel, (code) => provider.saveSchedules(password, code));
    setIsSaving(false);
    if (!outcome) return;
    if (outcome.is === 'done') {
      // Set when hours that are running now were deleted or moved away from the present. It names
      // the end of the old hours, not of the new ones.
      const subTitle = givenUp && tr(`${TEXTS}.RUNNING`, { time: endOf(givenUp) });
      await tellSaved(provider, tr(`${TEXTS}.SUCCESS_TITLE`), { ...(subTitle && { subTitle }) });
    } else await tellOutcome(outcome);
  };
  return (
    <TabWithFoot
      foot={
        <NorvoButton
          isWide
          style="neutral"
          text={tr(`${TEXTS}.SUBMIT_BTN_TITLE`)}
          isLoading={isSaving}
          isEnabled={canSave}
          onTap={save}
        />
      }
    >
      <PolicySection text={tr(`${TEXTS}.DESCRIPTION`)} />
      <div className={styles.week}>
        <Kept answer={provider.saved} skeleton={<WeekSkeleton />}>
          {() => weekdayNumbers.map((day) => <DayScheduleCard key={day} day={day} />)}
        </Kept>
      </div>
    </TabWithFoot>
  );
}

/** When the hours off end, with the day if that is another one. */
function endOf({ day, to, stored }: AvailabilitySchedule): string {
  // Hours from the picker have no stored part and end on the day they begin. Hours from the
  // back-end may end later: with day 5, lastDay 6 and to "02:00", the name of day 6 goes before
  // the time.
  const lastDay = stored?.lastDay ?? day;
  return lastDay === day ? writeTime(to) : `${tr(weekdays[lastDay])} ${writeTime(to)}`;
}

/**
 * A changed day offers Reset alone, so it has to be reset before it can be edited or deleted
 * again. Delete appears where the day has hours.
 */
function DayScheduleCard({ day }: { day: Weekday }) {
  const tr = useTr();
  const provider = useProviderItself(AvailabilityPeriodsProvider);
  // A day that was deleted in the draft gives undefined here, and doesn't fall back to its saved
  // hours.
  const schedule = useProvider(AvailabilityPeriodsProvider, (own) => own.getScheduleForDay(day));
  const hasChanges = useProvider(AvailabilityPeriodsProvider, (own) => own.hasChangesForDay(day));
  const edit = async () => {
    // The picker measures new hours against the saved ones, which set the least length allowed.
    const saved = provider.getOriginalScheduleForDay(day);
    const chosen = await MainNavigator.push('DayTimePickerPage', { day, saved });
    // Going back gives nothing and leaves the draft as it was. Chosen hours carry the day that was
    // passed in, and the provider files them under it.
    if (chosen) provider.setSchedule(chosen);
  };
  return (
    <section className={styles.day}>
      <div className={styles.head}>
        <Text as="h2" style="bodyS16_16">
          {tr(weekdays[day])}
        </Text>
        {hasChanges ? (
          <NorvoButton
            style="text"
            text={tr('COMMON.RESET')}
            onTap={() => provider.resetScheduleForDay(day)}
          />
        ) : (
          <>
            {schedule && (
              <NorvoButton
                style="text"
                text={tr('COMMON.DELETE')}
                onTap={() => provider.deleteSchedule(day)}
              />
            )}
            <NorvoButton style="text" text={tr('COMMON.EDIT')} onTap={edit} />
          </>
        )}
      </div>
      <dl className={styles.times}>
        <Time name="START_TIME" time={schedule && writeTime(schedule.from)} />
        <Time name="END_TIME" time={schedule && endOf(schedule)} />
      </dl>
    </section>
  );
}

/**
 * The name is the last part of a translation key, such as START_TIME. Without a time, a faint
 * prompt to set one takes its place.
 */
function Time({ name, time }: { name: string; time: string | undefined }) {
  const tr = useTr();
  useNotifier(timeFormat, (clock) => clock.value);
  return (
    <div>
      <Text as="dt" style="bodyR13_16" color="textSoft">
        {tr(`${TEXTS}.${name}`)}
      </Text>
      <Text as="dd" style="bodyS14_16" color={time ? undefined : 'textFaint'}>
        {time ? <Figures>{time}</Figures> : tr(`${TEXTS}.SET_TIME`)}
      </Text>
      <Icon name="clock" size={16} />
    </div>
  );
}

/**
 * Goes through the same list of days as the cards do, so as many blocks are shown as cards will
 * follow.
 */
const WeekSkeleton = () => (
  <SkeletonArea className={styles.week}>
    {weekdayNumbers.map((day) => (
      <SkeletonBlock key={day} height={100} radius={16} />
    ))}
  </SkeletonArea>
);
