/** The last second of the same local day. */
export const endDateTime = (date: Date): Date =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate(), 23, 59, 59);

export const secondsSinceEpoch = (date: Date): number => Math.trunc(date.getTime() / 1000);
