import { casinoIsBlocked, sportIsBlocked } from '@/account/blockers';
import { recordComesSoon } from '@/account/record_comes';
import { UserProvider } from '@/account/user_provider';
import type { ProductType } from '@/account/wallets';
import { Config } from '@/core/config/config';
import { inThisWallet } from '@/core/in_this_wallet';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { openVerification } from '@/features/profile/shared/open_verification';
import { MainNavigator } from '@/navigation/main_navigator';
import { noteWhereabouts } from '@/navigation/still_here';
import { bettingShops } from '../domain/betting_shops';

const GAMES = 'CASINO.CASINO_GAME_ITEM';
const SPORTS = 'BLOCKERS.SPORT_BLOCKER';

/** Says that only verified players may use a product, and leads them on. */
export function offerVerification(product: ProductType): Promise<void> {
  const cancelButton = { title: tr(`${GAMES}.CANCEL_BUTTON`), style: 'cancel' } as const;
  if (product === 'casino') {
    return MainNavigator.showAlert(tr(`${GAMES}.VERIFY_ERROR_TITLE`), {
      subTitle: tr('CASINO.VERIFY_BY_DOCUMENT'),
      confirmButton: { title: tr(`${GAMES}.VERIFY_BUTTON`), style: 'constructive', onTap: openVerification },
      cancelButton,
    });
  }
  const title = tr(`${SPORTS}.VERIFICATION_REQUIRED`);
  const address = bettingShops();
  const onTap = () => MainNavigator.push('ProductPage', { title, product: address });
  return MainNavigator.showAlert(title, {
    subTitle: tr(`${SPORTS}.VERIFICATION_DESCRIPTION`),
    ...(address && {
      confirmButton: { title: tr(`${SPORTS}.SEE_LIST`), style: 'constructive', onTap },
      cancelButton,
    }),
  });
}

/**
 * Whether this player may bet, or play in the casino, as far as the client knows: a betting block stands in no record.
 * Else they are told why not. Enough for a game, which waits for the player's record by itself.
 */
export async function mayOpen(product: ProductType): Promise<boolean> {
  if (!Config.hasProduct(product)) {
    MainNavigator.showToast(tr('BLOCKERS.SWITCHED_OFF'), { type: 'error' });
    return false;
  }
  const isBlocked = product === 'casino' ? casinoIsBlocked : sportIsBlocked;
  if (!isBlocked(locator.get(UserProvider))) return true;
  await offerVerification(product);
  return false;
}

/** `mayOpen`, once the player's record is here: for all that costs something and is of use only there. */
export async function mayUse(product: ProductType): Promise<boolean> {
  const isStillHere = inThisWallet(noteWhereabouts());
  if (Config.verificationBlockers.enabled) await recordComesSoon(locator.get(UserProvider));
  // Whoever has gone on meanwhile, or to another wallet, is asked nothing about what they have tapped there.
  return isStillHere() ? mayOpen(product) : false;
}
