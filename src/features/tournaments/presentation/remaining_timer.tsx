/*
 * Counts down to the tournament's next moment in days, hours, minutes and seconds.
 */
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { GlobalClock } from '@/core/time/global_clock';
import { now } from '@/core/time/now';
import { nextMoment } from '../domain/stage';
import type { TournamentModel } from '../domain/tournament_model';
import styles from './tournament.module.css';

/**
 * Each entry is a unit, its milliseconds, and the count at which it wraps into the next larger
 * one. With 90,061,000 ms left, 25 hours wrap to 1 and 1501 minutes to 1, giving 01 01 01 01. Days
 * never wrap: a remainder by infinity leaves the number as it is.
 */
const UNITS = [
  ['DAYS', 86_400_000, Number.POSITIVE_INFINITY],
  ['HOURS', 3_600_000, 24],
  ['MINUTES', 60_000, 60],
  ['SECONDS', 1_000, 60],
] as const;

interface RemainingTimerProps {
  tournament: TournamentModel;
  isLarge?: boolean;
}

/** The time that is left until the tournament begins, can't be joined any more, or ends. */
export function TournamentRemainingTimer({ tournament, isLarge = false }: RemainingTimerProps) {
  const tr = useTr();
  // The value isn't needed, only the new render at the clock's ticks.
  useProvider(GlobalClock);
  // Held at zero, so a moment already past shows 00 and no negative figures.
  const left = Math.max(0, nextMoment(tournament) - now());
  return (
    <span className={styles.timer} data-large={isLarge} role="timer">
      {UNITS.map(([unit, ms, most]) => (
        <span key={unit}>
          <b>{String(Math.floor(left / ms) % most).padStart(2, '0')}</b>
          <i>{tr(`TOURNAMENTS.REMAINING_${unit}_${isLarge ? unit : unit[0]}`)}</i>
        </span>
      ))}
    </span>
  );
}
