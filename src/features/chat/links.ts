/*
 * Leads both the link name `live_chat` and the address `support` to the same chat page.
 */
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

const open = () => MainNavigator.push('ChatPage');

export const links: LinkOpeners = { live_chat: open };

export const addresses: AddressOpeners = { support: open };
