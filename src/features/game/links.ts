import type { LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

export const links: LinkOpeners = {
  // They stand among all others, and the history's filter tells them apart.
  'bet-builder-history': () => MainNavigator.push('BetHistoryPage'),
};
