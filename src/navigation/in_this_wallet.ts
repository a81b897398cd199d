import { accountId } from '@/core/player';

/**
 * For what a player agrees to when asked. Another tab may have gone over to another wallet before they answer: there, the
 * same number is another sum, and a "yes" to the one is none to the other.
 */
export function inThisWallet<T>(action: () => T): () => T | undefined {
  const { value: account } = accountId;
  return () => (account === accountId.value ? action() : undefined);
}
