import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { useClose } from '@/navigation/route_context';

/**
 * Closes a page that asks for something that a login still needs, once the player has come in by another tab.
 * `isOfLogin`: false where the page asks for something else this time.
 */
export function useEndOfLogin(isOfLogin = true): void {
  const close = useClose();
  const isOver = useProvider(UserProvider, (user) => user.isLoggedIn && !user.isOwing);
  useEffect(() => {
    if (isOver && isOfLogin) close();
  }, [isOver, isOfLogin, close]);
}
