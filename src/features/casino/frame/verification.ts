import { recordComes } from '@/account/record_comes';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { mayOpen, offerVerification } from '@/features/login/shared/may_use';
import { noteWhereabouts } from '@/navigation/still_here';
import { isCasinoFunModeEnabled } from '../settings';

/** Begins a game with real money: after a login, and where the partner wants it, only for verified players. */
export const playForMoney = (start: () => unknown): Promise<void> =>
  featureUnloginBlocked(async () => (await mayOpen('casino')) && start());

/** Whether the partner lets this player try casino games without money. */
export const canPlayForFree = ({ isLoggedIn, userModel }: UserProvider) =>
  isCasinoFunModeEnabled({ isLoggedIn, isVerified: userModel.isVerified });

/** Begins a game without money: for partners who want it so, after a login, or only for verified players. */
export const playForFree = (start: () => unknown): Promise<void> => {
  const user = locator.get(UserProvider);
  return featureUnloginBlocked(async () => {
    const isStillHere = noteWhereabouts();
    if (!canPlayForFree(user)) await recordComes(user);
    if (!isStillHere()) return;
    return canPlayForFree(user) ? start() : offerVerification('casino');
  }, user.isLoggedIn || canPlayForFree(user));
};
