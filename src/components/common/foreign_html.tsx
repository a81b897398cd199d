import { type MouseEvent, useLayoutEffect, useRef } from 'react';
import { lazyModule } from '../icons/lazy_module';
import styles from './foreign_html.module.css';

const usePurify = lazyModule(() => import('dompurify'));

/** They would reach beyond their text, or ask the player for something in our name. */
const FORBID_TAGS = ['style', 'form', 'input', 'button', 'select', 'textarea'];

/** "bet:" is the client's own. */
const ALLOWED_URI_REGEXP = /^(?:(?:https?|mailto|tel|tg|bet):|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i;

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
    if (clean) box.current?.replaceChildren(clean);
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
