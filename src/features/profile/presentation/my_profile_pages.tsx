import { useTr } from '@/components/use_tr';
import { AccountSectionPage } from '../shared/account_section_page';
import { InMainCurrency } from './in_main_currency';

/** What the player can see and change of their profile. */
export const MyProfilePages = ({ page }: { page?: string }) => (
  <AccountSectionPage section="profile" title={useTr()('MY_PROFILE')} page={page} frame={InMainCurrency} />
);
