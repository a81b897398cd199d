import { isAlike } from './alike';
import { type Fields, isMap } from './model';

/** Says whether an object's fields meet a condition; `now` in seconds. */
export type Test = (data: Fields, now: number) => boolean;
type ValueTest = (value: unknown, now: number) => boolean;

const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

// Flags are stored as true or 1 and asked for as either; a missing one is false.
const same = (value: unknown, wanted: unknown): boolean =>
  value === wanted ||
  ((typeof value === 'boolean' || typeof wanted === 'boolean') && Number(value ?? 0) === Number(wanted ?? 0));

const compare =
  (holds: (value: number, limit: number) => boolean) =>
  (limit: unknown): ValueTest =>
  (value) =>
    typeof value === 'number' && holds(value, Number(limit));

const OPERATORS: Record<string, (argument: unknown) => ValueTest> = {
  '@in': (argument) => {
    const list = listOf(argument);
    return (value) => list.some((wanted) => same(value, wanted));
  },
  '@nin': (argument) => {
    const list = listOf(argument);
    return (value) => !list.some((wanted) => same(value, wanted));
  },
  '@ne': (argument) => (value) => !same(value, argument),
  '@gt': compare((value, limit) => value > limit),
  '@gte': compare((value, limit) => value >= limit),
  '@lt': compare((value, limit) => value < limit),
  '@lte': compare((value, limit) => value <= limit),
  /** Compares with the current time plus the given seconds. */
  '@now': (argument) => {
    const test = valueTest(argument);
    return (value, now) => typeof value === 'number' && test(value - now, now);
  },
  /** Language code → text. */
  '@like': (argument) => isAlike(isMap(argument) ? Object.values(argument) : [argument]),
};

function valueTest(condition: unknown): ValueTest {
  if (!isMap(condition)) return (value) => same(value, condition);
  const tests = Object.entries(condition).map(([name, argument]) => {
    const operator = OPERATORS[name];
    if (!operator) throw new Error(`No operator "${name}"`);
    return operator(argument);
  });
  return (value, now) => tests.every((test) => test(value, now));
}

/** The condition map of one level. Undefined when it asks for nothing. */
export function compileCondition(condition: unknown): Test | undefined {
  if (!isMap(condition)) return undefined;
  const tests: Test[] = [];
  for (const [key, value] of Object.entries(condition)) {
    if (key === '@limit' || (isMap(value) && Object.keys(value).length === 0)) continue;
    if (key === '@or' || key === '@and') {
      const parts = listOf(value).map((part) => compileCondition(part) ?? (() => true));
      tests.push(
        key === '@or'
          ? (data, now) => parts.some((part) => part(data, now))
          : (data, now) => parts.every((part) => part(data, now)),
      );
    } else {
      const test = valueTest(value);
      tests.push((data, now) => test(data[key], now));
    }
  }
  if (tests.length < 2) return tests[0];
  return (data, now) => tests.every((test) => test(data, now));
}

/** The seconds from now at which a condition on the start time, anywhere inside, changes its answer. */
export function startWindows(condition: unknown): number[] {
  if (Array.isArray(condition)) return condition.flatMap(startWindows);
  if (!isMap(condition)) return [];
  return Object.entries(condition).flatMap(([key, value]) =>
    key === '@now' && isMap(value) ? Object.values(value).map(Number) : startWindows(value),
  );
}
