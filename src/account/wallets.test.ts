/*
 * Checks on players built by readUser which wallets they can go to, which balance a product shows
 * and what money is theirs or free. The answers also depend on two shared configs, so the tests
 * change these between calls and ask again about the same user. The partner config is set anew
 * before each test. The CMS config isn't, so a test that changes it puts an empty one back at its
 * end.
 */
import { beforeEach, expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { readUser } from './user_model';
import {
  allMoney,
  canMoveToCasino,
  freeBalance,
  getBalanceByType,
  hasTokens,
  isWalletSwitcherAvailable,
  walletChoice,
} from './wallets';

/**
 * Without supports_child_client no currency counts as offered, whatever the list says.
 */
const offer = (...mult_wallet_currencies: string[]) =>
  PartnerConfig.setFromMap({ supports_child_client: true, mult_wallet_currencies });
const wallet = (currencyId: string, balance: number) => ({ clientId: 1, currencyId, balance });

beforeEach(() => offer('EUR', 'USD', 'GBP', 'NVT'));

it('offers a choice only where there is one', () => {
  const hasChoice = (parentCurrency = '', pounds = 0) => {
    const user = readUser({ id: 7, currency: 'EUR' }, [wallet('EUR', 5), wallet('GBP', pounds)]);
    return isWalletSwitcherAvailable(user, parentCurrency);
  };
  expect(hasChoice()).toBe(true);
  // The empty GBP wallet is no longer listed and nothing can be added, but a main account in USD
  // is a choice by itself.
  offer('EUR');
  expect([hasChoice(), hasChoice('USD')]).toEqual([false, true]);
  offer('');
  expect(hasChoice()).toBe(false);
  // The currencies are named, but supports_child_client is gone, so none is offered.
  PartnerConfig.setFromMap({ mult_wallet_currencies: ['EUR', 'USD'] });
  // Money that is left in an ended wallet can be got at, and players can always go back to the main one.
  expect([hasChoice(), hasChoice('', 3), hasChoice('USD')]).toEqual([false, true, true]);
});

it('shows the casino’s balance beside its games only where there is one', () => {
  const user = readUser({ id: 7, balance: 5, casino_balance: 8 });
  expect([getBalanceByType(user, 'sport'), getBalanceByType(user, 'casino')]).toEqual([5, 5]);
  CMSConfig.setFromMap({ accountNavigation: { balance: { pages: ['deposit', 'transfer'] } } });
  expect([getBalanceByType(user, 'sport'), getBalanceByType(user, 'casino')]).toEqual([5, 8]);
  // Money on hold can't be moved to the casino's balance, nor can a part of a cent.
  const held = readUser({ id: 7, balance: 5, frozen_balance: 5 });
  const crumbs = readUser({ id: 7, balance: 0.004 });
  expect([user, held, crumbs].map(canMoveToCasino)).toEqual([true, false, false]);
  // Left in place, the transfer page would make the next test's first sum 13 EUR instead of 5.
  CMSConfig.setFromMap({});
});

it('names all the money that players would lose with their account', () => {
  // The EUR wallet repeats the currency in use, whose money is already counted from `balance`. The
  // 0.004 SEK are cut to nothing.
  const wallets = [wallet('EUR', 5), wallet('USD', 3), wallet('GBP', 0), wallet('SEK', 0.004)];
  const user = readUser({ id: 7, currency: 'EUR', balance: 5, casino_balance: 8 }, wallets);
  const sums = () => allMoney(user).map(({ amount, currency }) => `${amount} ${currency}`);
  expect(sums()).toEqual(['5 EUR', '3 USD']);
  CMSConfig.setFromMap({ accountNavigation: { balance: { pages: ['deposit', 'transfer'] } } });
  expect(sums()).toEqual(['13 EUR', '3 USD']);
  CMSConfig.setFromMap({});
});

it.each([
  ['without what is on hold', 50, 20, 30],
  ['not below zero by what is on hold', 50, 80, 0],
  ['below zero by what was taken back', -5, null, -5],
])('names what is free in a balance: %s', (_, balance, frozen_balance, free) => {
  // The smaller of balance and mainBalance counts, so -5 isn't raised to 0.
  expect(freeBalance(readUser({ balance, frozen_balance }), 'sport')).toBe(free);
});

it('lists the wallets that are not in use, and the currencies that are left', () => {
  const own = [wallet('USD', 3), wallet('EUR', 0), wallet('SEK', 0), wallet('CHF', 9)];
  const user = readUser({ id: 7, currency: 'USD' }, own);
  const names = ({ wallets }: ReturnType<typeof walletChoice>) => wallets.map(({ currencyId }) => currencyId);
  const choice = walletChoice(user, 'EUR');
  // CHF isn't offered but holds 9, so it is listed, and first. EUR and the added NVT wallet both
  // hold 0 and keep their order, the main one ahead.
  expect([names(choice), choice.addable, choice.primary]).toEqual([['CHF', 'EUR', 'NVT'], ['GBP'], 'EUR']);
  expect(hasTokens(user, 'EUR')).toBe(true);
  offer('USD', 'GBP');
  // EUR stays as the main account though it is empty and not offered; the empty NVT wallet goes.
  expect(names(walletChoice(user, 'EUR'))).toEqual(['CHF', 'EUR']);
  expect(hasTokens(user, 'EUR')).toBe(false);
});
