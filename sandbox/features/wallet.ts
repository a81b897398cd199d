import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';
import { enterBalanceHistory } from '../wallet/balance_history';

/** Money of the players: how it comes, goes, and what has become of it. */
export function enter(sandbox: Sandbox): void {
  merge(sandbox.documents.settings, {
    accountNavigation: { balance: { pages: ['deposit', 'history', 'withdraw', 'transfer', 'wallets'] } },
  });
  enterBalanceHistory(sandbox);
}
