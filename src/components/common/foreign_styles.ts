import { hasGround } from './foreign_colors';

/**
 * The styles that say something on a phone. All others lay out a wide page whose style sheet isn't here: they would cut
 * words off, or draw them over each other.
 */
const OF_WORDS =
  /^(color:|direction|font-(size|style|weight)|list-style|text-(align|decoration|indent|transform)|vertical-align|white-space(-collapse|:pre-))/;
const OF_BOXES =
  /^(align-items|background-(color|image|position|repeat|size)|border|display|flex-direction|justify-content|margin|padding|(row|column)-gap|width|max-width:\d)/;
const OF_PICTURES = /^(float|height)/;

/** What hangs on another page's variables, on the width of its window, or on a style that is left out. */
const ELSEWHERE = /:$|var\(|^(margin|padding).*%$|^color:transparent/;

/** Words that only a list of letters, or a screen reader, is to have. */
const HIDDEN =
  /(^|;)\s*(display: *none|visibility: *hidden|mso-hide: *all|(opacity|max-height): *0(px)?|clip: *rect.*) *(!|;|$)/i;

/** Fits the styles of a partner's text to a phone. */
export function fitStyles(text: DocumentFragment): void {
  for (const element of text.querySelectorAll<HTMLElement>('[style]:not(svg, svg *)')) {
    if (HIDDEN.test(element.getAttribute('style') ?? '') && !element.closest('details')) element.remove();
    const { style } = element;
    const { height } = style;
    const hasHeight = element.matches('img, td, th');
    const kept = hasHeight ? [OF_WORDS, OF_BOXES, OF_PICTURES] : [OF_WORDS, OF_BOXES];
    for (const name of [...style]) {
      const value = style.getPropertyValue(name);
      const written = `${name}:${value}`;
      if (ELSEWHERE.test(written) || !kept.some((styles) => styles.test(written))) {
        style.removeProperty(name);
      } else if (/^(margin|padding)/.test(name)) {
        // Wide gaps get narrower, and none is negative. "auto" stays.
        style.setProperty(name, `clamp(0px, ${value}, 8px + ${value} / 4)`);
      } else if (name === 'max-width' || (name === 'width' && !element.matches('img'))) {
        style.setProperty(name, `min(100%, ${value})`);
      }
    }
    style.fontSize = `clamp(0.75rem, ${style.fontSize}, 2rem)`;
    style.textAlign = style.textAlign.replace(/left|justify/, 'start');
    style.display = style.display.replace(/grid|none/, 'block');
    if (style.display.includes('flex')) style.flexWrap = 'wrap';
    if (hasGround(element)) {
      // With more lines, a box gets higher. One that is only a ground has no line at all.
      if (!hasHeight) style.minHeight = height;
      // A link with a ground is a button.
      if (element.matches('a')) style.display ||= 'inline-block';
    }
    // Text editors pull the number of a list's item out before its lines.
    if (style.textIndent.startsWith('-')) {
      style.textIndent = '-1.5em';
      style.paddingInlineStart = '1.5em';
    }
  }
}

/** Letters have lines and gaps that are pictures of a single dot, drawn out to a width and a height. */
const LINE_PX = 20;

const pixels = (size: string | null) =>
  /^[\d.]+(px|pt)?$/.test(size ?? '') ? Number.parseFloat(size ?? '') : 0;

/** A picture that is made narrower than it was written keeps its shape, and until it has come, its place. */
export function keepShapes(text: DocumentFragment): void {
  for (const picture of text.querySelectorAll('img')) {
    const { style } = picture;
    const width = pixels(style.width || picture.getAttribute('width'));
    const height = pixels(style.height || picture.getAttribute('height'));
    if (!height) continue;
    const isLine = height <= LINE_PX;
    style.height = isLine ? `${height}px` : '';
    if (isLine) style.objectFit = 'fill';
    else if (width) style.aspectRatio = `auto ${width} / ${height}`;
    // A row of logos says only how high it is.
    else style.maxHeight = `${height}px`;
  }
}

/** Areas to tap are written for a picture in its full size: in a smaller one they would lead to each other's pages. */
export function fitAreas(text: DocumentFragment): void {
  for (const picture of text.querySelectorAll<HTMLImageElement>('img[usemap]')) {
    const areas = [...text.querySelectorAll('area')]
      .filter(({ parentElement }) => `#${parentElement?.getAttribute('name')}` === picture.useMap)
      .map((area) => ({ area, written: area.coords }));
    const fit = () => {
      const scale = picture.clientWidth / (pixels(picture.getAttribute('width')) || picture.naturalWidth);
      for (const { area, written } of areas)
        area.coords = written.replace(/[\d.]+/g, (at) => String(Number(at) * scale));
    };
    // A turned phone has another width, and a picture that comes out of sight has none yet.
    picture.addEventListener('load', () => new ResizeObserver(fit).observe(picture), { once: true });
  }
}
