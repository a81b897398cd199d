import { type ReactNode, useEffect, useState } from 'react';
import { RECORD_PATIENCE_MS } from '@/account/record_comes';
import { UserProvider } from '@/account/user_provider';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { Wait } from '@/navigation/page_view';

/**
 * Stands around what shows and sends things of the player's record, or sums in their currency. After a reload the
 * record comes later than the page, which would send what nobody has chosen.
 */
export const ForRecord = ({
  children,
  skeleton = <Wait />,
}: {
  children: ReactNode;
  skeleton?: ReactNode;
}) =>
  useProvider(UserProvider, ({ userModel }) => userModel.id) ? (
    children
  ) : (
    <WaitForRecord skeleton={skeleton} />
  );

/** The back-end can have troubles with accounts alone: then the record stays away, though all else is there. */
function WaitForRecord({ skeleton }: { skeleton: ReactNode }) {
  const tr = useTr();
  const user = useProviderItself(UserProvider);
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (isLate) return;
    const timer = setTimeout(() => setLate(true), RECORD_PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isLate]);
  if (!isLate) return skeleton;
  const retry = () => {
    setLate(false);
    user.getUserData();
  };
  return <ErrorPageStateDisplay title={tr('ORBEL_CODES_ERRORS.SERVICE_UNAVAILABLE')} onRetry={retry} />;
}
