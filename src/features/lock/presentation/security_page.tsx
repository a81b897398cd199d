/*
 * Shows a switch for the passcode and, where the device supports it, one for finger or face. Their
 * values come from `PasscodeProvider`; a tap flips nothing here but starts a change, mostly by way
 * of a question. Whatever concerns the passcode itself is left to `PasscodePage`, while finger or
 * face can be switched directly once a passcode exists.
 */
import { Icon } from '@/components/icons/icon';
import { CustomSwitchWidget } from '@/components/switchers/custom_switch_widget';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { tr } from '@/core/language/tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { PasscodeProvider } from './passcode_provider';
import styles from './security_page.module.css';

const TEXTS = 'SETTINGS.SECURITY';

/**
 * `title` and `subTitle` are keys below `TEXTS`, not finished texts. `onTap` belongs to the
 * confirm button alone, so cancelling changes nothing.
 */
const ask = (title: string, subTitle: string, onTap: () => unknown) =>
  MainNavigator.showAlert(tr(`${TEXTS}.${title}`), {
    subTitle: tr(`${TEXTS}.${subTitle}`),
    // `onTap` runs within the tap itself: browsers scan no finger without one.
    confirmButton: { title: tr(`${TEXTS}.BIOMETRIC_SETUP_ALERT_YES`), style: 'ok', onTap },
    cancelButton: { title: tr(`${TEXTS}.BIOMETRIC_SETUP_ALERT_CANCEL`), style: 'cancel' },
  });

/**
 * The default suits both setting up a passcode alone and taking one off, where the flag is not
 * used.
 */
const openPasscode = (isSetupWithBiometric = false) =>
  void MainNavigator.push('PasscodePage', { isSetupWithBiometric });

/** Whether the app is locked, and what opens it. */
export function SecurityPage() {
  const tr = useTr();
  const passcode = useProvider(PasscodeProvider);
  const { isPasscodeSetup, isBiometricActive } = passcode;

  // Switching off happens at once and leaves the passcode in place; only switching on asks first.
  const changeBiometric = () => {
    if (isBiometricActive) {
      passcode.deleteBiometricAuth();
      return MainNavigator.showToast(tr(`${TEXTS}.BIOMETRIC_DISABLE_TOAST`), { type: 'success' });
    }
    const title = 'BIOMETRIC_SETUP_ALERT_TITLE';
    // Finger or face comes on top of a passcode. If there is one, the setup starts right in the
    // tap; if not, the passcode page opens with the flag set and does that setup after storing the
    // code.
    return isPasscodeSetup
      ? ask(title, 'BIOMETRIC_SETUP_ALERT_SUBTITLE', () => void passcode.setupBiometric())
      : ask(title, 'BIOMETRIC_SETUP_ALERT_PASSCODE_FIRST', () => openPasscode(true));
  };
  // Both answers open the same page, which finds out for itself whether to set up or take off.
  // Confirming here therefore deletes nothing yet: the page still asks for the current code.
  const changePasscode = () =>
    isPasscodeSetup
      ? ask('BIOMETRIC_DISABLE_ALERT_TITLE', 'BIOMETRIC_DISABLE_ALERT_SUB_TITLE', () => openPasscode())
      : ask('PASSCODE_ENABLE_ALERT_TITLE', 'PASSCODE_ENABLE_ALERT_SUB_TITLE', () => openPasscode());
  return (
    <div className={styles.page}>
      <Text as="p" style="bodyR14_20" color="textSoft">
        {tr('SECURITY.TAB.DESCRIPTION')}
      </Text>
      {passcode.isBiometricSupported && (
        <CustomSwitchWidget
          leading={<Icon name="fingerprint" size={20} />}
          title={tr(`${TEXTS}.BIOMETRIC`)}
          value={isBiometricActive}
          onChanged={changeBiometric}
        />
      )}
      <CustomSwitchWidget
        leading={<Icon name="lock" size={20} />}
        title={tr(`${TEXTS}.PASSCODE`)}
        value={isPasscodeSetup}
        onChanged={changePasscode}
      />
    </div>
  );
}
