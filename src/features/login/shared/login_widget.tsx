/*
 * Draws a login form and hands what was typed to `logIn`. Sending marks the form as checked, which
 * lets empty fields show their errors, and stops at the first empty one. Typing takes the mark
 * away until the next attempt.
 */
import { useRef, useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { NorvoCheckboxListTile } from '@/components/fields/norvo_check_box';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { LoginLinks } from '../presentation/login_links';
import { SaferGamblingDescription } from '../presentation/safer_gambling_description';
import { logIn } from './log_in';
import styles from './login_widget.module.css';
import { isPhoneName, typedName } from './phone_name';

/** A login in the middle of a page that needs one. The page shows itself once the player is in. */
export function LoginWidget() {
  const tr = useTr();
  const [username, setUsername] = useState('');
  const [password, setPassword] = useState('');
  const [isRemembered, setRemembered] = useState(true);
  const [isChecked, setChecked] = useState(false);
  // Read once, when the form is mounted, and handed to `typedName` with each attempt.
  const [isPhone] = useState(isPhoneName);
  const fields = { username: useRef<HTMLInputElement>(null), password: useRef<HTMLInputElement>(null) };

  const send = async () => {
    MainAnalytic.loginButtonFormClickMenu();
    // Set before the checks, so that both errors show if both fields are empty, while the focus
    // goes to the name.
    setChecked(true);
    if (!username) return fields.username.current?.focus();
    if (!password) return fields.password.current?.focus();
    // Blanks at the ends of a password come with pasting.
    await logIn({ username: await typedName(username, isPhone), password: password.trim() }, isRemembered);
  };
  // Makes the handler of a field from its setter and its report. As the mark is shared, typing in
  // one field also hides the error of the other.
  const type = (set: (text: string) => void, report: () => void) => (text: string) => {
    report();
    set(text);
    setChecked(false);
  };
  // The browser's own submit would load the page anew, so it is prevented: `send` runs from the
  // button's `onTap`.
  return (
    <form className={styles.form} onSubmit={(event) => event.preventDefault()}>
      <NorvoTextField
        ref={fields.username}
        label={tr('LOGIN.INPUTS.EMAIL')}
        value={username}
        onChanged={type(setUsername, MainAnalytic.loginEmailFormInputMenu)}
        errorText={isChecked && !username ? tr('LOGIN.EMAIL_ERRORS.REQUIRED') : ''}
        name="username"
        autoComplete="username"
        inputMode="email"
        enterKeyHint="next"
      />
      <NorvoTextField
        ref={fields.password}
        isPassword
        label={tr('LOGIN.INPUTS.PASSWORD')}
        value={password}
        onChanged={type(setPassword, MainAnalytic.loginPasswordFormInputMenu)}
        errorText={isChecked && !password ? tr('LOGIN.PASSWORD_ERRORS.REQUIRED') : ''}
        name="password"
        autoComplete="current-password"
      />
      <NorvoCheckboxListTile
        text={tr('LOGIN.BUTTONS.REMEMBER_ME')}
        value={isRemembered}
        onChanged={setRemembered}
      />
      <NorvoButton isSubmit isWide style="secondary" text={tr('LOGIN.BUTTONS.LOGIN')} onTap={send} />
      <LoginLinks />
      <SaferGamblingDescription />
    </form>
  );
}
