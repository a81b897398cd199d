import type { Wallet } from '../core/books';
import { isOrvane } from '../core/documents';
import { Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { money, readSum } from '../core/sums';

const WALLETS: Readonly<Record<string, Wallet>> = { Sport: 'balance', Casino: 'casino_balance' };
const WRONG_AMOUNT = 2400;
const NO_BALANCE = 20;

/** Money that a player moves between the balances for sports and for the casino. */
export function enterTransfers({ orbel, accounts }: Sandbox): void {
  orbel.commands.set('transfer', ({ amount, from_product, to_product }, client) => {
    const player = accounts.requirePlayer(client);
    const [from, to] = [WALLETS[String(from_product)], WALLETS[String(to_product)]];
    const sum = readSum(amount, player.profile.currency);
    if (!from || !to || from === to || !sum) throw new Refusal(WRONG_AMOUNT);
    if (sum > accounts.available(player, from)) throw new Refusal(NO_BALANCE);
    // Where each balance has its own deposits, unplayed money moves first, and must be played through where it goes.
    const unplayed = isOrvane() ? Math.min(sum, accounts.unplayed(player, from)) : 0;
    accounts.letGo(player, unplayed, from);
    if (unplayed) accounts.mustPlay(player, unplayed, to);
    accounts.move(player, money(-sum), from, { kind: 'Transfer' });
    accounts.move(player, money(sum), to, { kind: 'Transfer' });
  });
}
