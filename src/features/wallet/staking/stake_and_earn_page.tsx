import { type ComponentType, useEffect, useState } from 'react';
import { MenuHelper } from '@/account/menu_helper';
import { UserProvider } from '@/account/user_provider';
import { TOKEN } from '@/account/wallets';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LoginFirst } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { goOver } from '../balance/switch_wallet';
import { RewardsTab } from './rewards_tab';
import { StakeTab } from './stake_tab';
import { WithdrawalsTab } from './withdrawals_tab';

interface TabProps {
  /** To the first tab. */
  onStake: () => void;
}

const TABS: Readonly<Record<string, { title: string; View: ComponentType<TabProps> }>> = {
  stake: { title: 'STAKE_AND_EARN.TAB.STAKE', View: StakeTab },
  withdrawals: { title: 'STAKE_AND_EARN.TAB.WITHDRAWALS', View: WithdrawalsTab },
  rewards: { title: 'STAKE_AND_EARN.TAB.REWARDS', View: RewardsTab },
};

/** Money set aside to earn on it: a tab for each thing that can be done with it, as the partner has them. */
export function StakeAndEarnPage() {
  const tr = useTr();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const [index, setIndex] = useState(0);
  useAskForTokens();
  const tabs = MenuHelper.menuStakeAndEarn().flatMap((id) => TABS[id] ?? []);
  const titles = tabs.map(({ title }) => tr(title));
  return (
    <Page appBar={<MainAppBar title={tr('STAKE_AND_EARN.FAQ.TITLE')} showBalance />} isFilled>
      {isLoggedIn ? (
        tabs.length > 0 && (
          <>
            <TextTabBarButton tabs={titles} index={index} onTap={setIndex} />
            <TabBarView tabs={titles} index={index} onChanged={setIndex}>
              {tabs.map(({ title, View }) => (
                <View key={title} onStake={() => setIndex(0)} />
              ))}
            </TabBarView>
          </>
        )
      ) : (
        <LoginFirst />
      )}
    </Page>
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
