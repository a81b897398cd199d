import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AccountSectionPage } from '@/features/profile/shared/account_section_page';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { EmptyBonusesPage } from './bonus_list';

/** All that a player is given: a tab for each kind, as the partner has them. */
export function BonusesPage({ page }: { page?: string }) {
  const title = useTr()('BONUSES.TITLE');
  // No button leads players here who get no bonuses, but an address can.
  const isBarred = useProvider(UserProvider, (user) => user.isLoggedIn && !user.userModel.isBonusAllowed);
  if (!isBarred) return <AccountSectionPage showBalance section="bonuses" title={title} page={page} />;
  return (
    <Page isFilled appBar={<MainAppBar showBalance title={title} />}>
      <EmptyBonusesPage />
    </Page>
  );
}
