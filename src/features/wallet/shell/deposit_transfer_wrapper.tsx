import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { Deposit } from '../deposit/deposit';
import { LoginFirst } from './login_first';

export function DepositTransferWrapper() {
  const tr = useTr();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  return (
    <Page appBar={<MainAppBar title={tr('WALLET.DEPOSIT.TITLE')} showBalance />}>
      {isLoggedIn ? <Deposit /> : <LoginFirst />}
    </Page>
  );
}
