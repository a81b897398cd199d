import { banner } from '../content/pictures';
import type { Player } from '../core/accounts';
import { isOfBonus } from '../core/books';
import { Refusal } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { cents, money, wholeBelow } from '../core/sums';

const DEFINITION = 4401;
/** The cashback, as a share of what the casino has kept of the player's own money since the last time. */
const PERCENT = 20;
const NOT_FOUND = 2405;

/** A part of what was lost in the casino, worked out and paid when the player asks for it. */
export function enterCashback({ orbel, accounts, banners, pictures }: Sandbox): void {
  pictures.set(
    'bonuses/cashback',
    banner({
      scene: 'casino',
      lead: 'Casino',
      title: [`${PERCENT}% of it`, 'comes back'],
      foot: 'Whenever you like',
    }),
  );
  const offer = {
    id: 70,
    title: 'Cashback',
    src: 'bonuses/cashback',
    content: `<p>We give back ${PERCENT}% of what the casino has kept of your own money since the last time. It can be taken out at once.</p>`,
  };
  banners.set('cash_back_out_banners', () => [offer]);

  /** The last movement that cashback has been paid for. */
  const paid = new WeakMap<Player, number>();

  const dueTo = (player: Player, definition: unknown): number => {
    if (definition !== DEFINITION) throw new Refusal(NOT_FOUND);
    const since = paid.get(player) ?? 0;
    const rounds = accounts
      .movementsOf(player)
      .filter(({ id, wallet, game }) => id > since && game && !isOfBonus(wallet));
    const lost = -rounds.reduce((sum, { amount }) => sum + cents(amount), 0);
    return Math.max(0, wholeBelow((lost * PERCENT) / 100, player.profile.currency));
  };

  orbel.commands.set('get_casino_cash_out_available_bonuses', (_params, client) => {
    accounts.requirePlayer(client);
    return { details: [{ BonusDefinitionId: DEFINITION }] };
  });
  orbel.commands.set('calculate_cash_back_cash_out', ({ bonus_definition_id }, client) => ({
    details: { Amount: money(dueTo(accounts.requirePlayer(client), bonus_definition_id)) },
  }));
  orbel.commands.set('process_cash_back_cash_out', ({ bonus_definition_id }, client) => {
    const player = accounts.requirePlayer(client);
    const sum = dueTo(player, bonus_definition_id);
    if (!sum) throw new Refusal(NOT_FOUND);
    accounts.move(player, money(sum), 'casino_balance', { kind: 'Bonus' });
    paid.set(player, accounts.movementsOf(player)[0]?.id ?? 0);
  });
}
