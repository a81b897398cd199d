/*
 * Offers a guest the way in: a sign-in button on each render, and a registration button only while
 * useCanJoin allows it. Each tap first reports to analytics and then pushes its page, so the tap
 * is counted even if the page doesn't open.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { MainNavigator } from '../main_navigator';
import { useCanJoin } from '../use_can_join';
import styles from './main_app_bar.module.css';

function logIn(): unknown {
  MainAnalytic.loginHeaderButton();
  return MainNavigator.push('LoginPage');
}

function join(): unknown {
  MainAnalytic.signupHeaderButton();
  return MainNavigator.push('RegistrationPage');
}

export function MainAppBarLoggedOutWidget() {
  const tr = useTr();
  const canJoin = useCanJoin();
  return (
    <div className={styles.access}>
      <NorvoButton
        style="text"
        className={styles.signIn}
        text={tr('APP_BAR_BALANCE_BUTTON.SIGN_IN')}
        onTap={logIn}
      />
      {canJoin && <NorvoButton style="secondary" text={tr('APP_BAR_BALANCE_BUTTON.REGISTER')} onTap={join} />}
    </div>
  );
}
