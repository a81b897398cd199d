import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';

/** Which tabs the wallet has. */
export function enter({ documents }: Sandbox): void {
  merge(documents.settings, {
    accountNavigation: { balance: { pages: ['deposit', 'history', 'withdraw', 'transfer', 'wallets'] } },
  });
}
