/*
 * Shows the badges in each of the three places where they can stand.
 */
import { type CmsBadgeTypeEnum, cmsBadgeKeys } from './cms_badge_type';
import { CmsBadgesWidget } from './cms_badges_widget';

/**
 * Made from the table of keys, so a new type turns up here too. Only types without a key show this
 * title.
 */
const badges = Object.keys(cmsBadgeKeys).map((type) => ({
  type: type as CmsBadgeTypeEnum,
  title: '50 spins',
}));

export const OnGames = () => <CmsBadgesWidget place="slot" badges={badges} />;
export const InMenus = () => <CmsBadgesWidget place="menu" badges={badges.slice(0, 3)} />;
export const OnProviders = () => <CmsBadgesWidget place="provider" badges={badges.slice(0, 3)} />;
