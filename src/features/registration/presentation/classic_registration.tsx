/*
 * Draws the partner's registration form with its steps, and above the fields a choice between
 * e-mail and phone where that is offered. Both components work with one
 * `RegistrationFormsProvider`: they hand the object itself to the form widgets or call it, and
 * pick single values from it to decide which parts appear. They keep no state of their own, so a
 * tap on a contact tab goes straight to the provider.
 */
import type { ReactNode } from 'react';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { phoneAsUsername } from '@/features/login/shared/phone_name';
import { SafeGamblingInformation } from '@/features/login/shared/safe_gambling_information';
import { requestData } from '@/forms/engine/form_element';
import { FormBuilderWidget } from '@/forms/view/form_builder_widget';
import { FormButton } from '@/forms/view/form_button';
import { FormSteps } from '@/forms/view/form_steps';
import { UsernameOf } from '@/forms/view/username_of';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { RegistrationSettings } from '../settings';
import { RegistrationFormsProvider } from './registration_forms_provider';
import styles from './registration_page.module.css';
import { RegistrationTermsAndConditions } from './registration_terms_and_conditions';

/** The partner's own form, step by step. `tabs` lead to a shorter one. */
export function ClassicRegistration({ tabs }: { tabs?: ReactNode }) {
  const tr = useTr();
  const form = useProviderItself(RegistrationFormsProvider);
  // Both have to hold: the terms stay away on the earlier steps, and also while the form isn't
  // loaded, whatever `isLastStep` says then.
  const isLast = useProvider(
    RegistrationFormsProvider,
    ({ isLastStep, status }) => isLastStep && status === 'loaded',
  );
  // Worked out from the data as it would be sent now. Where this gives nothing, the line with the
  // username is left out.
  const phone = useProvider(RegistrationFormsProvider, ({ items }) =>
    phoneAsUsername(items, requestData(items)),
  );
  return (
    <Page
      appBar={
        <>
          <MainAppBar title={tr('REGISTRATION.TITLE')} />
          {tabs}
          <div className={tabs ? styles.belowTabs : undefined}>
            <FormSteps form={form} title={tr('REGISTRATION.TITLE')} />
          </div>
        </>
      }
      foot={
        <div className={styles.foot}>
          {/* Partners hide them where their form has a box for them. */}
          {isLast && !RegistrationSettings.hideGoogleTermsAndConditions && <RegistrationTermsAndConditions />}
          <FormButton form={form} />
        </div>
      }
    >
      <ContactChannels />
      {phone && <UsernameOf form={form} username={phone} />}
      <FormBuilderWidget form={form} />
      <SafeGamblingInformation isRegistration />
    </Page>
  );
}

/** The player chooses between e-mail and phone, where the partner wants only one of them. */
function ContactChannels() {
  const tr = useTr();
  const form = useProviderItself(RegistrationFormsProvider);
  const isOffered = useProvider(RegistrationFormsProvider, (own) => own.offersContactChannels);
  const index = useProvider(RegistrationFormsProvider, (own) => own.contactChannel);
  // The index of a tab is the number of the channel, so this order has to match the provider's: 0
  // is e-mail, 1 is phone.
  const tabs = [tr('FORGOT_PASSWORD.SECTION_TITLE_EMAIL'), tr('WALLET.PAYMENT_GROUP.MOBILE')];
  return (
    isOffered && <TextTabBarButton tabs={tabs} index={index} onTap={(next) => form.setContactChannel(next)} />
  );
}
