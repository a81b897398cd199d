import { Provide, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { SavedForm } from '@/forms/view/saved_form';
import { PolicySection } from '../policy_section';
import { RealityCheckFormsProvider } from './reality_check_forms_provider';

export const RealityCheckPage = () => (
  <Provide type={RealityCheckFormsProvider}>
    <Content />
  </Provide>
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
