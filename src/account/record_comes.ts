import { until } from '@/core/until';
import { pause } from '@/values/pause';
import type { UserProvider } from './user_provider';

/**
 * Waits for the player's record, which comes only some time after the login: until then nobody knows what the player may
 * do. Without a network it doesn't come. A logout ends the waiting, too.
 */
export const recordComes = (user: UserProvider): Promise<void> =>
  until(user, () => !user.isLoggedIn || user.userModel.id !== '');

/** Longer than a record takes on a slow line. Pages that need it say then that it stays away. */
export const RECORD_PATIENCE_MS = 15_000;

/** Without a network nothing else comes either: so a player who has tapped needn't wait longer for their record. */
const RECORD_MS = 5_000;

/** Waits a moment for the record, and for what `next` asks once it is here. */
export const recordComesSoon = (user: UserProvider, next?: () => Promise<void> | undefined): Promise<void> =>
  Promise.race([recordComes(user).then(next), pause(RECORD_MS)]);
