/*
 * Puts the deposit and the transfer on one page as two tabs, both inside `ForPlayers`. A single
 * index drives the tab bar and the view below it, so a tap on one and a change in the other end in
 * the same state.
 */
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { ForPlayers } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { Deposit } from '../deposit/deposit';
import { Transfer } from '../transfer/transfer';

/** Money for one of the player's balances: from outside, or from the other one. */
export function DepositTransferWrapper() {
  const tr = useTr();
  const [index, setIndex] = useReloaded('deposit.tab');
  // The titles go by position: their order must match that of the children of `TabBarView`.
  const tabs = [tr('WALLET.DEPOSIT.TITLE'), tr('WALLET.TRANSFER.TITLE')];
  return (
    <Page appBar={<MainAppBar title={tr('WALLET.TITLE')} />} isFilled>
      <ForPlayers>
        <TextTabBarButton tabs={tabs} index={index} onTap={setIndex} />
        <TabBarView tabs={tabs} index={index} onChanged={setIndex}>
          <Deposit />
          <Transfer />
        </TabBarView>
      </ForPlayers>
    </Page>
  );
}
