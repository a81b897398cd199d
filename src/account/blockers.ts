import { Config } from '@/core/config/config';
import type { UserModel } from './user_model';

/**
 * Some partners let nobody bet whose identity isn't confirmed. Visitors may look at everything, and before the record is
 * there nothing is known of a player.
 */
export const sportIsBlocked = ({ userModel }: { userModel: UserModel }): boolean =>
  Config.verificationBlockers.enabled && userModel.id !== '' && !userModel.isEkengVerified;

/** For games of the casino the account itself has to be verified. */
export const casinoIsBlocked = ({ userModel }: { userModel: UserModel }): boolean =>
  Config.verificationBlockers.enabled && userModel.id !== '' && !userModel.isVerified;
