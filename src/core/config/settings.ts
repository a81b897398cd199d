import { aFlag, aList, aNumber, anInt, aText, isMap, type JsonMap } from '../json';
import { asWords } from '../words';

/** Told of each value that can't be read. Unless this throws, the value is left out, or its fallback holds. */
export type OnWrong = (problem: string) => void;

/** Gives a value as the client wants it, or undefined where the document has something else. */
export type Reader<T> = (value: unknown, onWrong: OnWrong) => T | undefined;

/** One setting of a configuration document. */
export interface Setting<T> {
  /** Names from the document's root, joined by points. "*" is the first member, whatever its name. */
  path: string;
  /** `value` is undefined where the document has nothing. */
  read(value: unknown, onWrong: OnWrong): T;
}

export type Settings = Record<string, Setting<unknown>>;

export type SettingValues<S extends Settings> = { [K in keyof S]: S[K] extends Setting<infer T> ? T : never };

/** PHP writes an object without members as an empty list, and editors leave an empty text where nothing is set. */
const isNothing = (value: unknown) => value === '' || (Array.isArray(value) && !value.length);

function valueAt(document: JsonMap, path: string, onWrong: OnWrong): unknown {
  let value: unknown = document;
  for (const name of path.split('.')) {
    if (value === undefined || value === null || isNothing(value)) return undefined;
    if (!isMap(value)) return onWrong(`no object around ${name}`);
    value = name === '*' ? Object.values(value)[0] : value[name];
  }
  return value ?? undefined;
}

/** Reads every setting, so that nothing of an older document survives. */
export function readSettings<S extends Settings>(
  settings: S,
  document: JsonMap,
  onWrong: OnWrong,
): SettingValues<S> {
  const values = Object.entries(settings).map(([name, { path, read }]) => {
    const wrongHere: OnWrong = (problem) => onWrong(`${path}: ${problem}`);
    return [name, read(valueAt(document, path, wrongHere), wrongHere)];
  });
  return Object.fromEntries(values);
}

/** How many decimals a number is written with. JavaScript can't write fewer than none, nor very many. */
export const aDecimalCount = (value: unknown) => {
  const count = anInt(value) ?? -1;
  return count >= 0 && count <= 20 ? count : undefined;
};

/** One of an enumeration's values. */
export const memberOf =
  <T extends string | number>(members: Readonly<Record<string, T>>): Reader<T> =>
  (value) =>
    Object.values(members).find((member) => member === (typeof member === 'number' ? aNumber(value) : value));

function* readable<K, T>(
  entries: Iterable<[K, unknown]>,
  read: Reader<T>,
  onWrong: OnWrong,
): Generator<[K, T]> {
  for (const [key, value] of entries) {
    const known = read(value, onWrong);
    if (known === undefined) onWrong(`${key}: unexpected ${typeof value}`);
    else yield [key, known];
  }
}

export const listOf =
  <T>(read: Reader<T>): Reader<T[]> =>
  (value, onWrong) => {
    const items = aList(value);
    return items && Array.from(readable(items.entries(), read, onWrong), ([, item]) => item);
  };

export const mapOf =
  <T>(read: Reader<T>): Reader<Readonly<Record<string, T>>> =>
  (value, onWrong) =>
    isMap(value) ? Object.fromEntries(readable(Object.entries(value), read, onWrong)) : undefined;

export const recordOf =
  <S extends Settings>(settings: S): Reader<SettingValues<S>> =>
  (value, onWrong) =>
    isMap(value) ? readSettings(settings, value, onWrong) : undefined;

export const setting = <T>(path: string, read: Reader<T>, fallback: T): Setting<T> => ({
  path,
  read(value, onWrong) {
    if (value === undefined) return fallback;
    const known = read(value, onWrong);
    if (known === undefined && !isNothing(value)) onWrong(`unexpected ${typeof value}`);
    return known ?? fallback;
  },
});

export const flag = (path: string, fallback = false) => setting(path, aFlag, fallback);
export const text = (path: string, fallback = '') => setting(path, aText, fallback);
/** A text that players read as it stands. */
export const words = (path: string) => setting(path, (value) => asWords(value, null) ?? undefined, '');
export const number = (path: string, fallback = 0) => setting(path, aNumber, fallback);
export const int = (path: string, fallback = 0) => setting(path, anInt, fallback);
export const list = <T>(path: string, item: Reader<T>, fallback: T[] = []) =>
  setting(path, listOf(item), fallback);
export const map = <T>(path: string, value: Reader<T>) =>
  setting(path, mapOf(value), {} as Readonly<Record<string, T>>);

/** An object with settings of its own. Where it is missing, their fallbacks hold. */
export const group = <S extends Settings>(path: string, settings: S) =>
  setting(
    path,
    recordOf(settings),
    readSettings(settings, {}, () => {}),
  );
