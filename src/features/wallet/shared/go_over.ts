import { UserProvider } from '@/account/user_provider';
import { TOKEN } from '@/account/wallets';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';

/** Goes over to the player's wallet in another currency. */
export async function goOver(currency: string): Promise<void> {
  const { error, errorText } = await locator.get(UserProvider).getChildSession(currency);
  if (error) await MainNavigator.showAlert(errorText, { style: 'destructive' });
}

/** For what can only be done with tokens: who plays in another currency has a wallet for them. */
export function offerTokens(why = ''): Promise<void> {
  const text = (name: string) => tr(`BONUSES.TABS.SPORTSBOOK.BONUS_REQUEST.${name}`);
  return MainNavigator.showAlert(text('ALERT_TITLE'), {
    subTitle: `${why} ${text('ALERT_SUBTITLE')}`.trim(),
    confirmButton: { title: text('ALERT_SWITCH'), style: 'constructive', onTap: () => void goOver(TOKEN) },
    cancelButton: { title: text('DECLINE'), style: 'cancel' },
  });
}
