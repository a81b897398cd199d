import { type ReactNode, useEffect, useId, useRef, useState } from 'react';
import { asMap, asText } from '@/core/json';
import { turnInFullscreen } from '@/platform/turn_in_fullscreen';
import { ErrorPageStateDisplay } from '../common/error_page_state_display';
import { Spinner } from '../common/spinner';
import { useTr } from '../use_tr';
import styles from './frame.module.css';
import { frameAddress } from './frame_address';
import { sendForm } from './send_form';
import { SlowPageLine } from './slow_page_line';
import { useSecondLoad } from './use_second_load';

/** What browsers say in place of the origin of a page that has none. */
const NO_ORIGIN = 'null';
const RIGHTS_WITHOUT_ORIGIN =
  'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox allow-downloads ' +
  'allow-top-navigation-by-user-activation';
/** One picture that hangs keeps a page from ever counting as loaded, though all the rest can be seen long before. */
const WAITS_MS = { loading: 5_000, bare: 20_000 };
/** With a cover to look at, players wait longer to see the bare page, and are told sooner that it is slow. */
const COVER_MS = 10_000;
/** No tap comes sooner after a page has loaded. */
const SOON_MS = 2_000;

/**
 * What is seen of the page: nothing while it is `loading`, as much as there is from `bare` on. A page that is `slow`,
 * or where we are `unsure` whether anything has come, has a line above it. Nothing ever takes a page away: a round or a
 * payment may be going on in it.
 */
type State = 'loading' | 'bare' | 'slow' | 'unsure' | 'shown';

export interface FrameProps {
  /** Names the page for those who can't see it. */
  title: string;
  url: string;
  /**
   * A page of the client's own that runs the scripts of others. It gets no origin, and so nothing of the client's, and
   * its messages are answered only once.
   */
  isOwnPage?: boolean;
  /** Sent along by POST. Such a page isn't asked for again: it may take money. */
  fields?: Readonly<Record<string, string>>;
  /**
   * The page has come to its end, at an address made by `returnAddress` or any other of the client's. A hint, never a proof.
   * Without it the page is loaded again, and `onMessage` hears where it led to, as if it had asked for that.
   * `isTapped`: after a tap in the page. False also where browsers don't tell.
   */
  onReturn?: (query: URLSearchParams, isTapped: boolean) => void;
  /** Called before the page is loaded again: another address may hold by now. */
  onAgain?: () => void;
  /** False while the page can't be loaded again by itself. */
  isReady?: boolean;
  /** Asks whether the page's host answers at all, since browsers don't tell. False where the page has a line of its own. */
  asksHost?: boolean;
  /** What the page itself says. Only its own origin is heard. */
  onMessage?: (data: unknown, answer: (data: unknown) => void) => void;
  /** Device functions that the page may ask for: "camera; microphone; fullscreen". */
  allow?: string;
  /** Lies over the page until that is there, and behind it once it is slow. */
  cover?: (isSlow: boolean) => ReactNode;
}

/** Whether a host answers. Browsers hide what it says. This is no proof: a host may refuse just this request. */
const isReachable = (origin: string) =>
  fetch(origin, { mode: 'no-cors', cache: 'no-store', referrerPolicy: 'no-referrer' }).then(
    () => true,
    () => false,
  );

/** Pages of others often have the actual game, or the bank's check of a card, in a frame of their own. */
function isWithin(source: Window, page: Window): boolean {
  for (let frame = source; ; frame = frame.parent) {
    if (frame === page) return true;
    if (frame === frame.parent) return false;
  }
}

/** Whether a finger reaches the frame. The focus doesn't tell: games that handle touches themselves never get it. */
function isInSight(frame: Element | null): boolean {
  if (!frame) return false;
  const { x, y, width, height } = frame.getBoundingClientRect();
  return document.elementFromPoint(x + width / 2, y + height / 2) === frame;
}

/**
 * Allows device functions to all hosts that the page leads on to. Browsers allow the first alone, after a POST none. Each
 * page may copy what a tap asks for, like a code or the number of a round.
 */
const toAllHosts = (allow: string) =>
  ['clipboard-write', ...allow.split(';')].map((name) => `${name.trim()} *`).join('; ');

/**
 * A page of others inside the client: payments, games, help. It learns nothing and reaches nothing of the client, since it
 * comes from another host. It has no "sandbox": that would hold for all frames within it, too, and keep a bank's check of a
 * card, or a game, from leading on the page around it.
 */
export function Frame({
  title,
  url,
  isOwnPage = false,
  fields,
  onReturn,
  onAgain,
  isReady = true,
  asksHost = true,
  onMessage,
  allow = 'fullscreen',
  cover,
}: FrameProps) {
  const tr = useTr();
  const name = useId();
  const frame = useRef<HTMLIFrameElement>(null);
  const form = useRef<HTMLFormElement>(null);
  const [state, setState] = useState<State>('loading');
  const [attempt, setAttempt] = useState(0);
  const [isLost, setLost] = useState(false);
  const address = isOwnPage ? new URL(url, location.href) : frameAddress(url);

  useEffect(turnInFullscreen, []);

  const isFirstLoad = useRef(true);
  const hasSpoken = useRef(false);
  const again = () => {
    isFirstLoad.current = true;
    hasSpoken.current = false;
    onAgain?.();
    setLost(false);
    setState('loading');
    setAttempt(attempt + 1);
  };
  const { isTouched, keep } = useSecondLoad({
    frame,
    // Fields that were sent may have arrived: their page isn't loaded again.
    isLoading: () => isFirstLoad.current && !fields,
    isReady,
    load: again,
  });
  const hasLed = useRef(false);
  const loadedAt = useRef(0);
  const leadOn = (link: string) => {
    // A page that leads to the client by itself would be loaded again and again. It does so as soon as it is there.
    const isSoon = performance.now() < loadedAt.current + SOON_MS;
    if (!isTouched() && (isFirstLoad.current || (hasLed.current && isSoon))) return setLost(true);
    hasLed.current = true;
    again();
    if (link) onMessage?.({ type: 'open', link }, () => {});
  };

  const heard = useRef({ onReturn, onMessage, leadOn });
  heard.current = { onReturn, onMessage, leadOn };
  const origin = isOwnPage ? NO_ORIGIN : address?.origin;
  const answered = useRef<Window | null>(null);
  useEffect(() => {
    const hear = ({ data, source, origin: sender }: MessageEvent) => {
      const page = frame.current?.contentWindow;
      const speaker = source as Window | null;
      if (!page || !speaker || !isWithin(speaker, page)) return;
      // A page that says something is there.
      hasSpoken.current = true;
      setState((last) => (last === 'loading' ? last : 'shown'));
      keep();
      const { type, query, link } = asMap(data);
      if (sender === location.origin && type === 'return') {
        const { onReturn, leadOn } = heard.current;
        if (onReturn) onReturn(new URLSearchParams(asText(query)), isTouched());
        else leadOn(asText(link));
      } else if (sender === origin) {
        heard.current.onMessage?.(data, (answer) => {
          if (!isOwnPage) return speaker.postMessage(answer, sender);
          // A page without an origin gets one answer: later, its scripts may have put another in its place, or into it.
          if (answered.current !== page) page.postMessage(answer, '*');
          answered.current = page;
        });
      }
    };
    // A page has led the window or its frame back to the client. The service worker holds that up, and asks whose end it is.
    const hearWorker = ({ data, ports: [port] }: MessageEvent) => {
      const { type, query, isWindow } = asMap(data);
      if (type !== 'return') return;
      const { onReturn } = heard.current;
      const isOurs =
        onReturn !== undefined && (window.length === 1 || (Boolean(isWindow) && isInSight(frame.current)));
      // Another frame may have led the window, and answers for itself.
      if (isOurs || !isWindow) port?.postMessage(isOurs);
      if (!isOurs) return;
      // Safari's engine miscounts its history if something closes while a page is still about to leave.
      stop();
      onReturn(new URLSearchParams(asText(query)), isTouched());
    };
    const { serviceWorker } = navigator;
    addEventListener('message', hear);
    serviceWorker?.addEventListener('message', hearWorker);
    return () => {
      removeEventListener('message', hear);
      serviceWorker?.removeEventListener('message', hearWorker);
    };
  }, [origin, isOwnPage, keep, isTouched]);

  const hasCover = cover !== undefined;
  useEffect(() => {
    if (state !== 'loading' && state !== 'bare') return;
    const isLast = hasCover || state === 'bare';
    const timer = setTimeout(() => setState(isLast ? 'slow' : 'bare'), hasCover ? COVER_MS : WAITS_MS[state]);
    return () => clearTimeout(timer);
  }, [state, hasCover]);

  const sent = useRef(false);
  useEffect(() => {
    if (sent.current) return;
    sent.current = true;
    if (form.current) sendForm(form.current);
  }, []);

  const show = () => {
    // The frame's empty page counts as loaded, too, before the form is sent into it.
    if (fields && !sent.current) return;
    setState('shown');
    loadedAt.current = performance.now();
    // The browser's own page about a failure counts as loaded, too. It can only be the first: it leads on to no other.
    if (asksHost && !isOwnPage && address && isFirstLoad.current) {
      // A page with frames of its own is none of the browser's, whatever its host says to us.
      const hasCome = () => hasSpoken.current || Boolean(frame.current?.contentWindow?.length);
      void isReachable(address.origin).then((isThere) => isThere || hasCome() || setState('unsure'));
    }
    isFirstLoad.current = false;
  };
  if (isLost) return <ErrorPageStateDisplay title={tr('DEFUALT_ERRORS.TITLE')} onRetry={again} />;
  if (!address) return <ErrorPageStateDisplay title={tr('DEFUALT_ERRORS.TITLE')} />;
  return (
    <div className={styles.box}>
      {fields && (
        <form ref={form} action={address.href} method="post" target={name} hidden>
          {Object.entries(fields).map(([field, value]) => (
            <input key={field} type="hidden" name={field} value={value} />
          ))}
        </form>
      )}
      {(state === 'slow' || state === 'unsure') && (
        <SlowPageLine
          text={tr(state === 'slow' ? 'FRAME.SLOW' : 'FRAME.UNSURE')}
          onAgain={fields ? undefined : again}
          onClose={() => setState('shown')}
        />
      )}
      <div className={styles.page}>
        {cover && (state === 'loading' || state === 'slow') && (
          <div className={styles.cover}>{cover(state === 'slow')}</div>
        )}
        <iframe
          key={attempt}
          ref={frame}
          name={name}
          title={title}
          src={fields ? undefined : address.href}
          sandbox={isOwnPage ? RIGHTS_WITHOUT_ORIGIN : undefined}
          allow={toAllHosts(allow)}
          referrerPolicy="strict-origin"
          className={styles.frame}
          data-loading={state === 'loading'}
          onLoad={show}
        />
        {!cover && state === 'loading' && (
          <div className={styles.wait} aria-hidden>
            <Spinner size={40} />
          </div>
        )}
      </div>
    </div>
  );
}
