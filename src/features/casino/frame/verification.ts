import { casinoIsBlocked } from '@/account/blockers';
import { recordComes } from '@/account/record_comes';
import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { openVerification } from '@/features/profile/shared/open_verification';
import { MainNavigator } from '@/navigation/main_navigator';
import { isCasinoFunModeEnabled } from '../settings';

const TEXTS = 'CASINO.CASINO_GAME_ITEM';

const offerVerification = () =>
  MainNavigator.showAlert(tr(`${TEXTS}.VERIFY_ERROR_TITLE`), {
    subTitle: tr(`${TEXTS}.VERIFY_ERROR_SUBTITLE`),
    confirmButton: { title: tr(`${TEXTS}.VERIFY_BUTTON`), style: 'constructive', onTap: openVerification },
    cancelButton: { title: tr(`${TEXTS}.CANCEL_BUTTON`), style: 'cancel' },
  });

/** Begins a game with real money: after a login, and where the partner wants it, only for verified players. */
export const playForMoney = (start: () => unknown): Promise<void> =>
  featureUnloginBlocked(() => (casinoIsBlocked(locator.get(UserProvider)) ? offerVerification() : start()));

/** Whether the partner lets this player try casino games without money. */
export const canPlayForFree = ({ isLoggedIn, userModel }: UserProvider) =>
  isCasinoFunModeEnabled({ isLoggedIn, isVerified: userModel.isVerified });

/** Begins a game without money: for partners who want it so, after a login, or only for verified players. */
export const playForFree = (start: () => unknown): Promise<void> => {
  const user = locator.get(UserProvider);
  return featureUnloginBlocked(async () => {
    if (!canPlayForFree(user)) await recordComes(user);
    return canPlayForFree(user) ? start() : offerVerification();
  }, user.isLoggedIn || canPlayForFree(user));
};
