import { aList, asFlag, asList, asMap, asText, aText, isMap, type JsonMap } from '@/core/json';
import { getValue, readEach } from '@/core/map_parsing';
import { SessionUserData } from '@/core/session/session_user_data';
import { asWords } from '@/core/words';

export interface PaymentOptionsModel {
  value: unknown;
  label: string;
}

/** One field of a payment form, as the partner or the back-end describes it. */
export interface PaymentFieldModel {
  label: string;
  /** The name under which the value is sent. "amount" is the sum to pay. */
  name: string;
  type: string;
  required: boolean;
  mask: string | null;
  /** Sums to choose from, by currency. */
  amountsMap: Readonly<Record<string, unknown>>;
  hasClearButton: boolean;
  options: readonly PaymentOptionsModel[];
  /** The values of other fields with which this one is shown. */
  showOn: Readonly<Record<string, unknown>> | null;
  regexp: string | null;
  /** The entry of the player's record that the field is filled in with. */
  prefillFromProfile: string | null;
  readOnly: boolean;
  /** Any value, or null. */
  defaultValue: unknown;
}

function readField(map: JsonMap): PaymentFieldModel {
  const rules = asMap(map.rules);
  const pattern = asMap(asMap(rules.pattern).default);
  const props = asMap(map.props);
  const prefill = asMap(map.customAttrs).prefillFromProfile;
  return {
    label: asWords(map.label),
    name: asText(map.name),
    type: asText(map.type),
    required: asFlag(map.required, rules.required != null),
    mask: asText(map.mask ?? pattern.mask) || null,
    amountsMap: asMap(getValue(props, 'amountsMap', 'amounts')),
    hasClearButton: asFlag(props.hasClearButton),
    options: asList(map.options)
      .filter(isMap)
      // "None" can come without a value, and must be there to choose like the others.
      .map(({ value = null, label }) => ({ value, label: asWords(label) })),
    showOn: isMap(map.showOn) ? map.showOn : null,
    regexp: aText(pattern.regexp) ?? null,
    prefillFromProfile: asText(prefill) || null,
    readOnly: asFlag(map.disabled ?? map.readOnly),
    defaultValue: map.defaultValue ?? map.value ?? null,
  };
}

/** Some answers wrap the list of fields in further lists. */
export function readPaymentFields(value: unknown): PaymentFieldModel[] {
  const [first] = asList(value);
  return aList(first) ? readPaymentFields(first) : readEach('payment fields', value, readField);
}

/** The types of fields that the player sees. All others are only sent. */
export const SEEN = ['number', 'custom', 'text', 'email', 'checkbox', 'select'];

/** Where there are only sums to choose from, and none in the player's currency, the amount is typed. */
export function withAmount(fields: readonly PaymentFieldModel[]): readonly PaymentFieldModel[] {
  const isEmptyChoice = (field: PaymentFieldModel) => field.type === 'custom' && !presetsOf(field).length;
  // A hidden field only takes the sum that is chosen, unless the partner has set one.
  const isForChoice = ({ name, type, defaultValue }: PaymentFieldModel) =>
    name === 'amount' && !SEEN.includes(type) && !Number.parseFloat(String(defaultValue));
  const others = fields.some(isEmptyChoice) ? fields.filter((field) => !isForChoice(field)) : fields;
  if (others.some((field) => field.name === 'amount' && !isEmptyChoice(field))) return fields;
  const typed = { type: 'number', name: 'amount', label: 'WALLET.PAYMENT_FIELD.AMOUNT', required: true };
  return others.map((field) => (isEmptyChoice(field) ? { ...field, ...typed, defaultValue: null } : field));
}

/** The sums to choose from in the player's currency, as texts. */
export const presetsOf = ({ amountsMap }: PaymentFieldModel): string[] =>
  asList(amountsMap[SessionUserData.currency]).map(String);
