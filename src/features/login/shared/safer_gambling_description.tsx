/*
 * Shows an 18+ mark beside a translated note, but only where the UK licence is enabled and not
 * hidden from login; otherwise it renders nothing. A `className` is added to the note's own style.
 */
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import styles from './safer_gambling_description.module.css';

/** What a licence asks to be said wherever players log in. */
export function SaferGamblingDescription({ className = '' }: { className?: string }) {
  const tr = useTr();
  if (!CMSConfig.isUkLicenseEnabled || CMSConfig.isUkLicenseHiddenFromLogin) return null;
  return (
    <div className={`${styles.note} ${className}`}>
      <span className={styles.age}>18+</span>
      <Text style="bodyR12_16" color="textSoft">
        {tr('LOGIN.SAFER_GAMBLING.DESCRIPTION')}
      </Text>
    </div>
  );
}
