/*
 * Leads the link and both addresses to the jackpots page, with no jackpot chosen beforehand.
 */
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

const open = () => MainNavigator.push('JackpotsPage');

export const links: LinkOpeners = { jackpots: open };

export const addresses: AddressOpeners = { jackpots: open, 'casino/jackpots': open };
