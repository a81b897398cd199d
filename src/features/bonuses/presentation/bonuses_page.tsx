import { useTr } from '@/components/use_tr';
import { AccountSectionPage } from '@/features/profile/shared/account_section_page';

/** All that a player is given: a tab for each kind, as the partner has them. */
export const BonusesPage = ({ page }: { page?: string }) => (
  <AccountSectionPage showBalance section="bonuses" title={useTr()('BONUSES.TITLE')} page={page} />
);
