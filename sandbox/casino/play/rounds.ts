import type { Player } from '../../core/accounts';
import type { Wallet } from '../../core/books';
import type { Json } from '../../core/orbel';
import type { Sandbox } from '../../core/sandbox';
import { money, readSum } from '../../core/sums';
import { findGame, isBlocked } from './find_game';
import { draw, spin, TABLES } from './rules';

export const STAKES = [0.2, 0.5, 1, 2, 5, 10, 20];
/** So long the reels turn. Nobody sees on the balance what they will show. */
const ROUND_MS = 1_700;

/** Ended without money having moved, for a reason that the game's page has words for. */
const ended = (reason: 'session' | 'funds' | 'limit' | 'refused') => ({ ended: reason });

/** Games that play for money: what is staked and won goes through the books of the player's wallet. */
export class Rounds {
  /** What each has ended with: a page that has lost the answer asks for the same round again. */
  private readonly known = new Map<string, Json>();
  private wanted: boolean | undefined;

  constructor(private readonly sandbox: Sandbox) {
    sandbox.control.set('decideRound', ({ isWon }) => {
      this.wanted = isWon === true;
    });
  }

  play({ token, game: id, round, stake, choice, isFun }: Json): Json {
    const game = findGame(String(id));
    const player = isFun ? undefined : this.sandbox.accounts.ofToken(String(token));
    if (!game || isBlocked(game, this.sandbox) || !(isFun ? game.funMode : game.realMode)) {
      return ended('refused');
    }
    if (!isFun && !player) return ended('session');
    const sum = readSum(stake);
    if (!STAKES.includes(money(sum)) || typeof round !== 'string' || !round) return ended('refused');
    const key = `${player?.id} ${round}`;
    const known = this.known.get(key);
    if (known) return known;
    const { accounts } = this.sandbox;
    if (player && accounts.stakeFault(player, 'Casino', [sum])) return ended('limit');
    if (player && accounts.available(player, this.wallet) < sum) return ended('funds');

    const outcome = this.decide(game.table, String(choice));
    if (!outcome) return ended('refused');
    const prize = money(Math.floor(sum * outcome.times + 1e-6));
    if (player) this.settle(player, money(sum), prize, game.name);
    const answer = { ...outcome, prize };
    this.known.set(key, answer);
    return answer;
  }

  /** Where players have no balance for the casino, their money is all one. */
  private get wallet(): Wallet {
    const { accountNavigation } = this.sandbox.documents.settings;
    const { pages } = (accountNavigation as { balance?: { pages?: string[] } }).balance ?? {};
    return pages?.includes('transfer') ? 'casino_balance' : 'balance';
  }

  private settle(player: Player, stake: number, prize: number, game: string): void {
    const { accounts } = this.sandbox;
    const { wallet } = this;
    accounts.move(player, -stake, wallet, { kind: 'Bet', game });
    if (!prize) return;
    // Also for who has closed the game meanwhile.
    setTimeout(() => accounts.move(player, prize, wallet, { kind: 'Winning', game }), ROUND_MS).unref();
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
