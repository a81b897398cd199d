import { isMap, type JsonMap } from '../json';

/** Merges `changes` into `target` in place. Null deletes; costs only the size of the change. */
export const deepMergeMap = (target: JsonMap, changes: JsonMap): JsonMap => merge(target, changes, null);

/**
 * As `deepMergeMap`, and marks each object whose known price moves: "status" 1 risen, -1 fallen, 0 neither.
 * What is marked is added to `marked`: whoever keeps the line resets it after a while.
 */
export const deepMergeMapGames = (target: JsonMap, changes: JsonMap, marked: JsonMap[] = []): JsonMap =>
  merge(target, changes, marked);

function merge(target: JsonMap, changes: JsonMap, marked: JsonMap[] | null): JsonMap {
  for (const [key, value] of Object.entries(changes)) {
    // Would reach the prototype of every object.
    if (key === '__proto__') continue;
    const old = target[key];
    if (value === null) delete target[key];
    else if (isMap(old) && isMap(value)) merge(old, value, marked);
    else {
      target[key] = value;
      if (marked && key === 'price' && old !== undefined) {
        target.status = movement(old, value);
        marked.push(target);
      }
    }
  }
  return target;
}

function movement(old: unknown, price: unknown): -1 | 0 | 1 {
  if (typeof old !== 'number' || typeof price !== 'number' || price === 0 || price === old) return 0;
  return price > old ? 1 : -1;
}
