import { useNotifier } from '@/components/use_provider';
import { partnerDocument } from '@/core/config/feature_settings';
import { Account, type OfferedPage } from './account';

/** As `Account.pages`. Some of them depend on the partner's rules, which come with the session. */
export function useAccountPages(section: string, wanted?: string): readonly OfferedPage[] {
  useNotifier(partnerDocument, ({ value }) => value);
  return Account.pages(section, wanted);
}
