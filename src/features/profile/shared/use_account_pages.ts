import { UserProvider } from '@/account/user_provider';
import { useNotifier, useProvider } from '@/components/use_provider';
import { partnerDocument } from '@/core/config/feature_settings';
import { Account, type OfferedPage } from './account';

/** What is offered depends on the partner's rules, which come with the session, and on the player's wallets. */
function useOffers(): void {
  useNotifier(partnerDocument, ({ value }) => value);
  useProvider(UserProvider, ({ userModel }) => userModel.wallets);
  useProvider(UserProvider, ({ userModel }) => userModel.currency);
}

/** `Account.pages`, kept up to date. */
export function useAccountPages(section: string, wanted?: string): readonly OfferedPage[] {
  useOffers();
  return Account.pages(section, wanted);
}

/** `Account.sections`, kept up to date. */
export function useAccountSections(): ReturnType<typeof Account.sections> {
  useOffers();
  return Account.sections();
}
