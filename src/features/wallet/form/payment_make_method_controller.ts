import type Big from 'big.js';
import { asFlag, asList, type JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import type { Mask } from '@/forms/engine/mask';
import { type PaymentFieldModel, presetsOf, SEEN } from '../shared/payment_field_model';
import { readDecimal } from './decimal';
import { paymentMask } from './mask';

/** One field of the form, with what stands in it. */
export interface PaymentMakeMethodSubController {
  readonly field: PaymentFieldModel;
  readonly mask: Mask | undefined;
  value: unknown;
  show: boolean;
  /** Decided once: a field that the player may fill in must not lock itself with the first letter. */
  readonly isLocked: boolean;
}

export interface FormLimits {
  /** `min` and `max` stand here as the partner writes them. */
  min: string;
  max: string;
  /** The most that the player can withdraw; null for a deposit. */
  ceiling: number | null;
}

export type AmountFault = 'min' | 'max' | 'ceiling';

const isSame = (one: unknown, other: unknown) =>
  one != null && other != null && String(one) === String(other);

const isBlank = (value: unknown) => value == null || value === '';

const isSeen = ({ field, show }: PaymentMakeMethodSubController) =>
  show && SEEN.includes(field.type) && (field.type !== 'custom' || presetsOf(field).length > 0);

/** Phones put a blank behind a word that they complete, and nobody sees it. */
const bare = ({ field: { type }, value }: PaymentMakeMethodSubController): unknown =>
  typeof value === 'string' && (type === 'text' || type === 'email') ? value.trim() : value;

function firstValue(
  field: PaymentFieldModel,
  mask: Mask | undefined,
  fromProfile: (key: string) => string,
): unknown {
  const { type, options, defaultValue, prefillFromProfile } = field;
  if (type === 'select') {
    // What isn't on the list can't be seen, and so mustn't be sent.
    const [first = { value: defaultValue }] = options;
    return (options.find(({ value }) => isSame(value, defaultValue)) ?? first).value;
  }
  if (type === 'checkbox') return asFlag(defaultValue);
  // The partner's sum counts only where the player sees it chosen: 50 is no sum to choose in yen.
  if (type === 'custom') return presetsOf(field).find((preset) => isSame(preset, defaultValue)) ?? null;
  const own = prefillFromProfile && fromProfile(prefillFromProfile);
  const value = own || defaultValue;
  if (!mask || typeof value !== 'string') return value;
  // Phone numbers in the player's record have their calling code, but no plus. Without it, "4520123456" could be a
  // number in the United States.
  const isWhole = own && prefillFromProfile === 'phone' && mask.isCalled;
  return mask.format(isWhole ? value.replace(/^(?=\d)/, '+') : value, true);
}

function fits({ regexp }: PaymentFieldModel, mask: Mask | undefined, value: unknown): boolean {
  if (isBlank(value)) return true;
  const text = String(value);
  if (mask?.isWrongNumber(text)) return false;
  try {
    return !regexp || new RegExp(regexp).test(text);
  } catch {
    // Only the back-end can judge by a pattern that this browser doesn't know.
    return true;
  }
}

/** A payment form: what stands in it, what of it is shown, and whether it may be sent. */
export class PaymentMakeMethodController extends ChangeNotifier {
  readonly fields: readonly PaymentMakeMethodSubController[];
  isValid = false;
  amountFault: AmountFault | null = null;
  private readonly amountField: PaymentMakeMethodSubController | undefined;
  private readonly presetField: PaymentMakeMethodSubController | undefined;

  constructor(
    fields: readonly PaymentFieldModel[],
    private readonly limits: () => FormLimits,
    fromProfile: (key: string) => string,
  ) {
    super();
    this.fields = fields.map((field) => {
      const mask = field.type === 'text' && field.mask ? paymentMask(field.mask) : undefined;
      const value = firstValue(field, mask, fromProfile);
      // A locked field with a value that doesn't fit would keep the form from ever being sent.
      const isLocked = field.readOnly && !isBlank(value) && fits(field, mask, value);
      return { field, mask, value, show: true, isLocked };
    });
    this.presetField = this.fields.find(({ field }) => field.type === 'custom');
    this.amountField = this.fields.find(({ field }) => field.name === 'amount') ?? this.presetField;
    if (this.amountField && this.presetField?.value != null) this.amountField.value = this.presetField.value;
    this.check();
  }

  /** The field with the sum to pay: one that the player sees, or else one that is only sent. */
  private get sumField(): PaymentMakeMethodSubController | undefined {
    const shown = [this.amountField, this.presetField].filter((one) => one?.show);
    return shown.find((one) => one && isSeen(one)) ?? shown[0];
  }

  /** Whether the form says, or asks, what is to be paid. Those for vouchers and the second form of a payment don't. */
  get hasAmount(): boolean {
    const { sumField } = this;
    return sumField !== undefined && (isSeen(sumField) || this.amount?.gt(0) === true);
  }

  /** Whether the sum to pay stands in this field. What is wrong with the sum is said there. */
  isAmount = (one: PaymentMakeMethodSubController): boolean => one === this.sumField;

  get amount(): Big | null {
    return this.sumField ? readDecimal(this.sumField.value) : null;
  }

  /** All that can be withdrawn; null for a deposit. */
  get ceiling(): number | null {
    return this.limits().ceiling;
  }

  /** What the player does: types, ticks, chooses, or clears with null. */
  change(changed: PaymentMakeMethodSubController, value: unknown): void {
    changed.value = value;
    const { amountField, presetField } = this;
    // The sum to pay stands in one field, whether the player has typed or chosen it.
    if (changed === presetField && amountField) amountField.value = value;
    else if (changed === amountField && presetField) presetField.value = null;
    this.check();
  }

  /** Judges the form anew. Limits and balance can change while the player types. */
  check(): void {
    for (const one of this.fields) one.show = true;
    // A field that is shown by the value of a hidden one is hidden with it.
    const findGone = () => this.fields.find((one) => one.show && !this.isShown(one.field));
    for (let gone = findGone(); gone; gone = findGone()) gone.show = false;
    this.amountFault = this.findAmountFault();
    this.isValid =
      this.amountFault === null &&
      // In a hidden field, partners set 0 for a voucher: only the payment service knows what that is worth.
      (!this.sumField || !SEEN.includes(this.sumField.field.type) || this.amount?.gt(0) === true) &&
      // The player can't put right a field that they don't see: the back-end judges it.
      this.fields.filter(isSeen).every((one) => !this.isMissing(one) && !this.isWrong(one));
    this.notifyListeners();
  }

  isMissing = (one: PaymentMakeMethodSubController): boolean => {
    // A sum that is typed needn't be chosen as well.
    const filled = (one === this.presetField && this.sumField) || one;
    return one.field.required && isBlank(bare(filled));
  };

  isWrong = (one: PaymentMakeMethodSubController): boolean => !fits(one.field, one.mask, bare(one));

  /** The player goes on to another field. */
  leave(one: PaymentMakeMethodSubController): void {
    if (one.value !== bare(one)) this.change(one, bare(one));
  }

  /** What goes out beside the amount, as it stands on screen. */
  collect(): JsonMap {
    const sent = this.fields.filter(
      ({ field, value, show }) => show && field.name && field.name !== 'amount' && value != null,
    );
    return Object.fromEntries(sent.map((one) => [one.field.name, bare(one)]));
  }

  private isShown({ showOn }: PaymentFieldModel): boolean {
    return (
      showOn === null ||
      this.fields.some(({ field, value, show }) => {
        if (!show) return false;
        const wanted = Object.hasOwn(showOn, field.name) ? showOn[field.name] : [];
        const isWanted = (one: unknown) =>
          field.type === 'checkbox' ? asFlag(one) === value : isSame(one, value);
        return asList(wanted).some(isWanted);
      })
    );
  }

  private findAmountFault(): AmountFault | null {
    const { amount, sumField } = this;
    if (!amount || !sumField || !isSeen(sumField)) return null;
    const { min, max, ceiling } = this.limits();
    // A limit that is missing, or isn't a number ("No Limit"), doesn't count.
    if (readDecimal(min)?.gt(amount)) return 'min';
    if (readDecimal(max)?.lt(amount)) return 'max';
    return ceiling !== null && amount.gt(ceiling) ? 'ceiling' : null;
  }
}
