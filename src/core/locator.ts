import { log } from './log';

// biome-ignore lint/suspicious/noExplicitAny: a class is looked up by itself, whatever its constructor takes
export type Type<T> = abstract new (...args: any[]) => T;

/**
 * How long an instance lives. `page`: each `<Provide>` has its own. `player`: shared until the player leaves, and the
 * next one gets a new one. `client`: shared for good, so it holds nothing of a player's.
 */
type Life = 'page' | 'player' | 'client';

interface Options {
  /** The instance is built when the client starts, since it has to hear what happens before anyone looks at it. */
  eager?: boolean;
}

interface Entry extends Options {
  life: Life;
  build: () => unknown;
  shared?: { instance: unknown };
}

const entries = new Map<Type<unknown>, Entry>();

function find(type: Type<unknown>): Entry {
  const entry = entries.get(type);
  if (!entry) throw new Error(`${type.name} is not registered`);
  return entry;
}

function end(type: Type<unknown>, entry: Entry): void {
  const instance = entry.shared?.instance as { dispose?(): void } | undefined;
  entry.shared = undefined;
  try {
    instance?.dispose?.();
  } catch (error) {
    // An instance that fails to end must not keep the others, and with them the player's data, alive.
    log('locator', `${type.name} could not be ended`, error);
  }
}

/**
 * Finds services and state objects by their class. Each class enters itself at the end of its own file: code
 * that can ask for it has loaded it.
 */
export const locator = {
  /** Enters a class. The last entry counts, so that a test can put its own in place of another. */
  register<T>(type: Type<T>, build: () => T, life: Life, options: Options = {}): void {
    entries.set(type, { build, life, ...options });
  },

  /** The instance that the whole client shares, built when first asked for. */
  get<T>(type: Type<T>): T {
    const entry = find(type);
    if (entry.life === 'page')
      throw new Error(`${type.name} is a page's own: it needs a <Provide> around it`);
    entry.shared ??= { instance: entry.build() };
    return entry.shared.instance as T;
  },

  /** A new instance of one's own. The caller disposes of it. */
  create: <T>(type: Type<T>): T => find(type).build() as T,

  startEager(): void {
    for (const [type, { eager }] of entries) {
      try {
        if (eager) locator.get(type);
      } catch (error) {
        // A stored value that one of these classes can't read must not keep the client from starting.
        log('locator', `${type.name} could not be started`, error);
      }
    }
  },

  /** Ends every instance that belongs to the player. See `endPlayer` in core/player, which leaves nothing else. */
  endPlayer(): void {
    for (const [type, entry] of entries) if (entry.life === 'player') end(type, entry);
    locator.startEager();
  },
};
