/*
 * Keeps the player's withdrawals up to date, cancels them and fetches their voucher codes. The
 * list lives in one saved answer, which is loaded again when the app resumes, when money moves and
 * regularly while something is pending, but by itself only while somebody listens. A cancellation
 * changes that answer and then reloads it, as the fresh list tells what became of the withdrawal.
 * Voucher states are kept apart from the list, by id.
 */
import { onMoneyMoved } from '@/account/on_money_moved';
import { UserProvider } from '@/account/user_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { aNumber, anInt, asFlag, asMap, asText, type JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { demandSome, readEach } from '@/core/map_parsing';
import { ChangeNotifier } from '@/core/notifier';
import type { ActOutcome } from '@/core/orbel/act';
import { Busy } from '@/core/orbel/busy';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SavedAnswer } from '@/core/orbel/saved_answer';
import { asWords } from '@/core/words';
import { toastOutcome } from '@/navigation/tell_outcome';
import { GIVEN_BACK, withdrawalsIn } from '../payments/entries';

export interface WithdrawalRequestModel {
  id: number;
  /** In seconds. */
  date: number;
  status: number;
  amount: number;
  paymentSystemName: string;
  isCancelable: boolean;
  /** Whether the money is paid out against a voucher. */
  hasSecretKey: boolean;
}

export type VoucherState = 'loading' | 'missing' | { code: string };

function readRequest(map: JsonMap): WithdrawalRequestModel | null {
  const [id, status, amount] = [anInt(map.id), anInt(map.status), aNumber(map.amount)];
  // Compared with undefined, because 0 is a valid status and amount. An entry that lacks one of
  // the three gives null, while a missing date just becomes 0.
  if (id === undefined || status === undefined || amount === undefined) return null;
  return {
    id,
    date: aNumber(map.date) ?? 0,
    status,
    amount,
    paymentSystemName: asWords(map.payment_system_name),
    isCancelable: asFlag(map.is_cancelable),
    hasSecretKey: asFlag(map.has_secret_key),
  };
}

const PAID = 3;
const CANCELLED = 4;
/** The statuses of withdrawals that the player has cancelled, here or elsewhere. */
const ALL_CANCELLED = [CANCELLED, -1];
/**
 * A status outside this list counts as pending and keeps the timer asking.
 */
const ENDED = [PAID, ...GIVEN_BACK];
/** Withdrawals are paid at any time, and the back-end doesn't tell. */
const PENDING_MS = 30_000;

/** The player's withdrawals, with what can still be done about them. */
export class WithdrawalRequestsProvider extends ChangeNotifier {
  readonly answer;
  readonly cancelling = this.handOn(new Busy<number>());
  /**
   * Not touched when the list is reloaded, so a code that has been fetched stays at hand.
   */
  readonly vouchers = new Map<number, VoucherState>();
  /** Codes are covered until the player wants to see them. */
  voucherRevealed = false;

  constructor(
    private readonly orbel: Orbel,
    user: Pick<UserProvider, 'userModel' | 'addListener'>,
  ) {
    super();
    this.answer = this.own(
      new SavedAnswer(
        orbel,
        { command: 'get_withdrawals', params: {}, rid: 'GET_WITHDRAWALS_REQUESTS' },
        (data) => {
          const all = withdrawalsIn(data);
          return all && demandSome(all, readEach('withdrawals', all, readRequest));
        },
      ),
    );
    this.handOn(this.answer);
    // A list out of sight is asked for once it comes back into sight.
    const renew = () => {
      if (this.isHeard) void this.load();
    };
    this.own(AppLifecycle.onResume(renew));
    // A withdrawal that is cancelled on another device shows by the balance, to which its money comes back.
    this.own(onMoneyMoved(user, () => this.answer.status !== 'idle' && renew()));
    this.every(PENDING_MS, () => {
      // Statuses 3 and 1 together ask again because of the 1; with 3 alone, or an empty list, the
      // timer sends nothing.
      const isPending = this.requests.some(({ status }) => !ENDED.includes(status));
      if (isPending && document.visibilityState === 'visible') renew();
    });
  }

  get requests(): readonly WithdrawalRequestModel[] {
    return this.answer.data ?? [];
  }

  readonly load = (): Promise<void> => this.answer.load();

  /** Null while the withdrawal is already being cancelled. */
  cancel = (id: number): Promise<ActOutcome | null> =>
    this.cancelling.run(id, async () => {
      // No longer true once the withdrawal can't be cancelled, so the change below leaves a paid
      // one alone.
      const isIt = (one: WithdrawalRequestModel) => one.id === id && one.isCancelable;
      const outcome = await this.answer.carryOut(
        { command: 'withdraw_cancel', params: { id }, rid: `WITHDRAWAL_REQUEST_CANCEL${id}` },
        (all) => all.map((one) => (isIt(one) ? { ...one, status: CANCELLED, isCancelable: false } : one)),
        { look: () => this.answer.look((all) => !all.some(isIt)) },
      );
      // A refusal alone doesn't tell whether the withdrawal was paid or cancelled elsewhere, so
      // the list is loaded before the outcome is judged.
      await this.load();
      // A withdrawal that is gone from the list counts as 0, which is neither paid nor cancelled,
      // so its outcome stays as it was.
      const status = this.requests.find((one) => one.id === id)?.status ?? 0;
      // Being paid overrules the answer to the cancellation, whatever that was.
      if (status === PAID) return { is: 'refused', text: tr('WALLET.WITHDRAWAL_PAID'), code: '' };
      // Refused with status 4 or -1 becomes 'done', since the player has what they wanted; refused
      // with 0 stays refused.
      const isAsWished = outcome.is === 'refused' && ALL_CANCELLED.includes(status);
      return isAsWished ? { is: 'done', data: {} } : outcome;
    });

  async fetchVoucherCode(id: number): Promise<void> {
    // A second tap during the fetch sends no second request.
    if (this.vouchers.get(id) === 'loading') return;
    this.setVoucher(id, 'loading');
    const { error, errorText, errorCode, madeUp, data } = await askOrbel(this.orbel, {
      command: 'get_client_request_secret',
      params: { request_id: id },
      rid: `GET_WITHDRAWAL_VOUCHER_CODE${id}`,
    });
    // A key of nothing but spaces is trimmed to nothing and ends as 'missing', like an error, so
    // the player can try again.
    const code = error ? '' : asText(asMap(data.details).SecretKey).trim();
    this.setVoucher(id, code ? { code } : 'missing');
    // The state is set in any case, but the toast is left out for an error marked madeUp and after
    // the provider is disposed.
    if (error && !madeUp && !this.isDisposed)
      toastOutcome({ is: 'refused', text: errorText, code: errorCode });
  }

  toggleVouchers(): void {
    this.voucherRevealed = !this.voucherRevealed;
    this.notifyListeners();
  }

  private setVoucher(id: number, state: VoucherState): void {
    this.vouchers.set(id, state);
    this.notifyListeners();
  }
}

locator.register(
  WithdrawalRequestsProvider,
  () => new WithdrawalRequestsProvider(OrbelSocket, locator.get(UserProvider)),
  'page',
);
