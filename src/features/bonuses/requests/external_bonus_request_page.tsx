/*
 * Shows the partner's page in a frame, at an address that `fillAddress` has completed with the
 * player's details.
 */
import { UserProvider } from '@/account/user_provider';
import { Frame } from '@/components/frame/frame';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { SessionUserData } from '@/core/session/session_user_data';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import styles from '../presentation/bonuses.module.css';
import { BonusSettings } from '../settings';
import { fillAddress } from './request_address';

/** The partner's own page for asking for a bonus. */
export function ExternalBonusRequestPage() {
  const tr = useTr();
  // Without an id there is nobody to fill in, so the address stays empty and nothing is drawn
  // until the record is here.
  const url = useProvider(UserProvider, ({ userModel }) =>
    userModel.id
      ? fillAddress(BonusSettings.bonusRequestExternalUrl, userModel, SessionUserData.currency)
      : '',
  );
  if (!url) return null;
  // The key makes a new frame for a different address.
  return (
    <div className={styles.filled}>
      <Frame
        key={url}
        title={tr('BONUSES.TABS.SPORTSBOOK.BONUS_REQUEST')}
        url={url}
        onMessage={openFromFrame}
      />
    </div>
  );
}
