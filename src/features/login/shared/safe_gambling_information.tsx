/*
 * Shows the safer gambling text for login or registration and, below it, the logos of the
 * partner's licences. The logos are left out while there are no rows to show, and where data saver
 * is on.
 */
import { useEffect } from 'react';
import { isDataSaverOn } from '@/components/data_saver/data_saver';
import { LogosBlock } from '@/components/logo/logos_block';
import { useNotifier } from '@/components/use_provider';
import { cmsLicences } from '@/core/cms/licences';
import { openAddress } from '@/navigation/links/open_address';
import { SaferGamblingDescription } from '../presentation/safer_gambling_description';
import styles from '../presentation/safer_gambling_description.module.css';

/** What licences want said where players log in or join, and the licences that the partner shows there. */
export function SafeGamblingInformation({ isRegistration = false }: { isRegistration?: boolean }) {
  // `void` keeps the effect from returning what load() gives, as React takes a returned value for
  // a clean-up function.
  useEffect(() => void cmsLicences.load(), []);
  useNotifier(cmsLicences, ({ version }) => version);
  const rows = cmsLicences.authPopupLicences;
  return (
    <div className={styles.information}>
      <SaferGamblingDescription isRegistration={isRegistration} />
      {rows.length > 0 && !isDataSaverOn() && <LogosBlock rows={rows} onLink={openAddress} />}
    </div>
  );
}
