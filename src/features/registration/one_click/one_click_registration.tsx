/*
 * Draws the page of the short sign-up: the title and the tabs in the app bar, the fields below,
 * and the terms with the button at the foot. `FormBuilderWidget` and `FormButton` get the same
 * provider object, so both work on one form. The page keeps no state of its own and leaves
 * loading, checking and sending to that provider.
 */
import type { ReactNode } from 'react';
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { SafeGamblingInformation } from '@/features/login/shared/safe_gambling_information';
import { FormBuilderWidget } from '@/forms/view/form_builder_widget';
import { FormButton } from '@/forms/view/form_button';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import styles from '../presentation/registration_page.module.css';
import { RegistrationTermsAndConditions } from '../presentation/registration_terms_and_conditions';
import { OneClickRegistrationProvider } from './one_click_registration_provider';

export function OneClickRegistration({ tabs }: { tabs: ReactNode }) {
  const tr = useTr();
  const form = useProviderItself(OneClickRegistrationProvider);
  return (
    <Page
      appBar={
        <>
          <MainAppBar title={tr('REGISTRATION.TITLE')} />
          {tabs}
        </>
      }
      foot={
        <div className={styles.foot}>
          <RegistrationTermsAndConditions />
          <FormButton form={form} />
        </div>
      }
    >
      <FormBuilderWidget form={form} />
      <SafeGamblingInformation isRegistration />
    </Page>
  );
}
