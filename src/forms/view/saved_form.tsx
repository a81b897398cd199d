import type { ReactNode } from 'react';
import { useNotifier } from '@/components/use_provider';
import { useUnsaved } from '@/navigation/use_unsaved';
import type { FormElementBuilderProvider } from '../engine/form_provider';
import { FormBuilderWidget } from './form_builder_widget';
import { FormButton } from './form_button';
import styles from './saved_form.module.css';

interface SavedFormProps {
  form: FormElementBuilderProvider;
  /** For what keeps players safe: without the partner's colours. */
  isNeutral?: boolean;
  /** Above the form: what it is about. */
  children?: ReactNode;
}

/**
 * A form as a tab of the player's account. Its button stays in sight, and is off until something differs; whoever leaves
 * with changes is asked first.
 */
export function SavedForm({ form, isNeutral, children }: SavedFormProps) {
  const hasChanges = useNotifier(form, (own) => own.hasChanges());
  useUnsaved(() => form.hasChanges());
  return (
    <div className={styles.tab}>
      {children}
      <FormBuilderWidget form={form} />
      <div className={styles.foot}>
        <FormButton form={form} isEnabled={hasChanges} isNeutral={isNeutral} />
      </div>
    </div>
  );
}
