import { AccountSettings } from '@/core/config/account_settings';
import { Config } from '@/core/config/config';
import { locator } from '@/core/locator';
import { UserProvider } from './user_provider';

/** Players must get at their money, whatever has become of the document. */
const LEAST_WALLET = ['deposit', 'withdraw', 'history'];

/** The pages that the partner has put into a section of the account, by the partner's names. */
function pagesOf(section: string): readonly string[] {
  // This section is the history of bets.
  if (section === 'history' && !Config.isSportEnabled) return [];
  const pages = [...new Set(AccountSettings.accountNavigation[section]?.pages)];
  return section === 'balance' && !pages.length ? LEAST_WALLET : pages;
}

type Player = Pick<UserProvider, 'isLoggedIn' | 'parentCurrency' | 'userModel'>;

/** The account as the partner has arranged it. */
export const MenuHelper = {
  pages: (section: string): readonly string[] =>
    section === 'bonuses' ? MenuHelper.bonuses() : pagesOf(section),

  bonuses: (player: Player = locator.get(UserProvider)): readonly string[] =>
    player.userModel.isBonusAllowed ? pagesOf('bonuses') : [],

  /** The sections that have something for this player, in their order. */
  sections(player: Player = locator.get(UserProvider)): readonly string[] {
    if (!player.isLoggedIn) return [];
    const hasPages = (section: string) => {
      if (section === 'bonuses') return MenuHelper.bonuses(player).length > 0;
      if (section === 'bonus-journey' && !player.userModel.isBonusAllowed) return false;
      return pagesOf(section).length > 0;
    };
    return Object.entries(AccountSettings.accountNavigation)
      .sort(([, one], [, other]) => one.order - other.order)
      .flatMap(([section]) => (hasPages(section) ? [section] : []));
  },
};
