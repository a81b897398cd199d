/** Whether an element has a background colour of its own. A transparent one is none. */
const hasGroundColor = (element: HTMLElement) =>
  element.hasAttribute('bgcolor') ||
  /^(?!transparent|inherit|initial|unset|none|rgba.*, 0(\.[0-4]\d*)?\)$)./.test(
    element.style.backgroundColor,
  );

export const hasGround = (element: HTMLElement): boolean =>
  hasGroundColor(element) || /url|gradient/.test(element.style.backgroundImage);

const inkOf = (element: HTMLElement) => element.style.color || element.getAttribute('color');

/** Words that were copied from another page or letter bring its whitish ground along, which nobody sees on a white page. */
const isCopied = (element: HTMLElement) =>
  element.matches('span, font, p, li, b, strong, i, em, u, h1, h2, h3, h4, h5, h6') &&
  /^(white|rgb\(2[45]\d, 2[45]\d, 2[45]\d\))$/.test(element.style.backgroundColor);

const childrenOf = (box: ParentNode) => [...(box.children as HTMLCollectionOf<HTMLElement>)];

/** Cards that set no colour for their words: a white one on a dark ground would take over its white words. */
const cardsWithoutInk = (element: HTMLElement): HTMLElement[] =>
  inkOf(element)
    ? []
    : [...(hasGroundColor(element) ? [element] : []), ...childrenOf(element).flatMap(cardsWithoutInk)];

/**
 * The same text serves the partner's own website, which is mostly white. So a colour that was `written` for words holds
 * only on a ground that comes with them, and where the text `isPlain`, nowhere. Gives the grounds that set no colour for
 * their words, and the cards on them that don't, either.
 */
export function fitColors(box: ParentNode, isPlain: boolean, written = ''): HTMLElement[] {
  return childrenOf(box).flatMap((element) => {
    if (isPlain || isCopied(element)) {
      element.style.backgroundColor = '';
      element.removeAttribute('bgcolor');
    }
    if (isPlain && element.style.backgroundImage.includes('gradient')) element.style.backgroundImage = '';
    const color = inkOf(element) || written;
    const keeps = !isPlain && hasGround(element);
    element.style.color = keeps ? color : '';
    if (keeps) {
      // The client's own colour for links is made for its own page.
      for (const link of element.querySelectorAll('a')) link.style.color ||= 'inherit';
      return color ? [] : [element, ...childrenOf(element).flatMap(cardsWithoutInk)];
    }
    element.removeAttribute('color');
    return fitColors(element, isPlain, color);
  });
}

/** Our own words may be as white as these grounds: makes them black or white. Only the page knows a ground's colour. */
export function fitInks(grounds: readonly HTMLElement[]): void {
  const inks = grounds.map((ground) => {
    const color = getComputedStyle(ground).backgroundColor;
    const parts = color.startsWith('rgb') ? color.match(/[\d.]+/g) : null;
    const [red = 255, green = 255, blue = 255, alpha = 1] = parts?.map(Number) ?? [];
    return alpha > 0 && 0.3 * red + 0.59 * green + 0.11 * blue < 128 ? 'white' : 'black';
  });
  for (const [i, ground] of grounds.entries()) {
    ground.style.color = inks[i] ?? '';
  }
}
