import { useCallback, useEffect, useRef, useState } from 'react';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { locator } from '@/core/locator';
import { LocalAuthService } from '@/platform/local_auth_service';
import { PasscodeService } from '../data/passcode_service';
import { EnterPasscode } from './enter_passcode';
import { PasscodeProvider } from './passcode_provider';

/** What the cover shows: the passcode, or a finger, takes it away. */
export default function LockScreen() {
  return <EnterPasscode onRight={AppSecurityState.unlock} onBiometric={useFinger()} canCancel />;
}

/**
 * Asks for a finger or face as soon as somebody looks at the lock. Gives the function that asks again, if the player
 * has set this up.
 */
function useFinger(): (() => Promise<void>) | undefined {
  const [{ isBiometricActive }] = useState(() => locator.get(PasscodeProvider));
  const prompt = useRef<AbortController>(null);
  const ask = useCallback(async () => {
    // A browser refuses a second prompt beside an open one.
    prompt.current?.abort();
    prompt.current = new AbortController();
    if (!(await LocalAuthService.authenticateUser(prompt.current.signal))) return;
    PasscodeService.forgetTries();
    AppSecurityState.unlock();
  }, []);
  useEffect(() => {
    if (!isBiometricActive) return;
    if (document.visibilityState === 'visible') void ask();
    return AppLifecycle.onResume(() => void ask());
  }, [isBiometricActive, ask]);
  useEffect(() => () => prompt.current?.abort(), []);
  return isBiometricActive ? ask : undefined;
}
