// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { MainNavigator } from '@/navigation/main_navigator';
import { Account } from './account';

// Both configurations are shared by the whole module, so what one test arranges would otherwise
// reach the next.
afterEach(() => {
  CMSConfig.setFromMap({});
  Config.updateConfig({});
});

const idsOf = (section: string, wanted?: string) => Account.pages(section, wanted).map(({ id }) => id);

it('has the pages that the partner names, and finds what something leads to', () => {
  // `nonsense` is dropped because no feature has entered such a page.
  CMSConfig.setFromMap({ accountNavigation: { balance: { pages: ['history', 'nonsense', 'withdraw'] } } });
  expect(idsOf('balance')).toEqual(['history', 'withdraw']);
  // `deposit` isn't in the partner's list but can always be found, so asking for it gives that
  // page alone. `transfer` can't be found that way, so the partner's list comes back unchanged.
  // `messages` isn't arranged at all and falls back to its pages that are always found.
  expect(idsOf('balance', 'deposit')).toEqual(['deposit']);
  expect(idsOf('balance', 'transfer')).toEqual(['history', 'withdraw']);
  expect(idsOf('messages')).toEqual(['inbox', 'sent', 'new']);
});

function logIn() {
  const user = Object.assign(new ChangeNotifier(), {
    isLoggedIn: true,
    parentCurrency: '',
    userModel: readUser({ id: 7, currency: 'EUR' }),
  });
  locator.register(UserProvider, () => user as unknown as UserProvider, 'client');
  return user;
}

it('has no section whose pages are all for others', () => {
  const user = logIn();
  const accountNavigation = {
    bonuses: { order: 1, pages: ['bonus-request'] },
    'stake-and-earn': { order: 2, pages: ['stake', 'rewards'] },
    'deposit-limits': { order: 3, pages: ['deposit-limits'] },
  };
  CMSConfig.setFromMap({ accountNavigation });
  const sections = () => Account.sections().map(({ id }) => id);
  // With EUR none of the pages in the first two sections is offered, so both sections vanish.
  // After the switch to NVT all three are there, in the partner's order.
  expect(sections()).toEqual(['deposit-limits']);
  user.userModel = readUser({ id: 7, currency: 'NVT' });
  expect(sections()).toEqual(Object.keys(accountNavigation));
});

it('offers the bonuses that this edition and this player can have', () => {
  const user = logIn();
  // Switching the casino off takes away the `casino` page, though the partner names it.
  Config.updateConfig({ casino: { enabled: false } });
  const accountNavigation = { bonuses: { pages: ['casino', 'sport', 'promo-code', 'bonus-request'] } };
  CMSConfig.setFromMap({ accountNavigation });
  user.userModel = readUser({ id: 7, currency: 'NVT' });
  user.parentCurrency = 'USD';
  expect(idsOf('bonuses')).toEqual(['sport', 'promo-code', 'bonus-request']);
  // This setting hides `bonus-request` from a player who has a parent currency, here USD. The
  // other two pages stay.
  const app = { childSession: { showBonusRequestOnChildCurrency: false } };
  CMSConfig.setFromMap({ accountNavigation, app });
  expect(idsOf('bonuses')).toEqual(['sport', 'promo-code']);
  user.userModel = readUser({ id: 7, is_bonus_allowed: false });
  expect(idsOf('bonuses')).toEqual([]);
});

it('opens a page by its word alone', () => {
  const pages = ['two-factor-authentication'];
  CMSConfig.setFromMap({ accountNavigation: { balance: { pages: ['history'] }, profile: { pages } } });
  // Replaced so that nothing navigates and the calls can be read below.
  const push = vi.spyOn(MainNavigator, 'push').mockResolvedValue(undefined);
  const words = ['withdraw', 'open-bets', 'two-factor-authentication', 'transfer', 'nonsense'];
  // `open` doesn't use `this`, so it can be passed on its own; the index that `map` adds is
  // ignored. `withdraw` opens although the partner lists only `history` in its section. The two
  // words that give false push nothing, hence three calls for five words.
  expect(words.map(Account.open)).toEqual([true, true, true, false, false]);
  expect(push.mock.calls).toEqual([
    ['WalletsPage', { page: 'withdraw' }],
    ['BetHistoryPage', { resultType: 'open-bets' }],
    ['MyProfilePages', { page: 'two-factor-authentication' }],
  ]);
});
