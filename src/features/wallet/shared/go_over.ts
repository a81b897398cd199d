import { UserProvider } from '@/account/user_provider';
import { TOKEN } from '@/account/wallets';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import { MainNavigator } from '@/navigation/main_navigator';

const tellError = async ({ error, errorText }: CustomOrbelAnswer): Promise<void> => {
  if (error) await MainNavigator.showAlert(errorText, { style: 'destructive' });
};

/** Goes over to the player's wallet in another currency. */
export const goOver = async (currency: string): Promise<void> =>
  tellError(await locator.get(UserProvider).getChildSession(currency));

/** Back to the main one, whatever the partner offers beside it. */
export const goToMainWallet = async (): Promise<void> =>
  tellError(await locator.get(UserProvider).getParentSession());

/** For what can only be done with tokens: who plays in another currency has a wallet for them. */
export function offerTokens(why = ''): Promise<void> {
  const text = (name: string) => tr(`BONUSES.TABS.SPORTSBOOK.BONUS_REQUEST.${name}`);
  return MainNavigator.showAlert(text('ALERT_TITLE'), {
    subTitle: `${why} ${text('ALERT_SUBTITLE')}`.trim(),
    confirmButton: { title: text('ALERT_SWITCH'), style: 'constructive', onTap: () => void goOver(TOKEN) },
    cancelButton: { title: text('DECLINE'), style: 'cancel' },
  });
}
