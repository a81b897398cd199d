import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

const open = () => MainNavigator.push('ResultsMatchesPage');

export const links: LinkOpeners = { results: open };

export const addresses: AddressOpeners = { results: open };
