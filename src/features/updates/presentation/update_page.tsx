/*
 * Offers the newer version, starts its installation and shows how that stands. `state` decides
 * nearly everything on the page: the texts, the spinner, whether the button is there, and whether
 * going back is possible. A tap moves it from 'offered' to 'loading', and it becomes 'failed' when
 * the installation call returns while the page is still here; the button then reads as a retry.
 * The abort controller in `waiting` ties a running installation to the life of the page.
 */
import { useEffect, useRef, useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { DividerWidget } from '@/components/common/divider_widget';
import { Spinner } from '@/components/common/spinner';
import { Picture } from '@/components/icons/pictures/picture';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CMSLogosConfig } from '@/core/config/cms_logos_config';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import type { PageProps } from '@/navigation/pages';
import { useBackGuard } from '@/navigation/route_context';
import { installNewerVersion } from '@/platform/newer_version';
import { UpdatesEdition } from '../settings';
import styles from './updates.module.css';

const TEXTS = 'APP_UPDATE_SYSTEM';

/** Without `hasPop` this version may not be used any more. */
export function UpdatePageWrapper({ hasPop }: PageProps<'UpdatePageWrapper'>) {
  const tr = useTr();
  const [state, setState] = useState<'offered' | 'loading' | 'failed'>('offered');
  // Going back is free only with `hasPop` and while nothing is loading. So an optional update can
  // be left when 'offered' or 'failed' but not in between, and a required one can't be left in any
  // state.
  useBackGuard(hasPop && state !== 'loading' ? undefined : () => false);
  // A ref and not state, since replacing the controller needs no new drawing and the cleanup below
  // must see the latest one.
  const waiting = useRef<AbortController>(null);
  // Reads the ref when the page goes away, not when it opens, so it aborts whichever try is
  // running by then. Before the first tap it is null and nothing happens.
  useEffect(() => () => waiting.current?.abort(), []);
  const update = async () => {
    setState('loading');
    // Ends the previous try before its controller is replaced; afterwards nothing here could reach
    // it any more.
    waiting.current?.abort();
    waiting.current = new AbortController();
    await installNewerVersion(waiting.current.signal);
    // Coming back from the call at all is taken as failure, so there is no state for success.
    // Whatever changes in `installNewerVersion` has to keep to that.
    setState('failed');
  };
  const button = tr(state === 'failed' ? `${TEXTS}.RETRY_BUTTON` : `${TEXTS}.UPDATE_BUTTON`);
  return (
    <Page
      appBar={hasPop && <MainAppBar title={tr(`${TEXTS}.UPDATE_BUTTON`)} />}
      foot={state !== 'loading' && <NorvoButton isWide style="secondary" text={button} onTap={update} />}
    >
      <div className={styles.page}>
        <img className={styles.logo} src={CMSLogosConfig.logo || '/icons/icon.svg'} alt="" />
        <Text as="h1" style="headingB18">
          {tr(`${TEXTS}.TIME_TO_UPDATE`)}
        </Text>
        <Text style="bodyR14_20" color="textSoft">
          {tr(`${TEXTS}.VERSION`, { version: UpdatesEdition.versions.last })}
        </Text>
        <DividerWidget />
        {state === 'offered' ? (
          <>
            <Text as="h2" style="headingS16_24">
              {tr(`${TEXTS}.INFO.HEADER`)}
            </Text>
            <Text as="p" style="bodyR14_20" color="textSoft">
              {tr(`${TEXTS}.INFO.BODY`)}
            </Text>
          </>
        ) : (
          <div className={styles.progress} role="status">
            <Picture name="update_app" />
            <Text as="h2" style="headingS16_24" color={state === 'failed' ? 'danger' : undefined}>
              {tr(state === 'failed' ? `${TEXTS}.ERROR` : `${TEXTS}.DOWNLOAD_UPDATE`)}
            </Text>
            <Text as="p" style="bodyR14_20" color="textSoft">
              {tr(state === 'failed' ? `${TEXTS}.SOMETHING_WRONG` : `${TEXTS}.PLEASE_WAIT`)}
            </Text>
            {state === 'loading' && <Spinner size={32} />}
          </div>
        )}
      </div>
    </Page>
  );
}
