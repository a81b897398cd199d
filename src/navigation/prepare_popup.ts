import { readPopupContent } from './dialog/popup_content';
import { preparePage } from './page_registry';

/** One whose host hangs would keep all other pop-ups waiting. */
const PICTURE_MS = 30_000;

const isLoaded = (address: string) =>
  new Promise<boolean>((resolve) => {
    const picture = new Image();
    picture.onload = () => resolve(true);
    picture.onerror = () => resolve(false);
    picture.src = address;
    setTimeout(resolve, PICTURE_MS, false);
  });

/** Fetches all that a pop-up consists of: nobody has asked for it, so it must not cover the page before it is there. */
export async function preparePopup(content: string): Promise<boolean> {
  const { type, value } = readPopupContent(content);
  const parts = await Promise.all([preparePage('PopupWidget'), type !== 'image' || isLoaded(value)]);
  return !parts.includes(false);
}
