import { type MouseEvent, useLayoutEffect, useRef } from 'react';
import { decode } from '@/values/text';
import { FRAME_RIGHTS, frameAddress } from '../frame/frame_address';
import { lazyModule } from '../icons/lazy_module';
import { directBlocks } from './direct_blocks';
import styles from './foreign_html.module.css';
import { outlineOf } from './text_outline';

const usePurify = lazyModule(() => import('dompurify'));

/** Elements that would reach beyond their text, or ask the player for something in our name. */
const FORBID_TAGS = ['style', 'form', 'input', 'button', 'select', 'textarea'];

/** "bet:" begins links to pages of the client. */
const ALLOWED_URI_REGEXP = /^(?:(?:https?|mailto|tel|tg|bet):|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i;

/** Begins the ids and names of a partner's text once it has been cleaned. */
const OWN_NAME = 'user-content-';

/** What cleans the text may never come. After this long its bare words are shown. */
const BARE_AFTER_MS = 3_000;

/** A text without any of these was typed into a plain field, where its lines were broken by a key. */
const BREAKS = 'br, p, div, ul, ol, table, h1, h2, h3, h4, h5, h6';

/** Cleaning has renamed what drawings and pictures with areas to tap refer to: a colour that runs into another one, say. */
function mendReferences(text: DocumentFragment): void {
  for (const element of text.querySelectorAll('[usemap], svg, svg *:not(a)')) {
    for (const { name, value } of [...element.attributes]) {
      const isName = /^(usemap|(xlink:)?href)$/.test(name);
      const mended = value.replace(isName ? /^#/ : /url\(["']?#/g, `$&${OWN_NAME}`);
      if (mended !== value) element.setAttribute(name, mended);
    }
  }
}

/** What follows a "spoiler-title" is folded away, until the title is tapped. Partners did that with a check box. */
function fold(text: DocumentFragment): void {
  // The check boxes are gone, and their labels would keep the taps for themselves.
  for (const label of text.querySelectorAll<HTMLElement>('label, a.spoiler-title')) {
    const plain = document.createElement('span');
    plain.className = label.className;
    plain.style.cssText = label.style.cssText;
    plain.append(...label.childNodes);
    label.replaceWith(plain);
  }
  for (const title of text.querySelectorAll('.spoiler-title')) {
    const details = document.createElement('details');
    const summary = document.createElement('summary');
    title.replaceWith(details);
    summary.append(title);
    details.append(summary);
    // Each fold ends before the next title, where several share a box.
    while (details.nextSibling && !isTitle(details.nextSibling)) details.append(details.nextSibling);
  }
}

const isTitle = (node: Node) => node instanceof Element && node.matches('.spoiler-title, .spoiler');

/** Wide tables scroll for themselves. Tables in tables are there for the layout: their cells are no rows of facts. */
function frameTables(text: DocumentFragment): void {
  for (const table of text.querySelectorAll('table')) {
    const box = document.createElement('div');
    box.className = styles.table ?? '';
    const hasRows = !table.querySelector('table') && !table.parentElement?.closest('table');
    box.dataset.rows = String(hasRows);
    // Letters are laid out for wide windows, as one table.
    const width = table.style.width || (!hasRows && table.getAttribute('width')) || '';
    if (/\d(px|pt|in|cm)?$/.test(width)) table.style.width = `min(100%, ${width.replace(/\d$/, '$&px')})`;
    table.replaceWith(box);
    box.append(table);
  }
}

/** Puts films and maps into frames that can do nothing to the client. One that may not stand here becomes a link. */
function frameFilms(text: DocumentFragment): void {
  for (const film of text.querySelectorAll('iframe')) {
    // Addresses like "//films.example/7" are usual.
    const address = (film.getAttribute('src') ?? '').replace(/^\/\//, 'https://');
    const url = frameAddress(address);
    const title = film.title || (url?.host ?? address);
    if (!url) {
      const link = document.createElement('a');
      link.href = address;
      link.textContent = title;
      film.replaceWith(address && link);
      continue;
    }
    const frame = document.createElement('iframe');
    frame.setAttribute('sandbox', FRAME_RIGHTS);
    frame.allow = 'fullscreen *';
    frame.referrerPolicy = 'strict-origin';
    frame.loading = 'lazy';
    frame.title = title;
    const shape = Number(film.width) / Number(film.height);
    if (shape > 0 && shape < Infinity) frame.style.aspectRatio = String(shape);
    frame.src = url.href;
    film.replaceWith(frame);
  }
}

/** In a narrower box the same words need more lines, and would run over what comes next. */
function letBoxesGrow(text: DocumentFragment): void {
  for (const { style } of text.querySelectorAll<HTMLElement>('div, section, p, li')) {
    if (!/\d(px|pt|r?em)$/.test(style.height)) continue;
    style.minHeight ||= style.height;
    style.height = '';
  }
  // The frame around a picture gets lower with it.
  for (const { parentElement } of text.querySelectorAll('span > img')) {
    if (parentElement) parentElement.style.height = '';
  }
}

/**
 * Text editors pull the numbers of lists, and tables, out into a margin that only their own style sheet gives. Without it,
 * the edge of the text would cut them off. Nor does anything stay as wide as a large window.
 */
function keepInside(text: DocumentFragment): void {
  for (const { style } of text.querySelectorAll<HTMLElement>('[style*="-"]')) {
    if (style.marginLeft.startsWith('-')) style.marginLeft = '';
    if (style.marginRight.startsWith('-')) style.marginRight = '';
    style.minWidth = '';
    if (style.maxWidth === 'none') style.maxWidth = '';
    const { marginLeft, marginRight, paddingLeft, paddingRight, textIndent } = style;
    const hasRoom = [marginLeft, marginRight, paddingLeft, paddingRight].some(
      (room) => Number.parseFloat(room) >= -Number.parseFloat(textIndent),
    );
    if (textIndent.startsWith('-') && !hasRoom) {
      style.setProperty('padding-inline-start', textIndent.slice(1));
    }
  }
}

/** Letters have lines and gaps that are pictures of a single dot, drawn out to a width and a height. */
const LINE_PX = 20;

/** A picture that is made narrower than it was written keeps its shape, and until it has come, its place. */
function keepShapes(text: DocumentFragment): void {
  for (const picture of text.querySelectorAll('img')) {
    const { style } = picture;
    const [width, height] = [style.width, style.height].map(Number.parseFloat);
    const given = style.height || picture.getAttribute('height') || '';
    if (/\d(px)?$/.test(given) && Number.parseFloat(given) <= LINE_PX) {
      style.height = `${Number.parseFloat(given)}px`;
      style.objectFit = 'fill';
      continue;
    }
    // A row of logos says only how high it is. A large picture with that alone would leave room below it.
    if (/\d(px)?$/.test(given) && !style.width && !picture.hasAttribute('width')) {
      style.maxHeight ||= `${Number.parseFloat(given)}px`;
      style.height = '';
    }
    if (!width || !height) continue;
    if (style.width.endsWith('px')) style.aspectRatio = `auto ${width} / ${height}`;
    style.height = '';
  }
}

/** Puts the words for a picture in the place of one that doesn't come: browsers would show a torn sheet. */
function replaceLostPictures(text: DocumentFragment): void {
  for (const picture of text.querySelectorAll('img')) {
    picture.addEventListener('error', () => picture.replaceWith(picture.alt));
  }
}

/** Whether an element has a background colour of its own. A transparent one is none. */
const hasGroundColor = (element: HTMLElement) =>
  element.hasAttribute('bgcolor') ||
  /^(?!transparent|inherit|initial|unset|none|rgba.*, 0(\.[0-4]\d*)?\)$)./.test(
    element.style.backgroundColor,
  );

const hasGround = (element: HTMLElement) =>
  hasGroundColor(element) || /url|gradient/.test(element.style.backgroundImage);

const inkOf = (element: HTMLElement) => element.style.color || element.getAttribute('color');

/** Words that were copied from another page or letter bring its white ground along, which nobody sees on a white page. */
const isCopied = (element: HTMLElement) =>
  element.matches('span, font, p, li, b, strong, i, em, u, h1, h2, h3, h4, h5, h6') &&
  /^(white|#fff(fff)?|rgb\(255, 255, 255\))$/i.test(element.style.backgroundColor);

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
function fitColors(box: ParentNode, isPlain: boolean, written = ''): HTMLElement[] {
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
function fitInks(grounds: readonly HTMLElement[]): void {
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

interface ForeignHtmlProps {
  html: string;
  className?: string;
  /** Leaves out the text's own colours. */
  isPlain?: boolean;
  /** Follows a link, by its address as it was written: mostly `openAddress`. */
  onLink: (address: string) => unknown;
}

/** HTML that others have written: nothing in it runs, and its links do what `onLink` says. */
export function ForeignHtml({ html, className = '', isPlain = false, onLink }: ForeignHtmlProps) {
  const purify = usePurify()?.default;
  const box = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const { current: place } = box;
    if (!place) return;
    const written = html.trim();
    const text =
      purify?.sanitize(written, {
        ALLOWED_URI_REGEXP,
        FORBID_TAGS,
        ADD_TAGS: ['iframe'],
        // Contents lead to headings with ids like "cookie" or "title". None may stand in for `document.cookie`.
        SANITIZE_NAMED_PROPS: true,
        RETURN_DOM_FRAGMENT: true,
      }) ?? outlineOf(written);
    mendReferences(text);
    fold(text);
    frameTables(text);
    frameFilms(text);
    letBoxesGrow(text);
    keepInside(text);
    keepShapes(text);
    replaceLostPictures(text);
    const grounds = fitColors(text, isPlain);
    place.dir = directBlocks(text);
    place.dataset.lines = String(!text.querySelector(BREAKS));
    place.replaceChildren(text);
    fitInks(grounds);
    // Until the text can be cleaned, its words keep its place unseen: a form below would jump away from the finger.
    place.style.visibility = purify ? '' : 'hidden';
    if (purify) return;
    const timer = setTimeout(() => {
      place.style.visibility = '';
    }, BARE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [purify, html, isPlain]);

  const openInside = (event: MouseEvent) => {
    const link = event.target instanceof Element && event.target.closest('a, area');
    // A link in a drawing may have its address written in the older way.
    const address = link && (link.getAttribute('href') ?? link.getAttribute('xlink:href'));
    if (typeof address !== 'string') return;
    event.preventDefault();
    // The link may lead to another place in the same text.
    const [, place] = /^#((?!\/).*)$/.exec(address) ?? [];
    if (place === undefined) return onLink(address);
    const names = [place, decode(place)].map((name) => CSS.escape(`${OWN_NAME}${name}`));
    const target = box.current?.querySelector(
      names.flatMap((name) => [`[id="${name}"]`, `[name="${name}"]`]).join(),
    );
    for (let fold = target?.closest('details'); fold; fold = fold.parentElement?.closest('details')) {
      fold.open = true;
    }
    (target ?? (/^(top)?$/i.test(place) ? box.current : null))?.scrollIntoView();
  };
  // biome-ignore lint/a11y/useKeyWithClickEvents: the links inside take the keys
  // biome-ignore lint/a11y/noStaticElementInteractions: the links inside take the taps
  return <div ref={box} className={`${styles.html} ${className}`} onClick={openInside} />;
}
