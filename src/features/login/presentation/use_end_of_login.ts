import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { useClose } from '@/navigation/route_context';

/**
 * For a page that asks for what a login still owes: it closes when the player has come in by another tab. `isOfLogin`: for one
 * that serves others, too.
 */
export function useEndOfLogin(isOfLogin = true): void {
  const close = useClose();
  const isOver = useProvider(UserProvider, (user) => user.isLoggedIn && !user.isOwing);
  useEffect(() => {
    if (isOver && isOfLogin) close();
  }, [isOver, isOfLogin, close]);
}
