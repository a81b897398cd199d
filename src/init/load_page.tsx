import { StateBox } from '@/components/app_state/state_box';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { AnimatedLogo } from '@/components/logo/animated_logo';
import { useTr } from '@/components/use_tr';
import { CMSLogosConfig } from '@/core/config/cms_logos_config';
import styles from './load_page.module.css';
import { type StartUpState, tryAgain } from './start_up';

/**
 * On screen until the client has what it needs. When that can't be had, the page says so while
 * the start is tried again.
 */
export function LoadPage({ state }: { state: StartUpState }) {
  const tr = useTr();
  if (state === 'starting') {
    return (
      <div className={styles.page}>
        <AnimatedLogo src={CMSLogosConfig.launcherScreen || '/icons/icon.svg'} />
      </div>
    );
  }
  const { onLine } = navigator;
  return (
    <div className={styles.page}>
      <StateBox
        title={tr(onLine ? 'SERVICE_ERROR_PAGE.TITLE' : 'NETWORK_ERROR_PAGE.TITLE')}
        subTitle={tr(onLine ? 'SERVICE_ERROR_PAGE.SUB_TITLE' : 'NETWORK_ERROR_PAGE.SUB_TITLE')}
        picture={onLine ? 'maintenance' : 'no_internet'}
      >
        <NorvoButton text={tr('COMMON.RETRY')} onTap={tryAgain} isLoading={state === 'retrying'} />
      </StateBox>
    </div>
  );
}
