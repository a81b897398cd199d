/*
 * Shows a text on the scheme and a button that opens its address, with the general policy section
 * below. Both the text and the address come from the translations, so they can differ by language.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { openAddress } from '@/navigation/links/open_address';
import { PolicySection } from '../policy_section';
import styles from './gam_stop_page.module.css';

const POLICY = 'USER.USER_PAGE.GAM_STOP.POLICY';

/** Leads to the country's scheme that shuts players out everywhere. */
export function GamStopPage() {
  const tr = useTr();
  const address = tr(`${POLICY}.LINK`);
  return (
    <>
      <div className={styles.scheme}>
        <Icon name="selfExclusion" size={28} />
        <Text as="p" style="bodyR14_20" color="textSoft">
          {tr(`${POLICY}.TEXT`)}
        </Text>
        <NorvoButton
          isWide
          style="neutral"
          text={address}
          className={styles.way}
          onTap={() => openAddress(`https://${address}`)}
        />
      </div>
      <PolicySection />
    </>
  );
}
