/*
 * Checks which sections and pages the account menu offers, given the navigation in the config and
 * the player. Each test sets the config through `arrange` before it asks `MenuHelper`, which reads
 * it from there and not from an argument. The config is shared, so a test must arrange its own.
 */
import { expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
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
    bonuses: { order: 2, pages: [] },
    'bonus-journey': { order: 2, pages: ['any'] },
  });
  // `messages` has no order and comes before 1. `bonuses` with an empty list and `profile` without
  // one are left out.
  expect(MenuHelper.sections(player())).toEqual(['messages', 'history', 'bonus-journey', 'balance']);
  // Without a right to bonuses the journey goes too, although it has a page.
  expect(MenuHelper.sections(player({ is_bonus_allowed: false }))).toEqual([
    'messages',
    'history',
    'balance',
  ]);
  expect(MenuHelper.sections({ ...player(), isLoggedIn: false })).toEqual([]);
});

// A missing section and pages that aren't a list both fall back to the same three pages.
it.each([{}, { balance: { pages: 'deposit' } }])('has a way to the money in %j', (sections) => {
  arrange(sections);
  expect(MenuHelper.pages('balance')).toEqual(['deposit', 'withdraw', 'history']);
});

it('has a page for the safety of every profile, once', () => {
  arrange({ profile: { pages: ['details', 'details'] } });
  // `security` is added at the end where it is missing, and otherwise keeps its place.
  expect(MenuHelper.pages('profile')).toEqual(['details', 'security']);
  arrange({ profile: { pages: ['security', 'details'] } });
  expect(MenuHelper.pages('profile')).toEqual(['security', 'details']);
});
