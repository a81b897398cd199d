import { log } from '@/core/log';
import { TabStore } from '@/core/storage/tab_store';
import { fromAddress } from '../page_address';
import { noteWhereabouts } from '../still_here';

/** A query that leads nowhere: the control that the gallery shows. */
const STAYS = /^\?control=/;

let isOpening = false;

/** Whether the client was started by a link to something in it: "/sport/game/7", "/?deep_link_value=…". */
export const hasStartLink = (): boolean =>
  location.pathname !== '/' ||
  (location.search !== '' && !STAYS.test(location.search) && !fromAddress(location.hash));

/** Where a link is stored while it is followed, which can take a login. */
const FOLLOWED = 'start_link';

/** The link that a reload has cut off. */
const cutLink = hasStartLink() ? '' : TabStore.get(FOLLOWED, '');

/**
 * What stands before the "#" from now on. A link stays until it is followed. What a social network has added to an
 * address goes: with the next reload it would be taken for a link.
 */
export function addressBase(): string {
  const { pathname, search } = location;
  if (isOpening) return pathname + search;
  return STAYS.test(search) ? `/${search}` : '/';
}

/** Follows a link that anybody can have written. */
async function follow(link: string): Promise<void> {
  TabStore.set(FOLLOWED, link);
  const { loadLinks, openAddress } = await import('./open_address');
  // Should the code get lost, `openAddress` says so.
  const links = await loadLinks().catch(() => null);
  const parameters = new URL(link, location.origin).searchParams;
  const [campaign, message] = [parameters.get('deep_link_value'), parameters.get('message')];
  const origin = { isForeign: true };
  if (campaign && (await links?.openCampaign(campaign))) return;
  if (message) await (await import('./open_message')).openMessage(message, origin);
  else await openAddress(link, { ...origin, isStart: true });
}

/** Opens what the address of the start leads to, unless the player has gone on to something else by then. */
export async function openStartLink(): Promise<void> {
  // With another player the client comes up anew, and finds the same address.
  if (isOpening) return;
  isOpening = true;
  try {
    // The shell may have to choose another tab first.
    await null;
    const isStillHere = noteWhereabouts();
    const { loadLinks, unlocked } = await import('./open_address');
    await loadLinks().catch(() => {});
    await unlocked();
    const { pathname, search, hash } = location;
    isOpening = false;
    history.replaceState(history.state, '', addressBase() + hash);
    if (isStillHere()) await follow(pathname + search);
  } catch (error) {
    log('openStartLink', 'the link of the start could not be followed', error);
  } finally {
    TabStore.delete(FOLLOWED);
  }
}

/** Follows the link that a reload has cut off, if it is wanted by then. */
export async function resumeLink(isWanted: () => Promise<boolean>): Promise<void> {
  if (cutLink && (await isWanted())) await follow(cutLink);
  if (cutLink) TabStore.delete(FOLLOWED);
}
