/*
 * Shows the form for how often a player is reminded, together with the policy text. `ForRecord`
 * stands outside `Provide`, and `Content` has to stay inside it, since it looks up the provider
 * and hands it to `SavedForm` as the form.
 */
import { Provide, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { ForRecord } from '@/features/profile/shared/for_record';
import { SavedForm } from '@/forms/view/saved_form';
import { PolicySection } from '../policy_section';
import { RealityCheckFormsProvider } from './reality_check_forms_provider';

/** Before the record is here, players would read that they have no reminders. */
export const RealityCheckPage = () => (
  <ForRecord>
    <Provide type={RealityCheckFormsProvider}>
      <Content />
    </Provide>
  </ForRecord>
);

function Content() {
  const tr = useTr();
  const form = useProviderItself(RealityCheckFormsProvider);
  return (
    <SavedForm isNeutral form={form}>
      <PolicySection text={tr('USER.USER_PAGE.REALITY_CHECK.POLICY')} />
    </SavedForm>
  );
}
