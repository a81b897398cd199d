import { aFlag, anInt, asList, asText, type JsonMap } from '../json';
import { tr } from '../language/tr';

/** Each unit in minutes. A month has 30 days here, a year 365, and what never ends takes 100 years. */
const UNITS = {
  minutes: 1,
  hours: 60,
  days: 1_440,
  weeks: 10_080,
  months: 43_200,
  years: 525_600,
  infinite: 52_560_000,
};
export type TimeUnitEnum = keyof typeof UNITS;

export const TimeUnitEnum = {
  fromString: (name: string): TimeUnitEnum =>
    Object.hasOwn(UNITS, name) ? (name as TimeUnitEnum) : 'minutes',
};

/** A length of time as players choose it. */
export interface TimeModel {
  readonly unit: TimeUnitEnum;
  readonly value: number;
  /** The key of a text that stands in place of the usual words. */
  readonly customTr?: string;
}

const LARGEST_FIRST = ['years', 'months', 'weeks', 'days', 'hours'] as const;

export const TimeModel = {
  /** Written in the largest unit that leaves no rest. */
  fromMinutes(minutes: number): TimeModel {
    const unit = LARGEST_FIRST.find((one) => minutes % UNITS[one] === 0) ?? 'minutes';
    return { unit, value: minutes / UNITS[unit] };
  },

  minutes: ({ unit, value }: TimeModel): number => UNITS[unit] * value,

  /** "3 weeks" */
  text({ unit, value, customTr }: TimeModel): string {
    if (customTr) return tr(customTr);
    const one = unit.replace(/s$/, '').toUpperCase();
    if (unit === 'infinite') return tr(`USER.TIME_OUT.${one}.TITLE`);
    // Some languages have several plurals.
    return `${value} ${tr(`USER.TIME_OUT.${one}${value === 1 ? '' : 'S'}.TITLE`, { count: value })}`;
  },
};

/** The lengths that a partner offers: numbers by their unit, and whether there is one without an end. */
export function readTimeLimits(offered: JsonMap): TimeModel[] {
  const units = ['minutes', 'hours', 'days', 'weeks', 'months', 'years'] as const;
  const limits: TimeModel[] = units.flatMap((unit) =>
    asList(offered[unit]).flatMap((value) => {
      const count = anInt(value);
      return count ? [{ unit, value: count }] : [];
    }),
  );
  const customTr = asText(offered.infinite_tr) || undefined;
  return aFlag(offered.infinite)
    ? [...limits, { unit: 'infinite', value: 1, ...(customTr && { customTr }) }]
    : limits;
}
