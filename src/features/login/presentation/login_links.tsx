/*
 * Offers the ways on from the login page to a player without a working password or an account.
 * Each link has a check of its own, so one can show without the other, and each pushes its page on
 * top of the login.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { MainNavigator } from '@/navigation/main_navigator';
import { useCanJoin } from '@/navigation/use_can_join';
import { canResetPassword } from '../shared/reset_ways';
import styles from './login_links.module.css';

/**
 * The tap is counted before the page is pushed, so the count doesn't depend on what becomes of the
 * page.
 */
function reset(): unknown {
  MainAnalytic.loginRestorePassForm();
  return MainNavigator.push('ResetPasswordPage');
}

/** For those who can't log in: a new password, or an account. */
export function LoginLinks() {
  const tr = useTr();
  // A hook, unlike `canResetPassword`, so it has to run on every render, before any condition.
  const canJoin = useCanJoin();
  return (
    <div className={styles.links}>
      {canResetPassword() && (
        <BlinkWell onTap={reset} data-testid="LoginPage_Text_FORGOT_PASSWORD">
          <Text style="bodyS14" color="heroText">
            {tr('LOGIN.BUTTONS.FORGOT_PASSWORD')}
          </Text>
        </BlinkWell>
      )}
      {canJoin && (
        <div className={styles.join}>
          <Text style="bodyR14" color="textSoft">
            {tr('LOGIN.JOIN_INFO')}
          </Text>
          <BlinkWell onTap={() => MainNavigator.push('RegistrationPage')} data-testid="LoginPage_Text_JOIN">
            <Text style="bodyS14">{tr('LOGIN.BUTTONS.JOIN')}</Text>
          </BlinkWell>
        </div>
      )}
    </div>
  );
}
