import { NorvoButton } from '@/components/buttons/norvo_button';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { FormElementBuilderProvider } from '../engine/form_provider';

interface FormButtonProps {
  form: FormElementBuilderProvider;
  isEnabled?: boolean;
  /** For what keeps players safe: without the partner's colours, which elsewhere ask them to play. */
  isNeutral?: boolean;
}

/** "Next", and on the last step what the form does. The form is sent by the key of the keyboard as well. */
export function FormButton({ form, isEnabled = true, isNeutral = false }: FormButtonProps) {
  useTr();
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
      // The second of two quick taps would find every field of the next step missing.
      data-act={`${text} ${step}`}
      isLoading={isBusy}
      isEnabled={isEnabled && isReady}
    />
  );
}
