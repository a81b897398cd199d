import { CmsDeepLinkTypeEnum } from '@/core/cms/cms_deep_link';
import { CmsDeepLinkPageTypesEnum } from '@/core/cms/cms_link_params';
import { anInt, asList, asMap } from '@/core/json';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { Account } from '@/features/profile/shared/account';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { WalletSettings } from '../settings';

const { sport, casino } = CmsDeepLinkPageTypesEnum;

export type DepositBonusChoice = 'claimSportBonus' | 'claimCasinoBonus' | 'depositWithoutBonus';

/** A deposit waits this long to hear of a bonus, and then goes on without. */
const PATIENCE_MS = 10_000;

async function fetchClaimableDepositBonuses(orbel: Orbel) {
  const request = {
    command: 'get_client_claimable_deposit_bonuses',
    params: {},
    rid: 'GET_CLIENT_CLAIMABLE_DEPOSIT_BONUSES',
  };
  const { error, data } = await askOrbel(orbel, request, { timeoutMs: PATIENCE_MS });
  const sources = asList(error ? [] : data.details)
    .map(asMap)
    .map(({ Source, source }) => anInt(Source ?? source));
  // A bonus for a product that is switched off has no page to claim it on.
  const has = (source: number, page: string) => sources.includes(source) && Account.has('bonuses', page);
  return { hasSportBonus: has(1, sport), hasCasinoBonus: has(2, casino) };
}

/**
 * Tells the player of a bonus that must be claimed before the deposit. False: they don't deposit now. `isInFront`:
 * whether the deposit form is still in front. The question isn't asked over another page.
 */
export async function offerBonus(orbel: Orbel, isInFront: () => boolean): Promise<boolean> {
  if (!WalletSettings.showClaimableInfoBeforeDeposit) return true;
  const found = await fetchClaimableDepositBonuses(orbel);
  if (!found.hasSportBonus && !found.hasCasinoBonus) return true;
  if (!isInFront()) return false;
  const choice = await MainNavigator.showDialog('DepositAvailableBonusDialog', found, {
    isDismissible: false,
  });
  if (choice === 'depositWithoutBonus') return true;
  const page = choice && { claimSportBonus: sport, claimCasinoBonus: casino }[choice];
  const link = { type: CmsDeepLinkTypeEnum.profile, params: { page } };
  // The deposit form stays as it is: going back leads to it.
  if (page) void openAddress({ deepLinks: { href: link } });
  return false;
}
