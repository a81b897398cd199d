import { useTr } from '@/components/use_tr';
import { AccountSectionPage } from '@/features/profile/shared/account_section_page';

/** The wallet: a tab for each thing that can be done with money. `page` is the one to begin with. */
export const WalletsPage = ({ page }: { page?: string }) => (
  <AccountSectionPage section="balance" title={useTr()('BALANCE.MANAGEMENT.TITLE')} page={page} />
);
