import { useEffect, useRef, useState } from 'react';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { Spinner } from '@/components/common/spinner';
import { useIsShown } from '@/components/shown';
import { useTr } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { LossLine } from '@/navigation/page/loss_line';
import { useIsCovered } from '@/navigation/route_state';
import { isLight } from '@/theme/color';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { pause } from '@/values/pause';
import { VerificationEdition } from '../settings';
import styles from './sum_sub_page.module.css';
import { getSumSubAccessToken, NoTokenError } from './sum_sub_provider';

/** The service counts as out of reach after this time: it reports no error then, but only stays away. */
const PATIENCE_MS = 25_000;
/** From one token to the next. A service that takes none, like that of a player it has turned down, asks on and on. */
const TOKEN_PAUSE_MS = 5_000;

/** Starts the service's view in `box`, and gives what ends it. */
async function launch(box: HTMLElement, onReady: () => void): Promise<() => void> {
  const [{ default: service }, token] = await Promise.all([
    import('@sumsub/websdk'),
    getSumSubAccessToken(OrbelSocket),
  ]);
  let askedAt = performance.now();
  const renew = async () => {
    await pause(askedAt + TOKEN_PAUSE_MS - performance.now());
    askedAt = performance.now();
    return getSumSubAccessToken(OrbelSocket);
  };
  const builder = service
    .init(token, renew)
    .withConf({
      lang: LanguageSystem.getLangCode('short'),
      theme: isLight(locator.get(ThemeChangerProvider).currentPalette.background) ? 'light' : 'dark',
    })
    .withOptions({ addViewportTag: false, adaptIframeHeight: true })
    .on('idCheck.onInitialized', onReady)
    .on('idCheck.onError', (error) => log('SumSubPage', 'the identity service has an error', error));
  const { sumSubUrl } = VerificationEdition;
  const view = (sumSubUrl ? builder.withBaseUrl(sumSubUrl) : builder).build();
  view.launch(box);
  return () => view.destroy();
}

/** An outside service takes photos of the player and a document. The player's record says what has come of it. */
export function SumSubPage() {
  const tr = useTr();
  const box = useRef<HTMLDivElement>(null);
  const [attempt, setAttempt] = useState(0);
  const [state, setState] = useState<'loading' | 'ready' | 'error'>('loading');
  const [errorText, setErrorText] = useState('');
  const title = tr('USER.VERIFY_ACCOUNT');
  const [isShown, isCovered] = [useIsShown(), useIsCovered()];

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt begins anew
  useEffect(() => {
    let end: (() => void) | undefined;
    let isOver = false;
    const timer = setTimeout(() => setState((now) => (now === 'loading' ? 'error' : now)), PATIENCE_MS);
    const start = async () => {
      if (!box.current) return;
      try {
        end = await launch(box.current, () => setState('ready'));
        box.current?.querySelector('iframe')?.setAttribute('title', title);
        if (isOver) end();
      } catch (error) {
        log('SumSubPage', 'the identity service could not be started', error);
        if (isOver) return;
        // Other errors, like code that couldn't be loaded, speak to developers.
        setErrorText(error instanceof NoTokenError ? error.message : '');
        setState('error');
      }
    };
    void start();
    return () => {
      isOver = true;
      clearTimeout(timer);
      end?.();
    };
  }, [attempt]);

  return (
    <div className={styles.page}>
      {state === 'ready' && <LossLine isInSight={isShown && !isCovered} />}
      {state === 'loading' && (
        <div className={styles.wait}>
          <Spinner size={40} />
        </div>
      )}
      {state === 'error' && (
        <ErrorPageStateDisplay
          title={tr('USER.USER_PAGE.VERIFY_ERROR_DIALOG')}
          description={errorText}
          onRetry={() => {
            setErrorText('');
            setState('loading');
            setAttempt(attempt + 1);
          }}
        />
      )}
      <div ref={box} className={styles.service} data-ready={state === 'ready'} hidden={state === 'error'} />
    </div>
  );
}
