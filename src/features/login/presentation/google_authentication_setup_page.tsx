/*
 * Puts the two-factor settings on a page with a title bar. Whether they or `LoginFirst` are drawn
 * hangs on `isLoggedIn`, which is read through the provider, so the content changes in place when
 * the player logs in or out.
 */
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { GoogleAuthenticationSetupWidget } from '../shared/google_authentication_setup_widget';
import { LoginFirst } from '../shared/login_first';

/** The settings of the second step, as a page of their own. */
export function GoogleAuthenticationSetupPage() {
  const tr = useTr();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  return (
    <Page appBar={<MainAppBar title={tr('USER.USER_PAGE.TWO_FACTOR_AUTHENTICATION.TITLE')} />}>
      {isLoggedIn ? <GoogleAuthenticationSetupWidget /> : <LoginFirst />}
    </Page>
  );
}
