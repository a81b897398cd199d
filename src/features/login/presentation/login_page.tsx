/*
 * Shows the login form and closes the page as soon as the player counts as logged in. The page
 * doesn't wait for a result of the form: the change of `isLoggedIn` in `UserProvider` is what
 * triggers the closing. The work is split in two components because the form's provider can be
 * read only below the `Provide` that supplies it.
 */
import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { FormBuilderWidget } from '@/forms/view/form_builder_widget';
import { FormButton } from '@/forms/view/form_button';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { SafeGamblingInformation } from '../shared/safe_gambling_information';
import { LoginFormsProvider } from './login_forms_provider';
import { LoginLinks } from './login_links';
import styles from './login_page.module.css';

export function LoginPage() {
  const close = useClose();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  // Leads back to where the player was, also when they have logged in elsewhere: in another tab, or by opening an
  // account.
  useEffect(() => {
    // Closing changes the navigation, so it happens in an effect and not while rendering. A page
    // that is opened by a player already logged in closes right after its first render.
    if (isLoggedIn) close();
  }, [isLoggedIn, close]);
  return (
    <Provide type={LoginFormsProvider}>
      <Login />
    </Provide>
  );
}

function Login() {
  const tr = useTr();
  const form = useProviderItself(LoginFormsProvider);
  return (
    <Page
      appBar={<MainAppBar title={tr('LOGIN.LOGIN_TITLE')} />}
      foot={
        <div className={styles.foot}>
          <FormButton form={form} />
          <LoginLinks />
        </div>
      }
    >
      <FormBuilderWidget form={form} />
      <SafeGamblingInformation />
    </Page>
  );
}
