/** Days are local dates at midnight. */
export const dayOf = (date: Date): Date => new Date(date.getFullYear(), date.getMonth(), date.getDate());

export const addDays = (day: Date, count: number): Date =>
  new Date(day.getFullYear(), day.getMonth(), day.getDate() + count);

/** The day of this number in another month, or that month's last where it has no such day. */
export function inMonth(day: Date, year: number, month: number): Date {
  const last = new Date(year, month + 1, 0).getDate();
  return new Date(year, month, Math.min(day.getDate(), last));
}

export const within = (day: Date, first: Date, last: Date): Date =>
  day < first ? first : day > last ? last : day;

export const monthOf = (day: Date): Date => new Date(day.getFullYear(), day.getMonth(), 1);

export const isSameDay = (a: Date | null | undefined, b: Date | null | undefined): boolean =>
  Boolean(a && b && a.getTime() === b.getTime());

/** 1 is Monday, with which every week begins, and 7 Sunday. */
export const weekdayOf = (day: Date): number => day.getDay() || 7;

export function daysOfMonth(month: Date): Date[] {
  const length = new Date(month.getFullYear(), month.getMonth() + 1, 0).getDate();
  return Array.from({ length }, (_, index) => addDays(monthOf(month), index));
}
