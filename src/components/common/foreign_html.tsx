import { type MouseEvent, useLayoutEffect, useRef } from 'react';
import { decode } from '@/values/text';
import { frameAddress } from '../frame/frame_address';
import { lazyModule } from '../icons/lazy_module';
import { directBlocks } from './direct_blocks';
import { fitColors, fitInks } from './foreign_colors';
import styles from './foreign_html.module.css';
import { fitAreas, fitStyles, keepShapes } from './foreign_styles';
import { outlineOf } from './text_outline';

const usePurify = lazyModule(() => import('dompurify'));

/** Elements that would reach beyond their text, or ask the player for something in our name. */
const FORBID_TAGS = ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog', 'marquee'];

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

/** Text editors tie all words of a line together, which then breaks within them. What belongs together stays: "20 €", "z. B." */
const TIED = /(\p{L}{2}\p{P}*)\u00a0(?=\p{L}{2})/gu;

function untieWords(text: DocumentFragment): void {
  const words = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  while (words.nextNode()) {
    const { nodeValue } = words.currentNode;
    if (nodeValue?.includes('\u00a0')) words.currentNode.nodeValue = nodeValue.replace(TIED, '$1 ');
  }
}

const isBlank = (element: Element | null) =>
  element?.matches('p:not([style*="background"], :has(img, svg, iframe, oembed, [id], [name]))') &&
  !element.textContent?.trim();

/** Editors leave empty paragraphs behind. One of them parts two others, and the last ones part nothing. */
function leaveOutBlanks(text: DocumentFragment): void {
  for (const paragraph of text.querySelectorAll('p')) {
    const { nextSibling, nextElementSibling: next } = paragraph;
    // Words that stand in no paragraph would run on in the line above.
    const hasWordsBehind = nextSibling?.textContent?.trim();
    if (isBlank(paragraph) && !hasWordsBehind && (!next || isBlank(next))) paragraph.remove();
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

/**
 * A sum, a date or a code in a table. It stays in one line, however many words stand beside it. Tables of more than two
 * columns need the room: they would lose their end.
 */
const FIGURE = /^(?=.*\d).{1,10}$/;

/** Wide tables scroll for themselves. Tables in tables, or of one column, are there for the layout: they hold no facts. */
function frameTables(text: DocumentFragment): void {
  for (const table of text.querySelectorAll('table')) {
    const box = document.createElement('div');
    box.className = styles.table ?? '';
    const hasRows =
      table.matches(':has(:is(td, th) + :is(td, th)):not(:has(table))') &&
      !table.parentElement?.closest('table');
    box.dataset.rows = String(hasRows);
    // Letters are laid out for wide windows, as one table.
    const width = (table.getAttribute('width') ?? '').replace(/\d$/, '$&px');
    if (hasRows) table.style.width = '';
    else table.style.width ||= `min(100%, ${width})`;
    const hasPairs = hasRows && !table.querySelector('tr > :nth-child(3)');
    for (const cell of hasPairs ? table.querySelectorAll<HTMLElement>('td, th') : []) {
      if (FIGURE.test((cell.textContent ?? '').trim())) cell.style.whiteSpace = 'nowrap';
    }
    table.replaceWith(box);
    box.append(table);
  }
}

const FLUSH = '[data-rows="true"]:not([dir], :has([bgcolor], [style*="background"], [rowspan]))';

/**
 * Marks the tables whose outer cells are in line with the text around. A style sheet that asked for `[style]` within
 * `:has()` would have much of every page styled anew for each frame of whatever moves.
 */
function alignTables(text: DocumentFragment): void {
  for (const table of text.querySelectorAll<HTMLElement>(FLUSH)) table.dataset.flush = '';
}

/**
 * Puts films, maps and tables of leaders into frames of ours. One that may not stand here becomes a link, and so does an
 * `<oembed>`: some text editors write only the address of a film's page.
 */
function frameFilms(text: DocumentFragment): void {
  for (const film of text.querySelectorAll<HTMLIFrameElement>('iframe, oembed')) {
    // Addresses like "//films.example/7" are usual.
    const address = (film.getAttribute('src') ?? film.getAttribute('url') ?? '').replace(/^\/\//, 'https://');
    const url = frameAddress(address);
    const title = film.title || (url?.host ?? address);
    if (!url || film.matches('oembed')) {
      const link = document.createElement('a');
      link.href = address;
      link.textContent = title;
      film.replaceWith(address && link);
      continue;
    }
    const frame = document.createElement('iframe');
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

/**
 * Puts the words for a picture in the place of one that doesn't come: browsers would show a torn sheet. One that was
 * pasted from a letter or a text editor has stayed on the writer's own device.
 */
function replaceLostPictures(text: DocumentFragment): void {
  for (const picture of text.querySelectorAll('img')) {
    const replace = () => picture.replaceWith(picture.alt);
    if (picture.matches('[src], [srcset]')) picture.addEventListener('error', replace);
    else replace();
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
        // Links may open any application of the phone, and nothing that would run here.
        ALLOW_UNKNOWN_PROTOCOLS: true,
        FORBID_TAGS,
        FORBID_ATTR: ['face', 'nowrap'],
        ADD_TAGS: ['iframe', 'oembed'],
        ADD_ATTR: ['url'],
        // Contents lead to headings with ids like "cookie" or "title". None may stand in for `document.cookie`.
        SANITIZE_NAMED_PROPS: true,
        RETURN_DOM_FRAGMENT: true,
      }) ?? outlineOf(written);
    // The order counts: `fitStyles` takes hidden words away, unless they are folded, and styles that aren't the partner's.
    mendReferences(text);
    untieWords(text);
    leaveOutBlanks(text);
    fold(text);
    fitStyles(text);
    frameTables(text);
    frameFilms(text);
    keepShapes(text);
    fitAreas(text);
    replaceLostPictures(text);
    const grounds = fitColors(text, isPlain);
    place.dir = directBlocks(text);
    alignTables(text);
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
    for (let closed = target?.closest('details'); closed; closed = closed.parentElement?.closest('details')) {
      closed.open = true;
    }
    (target ?? (/^(top)?$/i.test(place) ? box.current : null))?.scrollIntoView();
  };
  // biome-ignore lint/a11y/useKeyWithClickEvents: the links inside take the keys
  // biome-ignore lint/a11y/noStaticElementInteractions: the links inside take the taps
  return <div ref={box} className={`${styles.html} ${className}`} onClick={openInside} />;
}
