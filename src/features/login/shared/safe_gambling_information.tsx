import { LogosBlock } from '@/components/logo/logos_block';
import { CMSConfig } from '@/core/config/cms_config';
import { SaferGamblingDescription } from './safer_gambling_description';
import styles from './safer_gambling_description.module.css';

/** What licences want said where players log in or join, and the licences that the partner shows there. */
export function SafeGamblingInformation({ isRegistration = false }: { isRegistration?: boolean }) {
  const rows = CMSConfig.licences
    .map((row) => row.filter(({ shouldShowOnAuthPopup }) => shouldShowOnAuthPopup))
    .filter((row) => row.length > 0);
  return (
    <div className={styles.information}>
      <SaferGamblingDescription isRegistration={isRegistration} />
      {rows.length > 0 && <LogosBlock rows={rows} />}
    </div>
  );
}
