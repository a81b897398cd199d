import { useEffect, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { locator } from '@/core/locator';
import { pageStack } from '@/navigation/page_stack';
import { useRoute } from '@/navigation/route_context';

/**
 * Closes a page that asks for something that a login still needs, once the player has come in by another tab, or the
 * half login has run out: nothing that is typed there could succeed then.
 * `isOfLogin`: false where the page asks for something else this time.
 */
export function useEndOfLogin(isOfLogin = true): void {
  const route = useRoute();
  const [wasOwing] = useState(() => locator.get(UserProvider).isOwing);
  const isOver = useProvider(UserProvider, (user) => !user.isOwing && (wasOwing || user.isLoggedIn));
  useEffect(() => {
    if (!isOver || !isOfLogin || !route) return;
    const { routes, top } = pageStack;
    // What was typed last may have been refused just now: that the login is over says more.
    if (top?.name === 'AlertSystem' && routes.at(-2) === route) pageStack.close(top);
    pageStack.close(route);
  }, [isOver, isOfLogin, route]);
}
