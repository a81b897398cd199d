import { Config } from '@/core/config/config';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { getRegion } from '@/core/config/get_region';
import { PartnerBasics } from '@/core/config/partner_basics';
import { PartnerConfig } from '@/core/config/partner_config';
import { RoundMode, round } from '@/values/round';
import { MenuHelper } from './menu_helper';
import type { UserModel, UserWalletModel } from './user_model';

/** Each player has a wallet in this currency from the start, whether or not it has ever been used. */
export const TOKEN = 'NVT';

export type ProductType = 'sport' | 'casino';

interface UserWalletSum {
  currency: string;
  amount: number;
}

const choosesBalance = getRegion(false, { orvane: true });

/** Whether players say which of their balances a payment is for. Elsewhere payments are for the sports balance. */
export const hasProductChoice = (): boolean => choosesBalance && Config.isCasinoEnabled;

/** The balances that a payment can be for, the usual one first. */
export function payableBalances(): readonly ProductType[] {
  if (Config.isSportEnabled) return hasProductChoice() ? ['sport', 'casino'] : ['sport'];
  // Without sports, a payment system may serve the casino alone.
  return hasProductChoice() ? ['casino', 'sport'] : ['sport', 'casino'];
}

/** The balance that a payment is for until the player says otherwise. */
export const usualProduct = (): ProductType => payableBalances()[0] ?? 'sport';

/** Whether all payments go by the balance for sports, and players move money to the one for the casino themselves. */
export const movesToCasino = (): boolean =>
  !hasProductChoice() && Config.isCasinoEnabled && MenuHelper.pages('balance').includes('transfer');

/** Whether there is anything to move to the casino's balance: a part of a cent can't be moved. */
export const canMoveToCasino = ({ mainBalance }: UserModel): boolean =>
  movesToCasino() && Number(CurrenciesConfig.toPaid(mainBalance)) > 0;

/** Partners whose players move money between two balances keep one for the casino; with the others it is all one. */
const hasCasinoBalance = (): boolean =>
  hasProductChoice() || MenuHelper.pages('balance').includes('transfer');

export const getBalanceByType = ({ balance, casinoBalance }: UserModel, product: ProductType): number =>
  product === 'casino' && hasCasinoBalance() ? casinoBalance : balance;

/** What the player has in each of their wallets, where that is anything. */
export function allMoney({ balance, casinoBalance, currency, wallets }: UserModel): UserWalletSum[] {
  const own = { currency, amount: balance + (hasCasinoBalance() ? casinoBalance : 0) };
  const others = wallets.map(({ currencyId, balance: amount }) => ({ currency: currencyId, amount }));
  return [own, ...others.filter((other) => other.currency !== currency)].filter(
    ({ amount, currency: code }) => round(amount, CurrenciesConfig.currencyRounding(code), RoundMode.cut) > 0,
  );
}

/**
 * What the player can take out of a balance: money that is on hold stays there. Below zero once more has been taken back
 * than there was: as 0, it would seem to swallow the next deposit.
 */
export const freeBalance = (
  { balance, mainBalance, casinoBalance }: UserModel,
  product: ProductType,
): number => (product === 'casino' && hasCasinoBalance() ? casinoBalance : Math.min(balance, mainBalance));

export interface WalletChoice {
  /** The player's own wallets but for the one in use, the fullest first. */
  wallets: readonly UserWalletModel[];
  /** Currencies in which another wallet can be opened. */
  addable: readonly string[];
  /** The currency of the main account, which the others hang on. */
  primary: string;
}

/** The currencies in which the partner allows further wallets. */
const offeredCurrencies = (): ReadonlySet<string> =>
  new Set(PartnerBasics.supportsChildClient ? PartnerConfig.multiWalletCurrencies.filter(Boolean) : []);

/** The partner no longer offers the further wallet that is in use: money leaves it, and none goes in. */
export const hasWalletEnded = ({ ownerId, currency }: UserModel): boolean =>
  Boolean(ownerId) && !offeredCurrencies().has(currency);

/** `parentCurrency` is empty, except in a child account. */
export function walletChoice({ id, currency, wallets }: UserModel, parentCurrency: string): WalletChoice {
  const primary = parentCurrency || currency;
  const offered = offeredCurrencies();
  const hasToken = wallets.some(({ currencyId }) => currencyId === TOKEN);
  const all = hasToken ? wallets : [...wallets, { clientId: Number(id) || 0, currencyId: TOKEN, balance: 0 }];
  const taken = new Set([...all.map(({ currencyId }) => currencyId), primary, currency]);
  const isPrimary = ({ currencyId }: UserWalletModel) => currencyId === primary;
  // Nobody could get at the money in a wallet that isn't listed.
  const isListed = (wallet: UserWalletModel) =>
    offered.has(wallet.currencyId) || isPrimary(wallet) || wallet.balance > 0;
  return {
    wallets: [...all.filter(isPrimary), ...all.filter((wallet) => !isPrimary(wallet))]
      .filter((wallet) => wallet.currencyId !== currency && isListed(wallet))
      .sort((one, other) => other.balance - one.balance),
    addable: [...offered].filter((code) => !taken.has(code)),
    primary,
  };
}

/** Whether the player plays with tokens, or has a wallet to go over to for that. */
export const hasTokens = (user: UserModel, parentCurrency: string): boolean =>
  user.currency === TOKEN ||
  walletChoice(user, parentCurrency).wallets.some(({ currencyId }) => currencyId === TOKEN);

/** Whether there is another wallet to go to. From a further wallet, players can always go back to the main one. */
export function isWalletSwitcherAvailable(user: UserModel, parentCurrency: string): boolean {
  const { wallets, addable, primary } = walletChoice(user, parentCurrency);
  return primary !== user.currency || wallets.length + addable.length > 0;
}
