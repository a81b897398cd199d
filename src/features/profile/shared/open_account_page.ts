import { arePartnerRulesKnown, partnerRulesCome } from '@/core/config/partner_rules';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { MainNavigator } from '@/navigation/main_navigator';
import { noteWhereabouts } from '@/navigation/still_here';
import { Account } from './account';

/**
 * Opens a page of the account for a link. A link can start the client, and some pages depend on the partner's rules:
 * so it waits for those. False: the partner has no such page. If the player has gone on meanwhile, nothing opens.
 */
export async function openOnceKnown(page: string): Promise<boolean> {
  if (Account.open(page)) return true;
  if (arePartnerRulesKnown()) return false;
  const isStillHere = noteWhereabouts();
  await partnerRulesCome(OrbelSocket);
  return !isStillHere() || Account.open(page);
}

/** Follows a link to a page of the account, by its word, after a login if need be. */
export const openAccountPage = (page: string) =>
  featureUnloginBlocked(async () => (await openOnceKnown(page)) || MainNavigator.push('ProfilePage'));
