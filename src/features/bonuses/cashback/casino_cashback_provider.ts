import { UserProvider } from '@/account/user_provider';
import { getBalanceByType } from '@/account/wallets';
import { noteWallet } from '@/core/in_this_wallet';
import { asInt, asList, asMap, asNumber, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { onChangeOf } from '@/core/on_change_of';
import { type ActOutcome, act } from '@/core/orbel/act';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { walletChanges } from '@/core/player';

const getCashoutBonus = {
  command: 'get_casino_cash_out_available_bonuses',
  params: {},
  rid: 'GET_CASHOUT_BONUS',
};
const calculateCashoutBonus = (id: number) => ({
  command: 'calculate_cash_back_cash_out',
  params: { bonus_definition_id: id },
  rid: 'CALCULATE_CASHOUT_BONUS',
});
const processCashoutBonus = (id: number) => ({
  command: 'process_cash_back_cash_out',
  params: { bonus_definition_id: id },
  rid: 'PROCESS_CASHOUT_BONUS',
});

const readSum = (data: JsonMap) => asNumber(asMap(data.details).Amount);

/** Cashback, a part of what was lost in the casino: worked out when the player asks for it, then paid. */
export class CasinoCashbackProvider extends ChangeNotifier {
  status: 'init' | 'loading' | 'done' = 'init';
  sum = 0;
  private readonly offer: KeptAnswer<number>;

  constructor(
    private readonly orbel: Orbel,
    user: Pick<UserProvider, 'userModel' | 'addListener'>,
  ) {
    super();
    this.offer = this.own(
      new KeptAnswer(orbel, getCashoutBonus, ({ details }) =>
        asInt(asMap(asList(details)[0]).BonusDefinitionId),
      ),
    );
    this.handOn(this.offer);
    // In another wallet of the player's, another sum is due.
    this.own(walletChanges.addListener(() => this.show('init', 0)));
    // If the player has played on since, another sum is due than the one that they have read. Where nothing was due,
    // only a loss changes that: the cashback itself, once paid, comes into this balance, too.
    const balance = () => getBalanceByType(user.userModel, 'casino');
    this.own(
      onChangeOf(user, balance, (now, before) => {
        const isAnother = this.sum > 0 || now < before;
        if (isAnother && this.status === 'done') this.show('init', 0);
      }),
    );
  }

  /** Back from a game, the player may be offered cashback that they weren't before. */
  protected override onHeard(): void {
    super.onHeard();
    void this.offer.load();
  }

  /** The number of the cashback that the player can have; 0 while there is none. */
  get bonusDefinitionId(): number {
    return this.offer.data ?? 0;
  }

  /** There is no cashback for this player, or all of it has been paid. */
  get isNothingDue(): boolean {
    return this.offer.data === 0 || (this.status === 'done' && this.sum <= 0);
  }

  async calculateCashoutBonus(): Promise<ActOutcome> {
    const isSameWallet = noteWallet();
    this.show('loading');
    if (this.offer.data === null) await this.offer.load();
    if (!this.bonusDefinitionId) {
      this.end(isSameWallet, 'init');
      return this.offer.data === null ? this.offer.whyNot : { is: 'done', data: {} };
    }
    const outcome = await act(this.orbel, calculateCashoutBonus(this.bonusDefinitionId));
    if (outcome.is === 'done') this.end(isSameWallet, 'done', readSum(outcome.data));
    else this.end(isSameWallet, 'init');
    return outcome;
  }

  async processCasinoBonus(): Promise<ActOutcome> {
    const isSameWallet = noteWallet();
    const { sum, bonusDefinitionId: id } = this;
    this.show('loading');
    // Once the cashback is paid, less is due.
    const look = async () => {
      const { error, data } = await askOrbel(this.orbel, calculateCashoutBonus(id));
      return error ? null : readSum(data) < sum;
    };
    const outcome = await act(this.orbel, processCashoutBonus(id), { look });
    if (outcome.is === 'done') this.end(isSameWallet, 'done', 0);
    else if (outcome.is === 'notSent') this.end(isSameWallet, 'done');
    // The cashback may have been paid, here or in another tab: then another sum is due, or none.
    else this.end(isSameWallet, 'init', 0);
    return outcome;
  }

  /** Shows how a request has ended, but only in the wallet from which it was sent. */
  private end(isSameWallet: () => boolean, status: CasinoCashbackProvider['status'], sum?: number): void {
    if (isSameWallet()) this.show(status, sum);
  }

  private show(status: CasinoCashbackProvider['status'], sum = this.sum): void {
    this.status = status;
    this.sum = sum;
    this.notifyListeners();
  }
}

locator.register(
  CasinoCashbackProvider,
  () => new CasinoCashbackProvider(OrbelSocket, locator.get(UserProvider)),
  'page',
);
