/*
 * Draws the trusted period, the trust checkbox and the code cells for both the login and the
 * settings. It keeps nothing itself: each input goes into `verification` through `change`, and the
 * parent reads the same object to enable its button and to send.
 */
import { NorvoCheckboxListTile } from '@/components/fields/norvo_check_box';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { TRUSTED_PERIODS, type TwoFactorVerification } from '../domain/two_factor_verification';
import { CodeCells } from './code_cells';
import { PeriodCheckLineWidget } from './period_check_line_widget';
import styles from './two_factor.module.css';

const TEXTS = 'USER.USER_PAGE.TWO_FACTOR_AUTHENTICATION';

/** Asks for the code of the authenticator app, and whether this device is to be trusted. */
export function TwoFactorVerificationBody({ verification }: { verification: TwoFactorVerification }) {
  const tr = useTr();
  // Only the subscription matters here, not the value. The fields below are read straight off an
  // object that changes in place, so without it a new choice would be stored but not drawn.
  useNotifier(verification, ({ version }) => version);
  const { typedCode, selectedPeriod, isDeviceTrusted } = verification;
  // Each period needs a text of its own name: 7 days would look for `TIME_PERIOD_7`. The heading's
  // id gives the radio group its label, so it must stay the same as in `aria-labelledby`.
  return (
    <div className={styles.body}>
      <Text as="h2" style="bodyS16" id="trusted-period">
        {tr(`${TEXTS}.LABEL_TIME_PERIOD`)}
      </Text>
      <div role="radiogroup" aria-labelledby="trusted-period">
        {TRUSTED_PERIODS.map((days) => (
          <PeriodCheckLineWidget
            key={days}
            label={tr(`${TEXTS}.TIME_PERIOD_${days}`)}
            isSelected={days === selectedPeriod}
            onTap={() => verification.change({ selectedPeriod: days })}
          />
        ))}
      </div>
      <NorvoCheckboxListTile
        text={tr(`${TEXTS}.LABEL_TRUST_THIS_DEVICE`)}
        value={isDeviceTrusted}
        onChanged={(value) => verification.change({ isDeviceTrusted: value })}
      />
      <Text as="h2" style="bodyS16" className={styles.ask}>
        {tr(`${TEXTS}.LABEL_ENTER_VERIFICATION_CODE`)}
      </Text>
      <CodeCells
        label={tr(`${TEXTS}.LABEL_ENTER_VERIFICATION_CODE`)}
        value={typedCode}
        onChanged={(code) => verification.change({ typedCode: code })}
      />
    </div>
  );
}
