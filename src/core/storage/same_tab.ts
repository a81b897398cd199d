import { isInstalled } from '../is_installed';
import { TabStore } from './tab_store';

/** Whether the client was open in this tab before, as in a reload, and what the tab has stored is still there. */
export const isSameTab = TabStore.get('isOpen', false);
TabStore.set('isOpen', true);

/**
 * Whether the phone has ended the client, and with it all that its tab has stored. A browser's tab still has its history
 * then. On the home screen there is none, but only one window, too.
 */
export const wasEnded = !isSameTab && (isInstalled || Boolean(globalThis.history?.state));
