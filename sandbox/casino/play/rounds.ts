import type { Player } from '../../core/accounts';
import type { Wallet } from '../../core/books';
import { hasCasinoBalance } from '../../core/documents';
import type { Json } from '../../core/orbel';
import type { Sandbox } from '../../core/sandbox';
import { cents, money, RATES, readSum, wholeBelow } from '../../core/sums';
import { notePlayed } from '../played';
import { findGame, isBlocked } from './find_game';
import { draw, spin, TABLES } from './rules';

const STAKES = [0.2, 0.5, 1, 2, 5, 10, 20];
/** Round sums of a currency, near to those in euros. The first is what free spins pay. */
export function stakesIn(currency: string): number[] {
  const unit = 10 ** -Math.round(Math.log10(RATES[currency] ?? 1));
  return STAKES.map((stake) => money(cents(stake * unit, currency)));
}
/** How long the reels turn. Wins are paid after that: the balance must not tell them before the reels do. */
const ROUND_MS = 1_700;

/** Ended without money having moved, for a reason that the game's page has words for. */
const ended = (reason: 'session' | 'funds' | 'blocked' | 'limit' | 'refused' | 'spinsOver') => ({
  ended: reason,
});

/** Games that play for money: what is staked and won goes through the books of the player's wallet. */
export class Rounds {
  /** The answer to each round: a page that has lost it asks for the same round again. */
  private readonly known = new Map<string, Json>();
  private wanted: boolean | undefined;

  constructor(private readonly sandbox: Sandbox) {
    sandbox.control.set('decideRound', ({ isWon }) => {
      this.wanted = isWon === true;
    });
  }

  play({ token, game: id, round, stake, choice, isFun, isFree }: Json): Json {
    const game = findGame(String(id));
    const guest = this.sandbox.accounts.ofToken(String(token));
    const player = isFun ? undefined : guest;
    if (!game || isBlocked(game, this.sandbox) || !(isFun ? game.funMode : game.realMode)) {
      return ended('refused');
    }
    if (!isFun && !player) return ended('session');
    const currency = guest?.profile.currency ?? 'EUR';
    const stakes = stakesIn(currency);
    const sum = readSum(stake, currency);
    if (!stakes.includes(money(sum)) || typeof round !== 'string' || !round) return ended('refused');
    const key = `${player?.id} ${round}`;
    const known = this.known.get(key);
    if (known) return known;
    const { accounts, bonuses } = this.sandbox;
    if (player && !accounts.isProven(player, 'Casino')) return ended('refused');
    // The player keeps away from games: no stake would be small enough.
    if (player && accounts.productFault(player, 'Casino')) return ended('blocked');
    const spins = player && money(sum) === stakes[0] ? bonuses.spinsFor(player, Number(id)) : undefined;
    // The free spins have ended since the game was opened: it must not go on with the player's own money by itself.
    if (isFree && !spins) return ended('spinsOver');
    const wallet = player && this.walletFor(player, spins ? 0 : sum);
    const ownStake = wallet === this.wallet && !spins ? [sum] : [];
    if (player && accounts.stakeFault(player, 'Casino', ownStake)) return ended('limit');
    if (player && !wallet) return ended('funds');

    const outcome = this.decide(game.table, String(choice));
    if (!outcome) return ended('refused');
    const prize = money(wholeBelow(sum * outcome.times, currency));
    if (spins) spins.amount--;
    if (player && wallet) this.settle(player, spins ? 0 : money(sum), prize, game.name, wallet);
    if (player) notePlayed(player, Number(id));
    const isOfBonus = wallet !== undefined && wallet !== this.wallet;
    const answer = {
      ...outcome,
      prize,
      ...(spins && { spins: spins.amount }),
      ...(player && isOfBonus && { bonus: money(this.bonusOf(player)) + prize }),
    };
    this.known.set(key, answer);
    return answer;
  }

  /** The wallet with the player's own money for games: the main one, where the casino has no balance of its own. */
  private get wallet(): Wallet {
    return hasCasinoBalance(this.sandbox.documents) ? 'casino_balance' : 'balance';
  }

  private bonusOf = (player: Player): number =>
    this.sandbox.accounts.available(player, 'casino_bonus') +
    this.sandbox.accounts.available(player, 'casino_bonus_win');

  /** The player's own money goes first. Undefined: there isn't enough anywhere. */
  private walletFor(player: Player, sum: number): Wallet | undefined {
    const wallets = [this.wallet, 'casino_bonus', 'casino_bonus_win'] as const;
    return wallets.find((wallet) => this.sandbox.accounts.available(player, wallet) >= sum);
  }

  private settle(player: Player, stake: number, prize: number, game: string, from: Wallet): void {
    const { accounts } = this.sandbox;
    const isOfBonus = from !== this.wallet;
    const wagering =
      isOfBonus && accounts.wageringsOf(player).find(({ wallet }) => wallet === 'casino_bonus');
    if (stake) accounts.move(player, -stake, from, { kind: 'Bet', game });
    if (!prize) return;
    const pay = () => {
      // Bonus money wins bonus money: the player's own once the bonus is played through, and gone once it is given up.
      const isOpen = wagering && accounts.wageringsOf(player).includes(wagering);
      if (wagering && !isOpen && wagering.wagered < wagering.toWager) return;
      accounts.move(player, prize, isOpen ? 'casino_bonus_win' : this.wallet, { kind: 'Winning', game });
    };
    // A win is paid also when the player has closed the game meanwhile.
    setTimeout(pay, ROUND_MS).unref();
  }

  private decide(table: keyof typeof TABLES | undefined, choice: string) {
    const pays: Readonly<Record<string, number>> | undefined = table && TABLES[table];
    if (pays && !Object.hasOwn(pays, choice)) return null;
    const once = () => {
      if (!pays) return spin();
      const drawn = draw(pays);
      return { drawn, times: drawn === choice ? (pays[drawn] ?? 0) : 0 };
    };
    const { wanted } = this;
    this.wanted = undefined;
    let outcome = once();
    while (wanted !== undefined && outcome.times > 0 !== wanted) outcome = once();
    return outcome;
  }
}
