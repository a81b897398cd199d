import { CmsDeepLinkPageTypesEnum as page } from '@/core/cms/cms_deep_link';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import type { LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

const WALLET_PAGES: Record<string, 'deposit' | 'withdraw' | 'transfer' | 'wallets'> = {
  [page.deposit]: 'deposit',
  [page.withdraw]: 'withdraw',
  [page.transfer]: 'transfer',
  [page.wallets]: 'wallets',
};

function openPage(name: string): unknown {
  const wallet = WALLET_PAGES[name];
  if (wallet) return MainNavigator.push('WalletsPage', { page: wallet });
  if (name === page.openBets) return MainNavigator.push('BetHistoryPage');
  return MainNavigator.push('ProfilePage');
}

export const links: LinkOpeners = {
  profile: (params) => featureUnloginBlocked(() => openPage(String(params.page))),
};
