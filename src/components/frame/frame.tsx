import { type ReactNode, useEffect, useId, useRef, useState } from 'react';
import { asMap, asText } from '@/core/json';
import { ErrorPageStateDisplay } from '../common/error_page_state_display';
import { Spinner } from '../common/spinner';
import { useTr } from '../use_tr';
import styles from './frame.module.css';
import { frameAddress } from './frame_address';

/** Without it one tap in the frame could put a foreign page in place of the whole client. */
const RIGHTS = 'allow-scripts allow-forms allow-same-origin allow-popups allow-popups-to-escape-sandbox';
/** A page that can't be loaded says nothing: it only stays away. */
const PATIENCE_MS = 25_000;
/** With something to look at, players are told sooner. */
const COVER_PATIENCE_MS = 10_000;

interface FrameProps {
  /** Names the page for those who can't see it. */
  title: string;
  url: string;
  /** Sent along by POST. Such a page isn't asked for again by itself: it may take money. */
  fields?: Readonly<Record<string, string>>;
  /** The page has come to its end, at an address made by `returnAddress`. A hint, never a proof. */
  onReturn?: (query: URLSearchParams) => void;
  /** What the page itself says. Only its own origin is heard. */
  onMessage?: (data: unknown, answer: (data: unknown) => void) => void;
  /** Device functions that the page may ask for: "camera; microphone; fullscreen". */
  allow?: string;
  /**
   * Lies over the page until that is there. Once it takes long, `again` loads it anew; until then it may still come. It
   * also tells of a host that can't be reached, in place of what the browser says of it.
   */
  cover?: (again?: () => void) => ReactNode;
}

/** Whether anything answers there. What it says, a browser keeps to itself. */
const isReachable = (origin: string) =>
  fetch(origin, { mode: 'no-cors', cache: 'no-store', referrerPolicy: 'no-referrer' }).then(
    () => true,
    () => false,
  );

/** A page of others inside the client: payments, games, help. It learns nothing and reaches nothing of the client. */
export function Frame({ title, url, fields, onReturn, onMessage, allow = 'fullscreen', cover }: FrameProps) {
  const tr = useTr();
  const name = useId();
  const frame = useRef<HTMLIFrameElement>(null);
  const form = useRef<HTMLFormElement>(null);
  const [state, setState] = useState<'loading' | 'late' | 'shown'>('loading');
  const [attempt, setAttempt] = useState(0);
  const address = frameAddress(url);

  const heard = useRef({ onReturn, onMessage });
  heard.current = { onReturn, onMessage };
  const origin = address?.origin;
  useEffect(() => {
    const hear = ({ data, source, origin: sender }: MessageEvent) => {
      const page = frame.current?.contentWindow;
      if (!page || source !== page) return;
      const { type, query } = asMap(data);
      if (sender === location.origin && type === 'return') {
        heard.current.onReturn?.(new URLSearchParams(asText(query)));
      } else if (sender === origin) {
        heard.current.onMessage?.(data, (answer) => page.postMessage(answer, sender));
      }
    };
    addEventListener('message', hear);
    return () => removeEventListener('message', hear);
  }, [origin]);

  const patience = cover ? COVER_PATIENCE_MS : PATIENCE_MS;
  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(() => setState('late'), patience);
    return () => clearTimeout(timer);
  }, [state, patience]);

  const sent = useRef(false);
  useEffect(() => {
    if (sent.current) return;
    sent.current = true;
    form.current?.submit();
  }, []);

  const show = () => {
    // The empty page, in which the answer to the form is yet to come, is loaded too.
    if (fields && !sent.current) return;
    setState('shown');
    // The browser's own page about a failure counts as loaded.
    if (cover && origin) void isReachable(origin).then((isThere) => isThere || setState('late'));
  };
  const again = () => {
    setState('loading');
    setAttempt(attempt + 1);
  };
  if (!address || (state === 'late' && !cover)) {
    return (
      <ErrorPageStateDisplay
        title={tr('DEFUALT_ERRORS.TITLE')}
        onRetry={address && !fields ? again : undefined}
      />
    );
  }
  return (
    <div className={styles.box}>
      {fields && (
        <form ref={form} action={address.href} method="post" target={name} hidden>
          {Object.entries(fields).map(([field, value]) => (
            <input key={field} type="hidden" name={field} value={value} />
          ))}
        </form>
      )}
      <iframe
        key={attempt}
        ref={frame}
        name={name}
        title={title}
        src={fields ? undefined : address.href}
        sandbox={RIGHTS}
        allow={allow}
        referrerPolicy="strict-origin"
        className={styles.frame}
        data-loading={state !== 'shown'}
        onLoad={show}
      />
      {cover && state !== 'shown' && (
        <div className={styles.own}>{cover(state === 'late' ? again : undefined)}</div>
      )}
      {!cover && state === 'loading' && (
        <div className={styles.cover} aria-hidden>
          <Spinner size={40} />
        </div>
      )}
    </div>
  );
}
