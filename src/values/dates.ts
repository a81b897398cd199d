/** The last second of the same local day, which can have two hours from 23:00 on. */
export const endDateTime = (date: Date): Date => new Date(new Date(date).setHours(24, 0, 0, 0) - 1_000);

export const secondsSinceEpoch = (date: Date): number => Math.trunc(date.getTime() / 1000);
