import { ValueNotifier } from '../notifier';

const HALF_HOUR_MS = 1_800_000;
/** The zones that aren't half hours from the others: Nepal's, and that of the Chatham Islands in winter and summer. */
const ODD_ZONES_MS = [5.75, 12.75, 13.75].map((hours) => hours * 2 * HALF_HOUR_MS);
/** A clock that was set by hand shows the right minute, or nearly. */
const NEARLY_MS = 300_000;
const DAY_MS = 86_400_000;
/** No time zones are further apart. */
const MOST_APART_MS = 26 * 2 * HALF_HOUR_MS;

/** The host's time less that of `performance.now()`, which nobody can set. Null until the host has told it. */
let origin: number | null = null;

/**
 * The time by the clock of the client's host, in whole milliseconds, for all that is compared with times of the back-end.
 * Device clocks can be wrong by hours, and jump when they are put right.
 */
export const now = (): number => (origin === null ? Date.now() : Math.floor(performance.now() + origin));

/** False until the host has told the time: `now` is the device's time until then. */
export const isTimeKnown = (): boolean => origin !== null;

/** Nothing that happens from now on can be older than this, however far the device's clock is ahead. */
export const earliestNow = (): number => (origin === null ? Date.now() - DAY_MS : now());

/**
 * How far the device's clock is ahead, in milliseconds. Players who don't find the time zone set the clock instead,
 * and read all times by it. A clock that is merely wrong moves no kick-off. Listeners are also told when a new day
 * begins, when it turns out to be another day than `now` had until then, and in another time zone.
 */
export const clockShift = new ValueNotifier(0);

/** A moment as the player's own clock has it. */
export const onOwnClock = (time: number): Date => new Date(time + clockShift.value);

/** The moment that the player means by a date on their own clock. */
export const momentOf = (date: Date | number): number => Number(date) - clockShift.value;

/** The end of a moment's day, by the calendar: not every day has 24 hours. */
export const midnightAfter = (time: number): number => momentOf(onOwnClock(time).setHours(24, 0, 0, 0));

/** The beginning of a moment's day. */
export const midnightBefore = (time: number): number => momentOf(onOwnClock(time).setHours(0, 0, 0, 0));

/** How far a clock is ahead because it shows the time of another zone. 0 for a clock that is merely wrong. */
function shiftOf(ahead: number): number {
  const shifts = [Math.round(ahead / HALF_HOUR_MS) * HALF_HOUR_MS];
  // A clock that is only a quarter of an hour ahead doesn't show the time of another zone.
  if (Math.abs(ahead) >= HALF_HOUR_MS) {
    const zone = new Date().getTimezoneOffset() * 60_000;
    shifts.push(...ODD_ZONES_MS.map((odd) => odd + zone));
  }
  const shift = shifts.find((one) => Math.abs(ahead - one) <= NEARLY_MS) || 0;
  // Whoever sets the date forward, as for a game that gives something each day, is in no other zone.
  return Math.abs(shift) === DAY_MS || Math.abs(shift) > MOST_APART_MS ? 0 : shift;
}

/** A timer can be early by a moment, and would find the old day still there. */
const PAST_MIDNIGHT_MS = 100;
let midnight: ReturnType<typeof setTimeout> | undefined;

/** Tells a page that stays open overnight that what it calls today was yesterday. */
function waitForMidnight(): void {
  clearTimeout(midnight);
  midnight = setTimeout(tellNewDates, midnightAfter(now()) - now() + PAST_MIDNIGHT_MS);
}

/** Has all dates written anew: another day has begun, or the device shows the time of another zone. */
export function tellNewDates(): void {
  waitForMidnight();
  clockShift.notifyListeners();
}

/** Reads the time from an answer that its host has just made. `askedAt` is when it was asked, by `performance.now()`. */
export function learnTime({ headers }: Response, askedAt = performance.now()): void {
  const madeAt = Date.parse(headers.get('date') ?? '');
  if (Number.isNaN(madeAt)) return;
  const heardAt = performance.now();
  // A cache on the way tells how long it has had the answer.
  const earliest = madeAt + (Number(headers.get('age')) || 0) * 1_000;
  const latest = earliest + 1_000 + heardAt - askedAt;
  // A time that can be right stays, or countdowns would jump with each answer.
  const known = now();
  const isRight = known >= earliest && known <= latest;
  origin = (isRight ? known : (earliest + latest) / 2) - heardAt;
  const before = clockShift.value;
  clockShift.value = shiftOf(Date.now() - now());
  const isSameDay = midnightBefore(known) === midnightBefore(now());
  if (clockShift.value === before && !isSameDay) clockShift.notifyListeners();
  waitForMidnight();
}
