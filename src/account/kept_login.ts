import { asFlag, asInt, asText, isMap } from '@/core/json';
import { log } from '@/core/log';
import type { Disposer } from '@/core/notifier';
import { OF_PLAYER } from '@/core/storage/of_player';
import { openChannel } from '@/core/storage/open_channel';
import { Store } from '@/core/storage/store';
import { TabStore } from '@/core/storage/tab_store';

/**
 * What a login is restored with. Its tokens may stand only in the requests that restore it, and in addresses that
 * the partner's own documents name: in no log, and in nothing that anybody else can name.
 */
export type Login = {
  readonly userId: string;
  readonly authToken: string;
  /** Given only to players who want to be remembered. */
  readonly jweToken: string;
  readonly isRemembered: boolean;
  /** Set while a child account is used: the currency of the account above it. */
  readonly parentCurrency: string;
  /** The account that the player has logged in to. What they keep on this device is theirs in all their accounts. */
  readonly person: string;
  /**
   * The back-end sends codes by this name, should the login owe one before the player's record is there.
   * Empty until the record has come.
   */
  readonly username?: string;
  /** Sums can be on screen before the player's record, which tells their currency. Empty until the record has come. */
  readonly currency?: string;
  /** When the player logged in. Of two players in two tabs the browser belongs to the one who came last. */
  readonly since: number;
};

/** Whether `one` gives way to `other`. Where both players came in at one moment, all tabs have to choose the same. */
export const isBefore = (one: Login, other: Login): boolean =>
  one.since < other.since || (one.since === other.since && one.authToken < other.authToken);

const KEY = `${OF_PLAYER}login`;

function readLogin(value: unknown): Login | null {
  if (!isMap(value)) return null;
  const { userId, authToken, jweToken, isRemembered, parentCurrency, person, username, currency, since } =
    value;
  if (!asText(userId) || !asText(authToken)) return null;
  return {
    userId: asText(userId),
    authToken: asText(authToken),
    jweToken: asText(jweToken),
    isRemembered: asFlag(isRemembered),
    parentCurrency: asText(parentCurrency),
    person: asText(person) || asText(userId),
    username: asText(username),
    currency: asText(currency),
    since: asInt(since),
  };
}

export const keptLogin = {
  /**
   * Where this tab's login and that of all tabs differ, the later one: another tab may have changed
   * the player while this one slept.
   */
  read(): Login | null {
    const [ofTab, ofAll] = [TabStore, Store].map((storage) => readLogin(storage.get(KEY, {})));
    return ofTab && ofAll && isBefore(ofTab, ofAll) ? ofAll : (ofTab ?? ofAll ?? null);
  },

  /** A player who doesn't want to be remembered stays logged in over a reload, until the browser is closed. */
  write(login: Login): void {
    const [storage, other] = login.isRemembered ? [Store, TabStore] : [TabStore, Store];
    storage.set(KEY, login);
    other.delete(KEY);
  },
};

/** What restores a login, and nothing else of it. */
export type Tokens = Pick<Login, 'userId' | 'authToken' | 'jweToken'>;

const OWED_KEY = 'owed_logouts';
const MOST_OWED = 5;

/** By `authToken`: the player's id and the `jweToken`, in one text. */
const readOwed = () => Store.get<{ [authToken: string]: string }>(OWED_KEY, {});

function writeOwed(owed: readonly [string, string][]): void {
  if (owed.length) Store.set(OWED_KEY, Object.fromEntries(owed.slice(-MOST_OWED)));
  else Store.delete(OWED_KEY);
}

/**
 * Logins that the player has ended without the back-end having heard of it yet: their tokens would stay good for
 * whoever finds them. Nobody is ever logged in by these.
 */
export const owedLogouts = {
  read: (): Tokens[] =>
    Object.entries(readOwed()).map(([authToken, others]) => {
      const [userId = '', jweToken = ''] = others.split(' ');
      return { userId, authToken, jweToken };
    }),
  add: ({ userId, authToken, jweToken }: Tokens): void =>
    writeOwed([...Object.entries(readOwed()), [authToken, `${userId} ${jweToken}`]]),
  remove: ({ authToken }: Tokens): void =>
    writeOwed(Object.entries(readOwed()).filter(([token]) => token !== authToken)),
};

/** Why a player is no longer logged in. */
export type LogoutReason =
  | 'player'
  /** The back-end has ended the login in the middle of things. */
  | 'backEnd'
  /** The login that was kept is no longer good: noticed at the start, or while the player was at it. */
  | 'expired'
  | 'expiredInUse'
  /** What players impose on themselves, to be safe from gambling. */
  | 'timeOut'
  | 'exclusion'
  | 'closure'
  /** A national register keeps the player from gambling. */
  | 'register'
  /** The time that players have allowed themselves is used up. */
  | 'dayOver'
  | 'weekOver'
  | 'monthOver'
  /** The same, where the back-end doesn't say which time. */
  | 'timeOver'
  /** The back-end has closed or blocked the account. */
  | 'barred'
  /** It lets nobody in from where the player is, like another country. */
  | 'place'
  /** The answer to a break or a closure was lost, and the login has been refused since. */
  | 'breakLikely'
  | 'closureLikely';

export interface Logout {
  reason: LogoutReason;
  /** When the player may come back, by the back-end's clock. */
  until?: number | undefined;
}

const LOCK = 'player';

/** All tabs of a browser have the same player. */
export class OtherTabs {
  private readonly channel = openChannel('player');
  /** Lets go of the lock that tells of a player here. */
  private letGo: (() => void) | null = null;

  /** Asks the other tabs who is logged in, since this one has just been opened, or has slept. */
  readonly ask = (): void => this.channel.postMessage('who');
  readonly tellLogin = (login: Login): void => this.channel.postMessage(login);
  /** Sent as one text, which tabs with another version of the client understand, too. */
  readonly tellLogout = ({ reason, until }: Logout): void =>
    this.channel.postMessage(until ? `${reason} ${until}` : reason);

  /**
   * Tells the other tabs that there is a player in this one. Phones freeze tabs that nobody looks at: those answer
   * no question, but they keep a lock of the browser's, and lose it only when they are closed.
   */
  hold(): void {
    if (this.letGo) return;
    const left = new Promise<void>((resolve) => {
      this.letGo = resolve;
    });
    // Pages that came over an unsafe connection have no `locks`.
    navigator.locks
      ?.request(LOCK, { mode: 'shared' }, () => left)
      .catch((error) => log('OtherTabs', 'new tabs take this one for closed', error));
  }

  release(): void {
    this.letGo?.();
    this.letGo = null;
  }

  /** Whether there is a player in any tab but this one. */
  async havePlayer(): Promise<boolean> {
    // Where the browser forbids locks, no other tab holds one either.
    const { held = [] } = (await navigator.locks?.query().catch(() => null)) ?? {};
    return held.filter(({ name }) => name === LOCK).length > Number(this.letGo !== null);
  }

  /** `onLogout`: every tab says why the player is gone, since nobody knows which is looked at. */
  listen(onLogin: (login: Login) => void, onLogout: (logout: Logout) => void, onAsked: () => void): Disposer {
    this.channel.onmessage = ({ data }) => {
      if (data === 'who') return onAsked();
      if (typeof data === 'string') {
        const [reason, until] = data.split(' ');
        return onLogout({ reason: reason as LogoutReason, until: Number(until) || undefined });
      }
      const login = readLogin(data);
      if (login) onLogin(login);
    };
    return () => {
      this.channel.close();
      this.release();
    };
  }
}
