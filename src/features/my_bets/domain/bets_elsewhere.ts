import type { UserProvider } from '@/account/user_provider';
import type { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { ChangeNotifier } from '@/core/notifier';
import { Debounce } from '@/values/debounce';

/** Tells of another balance only once in this time: each round in the casino changes it, too. */
const REST_MS = 30_000;

/** Tells when the player seems to have bet, or cashed out, on another device or in another tab. */
export class BetsElsewhere extends ChangeNotifier {
  private readonly named: Set<number>;
  private balance: number;
  private readonly rest = this.own(new Debounce(REST_MS));
  private isResting = false;
  private isOwed = false;

  constructor(
    private readonly user: Pick<UserProvider, 'userModel' | 'addListener'>,
    private readonly feed: Pick<CashOutFeed, 'ids' | 'addListener'>,
    /** Whether the player is placing bets here: those are read once they are placed. */
    private readonly isPlacing: () => boolean,
    private readonly isKnown: (id: number) => boolean,
  ) {
    super();
    this.named = new Set(feed.ids);
    this.balance = user.userModel.balance;
    this.own(feed.addListener(() => this.hearOffers()));
    this.own(user.addListener(() => this.hearBalance()));
  }

  /** Each unknown bet is news only once: under a filter, or from before the list begins, it never comes into the list. */
  private hearOffers(): void {
    const unnamed = this.feed.ids.filter((id) => !this.named.has(id));
    for (const id of unnamed) this.named.add(id);
    if (!this.isPlacing() && !unnamed.every(this.isKnown)) this.notifyListeners();
  }

  /** Also bets that have no offer change the balance, and parts that are cashed out. */
  private hearBalance(): void {
    const { balance } = this.user.userModel;
    const isOther = balance !== this.balance;
    this.balance = balance;
    if (isOther && !this.isPlacing()) this.tellAtRest();
  }

  private tellAtRest(): void {
    this.isOwed = this.isResting;
    if (this.isResting) return;
    this.isResting = true;
    this.rest.start(() => {
      this.isResting = false;
      if (this.isOwed) this.tellAtRest();
    });
    this.notifyListeners();
  }
}
