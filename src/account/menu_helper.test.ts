import { expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { MenuHelper } from './menu_helper';
import { readUser } from './user_model';

const player = (record = {}, parentCurrency = '') => ({
  isLoggedIn: true,
  parentCurrency,
  userModel: readUser({ id: 1, currency: 'EUR', ...record }),
});

const arrange = (accountNavigation: object) => CMSConfig.setFromMap({ accountNavigation });

it('puts the sections in their order, without those that have nothing for the player', () => {
  arrange({
    balance: { order: 3, pages: ['deposit'] },
    messages: { pages: ['inbox'] },
    history: { order: 1, pages: ['bets'] },
    profile: { order: 1 },
    bonuses: { order: 2, pages: ['loyalty-points'] },
    'bonus-journey': { order: 2, pages: ['any'] },
  });
  expect(MenuHelper.sections(player())).toEqual(['messages', 'history', 'bonus-journey', 'balance']);
  expect(MenuHelper.sections(player({ is_bonus_allowed: false }))).toEqual([
    'messages',
    'history',
    'balance',
  ]);
  expect(MenuHelper.sections({ ...player(), isLoggedIn: false })).toEqual([]);
});

it.each([{}, { balance: { pages: 'deposit' } }])('has a way to the money in %j', (sections) => {
  arrange(sections);
  expect(MenuHelper.pages('balance')).toEqual(['deposit', 'withdraw', 'history']);
});

it('has a page for the safety of every profile, once', () => {
  arrange({ profile: { pages: ['details', 'details'] } });
  expect(MenuHelper.pages('profile')).toEqual(['details', 'security']);
  arrange({ profile: { pages: ['security', 'details'] } });
  expect(MenuHelper.pages('profile')).toEqual(['security', 'details']);
});

it('offers the bonuses that this edition and this player can have', () => {
  Config.updateConfig({ casino: { enabled: false } });
  const pages = ['casino', 'sport', 'promo-code', 'bonus-request'];
  arrange({ bonuses: { pages } });
  expect(MenuHelper.bonuses(player({}, 'USD'))).toEqual(pages.slice(1));
  CMSConfig.setFromMap({
    accountNavigation: { bonuses: { pages } },
    app: { childSession: { showBonusRequestOnChildCurrency: false } },
  });
  expect(MenuHelper.bonuses(player({}, 'USD'))).toEqual(['sport', 'promo-code']);
  expect(MenuHelper.bonuses(player())).toEqual(pages.slice(1));
  expect(MenuHelper.bonuses(player({ is_bonus_allowed: false }))).toEqual([]);
});
