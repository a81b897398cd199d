import { accountId } from './player';

/** Gives a function that tells whether the player still uses the wallet that they use now. Another tab may go over. */
export function noteWallet(): () => boolean {
  const { value: account } = accountId;
  return () => account === accountId.value;
}

/**
 * For what a player agrees to when asked: `action` runs only in the wallet in which they were asked. In another one the
 * same number is another sum.
 */
export function inThisWallet<T>(action: () => T): () => T | undefined {
  const isSameWallet = noteWallet();
  return () => (isSameWallet() ? action() : undefined);
}
