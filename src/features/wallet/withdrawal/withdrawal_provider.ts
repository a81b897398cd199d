import { freeBalance, type ProductType } from '@/account/wallets';
import { SmsRestrictionEnum, wantsOtherCode } from '@/core/config/sms_restrictions';
import { asMap, asNumber, type JsonMap } from '@/core/json';
import { onChangeOf } from '@/core/on_change_of';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { OrbelRequest } from '@/core/orbel/queries';
import { confirmByCode, isCodeWanted } from '@/features/login/shared/confirm_by_code';
import { Debounce } from '@/values/debounce';
import { round } from '@/values/round';
import type { FormLimits } from '../form/payment_make_method_controller';
import type { PaymentOutcome } from '../payments/payment_answer';
import { type PaymentDeps, PaymentMethodProvider } from '../payments/payment_method_provider';
import { getInfoByCurrency, type PaymentSystemModel } from '../shared/payment_system';
import { agreeToTax, withdrawPrecheck } from './tax_check';

/** The stakes and wins of a game follow one another quickly: one request for several of them is enough. */
const TOGETHER_MS = 500;

/** A withdrawal by one payment system. */
export class WithdrawalProvider extends PaymentMethodProvider {
  readonly type = 'withdrawal';
  protected readonly isSaveable = this.system.withdrawSaveable;
  protected readonly ownFields = this.system.withdrawFormFields;
  /** What can be withdrawn, and what has to be played first. */
  readonly withdrawable;
  private readonly pause = this.own(new Debounce(TOGETHER_MS));
  private isTaxKnown = false;
  /**
   * The code that confirmed the check. It is good for the withdrawal, too, unless the back-end takes each code only
   * once.
   */
  private code: string | undefined;

  constructor(deps: PaymentDeps, system: PaymentSystemModel, product?: ProductType) {
    super(deps, system, product);
    this.withdrawable = this.own(
      new KeptAnswer(
        deps.orbel,
        {
          command: 'get_client_withdrawable_balance',
          params: { product: this.product },
          rid: 'GET_CLIENT_WITHDRAWABLE_BALANCE',
        },
        (data) => {
          const { Limit, UnplayedAmount, UnplayedFee, FeePercentage } = asMap(data.details);
          const limit = asNumber(Limit, null);
          return {
            limit: limit === null ? null : round(limit, 8),
            unplayed: asNumber(UnplayedAmount, null),
            fee: asNumber(UnplayedFee, null),
            feeRate: asNumber(FeePercentage, null),
          };
        },
      ),
    );
    this.own(
      this.withdrawable.addListener(() => {
        this.form?.check();
        this.notifyListeners();
      }),
    );
    void this.withdrawable.load();
    // What is won while the form is open can be withdrawn, too, and what is played counts as played.
    const renew = () => this.pause.start(() => void this.withdrawable.load());
    this.own(onChangeOf(deps.user, () => this.balance, renew));
    // A refusal can be the first news of a bonus that holds money back.
    this.own(onChangeOf(this, () => this.isSent, renew));
  }

  private get balance(): number {
    return Math.max(0, freeBalance(this.deps.user.userModel, this.product));
  }

  /** Where the back-end keeps a commission, the withdrawal itself is sent only after the player's "yes" to that. */
  protected override async pay(
    ...form: Parameters<PaymentMethodProvider['pay']>
  ): Promise<PaymentOutcome | null> {
    this.isTaxKnown = false;
    this.code = undefined;
    const checked = await this.payConfirmed(...form);
    if (checked?.is !== 'taxed') return checked;
    const [amount, , isInFront] = form;
    if (!isInFront() || !(await agreeToTax(checked.commission, amount)) || this.isDisposed) return null;
    this.isTaxKnown = true;
    const outcome = await this.payConfirmed(...form);
    const isSpent = this.code && outcome?.is === 'refused' && wantsOtherCode(outcome.code);
    if (!isSpent) return outcome;
    this.code = undefined;
    return this.payConfirmed(...form);
  }

  private payConfirmed(...form: Parameters<PaymentMethodProvider['pay']>): Promise<PaymentOutcome | null> {
    if (this.code || this.formNumber < this.system.steps) return super.pay(...form);
    const { userModel } = this.deps.user;
    const { withdraw, withdrawalPayment } = SmsRestrictionEnum;
    const isOfSystem = this.system.smsConfirmation && !isCodeWanted(withdraw, userModel);
    return confirmByCode(isOfSystem ? withdrawalPayment : withdraw, userModel, ({ confirmation_code }) => {
      this.code = confirmation_code;
      return super.pay(...form);
    });
  }

  protected limits(): FormLimits {
    const { minWithdraw, maxWithdraw } = getInfoByCurrency(this.system);
    const { balance } = this;
    // A withdrawal that is on its way can have left the balance before its answer is here.
    const ceiling = this.isSent ? null : Math.min(balance, this.withdrawable.data?.limit ?? balance);
    return { min: minWithdraw, max: maxWithdraw, ceiling };
  }

  protected async request(amount: string, details: JsonMap): Promise<OrbelRequest> {
    const payee = {
      ...details,
      ...(withdrawPrecheck && !this.isTaxKnown && { precheck: true }),
      ...(this.code && { confirmation_code: this.code }),
    };
    return {
      command: 'withdraw_v2',
      params: { amount, payee, service: this.system.paymentId },
      rid: 'MAKE_WITHDRAWAL',
    };
  }
}
