import { Config } from '@/core/config/config';
import { getRegion } from '@/core/config/get_region';
import { PartnerConfig } from '@/core/config/partner_config';
import { MenuHelper } from './menu_helper';
import type { UserModel, UserWalletModel } from './user_model';

/** Each player has a wallet in this currency from the start, whether or not it has ever been used. */
export const TOKEN = 'NVT';

export type ProductType = 'sport' | 'casino';

const choosesBalance = getRegion(false, { orvane: true });

/** Whether players say which of their balances a payment is for. Elsewhere it is that for sports. */
export const hasProductChoice = (): boolean => choosesBalance && Config.CASINO_ENABLED;

/** Partners whose players move money between two balances keep one for the casino; with the others it is all one. */
export const getBalanceByType = ({ balance, casinoBalance }: UserModel, product: ProductType): number =>
  product === 'casino' && (hasProductChoice() || MenuHelper.pages('balance').includes('transfer'))
    ? casinoBalance
    : balance;

export interface WalletChoice {
  /** The player's own wallets but for the one in use, the fullest first. */
  wallets: readonly UserWalletModel[];
  /** Currencies in which another wallet can be opened. */
  addable: readonly string[];
  /** Of the account that the others hang on. */
  primary: string;
}

/** Whether there is more than one wallet to choose from. `parentCurrency` is empty but in a child account. */
export function isWalletSwitcherAvailable(currency: string, parentCurrency: string): boolean {
  const { supportsChildClient, multiWalletCurrencies } = PartnerConfig;
  const currencies = multiWalletCurrencies.filter(Boolean);
  const isOnlyOwn = currencies.length === 1 && currencies[0] === currency && !parentCurrency;
  return supportsChildClient && currencies.length > 0 && !isOnlyOwn;
}

export function walletChoice({ id, currency, wallets }: UserModel, parentCurrency: string): WalletChoice {
  const primary = parentCurrency || currency;
  const offered = new Set(PartnerConfig.multiWalletCurrencies.filter(Boolean));
  const hasToken = wallets.some(({ currencyId }) => currencyId === TOKEN);
  const all = hasToken ? wallets : [...wallets, { clientId: Number(id) || 0, currencyId: TOKEN, balance: 0 }];
  const taken = new Set([...all.map(({ currencyId }) => currencyId), primary, currency]);
  const isPrimary = ({ currencyId }: UserWalletModel) => currencyId === primary;
  return {
    wallets: [...all.filter(isPrimary), ...all.filter((wallet) => !isPrimary(wallet))]
      .filter(
        ({ currencyId }) => currencyId !== currency && (offered.has(currencyId) || currencyId === primary),
      )
      .sort((one, other) => other.balance - one.balance),
    addable: [...offered].filter((code) => !taken.has(code)),
    primary,
  };
}
