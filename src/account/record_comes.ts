import type { UserProvider } from './user_provider';

/**
 * Waits for the player's record, which comes only some time after the login: until then nobody knows what the player may
 * do. Without a network it doesn't come. A logout ends the waiting, too.
 */
export const recordComes = (user: UserProvider): Promise<void> =>
  new Promise((resolve) => {
    const look = () => {
      if (user.isLoggedIn && !user.userModel.id) return;
      stop();
      resolve();
    };
    const stop = user.addListener(look);
    look();
  });
