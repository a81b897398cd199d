/*
 * Shows one of two flows, chosen by whether a passcode exists when the page opens. `SetUp` takes
 * the code twice through the same `Passcode` view, stores it and, if wanted, goes on to the finger
 * or face. `TakeOff` asks for the current code first and deletes it only when that is right. Both
 * close the page when they are done.
 */
import { useState } from 'react';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { ForPlayers } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { EnterPasscode } from './enter_passcode';
import { Passcode } from './passcode';
import { PasscodeProvider } from './passcode_provider';

const TEXTS = 'SETTINGS.SECURITY';

interface PasscodePageProps {
  isSetupWithBiometric?: boolean;
}

/** Sets up the passcode, or takes off the one that is there. Nobody can replace that by opening the page's address. */
export function PasscodePage({ isSetupWithBiometric = false }: PasscodePageProps) {
  const tr = useTr();
  // Read once and kept. `setupPasscode` makes `isPasscodeSetup` true while the page is still open,
  // and a fresh read during a render would swap `SetUp` for `TakeOff` midway.
  const [isNew] = useState(() => !locator.get(PasscodeProvider).isPasscodeSetup);
  return (
    <Page appBar={<MainAppBar title={tr('SECURITY.DELETE_PASSCODE.TITLE')} />} isFilled>
      <ForPlayers>{isNew ? <SetUp withBiometric={isSetupWithBiometric} /> : <TakeOff />}</ForPlayers>
    </Page>
  );
}

function SetUp({ withBiometric }: { withBiometric: boolean }) {
  const tr = useTr();
  const close = useClose();
  // Empty in the first round. Once it holds a code, the title and the handler are those of the
  // second round: after "1234", another "1234" is stored, while "1243" empties this and starts
  // over.
  const [first, setFirst] = useState('');
  const passcode = locator.get(PasscodeProvider);

  const confirm = async (code: string) => {
    if (code !== first) {
      const text = 'SETUP_PASSCODE_PAGE.ALERT.DOESNT_MATCH';
      await MainNavigator.showAlert(tr(`${text}.TITLE`), {
        subTitle: tr(`${text}.SUB_TITLE`),
        confirmButton: { title: tr(`${text}.OK_BUTTON`), style: 'ok' },
      });
      // Either of the two may be the mistyped one.
      setFirst('');
      return 'next';
    }
    await passcode.setupPasscode(code);
    // Comes after the passcode is stored, so a refusal here still leaves the passcode on, and the
    // toast then speaks of the passcode alone.
    const isBiometric = withBiometric && (await passcode.setupBiometric());
    close();
    const message = isBiometric ? `${TEXTS}.BIOMETRIC_ACTIVATE_TOAST` : `${TEXTS}.PASSCODE_ACTIVATE_TOAST`;
    MainNavigator.showToast(tr(message), { type: 'success' });
    return true;
  };
  const keep = async (code: string) => {
    setFirst(code);
    // Empties the dots without a shake, ready for the second round.
    return 'next' as const;
  };
  return (
    <Passcode
      title={tr(`${TEXTS}.SETUP_PASSCODE_PAGE.${first ? 'CONFIRM_YOUR_PASSCODE' : 'CHOOSE_PASSCODE'}`)}
      onEntered={first ? confirm : keep}
      onCancel={close}
    />
  );
}

function TakeOff() {
  const close = useClose();
  const takeOff = () => {
    locator.get(PasscodeProvider).deletePasscode();
    close();
  };
  // Without `canCancel`, Backspace on empty dots does nothing here.
  return <EnterPasscode onRight={takeOff} />;
}
