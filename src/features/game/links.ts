/*
 * Lets a link open the statistics page, without an id.
 */
import type { LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

export const links: LinkOpeners = {
  statistics: () => MainNavigator.push('Statistic', {}),
};
