/*
 * Decides whether a player may watch a stream, testing login first and then money.
 */
import { hasSportBetInLast24Hours, type UserModel } from '@/account/user_model';
import type { PartnerStreamConfigModel } from './broadcast_provider';

/** What keeps the player from watching; null for nothing. */
export type Hindrance = 'login' | 'deposit' | null;

export function findHindrance(
  config: PartnerStreamConfigModel,
  isLoggedIn: boolean,
  user: UserModel,
): Hindrance {
  if (!isLoggedIn && !config.isGuest) return 'login';
  const hasBet = config.allow24HoursBalance && hasSportBetInLast24Hours(user);
  if (config.allowZeroBalance || user.balance > 0 || hasBet) return null;
  // Visitors let in as guests but without money must log in before they can deposit.
  return isLoggedIn ? 'deposit' : 'login';
}
