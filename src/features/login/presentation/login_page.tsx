import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { FormBuilderWidget } from '@/forms/view/form_builder_widget';
import { FormButton } from '@/forms/view/form_button';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { SaferGamblingDescription } from '../shared/safer_gambling_description';
import { LoginFormsProvider } from './login_forms_provider';
import { LoginLinks } from './login_links';
import styles from './login_page.module.css';

const create = () => new LoginFormsProvider(() => MainNavigator.popUntil());

export const LoginPage = () => (
  <Provide type={LoginFormsProvider} create={create}>
    <Login />
  </Provide>
);

function Login() {
  const tr = useTr();
  const form = useProvider(LoginFormsProvider, (own) => own);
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
      <SaferGamblingDescription className={styles.note} />
    </Page>
  );
}
