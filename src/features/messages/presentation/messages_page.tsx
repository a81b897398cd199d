import { useTr } from '@/components/use_tr';
import { AccountSectionPage } from '@/features/profile/shared/account_section_page';

/** The player's mail with the partner. */
export const MessagesPage = ({ page }: { page?: string }) => (
  <AccountSectionPage section="messages" title={useTr()('MESSAGES.TITLE')} page={page} />
);
