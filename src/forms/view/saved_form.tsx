import type { ReactNode } from 'react';
import { useIsInSight } from '@/components/shown';
import { useNotifier } from '@/components/use_provider';
import { TabWithFoot } from '@/navigation/page/tab_with_foot';
import { useUnsaved } from '@/navigation/use_unsaved';
import type { FormElementBuilderProvider } from '../engine/form_provider';
import { FormBuilderWidget } from './form_builder_widget';
import { FormButton } from './form_button';

interface FormTabProps {
  form: FormElementBuilderProvider;
  /** For forms that keep players safe: without the partner's colours. */
  isNeutral?: boolean;
  isEnabled?: boolean;
  /** Above the form: what it is about. */
  children?: ReactNode;
}

/** A form as a tab of the player's account. Its button stays in sight. */
export const FormTab = ({ form, isNeutral, isEnabled, children }: FormTabProps) => (
  <TabWithFoot foot={<FormButton form={form} isEnabled={isEnabled} isNeutral={isNeutral} />}>
    {children}
    <FormBuilderWidget form={form} />
  </TabWithFoot>
);

/** A form for saved data. Its button is off until the player changes something; who leaves with changes is asked first. */
export function SavedForm(props: Omit<FormTabProps, 'isEnabled'>) {
  const { form } = props;
  // "Next" only leads to the rest of the form.
  const isEnabled = useNotifier(form, (own) => own.hasChanges() || !own.isLastStep);
  const isInSight = useIsInSight();
  useUnsaved(
    () => form.hasUnsent(),
    () => form.stepsBack > 0 && isInSight(),
  );
  return <FormTab {...props} isEnabled={isEnabled} />;
}
