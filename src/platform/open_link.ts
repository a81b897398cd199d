import { log } from '@/core/log';

/**
 * What the browser itself would run or show in this page. All else is a website, or opens an application of the phone, to
 * write, to call or to pay: each bank has a scheme of its own.
 */
const OF_BROWSER = /^(\w*script|data|blob|file|filesystem|about|view-source):/;

/** `URL.canParse` would keep out phones that get no newer browser. */
export function parseUrl(address: string): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}

/** Whether `openLink` opens the address. */
export const canOpen = ({ protocol }: URL): boolean => !OF_BROWSER.test(protocol);

/**
 * Opens an outside address in a tab or an application of its own, which learns nothing of this page. Links that
 * others have written go through `openAddress`, which knows the client's own pages.
 */
export function openLink(address: string): boolean {
  const url = parseUrl(address);
  if (!url || !canOpen(url)) {
    log('openLink', 'this address is not opened');
    return false;
  }
  if (url.protocol.startsWith('http')) window.open(url, '_blank', 'noopener,noreferrer');
  else location.assign(url);
  return true;
}
