export interface PopupContent {
  type: 'image' | 'html' | 'plainText';
  /** The address of an image, or what to show. */
  value: string;
}

const IMAGE = /<img\b[^>]*?\bsrc\s*=\s*["']([^"']+)["'][^>]*>/gi;
/** All but links: a picture alone would lose its own. */
const TAGS = /<(?!a\s)[^>]*>|&nbsp;|\s/gi;
const ADDRESS = /^https?:\/\/\S+$/i;
const HTML =
  /<\s*(?:p|div|span|table|tr|td|a|img|br|h[1-6]|button|input|form)\b|\s(?:style|class|id|href|src|onclick)\s*=\s*["']|&(?:amp|lt|gt|quot|nbsp|#\d+);/i;

const isPicture = (address: string) =>
  ADDRESS.test(address) && /\.(?:jpe?g|png|gif|webp|svg)$/i.test(address.replace(/[?#].*/, ''));

/** Pop-ups come as one text of unknown kind. A picture is shown as one when it is all there is. */
export function readPopupContent(content: string): PopupContent {
  const text = content.trim();
  if (isPicture(text)) return { type: 'image', value: text };
  const [image, second] = text.matchAll(IMAGE);
  if (image?.[1] && !second && text.replace(TAGS, '') === '' && ADDRESS.test(image[1])) {
    return { type: 'image', value: image[1] };
  }
  // Quotes arrive escaped twice.
  const value = content.replace(/\\(?![nrt/])/g, '');
  return { type: HTML.test(value) ? 'html' : 'plainText', value };
}
