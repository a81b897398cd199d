import { type ReactNode, useRef } from 'react';
import { casinoIsBlocked } from '@/account/blockers';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { openVerification } from '@/features/profile/shared/open_verification';

const TEXTS = 'CASINO.CASINO_GAME_ITEM';

/**
 * Stands around every game with real money, whichever way has led there: right after a login nobody knows yet whether the
 * player is verified.
 */
export function ForVerified({ children }: { children: ReactNode }) {
  const tr = useTr();
  const isBlocked = useProvider(UserProvider, casinoIsBlocked);
  const account = useProvider(UserProvider, ({ userModel }) => userModel.id);
  // A round that has begun goes on.
  const begun = useRef('');
  if (account && !isBlocked) begun.current = account;
  if (!isBlocked || begun.current === account) return children;
  return (
    <EmptySection title={tr(`${TEXTS}.VERIFY_ERROR_TITLE`)} description={tr('CASINO.VERIFY_BY_DOCUMENT')}>
      <NorvoButton text={tr(`${TEXTS}.VERIFY_BUTTON`)} onTap={openVerification} />
    </EmptySection>
  );
}
