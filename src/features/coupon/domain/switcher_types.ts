interface SwitcherRow {
  /** Switches that are turned on together with this one. It can't be on without them. */
  linkedSwitchers: readonly SwitcherTypeEnum[];
  /** Turning on one of these turns this one off. */
  excludedBy: readonly SwitcherTypeEnum[];
  title: string;
  /** The texts that explain it. Free bets have a page for that. */
  info: { title: string; subTitle: string } | null;
}

/** What a player can turn on for a bet: where its money comes from, and how it is played. */
export type SwitcherTypeEnum =
  | 'targetBalanceSwitcher'
  | 'counterOfferSwitcher'
  | 'eachWaySwitcher'
  | 'freeBetSwitcher'
  | 'profitBoosterSwitcher'
  | 'bonusMoneySwitcher'
  | 'bonusBalanceSwitcher';

const info = (alert: string) => ({ title: `${alert}_TITLE`, subTitle: `${alert}_DESCRIPTION` });

export const BONUSES = ['freeBetSwitcher', 'profitBoosterSwitcher'] as const;
export const BONUS_FUNDS = ['bonusMoneySwitcher', 'bonusBalanceSwitcher'] as const;
const BALANCES = ['targetBalanceSwitcher', ...BONUS_FUNDS] as const;
export type BalanceSwitcher = (typeof BALANCES)[number];
export const isBalance = (type: unknown): type is BalanceSwitcher =>
  (BALANCES as readonly unknown[]).includes(type);
/** The switches that say what a bet is paid with. */
export const PAYS: ReadonlySet<SwitcherTypeEnum> = new Set([...BALANCES, ...BONUSES]);

/** The switches in the order in which a bet shows them. */
export const SwitcherTypeEnum: Readonly<Record<SwitcherTypeEnum, SwitcherRow>> = {
  targetBalanceSwitcher: {
    linkedSwitchers: [],
    excludedBy: [...BONUSES, ...BONUS_FUNDS],
    title: 'COUPON.BALANCE_SWITCHER.TITLE',
    info: info('COUPON.BALANCE_SWITCHER_ALERT'),
  },
  counterOfferSwitcher: {
    linkedSwitchers: ['targetBalanceSwitcher'],
    excludedBy: ['eachWaySwitcher', ...BONUSES, ...BONUS_FUNDS],
    title: 'COUNTER_OFFER.COUNTER_OFFER',
    info: {
      title: 'COUNTER_OFFER_INFO.COUNTER_OFFER_ALERT_TITLE',
      subTitle: 'COUPON.COUPON_INFO.COUNTER_OFFER_ALERT_DESCRIPTION',
    },
  },
  eachWaySwitcher: {
    linkedSwitchers: [],
    excludedBy: ['counterOfferSwitcher', ...BONUSES],
    title: 'COUPON.COUPON_INFO.ACTIVATE_EACH_WAY',
    info: info('EACH_WAY_INFO.EACH_WAY_ALERT'),
  },
  freeBetSwitcher: {
    linkedSwitchers: [],
    excludedBy: [
      'targetBalanceSwitcher',
      'counterOfferSwitcher',
      'eachWaySwitcher',
      'profitBoosterSwitcher',
      ...BONUS_FUNDS,
    ],
    title: 'COUPON.COUPON_INFO.ACTIVATE_FREEBET',
    info: null,
  },
  profitBoosterSwitcher: {
    linkedSwitchers: ['targetBalanceSwitcher'],
    excludedBy: [
      'targetBalanceSwitcher',
      'counterOfferSwitcher',
      'eachWaySwitcher',
      'freeBetSwitcher',
      ...BONUS_FUNDS,
    ],
    title: 'COUPON.COUPON_INFO.ACTIVATE_PROFIT_BOOST',
    info: info('COUPON.COUPON_INFO.PROFIT_BOOST_ALERT'),
  },
  bonusMoneySwitcher: {
    linkedSwitchers: [],
    excludedBy: ['targetBalanceSwitcher', 'counterOfferSwitcher', ...BONUSES, 'bonusBalanceSwitcher'],
    title: 'COUPON.BONUS_MONEY_SWITCHER.TITLE',
    info: info('COUPON.BONUS_MONEY_SWITCHER_ALERT'),
  },
  bonusBalanceSwitcher: {
    linkedSwitchers: [],
    excludedBy: ['targetBalanceSwitcher', 'counterOfferSwitcher', ...BONUSES, 'bonusMoneySwitcher'],
    title: 'COUPON.BET_CARD.BONUS',
    info: info('COUPON.BONUS_BALANCE_SWITCHER_ALERT'),
  },
};
