import { CustomLinkify } from '@/components/common/custom_linkify';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { AccountSettings } from '@/core/config/account_settings';
import { openAddress } from '@/navigation/links/open_address';
import { LoginSettings } from '../settings';
import styles from './safer_gambling_description.module.css';

const ADULT = 18;

interface SaferGamblingDescriptionProps {
  /** Whether players join here. A partner can leave the text out where players log in, but not where they join. */
  isRegistration?: boolean;
}

/** What a licence asks to be said wherever players log in or join. */
export function SaferGamblingDescription({ isRegistration = false }: SaferGamblingDescriptionProps) {
  const tr = useTr();
  if (!LoginSettings.isUkLicenseEnabled) return null;
  if (LoginSettings.isUkLicenseHiddenFromLogin && !isRegistration) return null;
  return (
    <div className={styles.note}>
      <span className={styles.age}>{`${AccountSettings.minimumAllowedAgeByCountry || ADULT}+`}</span>
      <Text style="bodyR12_16" color="textSoft">
        <CustomLinkify text={tr('LOGIN.SAFER_GAMBLING.DESCRIPTION')} onLink={openAddress} />{' '}
        {isRegistration && tr('REGISTRATION_SAFE_GAMBLING.SAFER_GAMBLING_ADDICTIVE')}
      </Text>
    </div>
  );
}
