import type { Disposer } from '@/core/notifier';
import { midnightAfter, now } from '@/core/time/now';

export interface PrematchFilterTimeModel {
  name: string;
  titleKey: string;
  /** From now on; 0 for no limit. */
  seconds: number;
}

const HIGHLIGHTS = { name: 'Highlights', titleKey: 'PRE_MATCH.FILTER.HIGHLIGHTS', seconds: 0 };
const ALL = { name: 'All', titleKey: 'PRE_MATCH.FILTER.ALL', seconds: 0 };
const TODAY = { name: 'Today', titleKey: 'PRE_MATCH.FILTER.TODAY', seconds: 0 };

/** The choices above the prematch menu. Only sports have highlights. */
export const getPrematchFilterTimes = (withHighlights: boolean): PrematchFilterTimeModel[] => [
  ...(withHighlights ? [HIGHLIGHTS] : []),
  ALL,
  TODAY,
  ...[3, 6, 12, 24, 48, 72].map((hours) => ({
    name: `${hours} hours`,
    titleKey: `PRE_MATCH.FILTER.HOURS_${hours}`,
    seconds: hours * 3_600,
  })),
];

export const isHighlights = ({ name }: PrematchFilterTimeModel): boolean => name === HIGHLIGHTS.name;
export const isToday = ({ name }: PrematchFilterTimeModel): boolean => name === TODAY.name;

const secondsTo = (time: number): number => Math.round((time - now()) / 1_000);

export const getSecondsToMidnight = (): number => secondsTo(midnightAfter(now()));

/** How far from now the chosen window reaches; 0 for no limit. */
export const getSeconds = (filter: PrematchFilterTimeModel): number | 'today' =>
  isToday(filter) ? 'today' : filter.seconds;

export const secondsFromNow = (seconds: number | 'today'): number =>
  // Never 0, which means no limit: in the day's last second all games would come.
  seconds === 'today' ? Math.max(1, getSecondsToMidnight() - 1) : seconds;

const STEP_MS = 600_000;

/** The last full ten minutes, counted from midnight: in Nepal and on the Chatham Islands that falls between those of UTC. */
function lastStep(): number {
  const midnight = midnightAfter(now());
  return midnight - Math.ceil((midnight - now()) / STEP_MS) * STEP_MS;
}

/**
 * For `whileHeard`: calls `ask` at every full ten minutes, or once they are seen to have passed, and when the host tells
 * another time than the device. "Today" is asked for as a time from now, which moves on with the clock while midnight
 * stands still. A new day begins with its own games.
 */
export function keepToday(ask: () => void): () => Disposer {
  let asked = lastStep();
  const look = () => {
    if (lastStep() === asked) return;
    asked = lastStep();
    ask();
  };
  return () => {
    look();
    const timer = setInterval(look, 2_000);
    return () => clearInterval(timer);
  };
}

/** When "today" ends. In the last hour it takes in the next day: too little is left to show. */
export function endOfToday(): number {
  const midnight = midnightAfter(now());
  return getSecondsToMidnight() > 3_600 ? midnight : midnightAfter(midnight);
}

export const getTimeAfter23 = (): number => secondsTo(endOfToday());
