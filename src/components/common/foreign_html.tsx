import { type MouseEvent, useLayoutEffect, useRef } from 'react';
import { lazyModule } from '../icons/lazy_module';
import styles from './foreign_html.module.css';

const usePurify = lazyModule(() => import('dompurify'));

/** They would reach beyond their text, or ask the player for something in our name. */
const FORBID_TAGS = ['style', 'form', 'input', 'button', 'select', 'textarea'];

/** "bet:" is the client's own. */
const ALLOWED_URI_REGEXP = /^(?:(?:https?|mailto|tel|tg|bet):|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i;

/** What follows a "spoiler-title" is folded away, until the title is tapped. Partners did that with a check box. */
function fold(text: DocumentFragment): void {
  for (const title of text.querySelectorAll('.spoiler-title')) {
    const details = document.createElement('details');
    const summary = document.createElement('summary');
    title.replaceWith(details);
    summary.append(title);
    details.append(summary);
    // Up to the next title, where several share a box.
    while (details.nextSibling && !isTitle(details.nextSibling)) details.append(details.nextSibling);
  }
}

const isTitle = (node: Node) => node instanceof Element && node.matches('.spoiler-title, .spoiler');

/** Wide tables scroll for themselves. */
function frameTables(text: DocumentFragment): void {
  for (const table of text.querySelectorAll('table')) {
    const box = document.createElement('div');
    box.className = styles.table ?? '';
    table.replaceWith(box);
    box.append(table);
  }
}

interface ForeignHtmlProps {
  html: string;
  className?: string;
  /** Follows a link, by its address as it was written: mostly `openAddress`. */
  onLink: (address: string) => unknown;
}

/** HTML that others have written: nothing in it runs, and its links do what `onLink` says. */
export function ForeignHtml({ html, className = '', onLink }: ForeignHtmlProps) {
  const purify = usePurify()?.default;
  const box = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const clean = purify?.sanitize(html, {
      ALLOWED_URI_REGEXP,
      FORBID_TAGS,
      RETURN_DOM_FRAGMENT: true,
    });
    if (!clean) return;
    fold(clean);
    frameTables(clean);
    box.current?.replaceChildren(clean);
  }, [purify, html]);

  const openInside = (event: MouseEvent) => {
    const link =
      event.target instanceof Element && event.target.closest<HTMLAnchorElement>('a[href], area[href]');
    if (!link) return;
    event.preventDefault();
    const address = link.getAttribute('href') ?? '';
    // To another place in the same text.
    const [, place] = /^#([^/].*)$/.exec(address) ?? [];
    if (place)
      box.current
        ?.querySelector(`[id="${CSS.escape(place)}"], [name="${CSS.escape(place)}"]`)
        ?.scrollIntoView();
    else onLink(address);
  };
  // biome-ignore lint/a11y/useKeyWithClickEvents: the links inside take the keys
  // biome-ignore lint/a11y/noStaticElementInteractions: the links inside take the taps
  return <div ref={box} dir="auto" className={`${styles.html} ${className}`} onClick={openInside} />;
}
