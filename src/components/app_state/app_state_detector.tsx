/*
 * Brings two sources of trouble, a refused session and the state of the connection, down to one
 * cause. That cause picks the box on the cover, makes the pages inert and starts the clock for the
 * text about a long wait. Without a cause the pages take taps again, and the box keeps its last
 * content.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { CMSLogosConfig } from '@/core/config/cms_logos_config';
import { sessionRefusal } from '@/core/orbel/orbel_socket';
import { NorvoButton } from '../buttons/norvo_button';
import { Text } from '../text/text';
import { useNotifier, useProvider } from '../use_provider';
import { useTr } from '../use_tr';
import styles from './app_state_detector.module.css';
import { StateBox } from './state_box';

/**
 * Keyed by cause. The texts are translation keys, and a refusal's own title and text go before
 * those given here.
 */
const BOXES = {
  refused: { title: 'ORBEL_ERRORS.CAPTCHA_REQUIRED', subTitle: '', picture: 'maintenance' },
  network: {
    title: 'NETWORK_ERROR_PAGE.TITLE',
    subTitle: 'NETWORK_ERROR_PAGE.SUB_TITLE',
    picture: 'no_internet',
  },
  socket: { title: 'SOCKET_RECONNECT.TITLE', subTitle: 'SOCKET_RECONNECT.SUB_TITLE', picture: 'maintenance' },
} as const;

/** After this long, the player isn't told any more that it is a matter of moments: some networks let no sockets through. */
const LONG_MS = 20_000;

/** Covers every page when the back-end can't be reached for longer than a moment. The pages below keep all they have. */
export function AppStateDetector({ children }: { children: ReactNode }) {
  const tr = useTr();
  const cover = useProvider(AppStateProvider, (state) => state.cover);
  const isSlow = useProvider(AppStateProvider, (state) => state.isSlow);
  // Called in the capture phase of a click, so it hears taps on the pages even where a control
  // stops the event from bubbling.
  const onTap = useProvider(AppStateProvider, (state) => state.onTap);
  const refusal = useNotifier(sessionRefusal, ({ value }) => value);

  const loader = useNotifier(CMSLogosConfig.changes, () => CMSLogosConfig.loader);

  // A refusal goes before trouble with the connection, and its box is the one with a button, which
  // reloads the page.
  const cause = refusal ? 'refused' : cover;
  // The last box stays drawn while it fades away.
  const last = useRef<keyof typeof BOXES>(null);
  // Written only when there is a cause, so it outlives the trouble. It is null until the first
  // cause, and until then no box is drawn.
  if (cause) last.current = cause;
  const box = last.current && BOXES[last.current];

  const [isLong, setLong] = useState(false);
  // Each change of cause starts over and clears the old timer, so only an unbroken wait for the
  // socket counts. Two breaks of 15 seconds with a recovery between them never bring up the longer
  // text.
  useEffect(() => {
    setLong(false);
    if (cause !== 'socket') return;
    const timer = setTimeout(() => setLong(true), LONG_MS);
    return () => clearTimeout(timer);
  }, [cause]);
  return (
    <>
      <div className={styles.pages} inert={cause !== null} onClickCapture={onTap}>
        {children}
      </div>
      <Text as="div" role="status" style="bodyM12_16" className={styles.slow}>
        {isSlow && tr('CONNECTION.SLOW')}
      </Text>
      <div className={styles.cover} data-shown={cause !== null}>
        {box && (
          <StateBox
            title={refusal?.title ?? tr(box.title)}
            subTitle={refusal?.text ?? tr(isLong ? 'SOCKET_RECONNECT.LONG' : box.subTitle)}
            picture={box.picture}
            ownPicture={last.current === 'socket' ? loader : undefined}
          >
            {refusal !== null && (
              <NorvoButton text={tr('MESSAGES.OK_BUTTON.TITLE')} onTap={() => location.reload()} />
            )}
          </StateBox>
        )}
      </div>
    </>
  );
}
