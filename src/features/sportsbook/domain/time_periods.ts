import { asList, asMap } from '@/core/json';
import { asWords } from '@/core/words';

/** A window of time, in seconds from now. */
export interface TimePeriod {
  /** A key of a text, or the text itself. */
  label: string;
  from: number;
  to: number;
}

export interface UpcomingMatchesPageArgs {
  /** The windows to choose from, as JSON: a reload keeps plain texts and numbers alone. */
  periods?: string;
  /** The place of the open window among them. */
  chosen?: number;
}

const MINUTE = 60;

export const defaultTimePeriods: readonly TimePeriod[] = readTimePeriods([
  { label: '0-15m', value: '0-15' },
  { label: '15-30m', value: '15-30' },
  { label: '30-60m', value: '30-60' },
]);

/**
 * The windows of a partner's options, such as {"label": "0–15 min", "value": "0-15"}. Where only an end is written, a
 * window begins at the end of the one before. An empty list leaves nothing to choose.
 */
export function readTimePeriods(options: unknown): readonly TimePeriod[] {
  if (options == null) return defaultTimePeriods;
  const periods: TimePeriod[] = [];
  for (const { label, value } of asList(options).map(asMap)) {
    const [, from, to] = /(?:^|(\d*)\s*-)\s*(\d+)\s*$/.exec(String(value ?? '')) ?? [];
    if (!label || !to) continue;
    const begin = from ? Number(from) * MINUTE : (periods.at(-1)?.to ?? 0);
    periods.push({ label: asWords(label), from: begin, to: Number(to) * MINUTE });
  }
  return periods;
}
