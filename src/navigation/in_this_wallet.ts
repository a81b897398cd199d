import { accountId } from '@/core/player';

/**
 * For what a player agrees to when asked: `action` runs only in the wallet in which they were asked. Another tab may
 * have gone over to another wallet before they answer, and there the same number is another sum.
 */
export function inThisWallet<T>(action: () => T): () => T | undefined {
  const { value: account } = accountId;
  return () => (account === accountId.value ? action() : undefined);
}
