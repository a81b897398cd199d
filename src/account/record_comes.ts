import { until } from '@/core/until';
import type { UserProvider } from './user_provider';

/**
 * Waits for the player's record, which comes only some time after the login: until then nobody knows what the player may
 * do. Without a network it doesn't come. A logout ends the waiting, too.
 */
export const recordComes = (user: UserProvider): Promise<void> =>
  until(user, () => !user.isLoggedIn || user.userModel.id !== '');
