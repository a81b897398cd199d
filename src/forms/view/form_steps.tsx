import { useNotifier } from '@/components/use_provider';
import type { FormElementBuilderProvider } from '../engine/form_provider';
import styles from './form_steps.module.css';

interface FormStepsProps {
  form: FormElementBuilderProvider;
  /** What the steps lead to. */
  title: string;
}

/** Shows how far the player has come in a form. It hangs from the bar of the page. */
export function FormSteps({ form, title }: FormStepsProps) {
  const step = useNotifier(form, ({ stepsBack }) => stepsBack);
  const count = useNotifier(form, ({ shownSteps }) => shownSteps.length);
  if (count < 2) return null;
  return (
    <div
      className={styles.steps}
      role="progressbar"
      aria-valuenow={step + 1}
      aria-valuemax={count}
      aria-label={title}
    >
      {form.shownSteps.map((_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place
        <i key={index} data-done={index <= step} />
      ))}
    </div>
  );
}
