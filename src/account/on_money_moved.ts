import type { Disposer } from '@/core/notifier';
import { onChangeOf } from '@/core/on_change_of';
import type { UserProvider } from './user_provider';

/** Calls `tell` whenever the player has more or less money: by a payment, a stake or a win, on any device. */
export const onMoneyMoved = (
  user: Pick<UserProvider, 'userModel' | 'addListener'>,
  tell: () => unknown,
): Disposer => onChangeOf(user, () => `${user.userModel.balance} ${user.userModel.casinoBalance}`, tell);
