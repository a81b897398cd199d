import { useRef } from 'react';
import { StateBox } from '@/components/app_state/state_box';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { AnimatedLogo } from '@/components/logo/animated_logo';
import { useTr } from '@/components/use_tr';
import { CMSLogosConfig } from '@/core/config/cms_logos_config';
import styles from './load_page.module.css';
import { type StartUpState, tryAgain } from './start_up';

/** For a first visit whose line has died before any texts were there. */
const WITHOUT_TEXTS: Partial<Record<string, string>> = {
  'NETWORK_ERROR_PAGE.TITLE': 'You’re offline',
  'NETWORK_ERROR_PAGE.SUB_TITLE': 'Check your connection. We’ll carry on as soon as you’re back online.',
  'COMMON.RETRY': 'Try again',
};

/**
 * On screen until the client has what it needs. When that can't be had, the page says so while
 * the start is tried again.
 */
export function LoadPage({ state }: { state: StartUpState }) {
  const tr = useTr();
  const cause = useRef(state);
  if (state !== 'retrying') cause.current = state;
  if (state === 'starting') {
    return (
      <div className={styles.page}>
        <AnimatedLogo src={CMSLogosConfig.launcherScreen || '/icons/icon.svg'} />
      </div>
    );
  }
  const isOffline = cause.current === 'noConnection';
  const words = (key: string) => {
    const text = tr(key);
    return text === key ? (WITHOUT_TEXTS[key] ?? '') : text;
  };
  return (
    <div className={styles.page}>
      <StateBox
        title={words(isOffline ? 'NETWORK_ERROR_PAGE.TITLE' : 'SERVICE_ERROR_PAGE.TITLE')}
        subTitle={words(isOffline ? 'NETWORK_ERROR_PAGE.SUB_TITLE' : 'SERVICE_ERROR_PAGE.SUB_TITLE')}
        picture={isOffline ? 'no_internet' : 'maintenance'}
      >
        <NorvoButton text={words('COMMON.RETRY')} onTap={tryAgain} isLoading={state === 'retrying'} />
      </StateBox>
    </div>
  );
}
