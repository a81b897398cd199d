import { CMSUrls } from '@/core/cms/cms_urls';
import { hasEntries, KeptContent } from '@/core/cms/kept_content';
import { asInt, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { getValue, readEach } from '@/core/map_parsing';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { asWords } from '@/core/words';
import { type LoyaltyGroup, levelName } from '../shared/loyalty_groups';

/** What players get on some of the levels. */
export interface BenefitModel {
  id: number;
  /** The number of the first level on which it is active. */
  lpMinId: number;
  /** The places of these levels on the ladder. */
  minOrder: number;
  maxOrder: number;
  /** The player has to ask for it; other benefits apply by themselves. */
  needsClaim: boolean;
  title: string;
  description: string;
  info: string;
}

const BY_PLAYER = 0;

export const readBenefit = (benefit: JsonMap): BenefitModel => ({
  id: asInt(benefit.id),
  lpMinId: asInt(getValue(benefit, 'lp_min_id', 'lpMinId')),
  minOrder: asInt(getValue(benefit, 'min_order', 'minOrder')),
  maxOrder: asInt(getValue(benefit, 'max_order', 'maxOrder')),
  needsClaim: asInt(getValue(benefit, 'apply_mode', 'applyMode')) === BY_PLAYER,
  title: asWords(benefit.title),
  description: asWords(benefit.description),
  info: asWords(benefit.info),
});

export class LoyaltyBenefits extends KeptContent<readonly BenefitModel[]> {}

locator.register(
  LoyaltyBenefits,
  () =>
    new LoyaltyBenefits(
      OrbelSocket,
      () => CMSUrls.loyaltyGroups().replace(/groups$/, 'benefits'),
      (data) => readEach('loyalty benefits', data, readBenefit),
      { isWritten: hasEntries },
    ),
  'client',
);

/** `order`: the place of the player's level on the ladder. The numbers of levels needn't follow it. */
export const isActive = ({ minOrder, maxOrder }: BenefitModel, order: number): boolean =>
  minOrder <= order && order <= maxOrder;

/** Titles are keys. */
export const BENEFIT_FILTERS = {
  all: 'LOYALTY_V2.ALL',
  activated: 'LOYALTY_V2.ACTIVATED',
  notActivated: 'LOYALTY_V2.NOT_ACTIVATED',
  wheelRewards: 'LOYALTY_V2.WHEEL_REWARDS',
} as const;
export type BenefitFilter = keyof typeof BENEFIT_FILTERS;

/** The benefits that the player has reached, also if the climb has led past them. */
export function reachedBenefits(
  benefits: readonly BenefitModel[],
  order: number,
  filter: BenefitFilter,
): readonly BenefitModel[] {
  if (filter === 'wheelRewards') return [];
  return benefits.filter(
    (benefit) =>
      benefit.minOrder <= order &&
      (filter === 'all' || isActive(benefit, order) === (filter === 'activated')),
  );
}

/** What a benefit's levels are called: the first and the last. Null for one that belongs to no level there is. */
export function levelNames(
  { lpMinId, minOrder, maxOrder }: BenefitModel,
  groups: readonly LoyaltyGroup[],
): { minLvl: string; maxLvl: string } | null {
  const levels = groups.flatMap((group) => group.levels);
  const own = levels
    .filter(({ order }) => order >= minOrder && order <= maxOrder)
    .sort((one, other) => one.order - other.order);
  const [first, last] = [own[0], own.at(-1)];
  if (!first || !last || !levels.some(({ id }) => id === lpMinId)) return null;
  return { minLvl: levelName(groups, first), maxLvl: levelName(groups, last) };
}

/** What players get on any level of a group. */
export function benefitsOfGroup(
  benefits: readonly BenefitModel[],
  { levels }: LoyaltyGroup,
): readonly BenefitModel[] {
  const orders = levels.map(({ order }) => order);
  const [lowest, highest] = [Math.min(...orders), Math.max(...orders)];
  return benefits.filter(({ minOrder, maxOrder }) => minOrder <= highest && maxOrder >= lowest);
}
