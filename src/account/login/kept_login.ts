import { asFlag, asInt, asText, isMap } from '@/core/json';
import { OF_PLAYER } from '@/core/storage/of_player';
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

export function asLogin(value: unknown): Login | null {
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
    const [ofTab, ofAll] = [TabStore, Store].map((storage) => asLogin(storage.get(KEY, {})));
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
