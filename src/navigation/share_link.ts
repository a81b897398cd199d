import { copy } from './copy';

/**
 * Opens the device's sheet for sharing. Where there is none, or an app around the browser refuses it, the link is copied.
 * False when nothing was shared. Call it right in a tap.
 */
export async function shareLink(url: string): Promise<boolean> {
  try {
    await navigator.share({ url });
    return true;
  } catch (error) {
    const isCalledOff = error instanceof DOMException && error.name === 'AbortError';
    return !isCalledOff && copy(url, 'ONE_CLICK_REGISTRATION_SUCCESS.COPIED');
  }
}
