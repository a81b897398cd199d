import { NorvoButton } from '@/components/buttons/norvo_button';
import { useNotifier } from '@/components/use_provider';
import { useLanguage } from '@/components/use_tr';
import type { FormElementBuilderProvider } from '../engine/form_provider';

interface FormButtonProps {
  form: FormElementBuilderProvider;
  isEnabled?: boolean;
  /** For forms that keep players safe: without the partner's colours, which elsewhere ask them to play. */
  isNeutral?: boolean;
}

/** The button of a form: "Next", and on the last step what the form does. Enter in a field does the same. */
export function FormButton({ form, isEnabled = true, isNeutral = false }: FormButtonProps) {
  useLanguage();
  const text = useNotifier(form, ({ buttonText }) => buttonText);
  const step = useNotifier(form, ({ currentStep }) => currentStep);
  const isBusy = useNotifier(form, (own) => own.isBusy);
  const isReady = useNotifier(form, ({ status }) => status === 'loaded');
  return (
    <NorvoButton
      isWide
      style={isNeutral ? 'neutral' : 'secondary'}
      form={form.id}
      text={text}
      // On each step it is another button: a second quick tap would find every field of the next step missing.
      data-act={`${text} ${step}`}
      isLoading={isBusy}
      isEnabled={isEnabled && isReady}
    />
  );
}
