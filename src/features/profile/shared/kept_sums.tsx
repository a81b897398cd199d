import type { ReactNode } from 'react';
import { UserProvider } from '@/account/user_provider';
import { Kept, type KeptProps } from '@/components/common/kept';
import { useProvider } from '@/components/use_provider';
import { ForRecord } from './for_record';

/** Whether the record of the wallet in use is there: a selector for `useProvider`. */
export const knowsWallet = ({ userModel, isSwitchingSession }: UserProvider): boolean =>
  userModel.id !== '' && !isSwitchingSession;

/**
 * Stands around sums of the player's own that nobody changes here. It hides them until the record is there, which tells
 * their currency, also after a change of wallet.
 */
export function ForSums({ skeleton, children }: { skeleton: ReactNode; children: ReactNode }) {
  const isSwitching = useProvider(UserProvider, ({ isSwitchingSession }) => isSwitchingSession);
  return isSwitching ? skeleton : <ForRecord skeleton={skeleton}>{children}</ForRecord>;
}

/** A `<Kept>` for such sums. */
export const KeptSums = <T,>({ children, ...props }: KeptProps<T>) => (
  <Kept {...props}>{(data) => <ForSums skeleton={props.skeleton}>{children(data)}</ForSums>}</Kept>
);
