import type { FormElementBuilderProvider } from '../engine/form_provider';

interface UsernameOfProps {
  form: FormElementBuilderProvider;
  username: string;
}

/** Tells a password manager whose password this is, where no field of the form says so as it is typed at a login. */
export const UsernameOf = ({ form, username }: UsernameOfProps) => (
  <input form={form.id} hidden readOnly autoComplete="username" value={username} />
);
