import { UserProvider } from '@/account/user_provider';
import { accountId } from '@/core/player';
import { useNotifier, useProvider } from '../use_provider';

/**
 * Whose money a page of others plays with: the account by its id, empty for a guest. Null after a login or a change of
 * wallet, until the record is there.
 */
export function useAccount(): string | null {
  const account = useNotifier(accountId, ({ value }) => value);
  const known = useProvider(UserProvider, ({ userModel }) => userModel.id);
  return account === known ? account : null;
}
