/*
 * Lists the payment systems that a player has used, and lets the player delete them from the list.
 * The list isn't stored: each request works it out from the player's movements, matched to the
 * catalogue by display name, less the deleted ids. Only those ids are kept, per player and in
 * memory.
 */
import type { Player } from '../core/accounts';
import { Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { catalogue } from './payment_systems';

const NOT_FOUND = 16;
/** The back-end has other numbers for payment systems than the catalogue. */
const OWN_NUMBERS = 9000;

/** The accounts that a player has paid with. */
export function enterSavedWallets({ orbel, accounts }: Sandbox): void {
  const deleted = new WeakMap<Player, Set<number>>();
  const walletsOf = (player: Player) => {
    const used = new Set(accounts.movementsOf(player).map(({ system }) => system));
    return catalogue()
      .filter(({ display, paymentId }) => used.has(display) && !deleted.get(player)?.has(paymentId))
      .map(({ paymentId }) => ({
        Id: paymentId,
        PaymentSystemId: OWN_NUMBERS + paymentId,
        WalletId: String(player.profile.email),
        IsDeleted: false,
        IsVerified: true,
      }));
  };
  orbel.commands.set('get_payment_wallets', (_params, client) => ({
    details: walletsOf(accounts.requirePlayer(client)),
  }));
  orbel.commands.set('delete_player_payment_wallet', ({ id }, client) => {
    const player = accounts.requirePlayer(client);
    // The check runs on the list as the player sees it, so an id that was never used and one that
    // is already deleted are refused alike.
    if (!walletsOf(player).some(({ Id }) => Id === id)) throw new Refusal(NOT_FOUND);
    deleted.set(player, new Set(deleted.get(player)).add(Number(id)));
  });
}
