import { locator } from '@/core/locator';
import { UserProvider } from './user_provider';

/**
 * Shows an alert that another tab or device can settle, too, or that is of no use to the next player. `show` hands
 * the signal to the alert, which then closes by itself.
 */
export async function untilSettled<T>(
  isSettled: (user: UserProvider) => boolean,
  show: (lapsed: AbortSignal) => Promise<T>,
): Promise<T> {
  const user = locator.get(UserProvider);
  const end = new AbortController();
  const look = () => isSettled(user) && end.abort();
  const stop = user.addListener(look);
  look();
  try {
    return await show(end.signal);
  } finally {
    stop();
  }
}
