/** The value of "page" in a link to the profile. */
export const CmsDeepLinkPageTypesEnum = {
  deposit: 'deposit',
  verifyAccount: 'verify-account',
  selfExclusion: 'self-exclusion',
  details: 'details',
  withdraw: 'withdraw',
  wallets: 'wallets',
  loyaltyPoints: 'loyalty-points',
  exchangeShop: 'exchange-shop',
  transfer: 'transfer',
  openBets: 'open-bets',
  bonusHistory: 'bonus-history',
  casinoFreeSpins: 'casino-free-spins',
  casino: 'casino',
  sport: 'sport',
  verify: 'verify',
  bonusRequest: 'bonus-request',
} as const;

/**
 * The codes are strings, not numbers: `2 === '2'` is false, so a number has to become text before
 * it is compared. `as const` keeps each code as a literal type.
 */
export const CmsDeepLinkAuthTypeEnum = {
  register: '1',
  login: '2',
  forgotPassword: '3',
  changePassword: '4',
} as const;
