import { decode } from './text';

/** What campaigns put behind an address, often as if it had no query yet, or as if it had one. */
const TAG = /[?&](?=[um]tm_|[bs]tag=|\w*clid=)/gi;
const FIRST_TAG = /((?:^|#)[^?#]*?)&(?=[um]tm_|[bs]tag=|\w*clid=)/gi;
/** An encoded "#", perhaps encoded twice, before the name of a page: "/%23/Game%3FgameId=7". */
const ENCODED = /^([^?#]*\/)%(?:25)*23((?:\/|%(?:25)*2F)[A-Z].*)$/;
/** The end of the sentence around an address: "(see https://…/booking/7)." */
const END = /(?:[.,;:!'")\]>]|%(?:2[0279]|3E|5D))+$/i;
/** A bracket that an address opens itself, as in a name, it also closes: "/provider/7/Norvale%20(Live)". */
const OPENED = /[([]|%(?:28|5B)/i;
/** The name of a page and what it is given. There, a slash at the end says nothing: "#/Game/?gameId=7/". */
const PAGE = /#\/[A-Z].*/;

/** Puts right what mail programs, messengers and campaign tools have made of an address. */
const repair = (href: string): string =>
  href
    .replace(/&amp;/gi, '&')
    .replace(ENCODED, (_, before, page) => `${before}#${decode(page.replace(/%(25)+/g, '%'))}`)
    .replace(TAG, '&')
    .replace(FIRST_TAG, '$1?')
    .replace(END, (end) => (OPENED.test(href) ? end : ''))
    .replace(PAGE, (page) => page.replace(/\/(?=\?|$)/g, ''));

/**
 * A path of the partner's older site. The client's own pages stand there by names in capital letters; the home page is no
 * page above others, but a path.
 */
export const hasPathBehind = ({ hash }: { hash: string }): boolean => /^#\/(?:[a-z]|HomePage\b)/.test(hash);

/**
 * An address as it was meant. The partner's older site wrote its paths behind the "#": "/?utm_source=mail#/sport/?game=7"
 * means "/sport/?game=7&utm_source=mail".
 */
export function meantAddress(given: URL): URL {
  const url = new URL(repair(given.href));
  if (!hasPathBehind(url)) return url;
  const inFront = new URL(url.hash.slice(1), url);
  for (const [name, value] of url.searchParams)
    if (!inFront.searchParams.has(name)) inFront.searchParams.append(name, value);
  return inFront;
}
