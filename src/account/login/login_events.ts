import type { LoginOutcome } from './login_answer';
import type { LoginRoad } from './login_steps';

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

export type UserEvent =
  /** The player is logged in, and their record is there. Comes once for each player, however they came in. */
  | { type: 'loggedIn'; road: LoginRoad }
  /** Nothing of the player is left by now. */
  | ({ type: 'loggedOut' } & Logout)
  /** The player is logged out here, but the back-end has refused to end the login. */
  | { type: 'logoutRefused' }
  /** A login that was kept owes a code again, or a new password. */
  | { type: 'asked'; outcome: LoginOutcome; username: string };
