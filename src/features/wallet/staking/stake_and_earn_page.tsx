import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { TOKEN } from '@/account/wallets';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AccountSectionPage } from '@/features/profile/shared/account_section_page';
import { MainNavigator } from '@/navigation/main_navigator';
import { goOver } from '../balance/switch_wallet';

/** Money set aside to earn on it: a tab for each thing that can be done with it, as the partner has them. */
export function StakeAndEarnPage({ page }: { page?: string }) {
  useAskForTokens();
  return (
    <AccountSectionPage
      section="stake-and-earn"
      title={useTr()('STAKE_AND_EARN.FAQ.TITLE')}
      page={page}
      showBalance
    />
  );
}

/** Only tokens can be staked: who plays in another currency has a wallet for them. */
function useAskForTokens(): void {
  const tr = useTr();
  const currency = useProvider(UserProvider, ({ userModel }) => userModel.currency);
  const needsOther = currency !== '' && currency !== TOKEN;
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked once, not in each language
  useEffect(() => {
    if (!needsOther) return;
    const texts = 'BONUSES.TABS.SPORTSBOOK.BONUS_REQUEST';
    void MainNavigator.showAlert(tr(`${texts}.ALERT_TITLE`), {
      subTitle: tr(`${texts}.ALERT_SUBTITLE`),
      confirmButton: {
        title: tr(`${texts}.ALERT_SWITCH`),
        style: 'constructive',
        onTap: () => void goOver(TOKEN),
      },
      cancelButton: { title: tr(`${texts}.DECLINE`), style: 'cancel' },
    });
  }, [needsOther]);
}
