import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { GoogleAuthenticationSetupWidget } from '../shared/google_authentication_setup_widget';

/** The settings of the second step, as a page of their own. */
export function GoogleAuthenticationSetupPage() {
  const tr = useTr();
  return (
    <Page appBar={<MainAppBar title={tr('USER.USER_PAGE.TWO_FACTOR_AUTHENTICATION.TITLE')} />}>
      <GoogleAuthenticationSetupWidget />
    </Page>
  );
}
