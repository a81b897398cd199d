import type { UserProvider } from '@/account/user_provider';
import { onChangeOf } from '@/core/on_change_of';
import { KeptAnswer } from '@/core/orbel/kept_answer';

type Arguments<T> = ConstructorParameters<typeof KeptAnswer<T>>;

/** An answer that changes with the player's points and level: it is asked for anew when these do. */
export class OfStanding<T> extends KeptAnswer<T> {
  constructor(user: Pick<UserProvider, 'userModel' | 'addListener'>, ...answer: Arguments<T>) {
    super(...answer);
    const standing = () => `${user.userModel.loyaltyPoint} ${user.userModel.loyaltyLevelId}`;
    this.own(onChangeOf(user, standing, () => this.growOld()));
  }
}
