import { type SelectionIdentity, type SelectionKey, selectionKey } from '../domain/bet_event_details';

const lastTaps = new WeakMap<object, { key: SelectionKey; at: number }>();

/** Whether a price has been tapped twice, by somebody who means it once. `at`: when the finger came down. */
export function isSecondTap(slip: object, own: SelectionIdentity, at: number, withinMs: number): boolean {
  const last = lastTaps.get(slip);
  const tap = { key: selectionKey(own), at };
  lastTaps.set(slip, tap);
  return last?.key === tap.key && tap.at - last.at < withinMs;
}
