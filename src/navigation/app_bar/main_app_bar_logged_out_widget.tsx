import { NorvoButton } from '@/components/buttons/norvo_button';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { MainNavigator } from '../main_navigator';
import styles from './main_app_bar.module.css';

export function MainAppBarLoggedOutWidget() {
  const tr = useTr();
  return (
    <div className={styles.access}>
      <NorvoButton
        style="text"
        className={styles.signIn}
        text={tr('APP_BAR_BALANCE_BUTTON.SIGN_IN')}
        onTap={() => MainNavigator.push('LoginPage')}
      />
      {!CMSConfig.hideRegisterButton && !CMSConfig.isRegistrationByIpRestricted && (
        <NorvoButton
          style="secondary"
          text={tr('APP_BAR_BALANCE_BUTTON.REGISTER')}
          onTap={() => MainNavigator.push('RegistrationPage')}
        />
      )}
    </div>
  );
}
