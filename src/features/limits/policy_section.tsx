/*
 * Shows a policy text and a line about outside help, with the links in both opened through
 * `openAddress`. The two parts are independent: the text comes from the page that uses the
 * section, the address from the settings, and either may be absent.
 */
import { CustomLinkify } from '@/components/common/custom_linkify';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { openAddress } from '@/navigation/links/open_address';
import styles from './policy_section.module.css';
import { LimitsSettings } from './settings';

/** What a page of safer gambling is for, and who helps beyond it. */
export function PolicySection({ text = '' }: { text?: string }) {
  const tr = useTr();
  const { helpAddress } = LimitsSettings;
  // Without this, an empty section would still take up its place on the page.
  if (!text && !helpAddress) return null;
  return (
    <section className={styles.about}>
      {text && (
        <Text as="p" style="bodyR14_20" color="textSoft">
          <CustomLinkify text={text} onLink={openAddress} />
        </Text>
      )}
      {helpAddress && (
        <div className={styles.help}>
          <Icon name="saferGambling" size={20} />
          <Text style="bodyR14_20">
            <CustomLinkify text={tr('LIMITS.HELP', { address: helpAddress })} onLink={openAddress} />
          </Text>
        </div>
      )}
    </section>
  );
}
