import { log } from '@/core/log';
import type { Disposer } from '@/core/notifier';
import { openChannel } from '@/core/storage/open_channel';
import { asLogin, type Login } from './kept_login';
import type { Logout, LogoutReason } from './login_events';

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
      const login = asLogin(data);
      if (login) onLogin(login);
    };
    return () => {
      this.channel.close();
      this.release();
    };
  }
}
