/*
 * Sets up everything about the players' money. It adds wallet currencies and account pages to the
 * documents, puts the payment catalogue and logos in place, and answers two short commands itself.
 * The rest is left to the functions from `wallet`, each of which gets the whole sandbox.
 */
import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';
import { enterBalanceHistory } from '../wallet/balance_history';
import { enterDeposits } from '../wallet/deposits';
import { paymentLogos } from '../wallet/payment_logos';
import { enterPaymentService } from '../wallet/payment_service';
import { allowedSystems, BET_SHOPS, catalogue } from '../wallet/payment_systems';
import { enterSavedWallets } from '../wallet/saved_wallets';
import { enterStaking } from '../wallet/staking';
import { enterTransfers } from '../wallet/transfers';
import { enterWithdrawals } from '../wallet/withdrawals';

/** Money of the players: how it comes, goes, and what has become of it. */
export function enter(sandbox: Sandbox): void {
  const { documents, orbel, accounts, content, pictures } = sandbox;
  // The target is `partner_config` itself, so the session document must have it before this runs.
  merge(documents.session.partner_config, {
    supports_child_client: true,
    mult_wallet_currencies: ['EUR', 'USD', 'GBP', 'NVT'],
  });
  merge(documents.settings, {
    accountNavigation: {
      balance: { order: 3, pages: ['deposit', 'history', 'withdraw', 'transfer', 'wallets'] },
      'stake-and-earn': { order: 5, pages: ['stake', 'withdrawals', 'rewards'] },
    },
  });
  content.set('payments', catalogue);
  for (const [path, svg] of paymentLogos) pictures.set(path, svg);
  // The payment systems are told only to a player, while the betting shops below need no login.
  orbel.commands.set('payment_services_v2', (_params, client) => {
    accounts.requirePlayer(client);
    return allowedSystems();
  });
  orbel.commands.set('get_bet_shops', () => ({ result: { cities: BET_SHOPS } }));
  // Has to come first: deposits and withdrawals are both handed the function it returns.
  const openPage = enterPaymentService(sandbox);
  enterDeposits(sandbox, openPage);
  enterWithdrawals(sandbox, openPage);
  enterBalanceHistory(sandbox);
  enterTransfers(sandbox);
  enterSavedWallets(sandbox);
  enterStaking(sandbox);
}
