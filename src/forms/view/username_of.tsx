import { loginName } from '@/account/login_name';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { type Form, findByName, findByType } from '../engine/form_element';
import type { FormElementBuilderProvider } from '../engine/form_provider';

interface UsernameOfProps {
  /** The form of the password, where this stands outside of it. */
  form?: FormElementBuilderProvider;
  username: string;
}

/** Tells a password manager whose password this is, where no field of the form says so as it is typed at a login. */
export const UsernameOf = ({ form, username }: UsernameOfProps) => (
  <input form={form?.id} hidden readOnly autoComplete="username" value={username} />
);

/** Whether a player confirms the form with their password, and no field shows the name that belongs to it. */
export function lacksUsername(form: Form): boolean {
  const password = findByType(form, 'password');
  // At a login or a registration the password has a hint.
  return password !== undefined && !password.autofillHint && !findByName(form, 'username', 'text');
}

/**
 * Browsers fill in a known password at once. Where no field is for the name that belongs to it, they write that name into
 * the field before the password, even if it is for an identity number.
 */
export function OwnUsername() {
  const username = useProvider(UserProvider, ({ userModel }) => loginName.read() || userModel.username);
  return username && <UsernameOf username={username} />;
}
