import { UserProvider } from '@/account/user_provider';
import { freeBalance, type ProductType } from '@/account/wallets';
import { Config } from '@/core/config/config';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { type ActOutcome, act } from '@/core/orbel/act';
import { Busy } from '@/core/orbel/busy';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SessionUserData } from '@/core/session/session_user_data';
import { canMove, isTooMuch } from './move_money';

/** The balances, as the back-end calls them. */
const NAMES: Readonly<Record<ProductType, string>> = { sport: 'Sport', casino: 'Casino' };

const firstFrom = (): ProductType => (Config.isCasinoEnabled ? 'sport' : 'casino');

/** Money on its way from one of the player's balances to the other. */
export class TransferProvider extends ChangeNotifier {
  /**
   * Without a casino, money only leaves its balance: nobody could play with it there. Withdrawals go by the balance for
   * sports, so that one takes money also where there are no sports.
   */
  readonly canTurn = Config.isCasinoEnabled;
  from = firstFrom();
  /** As typed. */
  amount = '';
  private readonly busy = this.handOn(new Busy<'transfer'>());

  constructor(
    private readonly orbel: Orbel,
    private readonly user: Pick<UserProvider, 'userModel' | 'isSwitchingSession' | 'addListener'>,
  ) {
    super();
    this.own(user.addListener(() => this.notifyListeners()));
    // In another wallet the same number would be another sum.
    this.own(SessionUserData.currencyChanges.addListener(() => this.changeTransferAmount('')));
  }

  get isInProgress(): boolean {
    return this.busy.has('transfer');
  }

  get to(): ProductType {
    return this.from === 'sport' ? 'casino' : 'sport';
  }

  balanceOf(product: ProductType): number {
    return freeBalance(this.user.userModel, product);
  }

  /** All that can be moved. Parts of a cent can't. */
  get most(): string {
    return CurrenciesConfig.toPaid(Math.max(0, this.balanceOf(this.from)));
  }

  /** A transfer that is on its way can have left the balance before its answer is here. */
  get isTooMuch(): boolean {
    return !this.isInProgress && isTooMuch(this.amount, this.most);
  }

  get isValid(): boolean {
    return !this.user.isSwitchingSession && canMove(this.amount, this.most);
  }

  changeTransferAmount(amount: string): void {
    this.amount = amount;
    this.notifyListeners();
  }

  changeActiveProductType(): void {
    this.from = this.to;
    this.notifyListeners();
  }

  /**
   * The form has closed. `busy` still knows of a transfer that is on its way: a form that is opened meanwhile must
   * not send it again.
   */
  reset(): void {
    this.from = firstFrom();
    this.changeTransferAmount('');
  }

  /** Null when there was nothing to send. */
  async transfer(): Promise<ActOutcome | null> {
    if (!this.isValid) return null;
    return this.busy.run('transfer', async () => {
      const outcome = await act(this.orbel, {
        command: 'transfer',
        params: {
          amount: Number(this.amount),
          from_product: NAMES[this.from],
          to_product: NAMES[this.to],
        },
        rid: 'TRANSFER',
      });
      // Where nobody knows whether the money has moved, one more tap must not be enough to move it twice.
      if (outcome.is === 'done' || outcome.is === 'unknown') this.amount = '';
      return outcome;
    });
  }
}

locator.register(
  TransferProvider,
  () => new TransferProvider(OrbelSocket, locator.get(UserProvider)),
  'player',
);
