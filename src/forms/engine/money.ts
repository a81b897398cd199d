import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerBasics } from '@/core/config/partner_basics';
import { SessionUserData } from '@/core/session/session_user_data';
import { spaceThousands } from '@/values/money';
import {
  type Form,
  type FormElement,
  type FormMessage,
  findByName,
  findByType,
  mapForm,
} from './form_element';

const MONEY = /deposit|loss|bet(?!_id)|amount|balance|salary/;

/** Whether a sum of money is typed into a field: its name tells. */
export const isMoney = ({ item }: FormElement): boolean => item.type === 'number' && MONEY.test(item.name);

/** The currency of a form's sums. A new player is about to choose it in the form. */
export const currencyOf = (form: Form): string =>
  String(findByType(form, 'currency')?.value || SessionUserData.currency);

/** The least or the most of a sum in `currency`: the partner has written `amount` in their own. */
export const limitIn = (amount: number, currency: string): number =>
  CurrenciesConfig.convertToSessionCurrency(amount, {
    fromCurrency: PartnerBasics.currency,
    toCurrency: currency,
  });

/** 100000 as "100 000", and the parts of a bitcoin never as "1.7e-7". */
export const limitText = (sum: number): string =>
  spaceThousands(sum.toLocaleString('en', { maximumFractionDigits: 8, useGrouping: false }));

/** "1.000" can be a thousand, or one. A limit that was misunderstood may last for weeks, so the player has to say it. */
export function unclearSum(element: FormElement, form: Form): FormMessage | undefined {
  const { length } = String(element.value).split('.')[1] ?? '';
  if (!isMoney(element) || length <= CurrenciesConfig.currencyRounding(currencyOf(form))) return undefined;
  return { key: length < 3 ? 'FORM.ERROR.NO_DECIMALS' : 'FORM.ERROR.THOUSANDS' };
}

/** The sum in a field. One that is missing, hidden or unclear is no number, and so neither above nor below any other. */
export function sumIn(form: Form, name: string): number {
  const element = findByName(form, name);
  const isKnown = element?.value && !element.isHidden && !unclearSum(element, form);
  return isKnown ? Number(element.value) : Number.NaN;
}

/** The sums that can be chosen. */
export const offeredAmounts = ({ item: { amounts } }: FormElement, currency: string): readonly number[] =>
  amounts[currency] ?? Object.values(amounts)[0] ?? [];

/** Takes back a chosen sum that the currency of the form doesn't offer. */
export function inItsCurrency(form: Form): Form {
  const currency = currencyOf(form);
  return mapForm(form, (element) => {
    const { item, value } = element;
    const isOffered = !value || offeredAmounts(element, currency).includes(Number(value));
    return item.type !== 'custom' || isOffered ? element : { ...element, value: '' };
  });
}
