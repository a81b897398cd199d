/*
 * Renders the login form, the second step of a login and the authenticator setup each by itself,
 * with fixed or scripted data.
 */
import { useState } from 'react';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { TwoFactorVerification } from '../domain/two_factor_verification';
import { GoogleAuthenticatorSetupWidget } from '../presentation/google_authenticator_setup_widget';
import { TwoFactorVerificationBody } from '../presentation/two_factor_verification_body';
import { LoginWidget } from './login_widget';

export const InAPage = () => <LoginWidget />;

export function SecondStep() {
  // Made in the state's initialiser, so that rendering again keeps the same verification.
  const [verification] = useState(() => new TwoFactorVerification(new ScriptedOrbel()));
  return <TwoFactorVerificationBody verification={verification} />;
}

export const AuthenticatorApp = () => <GoogleAuthenticatorSetupWidget secret="JBSW Y3DP EHPK 3PXP" />;
