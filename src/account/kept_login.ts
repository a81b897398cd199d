import { asFlag, asText, isMap } from '@/core/json';
import type { Disposer } from '@/core/notifier';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { TabStore } from '@/core/storage/tab_store';

/**
 * What a login is restored with. Only the requests that restore it, and addresses of the partner's own, may hold its tokens:
 * no log, no other host.
 */
export type Login = {
  readonly userId: string;
  readonly authToken: string;
  /** Given only to those who want to be remembered. */
  readonly jweToken: string;
  readonly isRemembered: boolean;
  /** Set while a child account is used: the currency of the account above it. */
  readonly parentCurrency: string;
};

const KEY = `${OF_PLAYER}login`;

function readLogin(value: unknown): Login | null {
  if (!isMap(value)) return null;
  const { userId, authToken, jweToken, isRemembered, parentCurrency } = value;
  if (!asText(userId) || !asText(authToken)) return null;
  return {
    userId: asText(userId),
    authToken: asText(authToken),
    jweToken: asText(jweToken),
    isRemembered: asFlag(isRemembered),
    parentCurrency: asText(parentCurrency),
  };
}

export const keptLogin = {
  read: (): Login | null => readLogin(TabStore.get(KEY, {})) ?? readLogin(Store.get(KEY, {})),

  /** Who doesn't want to be remembered stays logged in over a reload, until the browser is closed. */
  write(login: Login): void {
    const [storage, other] = login.isRemembered ? [Store, TabStore] : [TabStore, Store];
    storage.set(KEY, login);
    other.delete(KEY);
  },
};

/** All tabs of a browser have the same player. */
export class OtherTabs<Reason extends string> {
  private readonly channel = new BroadcastChannel('player');

  tell = (word: Login | Reason | 'who'): void => this.channel.postMessage(word);

  /**
   * `onWho`: a tab has just been opened, and knows of nobody.
   * `onLogout`: every tab says why the player is gone, since nobody knows which is looked at.
   */
  listen(onLogin: (login: Login) => void, onLogout: (reason: Reason) => void, onWho: () => void): Disposer {
    this.channel.onmessage = ({ data }) => {
      if (data === 'who') return onWho();
      if (typeof data === 'string') return onLogout(data as Reason);
      const login = readLogin(data);
      if (login) onLogin(login);
    };
    return () => this.channel.close();
  }
}
