import { type SelectionIdentity, type SelectionKey, selectionKey } from '../domain/bet_event_details';

const lastTaps = new WeakMap<object, { key: SelectionKey; at: number }>();

/** Notes a tap on a price, and tells whether it is the second of somebody who means one. `at`: when the finger came down. */
export function noteTap(
  slip: object,
  own: SelectionIdentity,
  at: number,
  withinMs: number,
): 'first' | 'second' {
  const last = lastTaps.get(slip);
  const tap = { key: selectionKey(own), at };
  lastTaps.set(slip, tap);
  return last?.key === tap.key && tap.at - last.at < withinMs ? 'second' : 'first';
}
