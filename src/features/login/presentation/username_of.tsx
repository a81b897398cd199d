import type { FormElementBuilderProvider } from '@/forms/engine/form_provider';

interface UsernameOfProps {
  form: FormElementBuilderProvider;
  username: string;
}

/** Tells a password manager whose password has changed. */
export const UsernameOf = ({ form, username }: UsernameOfProps) => (
  <input form={form.id} hidden readOnly autoComplete="username" value={username} />
);
