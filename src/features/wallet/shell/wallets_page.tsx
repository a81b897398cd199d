import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LoginFirst } from '@/features/login/shared/login_first';
import { AccountSectionPage } from '@/features/profile/shared/account_section_page';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { hasReturn } from '../payments/status_urls';

/** The wallet: a tab for each thing that can be done with money. `page` is the one to begin with. */
export function WalletsPage({ page }: { page?: string }) {
  const tr = useTr();
  const title = tr('BALANCE.MANAGEMENT.TITLE');
  const isGuest = useProvider(UserProvider, (user) => !user.isLoggedIn);
  if (!isGuest || !hasReturn()) return <AccountSectionPage section="balance" title={title} page={page} />;
  // Banks' apps lead back to the phone's usual browser, where nobody may be logged in.
  return (
    <Page appBar={<MainAppBar title={title} />} isFilled>
      <LoginFirst
        title={tr('WALLET.PAYMENT_ELSEWHERE.TITLE')}
        description={tr('WALLET.PAYMENT_ELSEWHERE.SUB_TITLE')}
      />
    </Page>
  );
}
