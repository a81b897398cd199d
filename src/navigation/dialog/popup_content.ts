import { wordsOf } from '@/core/words';

export interface PopupContent {
  type: 'image' | 'html' | 'plainText';
  /** The address of an image, or what to show. */
  value: string;
}

// Up to the next "<" at most: a text full of tags that never end would freeze the client.
const IMAGE = /<img\b[^<>]*>/gi;
const SOURCE = /\bsrc\s*=\s*["']([^"']+)["']/i;
/** All tags but links: shown as a picture alone, a linked one would lose its link. */
const TAGS = /<(?!a\s)[^<>]*>|&nbsp;|\s/gi;
const ADDRESS = /^https?:\/\/\S+$/i;
const HTML =
  /<\s*(?:p|div|span|table|tr|td|a|img|br|h[1-6]|button|input|form)\b|<\/[a-z]\w*>|\s(?:style|class|id|href|src|onclick)\s*=\s*["']|&(?:amp|lt|gt|quot|nbsp|#\d+);/i;

const isPicture = (address: string) =>
  ADDRESS.test(address) && /\.(?:jpe?g|png|gif|webp|svg)$/i.test(address.replace(/[?#].*/, ''));

/** Pop-ups come as one text of unknown kind. A picture is shown as one when it is all there is. */
export function readPopupContent(content: string): PopupContent {
  const text = content.trim();
  if (isPicture(text)) return { type: 'image', value: text };
  const [image = '', second] = text.match(IMAGE) ?? [];
  const source = SOURCE.exec(image)?.[1];
  if (source && !second && text.replace(TAGS, '') === '' && ADDRESS.test(source)) {
    return { type: 'image', value: source };
  }
  // Quotes arrive escaped twice.
  const value = content.replace(/\\(?![nrt/])/g, '');
  return HTML.test(value) ? { type: 'html', value } : { type: 'plainText', value: wordsOf(value) };
}

/** Has the pictures of an HTML lead to `link`, like one that stands alone. Those with a link of their own keep it. */
export function linkPictures(html: string, link: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  for (const picture of body.querySelectorAll('img:not(a *, [usemap])')) {
    const way = document.createElement('a');
    way.setAttribute('href', link);
    picture.replaceWith(way);
    way.append(picture);
  }
  return body.innerHTML;
}
