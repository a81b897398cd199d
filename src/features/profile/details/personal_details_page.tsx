import { Provide, useProvider } from '@/components/use_provider';
import { SavedForm } from '@/forms/view/saved_form';
import { PersonalDetailsFormsProvider } from './personal_details_forms_provider';

const Form = () => <SavedForm form={useProvider(PersonalDetailsFormsProvider, (own) => own)} />;

export const PersonalDetailsPage = () => (
  <Provide type={PersonalDetailsFormsProvider}>
    <Form />
  </Provide>
);
