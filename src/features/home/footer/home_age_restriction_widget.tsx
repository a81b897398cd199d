/*
 * Shows the minimum age as a badge in the footer, with a message beside it if the settings ask for
 * one. The badge is a link where an address is set and plain text otherwise.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { FadingDivider } from '@/components/common/divider_widget';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { AccountSettings } from '@/core/config/account_settings';
import { openAddress } from '@/navigation/links/open_address';
import styles from './home_footer.module.css';
import { FooterSettings } from './settings';

/** From which age on one may play here. */
export function HomeAgeRestrictionWidget() {
  // Called before the early return below, since hooks have to run on each render whether or not
  // there is an age.
  const tr = useTr();
  const { ageRestrictionLink, showAgeRestrictionMessage } = FooterSettings;
  const { minimumAllowedAgeByCountry: age } = AccountSettings;
  // A partner who names no age has nothing to show: "0+" would be wrong.
  if (!age) return null;
  // Built once for both forms of the badge. The fixed direction keeps the plus behind the number,
  // as in 18+, on pages that are written from right to left.
  const years = (
    <Text style="bodyB15" dir="ltr">
      {age}+
    </Text>
  );
  return (
    <>
      <FadingDivider />
      <div className={styles.age}>
        {ageRestrictionLink ? (
          <BlinkWell role="link" className={styles.years} onTap={() => openAddress(ageRestrictionLink)}>
            {years}
          </BlinkWell>
        ) : (
          <span className={styles.years}>{years}</span>
        )}
        {showAgeRestrictionMessage && (
          <Text style="bodyR12_16" color="textSoft">
            {tr('FOOTER_AGE_RESTRICTION_MESSAGE')}
          </Text>
        )}
      </div>
    </>
  );
}
