import { BetTypeEnum, type CouponTabEnum } from '@/bets/bet_types';
import { SlipEdition } from '../edition_settings';
import { SlipSettings } from '../settings';

export interface CouponTabModel {
  tabType: CouponTabEnum;
  titleKey: string;
  betTypes: readonly BetTypeEnum[];
}

const tab = (tabType: CouponTabEnum, titleKey: string): CouponTabModel => ({
  tabType,
  titleKey,
  betTypes: BetTypeEnum.values.filter(({ couponTabs }) => couponTabs.includes(tabType)),
});

const complexTab = tab('complexTab', 'COUPON.TAB_COMPLEX');
const singleTab = tab('singleTab', 'COUPON.TAB_SINGLE');
const multipleTab = tab('multipleTab', 'COUPON.TAB_MULTIPLE');

/** The tabs, by the numbers that the content configuration gives their bets. */
const TABS = new Map([
  [1, singleTab],
  [2, multipleTab],
  [3, tab('systemTab', 'COUPON.TAB_SYSTEM')],
  [4, tab('chainTab', 'COUPON.TAB_CHAIN')],
]);

export type CouponTabs = readonly [CouponTabModel, ...CouponTabModel[]];

/** Without any tab the slip could show no bet: that of singles stands in. */
export function getEnabledCouponTabs(): CouponTabs {
  const numbers = new Set(SlipSettings.availableBetTypes.map(({ value }) => value));
  const [first = singleTab, ...others] = [
    ...(SlipEdition.isComplexTabEnabled ? [complexTab] : []),
    ...[...TABS].flatMap(([number, known]) => (numbers.has(number) ? known : [])),
  ];
  return [first, ...others];
}

/** The tabs that make sense for so many selections. */
export function getSwitchableCouponTabs(
  tabs: readonly CouponTabModel[],
  selectionsCount: number,
): CouponTabModel[] {
  const needed = ({ tabType }: CouponTabModel) =>
    tabType === 'singleTab' ? 1 : tabType === 'systemTab' ? 3 : 2;
  return tabs.filter((known) => selectionsCount >= needed(known));
}

/** The tab that the slip moves to by itself. A player who has chosen another than singles stays while it is of use. */
export function getAutoSwitchedTab(
  tabs: CouponTabs,
  selected: CouponTabModel,
  selectionsCount: number,
  isAdded: boolean,
): CouponTabModel {
  const usable = getSwitchableCouponTabs(tabs, selectionsCount);
  const find = (type: CouponTabEnum) => usable.find(({ tabType }) => tabType === type);
  if (SlipEdition.multipleAutoSwitchEnabled) {
    const outgrown = isAdded && selectionsCount === 2 && selected.tabType === 'singleTab';
    const wanted = selectionsCount === 1 ? find('singleTab') : outgrown ? find('multipleTab') : undefined;
    if (wanted) return wanted;
  }
  if (usable.includes(selected)) return selected;
  return find('multipleTab') ?? usable[0] ?? selected;
}

/** An edited bet is replaced by one bet, also on a slip that shows all kinds at once: so there is one tab. */
export const getEditingTabs = (selectionsCount: number): CouponTabs => [
  selectionsCount === 1 ? singleTab : multipleTab,
];
