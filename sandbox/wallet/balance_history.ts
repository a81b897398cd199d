import type { Sandbox } from '../core/sandbox';
import { isMap } from '../line/model';

/** What has happened to a player's money. */
export function enterBalanceHistory({ orbel, accounts }: Sandbox): void {
  orbel.commands.set('balance_history_v2', ({ where }, client) => {
    const { from_date, to_date } = isMap(where) ? where : {};
    return {
      details: accounts
        .movementsOf(accounts.requirePlayer(client))
        .filter(({ at }) => at >= Number(from_date ?? 0) && at <= Number(to_date ?? Infinity))
        .map(({ id, at, kind, amount, balance, system = '' }) => ({
          DocumentTypeName: kind,
          Amount: amount,
          Created: at,
          DocumentId: id,
          TransactionId: id + 463_686_000,
          PaymentSystemName: system,
          Balance: balance,
          HasChildren: false,
        })),
    };
  });
}
