import { useEffect, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LoginFirst } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { Page } from '@/navigation/page/page';
import { type WalletTabId, walletTabs } from './wallet_tabs';

/** The wallet: a tab for each thing that can be done with money. `page` is the one to begin with. */
export function WalletsPage({ page }: { page?: WalletTabId }) {
  const tr = useTr();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const tabs = walletTabs(page);
  const [index, setIndex] = useTabIndex(
    tabs.findIndex(({ id }) => id === page),
    tabs.length,
  );
  const titles = tabs.map(({ title }) => tr(title));
  return (
    <Page appBar={<MainAppBar title={tr('BALANCE.MANAGEMENT.TITLE')} />} isFilled>
      {isLoggedIn ? (
        tabs.length > 0 && (
          <>
            {tabs.length > 1 && (
              <TextTabBarButton isScrollable tabs={titles} index={index} onTap={setIndex} />
            )}
            <TabBarView tabs={titles} index={index} onChanged={setIndex}>
              {tabs.map(({ id, View }) => (
                <View key={id} />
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

/** Any place can ask an open wallet for another tab, by `walletIndex`. */
function useTabIndex(first: number, count: number): [number, (index: number) => void] {
  const [index, setIndex] = useState(Math.max(0, first));
  useEffect(() => {
    const wanted = NavigationValueNotifier.walletIndex;
    const end = wanted.addListener(() => {
      const { index: next } = wanted.value;
      if (next !== undefined && next < count) setIndex(next);
    });
    return () => {
      end();
      NavigationValueNotifier.setValue('walletIndex');
    };
  }, [count]);
  return [index, (next) => NavigationValueNotifier.setValue('walletIndex', { index: next })];
}
