import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { useClose } from '@/navigation/route_context';

/** For a page that asks for what a login still owes: it closes when the player has come in by another tab. */
export function useEndOfLogin(): void {
  const close = useClose();
  const isOver = useProvider(UserProvider, (user) => user.isLoggedIn && !user.isOwing);
  useEffect(() => {
    if (isOver) close();
  }, [isOver, close]);
}
