import { asList, asMap } from '@/core/json';

/** A window of time, in seconds from now. */
export interface TimePeriod {
  /** A key of a text, or the text itself. */
  label: string;
  from: number;
  to: number;
}

const MINUTE = 60;

/** Each window begins where the one before it ends. */
const inTurn = (ends: { label: string; to: number }[]): TimePeriod[] =>
  ends.map((end, i) => ({ ...end, from: ends[i - 1]?.to ?? 0 }));

export const defaultTimePeriods = inTurn([
  { label: '0-15m', to: 15 * MINUTE },
  { label: '15-30m', to: 30 * MINUTE },
  { label: '30-60m', to: 60 * MINUTE },
]);

/**
 * The windows of a partner's options, such as {"label": "0–15 min", "value": "0-15"}. An empty list leaves nothing to
 * choose.
 */
export function readTimePeriods(options: unknown): TimePeriod[] {
  if (options === undefined) return defaultTimePeriods;
  const ends = asList(options).flatMap((option) => {
    const { label, value } = asMap(option);
    const minutes = /(?:^|-)\s*(\d+)\s*$/.exec(String(value ?? ''))?.[1];
    return label && minutes ? [{ label: String(label), to: Number(minutes) * MINUTE }] : [];
  });
  return inTurn(ends);
}
