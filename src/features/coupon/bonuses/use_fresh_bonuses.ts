import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { useIsCovered } from '@/navigation/route_state';
import { StakesProvider } from '../stakes/stakes_provider';

/** Bonuses are claimed and used up in other places, and a deposit can bring one: asks again once the slip is in front. */
export function useFreshBonuses(): void {
  const renew = useProvider(StakesProvider, (own) => own.renewBonuses);
  const deposits = useProvider(UserProvider, ({ userModel }) => userModel.depositCount);
  const since = useIsCovered() ? null : deposits;
  useEffect(() => {
    if (since === null) return undefined;
    void renew();
    return AppLifecycle.onResume(renew);
  }, [renew, since]);
}
