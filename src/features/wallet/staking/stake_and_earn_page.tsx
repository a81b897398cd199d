import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { hasTokens, TOKEN } from '@/account/wallets';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AccountSectionPage } from '@/features/profile/shared/account_section_page';
import { offerTokens } from '../shared/go_over';

/** Money set aside to earn on it: a tab for each thing that can be done with it, as the partner has them. */
export function StakeAndEarnPage({ page }: { page?: string }) {
  useAskForTokens();
  return (
    <AccountSectionPage
      section="stake-and-earn"
      title={useTr()('STAKE_AND_EARN.FAQ.TITLE')}
      page={page}
      showBalance
    />
  );
}

/** Offers to go over to the player's wallet for tokens, since only tokens can be staked. */
function useAskForTokens(): void {
  const needsOther = useProvider(
    UserProvider,
    ({ userModel, parentCurrency }) =>
      userModel.currency !== '' && userModel.currency !== TOKEN && hasTokens(userModel, parentCurrency),
  );
  useEffect(() => {
    if (needsOther) void offerTokens();
  }, [needsOther]);
}
