/*
 * Draws the two-factor settings by the `step` that `TwoFactorAuthSettingsProvider` holds: the
 * switch asks for a change, and the step decides which form stands below it. Set-up and code check
 * both end in `confirmCode`, while switching off ends in `disableTwoFactorAuthentication` with the
 * password. The forms share the `Step` frame, which cancels through the provider and tells the
 * outcome that comes back. Typed codes are kept in `settings.verification`, the password only in
 * the state of its own form.
 */
import { type ReactNode, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useAboveKeyboard } from '@/components/fields/use_above_keyboard';
import { CustomSwitchWidget } from '@/components/switchers/custom_switch_widget';
import { Text } from '@/components/text/text';
import { Provide, useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import type { ActOutcome } from '@/core/orbel/act';
import { OwnPasswordField } from '@/forms/view/own_password_field';
import { tellOutcome } from '@/navigation/tell_outcome';
import { TwoFactorAuthSettingsProvider } from '../domain/two_factor_auth_settings_provider';
import { LoginEdition } from '../settings';
import { confirmIfAsked } from '../shared/confirm_by_code';
import { CodeCells } from './code_cells';
import { GoogleAuthenticatorSetupWidget } from './google_authenticator_setup_widget';
import styles from './two_factor.module.css';
import { TwoFactorVerificationBody } from './two_factor_verification_body';

const TEXTS = 'USER.USER_PAGE.TWO_FACTOR_AUTHENTICATION';

/** Switches the second step of the login on and off. A part of the profile's pages. */
export const GoogleAuthenticationSetupWidget = () => (
  <Provide type={TwoFactorAuthSettingsProvider}>
    <Settings />
  </Provide>
);

function Settings() {
  const tr = useTr();
  const settings = useProvider(TwoFactorAuthSettingsProvider);
  const { step } = settings;
  // The switch shows on for every step but "off", so it is on during "setUp" and stays on in
  // "checkCode" and "askPassword". It can be moved only once the state is known, and not in those
  // last two steps, where the form's own buttons are the way on.
  return (
    <div className={styles.settings}>
      <Text as="p" style="bodyR14_20" color="textSoft">
        {tr(`${TEXTS}.DESCRIPTION`)}
      </Text>
      <CustomSwitchWidget
        title={tr(`${TEXTS}.ACTION_ENABLE`)}
        value={step !== 'off'}
        isEnabled={settings.isKnown && (step === 'off' || step === 'on' || step === 'setUp')}
        onChanged={async () => {
          // `toggle` can end without an outcome, and then there is nothing to tell.
          const outcome = await settings.toggle();
          if (outcome) void tellOutcome(outcome);
        }}
      />
      {step === 'setUp' && <SetUp />}
      {step === 'checkCode' && (
        <CodeStep>
          <TwoFactorVerificationBody verification={settings.verification} />
        </CodeStep>
      )}
      {step === 'askPassword' && <PasswordStep />}
      <Film />
    </div>
  );
}

/** A film on how to set up the second step, in the player's language where there is one. */
function Film() {
  const tr = useTr();
  const { twoFactorFilms: films } = LoginEdition;
  // The short language code comes first, then the default. With films for "de" and "default", a
  // player in "fr" gets the default one.
  const film = films[LanguageSystem.getLangCode('short')] ?? films.default;
  // Holds the address that failed, not a mere flag: when the language changes to a film with
  // another address, that one is tried anew.
  const [broken, setBroken] = useState('');
  if (!film || film === broken) return null;
  return (
    // biome-ignore lint/a11y/useMediaCaption: the film shows what the set-up says in words
    <video
      key={film}
      className={styles.film}
      src={film}
      aria-label={tr(`${TEXTS}.SETUP_TITLE`)}
      controls
      playsInline
      preload="metadata"
      onError={() => setBroken(film)}
    />
  );
}

/**
 * Takes only the code. The choice of a trusted period and device belongs to
 * `TwoFactorVerificationBody`, which the "checkCode" step draws instead.
 */
function SetUp() {
  const tr = useTr();
  const settings = useProvider(TwoFactorAuthSettingsProvider);
  const { verification } = settings;
  // The verification notifies on its own, apart from the settings provider, so the cells need this
  // subscription to show what was typed.
  const typedCode = useNotifier(verification, (own) => own.typedCode);
  return (
    <CodeStep>
      <GoogleAuthenticatorSetupWidget
        secret={verification.secret}
        onRefresh={async () => tellOutcome(await settings.askForSecret())}
      />
      <Text as="h2" style="bodyS16">
        {tr(`${TEXTS}.LABEL_ENTER_CODE`)}
      </Text>
      <CodeCells
        label={tr(`${TEXTS}.LABEL_ENTER_CODE`)}
        value={typedCode}
        onChanged={(code) => verification.change({ typedCode: code })}
      />
    </CodeStep>
  );
}

/** Sends the code that is typed in `children`. */
function CodeStep({ children }: { children: ReactNode }) {
  const settings = useProvider(TwoFactorAuthSettingsProvider);
  // The verification itself decides when a code is complete, so set-up and code check enable their
  // button by the same rule.
  const isComplete = useNotifier(settings.verification, (own) => own.isComplete);
  return (
    <Step isEnabled={isComplete} onConfirmed={() => settings.confirmCode()}>
      {children}
    </Step>
  );
}

function PasswordStep() {
  const tr = useTr();
  const settings = useProvider(TwoFactorAuthSettingsProvider);
  const user = useProviderItself(UserProvider);
  const [password, setPassword] = useState('');
  // The command is handed over as a function of the code, so that `confirmIfAsked` can supply one.
  // The user model is read when the button is tapped, not when the form is drawn. Trimming touches
  // only what is sent: " abc " goes out as "abc", while the field keeps it as typed.
  const disable = () =>
    confirmIfAsked(user.userModel, (code) => settings.disableTwoFactorAuthentication(password.trim(), code));
  return (
    <Step isEnabled={password !== ''} onConfirmed={disable}>
      <Text as="p" style="bodyR14_20">
        {tr(`${TEXTS}.DESCRIPTION_ENTER_PASSWORD`)}
      </Text>
      <OwnPasswordField
        label={tr(`${TEXTS}.LABEL_ENTER_PASSWORD`)}
        value={password}
        onChanged={setPassword}
      />
    </Step>
  );
}

interface StepProps {
  /**
   * Governs the confirm button only; cancelling stays possible.
   */
  isEnabled: boolean;
  /**
   * Null means that there is nothing to tell the player.
   */
  onConfirmed: () => Promise<ActOutcome | null>;
  children: ReactNode;
}

/**
 * The frame of a step: its content, then cancel and confirm. `preventDefault` keeps the browser
 * from submitting the form itself and loading the page anew, as the work is done in `onTap`. The
 * class and the submit handler stand after the spread, so they win over props of the same name
 * from `useAboveKeyboard`.
 */
function Step({ isEnabled, onConfirmed, children }: StepProps) {
  const tr = useTr();
  const settings = useProvider(TwoFactorAuthSettingsProvider);
  return (
    <form {...useAboveKeyboard()} className={styles.body} onSubmit={(event) => event.preventDefault()}>
      {children}
      <div className={styles.buttons}>
        <NorvoButton
          isWide
          style="quiet"
          text={tr(`${TEXTS}.ACTION_CANCEL`)}
          onTap={() => settings.cancel()}
        />
        <NorvoButton
          isSubmit
          isWide
          style="secondary"
          text={tr(`${TEXTS}.ACTION_CONFIRM`)}
          isEnabled={isEnabled}
          onTap={async () => {
            // The outcome is held in a constant of this call, so it is told even if the provider
            // has moved to another step and this form is gone by then.
            const outcome = await onConfirmed();
            if (outcome) await tellOutcome(outcome);
          }}
        />
      </div>
    </form>
  );
}
