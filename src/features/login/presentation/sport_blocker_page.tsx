/*
 * Explains how to get verified and offers the ways that are set up for this partner. The shop
 * list, the video link and the chat each appear only where there is something to open. List and
 * video go through the same `open`, while the chat has a page of its own.
 */
import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { hasLiveChat } from '@/features/chat/shared/has_live_chat';
import { MainNavigator } from '@/navigation/main_navigator';
import { bettingShops } from '../domain/betting_shops';
import styles from './sport_blocker_page.module.css';

const TEXTS = 'BLOCKERS.SPORT_BLOCKER';

/** How a player gets verified: in a shop of the partner, and some day online. */
export default function SportBlockerPage() {
  const tr = useTr();
  const title = tr(`${TEXTS}.VERIFICATION_REQUIRED`);
  // Without an address the paragraph stays and only the link in it is left out.
  const { videoUrl } = Config.verificationBlockers;
  const shops = bettingShops();
  // Both addresses are shown inside the client, on the product page, under the same title as here.
  const open = (url: string) => MainNavigator.push('ProductPage', { title, product: url });
  // The text about the chat stands behind the same check as its button, so neither shows without
  // the other.
  return (
    <section className={styles.page}>
      <Text as="h1" style="headingB18" className={styles.title}>
        {title}
      </Text>
      <Paragraph>{tr(`${TEXTS}.VERIFICATION_DESCRIPTION`)}</Paragraph>
      {shops && (
        <NorvoButton isWide style="secondary" text={tr(`${TEXTS}.SEE_LIST`)} onTap={() => open(shops)} />
      )}
      <Paragraph>
        {tr(`${TEXTS}.VERIFICATION_DESCRIPTION2`)}{' '}
        {videoUrl && (
          <BlinkWell isSmall role="link" onTap={() => open(videoUrl)}>
            <Text style="bodyS14" color="oc1Text">
              {tr(`${TEXTS}.HERE_BUTTON`)}
            </Text>
          </BlinkWell>
        )}
      </Paragraph>
      <NorvoButton isWide style="secondary" text={tr(`${TEXTS}.VERIFY_ONLINE`)} isEnabled={false} />
      {hasLiveChat() && (
        <>
          <Paragraph>{tr(`${TEXTS}.VERIFICATION_DESCRIPTION3`)}</Paragraph>
          <NorvoButton
            isWide
            style="quiet"
            text={tr(`${TEXTS}.OPEN_HELP_CENTER`)}
            onTap={() => MainNavigator.push('ChatPage')}
          />
        </>
      )}
    </section>
  );
}

/**
 * Can stand below its use, although it is a constant: it is read only when the page renders, and
 * by then the whole module has run.
 */
const Paragraph = ({ children }: { children: ReactNode }) => (
  <Text as="p" style="bodyR14_20" color="textSoft">
    {children}
  </Text>
);
