import { lazy, type ReactNode, Suspense } from 'react';
import { sportIsBlocked } from '@/account/blockers';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';

const SportBlockerPage = lazy(() => import('../presentation/sport_blocker_page'));

/** Sports content, or in its place what the player has to do before they may bet. */
export function SportBlocker({ children }: { children: ReactNode }) {
  const isBlocked = useProvider(UserProvider, sportIsBlocked);
  if (!isBlocked) return children;
  return (
    <Suspense>
      <SportBlockerPage />
    </Suspense>
  );
}
