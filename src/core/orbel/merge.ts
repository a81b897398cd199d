import { aNumber, isMap, type JsonMap } from '../json';

/** Hears of each object that changes, or in which another one does. `hasMoved`: a known price of it has moved. */
export type MergeListener = (map: JsonMap, hasMoved: boolean) => void;

/** Merges `changes` into `target` in place. Null deletes; costs only the size of the change. */
export const deepMergeMap = (target: JsonMap, changes: JsonMap): JsonMap => merge(target, changes, null);

/**
 * As `deepMergeMap`, and marks each object whose known price moves: "status" 1 risen, -1 fallen, 0 neither.
 * `CardReader`, which reads the games, resets "status" after a while.
 */
export const deepMergeMapGames = (
  target: JsonMap,
  changes: JsonMap,
  listener: MergeListener = () => {},
): JsonMap => merge(target, changes, listener);

function merge(target: JsonMap, changes: JsonMap, listener: MergeListener | null): JsonMap {
  let hasMoved = false;
  for (const key in changes) {
    // This key would reach the prototype of every object.
    if (key === '__proto__') continue;
    const value = changes[key];
    const old = target[key];
    if (value === null) delete target[key];
    else if (isMap(old) && isMap(value)) merge(old, value, listener);
    else {
      target[key] = value;
      if (listener && key === 'price' && old !== undefined) {
        target.status = movement(old, value);
        hasMoved = true;
      }
    }
  }
  listener?.(target, hasMoved);
  return target;
}

function movement(old: unknown, price: unknown): -1 | 0 | 1 {
  const [from, to] = [aNumber(old), aNumber(price)];
  if (from === undefined || !to || to === from) return 0;
  return to > from ? 1 : -1;
}
