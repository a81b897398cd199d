/*
 * Writes the current time as text, and below it a date if a pattern is given. The moment is read
 * once for each render and goes through one formatter, so time and date can't disagree. The two
 * hooks whose results are dropped must still run: language and time are read directly, not from
 * them.
 */
import { LanguageSystem } from '@/core/language/language_system';
import { formatDate } from '@/core/time/date_format';
import { GlobalClock } from '@/core/time/global_clock';
import { now, onOwnClock } from '@/core/time/now';
import { TimeFormatEnum, timeFormat } from '@/core/time/time_format';
import { Text } from '../text/text';
import { useNotifier, useProvider } from '../use_provider';
import { useLanguage } from '../use_tr';
import styles from './clock_widget.module.css';

/** The time, in the form that the player has chosen. With a pattern the date stands below. */
export function ClockWidget({ dateTimePattern }: { dateTimePattern?: string }) {
  useLanguage();
  useProvider(GlobalClock);
  const is24h = useNotifier(timeFormat, ({ value }) => value === TimeFormatEnum.hours_24);
  const date = onOwnClock(now());
  const write = (pattern: string) => formatDate(date, pattern, LanguageSystem.getIntlCode());
  // Five past three in the afternoon is 15:05:00 by the first pattern, and 03:05:00 with its half
  // of the day by the second.
  const time = write(is24h ? 'HH:mm:ss' : 'hh:mm:ss a');
  // An empty pattern counts as none, too.
  if (!dateTimePattern) {
    return (
      <Text as="time" style="bodyR14" color="clock">
        {time}
      </Text>
    );
  }
  return (
    <Text as="time" style="bodyR14" className={styles.clock}>
      <strong>{time}</strong>
      <Text style="bodyR14" color="textSoft">
        {write(dateTimePattern)}
      </Text>
    </Text>
  );
}
