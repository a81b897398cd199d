import type Big from 'big.js';
import type { UserProvider } from '@/account/user_provider';
import { type ProductType, usualProduct } from '@/account/wallets';
import { noteWallet } from '@/core/in_this_wallet';
import { asText, type JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import { writeAmount } from '../form/decimal';
import { type FormLimits, PaymentMakeMethodController } from '../form/payment_make_method_controller';
import type { BetShopModel, CityBetShopsModel } from '../shared/bet_shops';
import { type PaymentFieldModel, readPaymentFields, withAmount } from '../shared/payment_field_model';
import { getDisplayName, type PaymentSystemModel, type PaymentType } from '../shared/payment_system';
import type { PaymentOutcome } from './payment_answer';
import type { Payments } from './payments';
import { statusUrls } from './status_urls';

export interface PaymentDeps {
  orbel: Orbel;
  user: Pick<UserProvider, 'userModel' | 'addListener'>;
  payments: Pick<Payments, 'send'>;
  /** Whether the player's profile has what a payment needs. */
  unlock: (type: PaymentType, isInFront: () => boolean) => Promise<boolean>;
  /** The shops to choose from, as far as they are known. */
  cities: () => readonly CityBetShopsModel[];
}

/** The form of one payment system, from the first field to the answer. */
export abstract class PaymentMethodProvider extends ChangeNotifier {
  /** Null until the fields are there. */
  form: PaymentMakeMethodController | null = null;
  status: 'loading' | 'loaded' | 'error' = 'loading';
  /** Why the back-end gives no fields; empty where it has given no reason. */
  errorText = '';
  /** What the payment service says of the form that is shown. */
  message = '';
  /** The button is busy: with a payment on its way, or with what has to be settled before. */
  isLoading = false;
  /** The payment has left, and has no answer yet. */
  isSent = false;
  /** A payment may take several forms, one after the other: this is the number of the one that is shown. */
  protected formNumber = 1;
  /** What an earlier form has asked for. */
  private earlierSum: Big | null = null;
  private cityName = '';
  private shopId = '';
  /** False once the player has gone over to another wallet, where what they have typed is another sum. */
  private readonly isSameWallet = noteWallet();

  abstract readonly type: PaymentType;
  protected abstract readonly isSaveable: boolean;
  protected abstract readonly ownFields: readonly PaymentFieldModel[];
  protected abstract limits(): FormLimits;
  /** The request that pays this amount. Null: the player has thought better of it. */
  protected abstract request(
    amount: string,
    details: JsonMap,
    isInFront: () => boolean,
  ): Promise<OrbelRequest | null>;

  constructor(
    protected readonly deps: PaymentDeps,
    public system: PaymentSystemModel,
    /** The balance that the money is for, or comes from. */
    readonly product: ProductType = usualProduct(),
  ) {
    super();
    this.own(deps.user.addListener(() => this.form?.check()));
  }

  /** Loads the fields of the form, also again after a failure. */
  readonly load = async (): Promise<void> => {
    if (!this.isSaveable) return this.show(this.ownFields);
    this.status = 'loading';
    this.notifyListeners();
    const { error, errorText, madeUp, data } = await askOrbel(this.deps.orbel, {
      command: 'get_saved_wallet_fields',
      params: {
        for_product: this.product,
        payment_type: this.type === 'deposit' ? 'deposit' : 'withdraw',
        service_id: this.system.paymentId,
      },
      rid: 'GET_DEPOSIT_PAYMENT_INFO',
    });
    if (!error && data.status === 'ok') {
      const saved = readPaymentFields(data.fields);
      // Back-ends may have no fields for players who have saved nothing yet.
      return this.show(saved.length ? saved : this.ownFields);
    }
    this.status = 'error';
    this.errorText = madeUp ? '' : errorText;
    this.notifyListeners();
  };

  /** The partner may change limits and fees while the form is open. */
  follow(system: PaymentSystemModel): void {
    if (system === this.system) return;
    this.system = system;
    this.form?.check();
  }

  /** What is to be paid, also where an earlier form has asked for it. */
  get sum(): Big | null {
    return this.form?.hasAmount ? this.form.amount : this.earlierSum;
  }

  get cities(): readonly CityBetShopsModel[] {
    return this.deps.cities();
  }

  get city(): CityBetShopsModel | undefined {
    return this.cities.find(({ name }) => name === this.cityName) ?? this.cities[0];
  }

  /** The shop that is shown is the one that is sent, also where the player hasn't chosen any. */
  get shop(): BetShopModel | undefined {
    const shops = this.city?.betshops ?? [];
    return shops.find(({ id }) => id === this.shopId) ?? shops[0];
  }

  chooseCity(name: string): void {
    this.cityName = name;
    this.notifyListeners();
  }

  chooseShop(id: string): void {
    this.shopId = id;
    this.notifyListeners();
  }

  get canSend(): boolean {
    return this.form?.isValid === true && (!this.system.hasBetShops || this.shop !== undefined);
  }

  /** Null when there was nothing to send. `isInFront` is false while another page lies over the form. */
  async submit(isInFront = () => true): Promise<PaymentOutcome | null> {
    const { form, system, deps, shop, sum } = this;
    // The button is still in sight while the payment page rises over it.
    if (this.isLoading || !form || !this.canSend || !isInFront()) return null;
    this.isLoading = true;
    // What the player types from here on isn't what they have tapped for.
    const filledIn = form.collect();
    this.notifyListeners();
    try {
      // A player who has gone back meanwhile doesn't want to pay any more.
      if (!(await deps.unlock(this.type, isInFront)) || this.isDisposed) return null;
      const amount = sum ? writeAmount(sum) : '0';
      const { record, currency } = deps.user.userModel;
      const urls = statusUrls(this.type, system, amount, currency, asText(record.deposit_count));
      const office = system.hasBetShops && shop ? { office_id: shop.id } : {};
      // A field of the form must not replace one of ours that has the same name.
      const details = { ...filledIn, ...office, status_urls: urls, forProduct: this.product };
      const outcome = await this.pay(amount, details, isInFront);
      if (outcome?.is === 'form') {
        this.formNumber++;
        this.earlierSum = sum;
        this.message = outcome.message;
        this.show(readPaymentFields(outcome.fields));
      }
      return outcome;
    } finally {
      this.isLoading = false;
      this.notifyListeners();
    }
  }

  /** Sends what the form says. A withdrawal may also need a code, or a "yes" to a commission. */
  protected async pay(
    amount: string,
    details: JsonMap,
    isInFront: () => boolean,
  ): Promise<PaymentOutcome | null> {
    const request = await this.request(amount, details, isInFront);
    // While another page covers the form, this provider lives on in the next wallet.
    if (!request || this.isDisposed || !this.isSameWallet()) return null;
    const { type, product, system, deps } = this;
    const { currency } = deps.user.userModel;
    const { paymentId, name, displayName } = system;
    const known = { system: getDisplayName(system), names: [name, displayName].filter(Boolean), paymentId };
    this.markSent(true);
    try {
      return await deps.payments.send({ type, product, ...known, amount, currency }, request);
    } finally {
      this.markSent(false);
    }
  }

  private markSent(isSent: boolean): void {
    this.isSent = isSent;
    this.notifyListeners();
  }

  private show(fields: readonly PaymentFieldModel[]): void {
    const { userModel } = this.deps.user;
    this.form = new PaymentMakeMethodController(
      withAmount(fields),
      () => this.limits(),
      (key) => (PROFILE_KEYS.includes(key) ? asText(userModel.record[key]) : ''),
    );
    this.form.addListener(() => this.notifyListeners());
    this.status = 'loaded';
    this.notifyListeners();
  }
}

/** What a form may take from the player's record. */
const PROFILE_KEYS = ['name', 'id', 'email', 'doc_number', 'iban', 'phone', 'personal_id', 'username'];
