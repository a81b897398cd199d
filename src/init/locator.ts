import { log } from '@/core/log';

// biome-ignore lint/suspicious/noExplicitAny: a class is looked up by itself, whatever its constructor takes
export type Type<T> = abstract new (...args: any[]) => T;

interface Entry {
  build: () => unknown;
  shared?: { instance: unknown };
  eager: boolean;
}

const entries = new Map<Type<unknown>, Entry>();

function find(type: Type<unknown>): Entry {
  const entry = entries.get(type);
  if (!entry) throw new Error(`${type.name} is not registered`);
  return entry;
}

/** Where services and state objects are found by their class. Filled once, before anything else runs. */
export const locator = {
  /** `eager`: built when the client starts, since it has to hear what happens before anyone looks at it. */
  register<T>(type: Type<T>, build: () => T, { eager = false } = {}): void {
    if (entries.has(type)) throw new Error(`${type.name} is registered twice`);
    entries.set(type, { build, eager });
  },

  /** The instance that the whole client shares, built when first asked for. */
  get<T>(type: Type<T>): T {
    const entry = find(type);
    entry.shared ??= { instance: entry.build() };
    return entry.shared.instance as T;
  },

  /** An instance of one's own. Whoever asks disposes of it. */
  create: <T>(type: Type<T>): T => find(type).build() as T,

  startEager(): void {
    for (const [type, { eager }] of entries) {
      try {
        if (eager) locator.get(type);
      } catch (error) {
        // Something stored that one of them can't read must not keep the client from starting.
        log('locator', `${type.name} could not be started`, error);
      }
    }
  },
};
