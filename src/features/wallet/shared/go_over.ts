import { UserProvider } from '@/account/user_provider';
import { TOKEN } from '@/account/wallets';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { playerNumber } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';

/** Says why the player is still in the same wallet. Whoever has logged out meanwhile, or come after them, hears nothing. */
async function tellError(switching: Promise<CustomOrbelAnswer>): Promise<void> {
  const { value: player } = playerNumber;
  const { error, errorText } = await switching;
  if (error && player === playerNumber.value)
    await MainNavigator.showAlert(errorText, { style: 'destructive' });
}

/** Goes over to the player's wallet in another currency. */
export const goOver = (currency: string): Promise<void> =>
  tellError(locator.get(UserProvider).getChildSession(currency));

/** Goes back to the player's main wallet, whatever other ones the partner offers. */
export const goToMainWallet = (): Promise<void> => tellError(locator.get(UserProvider).getParentSession());

/**
 * Offers to go over to the player's wallet for tokens, since something can only be done with those. `why` says what.
 */
export function offerTokens(why = ''): Promise<void> {
  const text = (name: string) => tr(`BONUSES.TABS.SPORTSBOOK.BONUS_REQUEST.${name}`);
  return MainNavigator.showAlert(text('ALERT_TITLE'), {
    subTitle: `${why} ${text('ALERT_SUBTITLE')}`.trim(),
    confirmButton: { title: text('ALERT_SWITCH'), style: 'constructive', onTap: () => void goOver(TOKEN) },
    cancelButton: { title: text('DECLINE'), style: 'cancel' },
  });
}
