import type { Disposer } from '@/core/notifier';
import { onChangeOf } from '@/core/on_change_of';
import { Debounce } from '@/values/debounce';
import type { UserProvider } from './user_provider';

/** One payment can change both balances, one right after the other. */
const TOGETHER_MS = 300;

/** Calls `tell` once the player has more or less money: by a payment, a stake or a win, on any device. */
export function onMoneyMoved(
  user: Pick<UserProvider, 'userModel' | 'addListener'>,
  tell: () => void,
): Disposer {
  const pause = new Debounce(TOGETHER_MS);
  const sums = () => `${user.userModel.balance} ${user.userModel.casinoBalance}`;
  const stop = onChangeOf(user, sums, () => pause.start(tell));
  return () => {
    stop();
    pause.dispose();
  };
}
