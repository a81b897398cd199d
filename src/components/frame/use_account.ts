import { keptLogin } from '@/account/kept_login';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '../use_provider';

/** By its id; empty for a guest. Null after a login or a change of wallet, until the record of that account is there. */
const accountOf = ({ isLoggedIn, userModel: { id } }: UserProvider): string | null => {
  if (!isLoggedIn) return '';
  return id && id === keptLogin.read()?.userId ? id : null;
};

/**
 * With whose money a page of others plays. Its address belongs to this account, and its frame begins anew with another one;
 * a new token of the same changes nothing, since a round may be running.
 */
export const useAccount = (): string | null => useProvider(UserProvider, accountOf);
