import { NorvoButton } from '@/components/buttons/norvo_button';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { CMSConfig } from '@/core/config/cms_config';
import { MainNavigator } from '../main_navigator';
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
  return (
    <div className={styles.access}>
      <NorvoButton
        style="text"
        className={styles.signIn}
        text={tr('APP_BAR_BALANCE_BUTTON.SIGN_IN')}
        onTap={logIn}
      />
      {!CMSConfig.hideRegisterButton && !CMSConfig.isRegistrationByIpRestricted && (
        <NorvoButton style="secondary" text={tr('APP_BAR_BALANCE_BUTTON.REGISTER')} onTap={join} />
      )}
    </div>
  );
}
