/** Days are local dates at midnight. */
export const dayOf = (date: Date): Date => new Date(date.getFullYear(), date.getMonth(), date.getDate());

export const addDays = (day: Date, count: number): Date =>
  new Date(day.getFullYear(), day.getMonth(), day.getDate() + count);

/** The same day of another month, or its last where that has no such day. */
export function inMonth(day: Date, year: number, month: number): Date {
  const last = new Date(year, month + 1, 0).getDate();
  return new Date(year, month, Math.min(day.getDate(), last));
}

export const within = (day: Date, first: Date, last: Date): Date =>
  day < first ? first : day > last ? last : day;

/** The days of a month, after as many gaps as its first week begins with. */
export function monthGrid(day: Date, firstWeekday: number): (Date | null)[] {
  const start = new Date(day.getFullYear(), day.getMonth(), 1);
  const gaps = (start.getDay() - firstWeekday + 7) % 7;
  const length = new Date(day.getFullYear(), day.getMonth() + 1, 0).getDate();
  return [...Array<null>(gaps).fill(null), ...Array.from({ length }, (_, index) => addDays(start, index))];
}
