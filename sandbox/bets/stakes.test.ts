/*
 * Runs stakes through takeStakes and giveBack on real Accounts and reads the player's wallets
 * afterwards, since a returned bonus stake depends on what became of the bonus meanwhile.
 */
import { expect, it } from 'vitest';
import { Accounts, type Player } from '../core/accounts';
import type { Bet } from './model';
import { giveBack, takeStakes } from './stakes';

it.each<[string, (accounts: Accounts, player: Player) => void, own: number, bonus: number]>([
  ['stays in a bonus that is still under way', () => {}, 100, 20],
  [
    'is the player’s own once the bonus is played through',
    (accounts, player) => accounts.move(player, -40, 'balance', { kind: 'Bet' }),
    100 - 40 + 20,
    0,
  ],
  ['is gone with a bonus that was given up', (accounts, player) => accounts.forfeit(player, 7), 100, 0],
])('a returned stake of bonus money %s', (_, between, own, bonus) => {
  const accounts = new Accounts();
  const player = accounts.create({ username: 'anna', balance: 100, sport_bonus: 20 });
  // In cents, unlike the balances: the stake of 10 and the 40 moved in the second case make up the
  // 50 exactly.
  accounts.mustPlay(player, 50_00, 'sport_bonus', 7);
  const bet = { player, wallet: 'sport_bonus' } as Bet;
  takeStakes(accounts, player, [{ bet, cost: 10_00, isFree: false }]);
  // By now takeStakes has noted the wagering on the bet, which giveBack looks for among the open
  // ones.
  between(accounts, player);
  giveBack(accounts, bet, 10_00);
  expect([player.profile.balance, player.profile.sport_bonus]).toEqual([own, bonus]);
});

it('takes all that there is, also in a currency with thousandths', () => {
  const accounts = new Accounts();
  const player = accounts.create({ username: 'anna', balance: 37.482, currency: 'KWD' });
  const bet = { player, wallet: 'balance' } as Bet;
  // Together 3748.2 cents, the whole 37.482: isShort compares both through money(), so binary
  // noise can't refuse it.
  takeStakes(
    accounts,
    player,
    [140.4, 3607.8].map((cost) => ({ bet, cost, isFree: false })),
  );
  expect(player.profile.balance).toBe(0);
});
