/**
 * What one field of a form changes in others. Each change of the player's takes this road, in `followChange`:
 *
 *     `followValue`                  fields that watch the changed one are hidden, shown or locked, or get other rules
 *     `followHidden`                 those that watch a field that has been hidden or shown follow as well
 *     `BY_COUNTRY`, `BY_PERSONAL_ID` a country or a personal code fills in other fields, and who watches those follows
 *     `inItsCurrency`                a chosen sum goes if the new currency doesn't offer it
 */
import { CountryEnum } from '@/values/countries';
import { lowerCase } from './form_document';
import {
  allElements,
  type Form,
  type FormElement,
  type FormValue,
  findByName,
  findElement,
  isEmptyValue,
  lock,
  lockByDocument,
  mapForm,
  requestData,
} from './form_element';
import { CnpValidation } from './identity_numbers';
import { currencyOf, inItsCurrency } from './money';
import { currencyOfCountry, findOption } from './options';
import { followCountry } from './phone_field';
import { errorOf, replaceRuleValues } from './rules';

/** What an element makes of the value of a field that it watches: hidden or shown, locked or open, other rules. */
function follow(element: FormElement, name: string, value: unknown): FormElement {
  const next = replaceRuleValues(element, name, value);
  const dependency = element.item.dependencies.get(name);
  if (!dependency) return next;
  const isMet = dependency.relatedFieldValues.includes(lowerCase(value));
  switch (dependency.value) {
    case 'hide':
    case 'show': {
      const isHidden = (dependency.value === 'hide') === isMet;
      return isHidden === next.isHidden ? next : { ...next, isHidden };
    }
    case 'enable':
    case 'disable':
      // In these documents "enable" switches the lock on, not the field.
      return lock(next, (dependency.value === 'enable') === isMet);
    default:
      return next;
  }
}

/** What the fields that watch `name` go by: until it is shown again, a hidden field is empty for them. */
function watchedValue(form: Form, name: string): FormValue {
  const watched = findByName(form, name);
  if (watched && !watched.isHidden) return watched.value;
  return typeof watched?.value === 'boolean' ? false : '';
}

/** Whether the fields that an element watches hide it. */
export function isHiddenByOthers(element: FormElement, form: Form): boolean {
  const watched = [...element.item.dependencies.keys()];
  const shown = { ...element, isHidden: false };
  return watched.reduce((next, name) => follow(next, name, watchedValue(form, name)), shown).isHidden;
}

/** The form once the field `name` has another value. `before`: the fields that have shown or hidden this one. */
function followName(form: Form, name: string, value: FormValue, before: readonly string[] = []): Form {
  const followed = mapForm(form, (element) => follow(element, name, value));
  return followed === form ? form : followHidden(form, followed, [...before, name]);
}

/** `followed` is `form` with some fields hidden or shown: the fields that watch those follow as well. */
function followHidden(form: Form, followed: Form, before: readonly string[] = []): Form {
  const names = new Set(allElements(followed).map(({ item }) => item.name));
  const isTurned = (name: string) =>
    name && !before.includes(name) && watchedValue(followed, name) !== watchedValue(form, name);
  return [...names]
    .filter(isTurned)
    .reduce((next, name) => followName(next, name, watchedValue(next, name), before), followed);
}

/** Brings a form that has just been made in line with the values that it begins with. */
export function setUpForm(form: Form): Form {
  const sent = Object.entries(requestData(form));
  const followed = mapForm(form, (element) => {
    // Where a field watches several others, the last that its document names has the last word.
    const watched = [...element.item.dependencies.keys()];
    const inOrder = [...sent].sort(([a], [b]) => watched.indexOf(a) - watched.indexOf(b));
    const locked = lockByDocument(element);
    return inOrder.reduce((next, [name, value]) => follow(next, name, value), locked);
  });
  return followHidden(form, followed);
}

type Fill = (element: FormElement, changed: FormElement, form: Form) => Partial<FormElement> | undefined;

/** What choosing a country fills in, by the name of the filled field. */
const BY_COUNTRY: Record<string, Fill> = {
  phone: (element, { value }) => followCountry(element, CountryEnum.fromCountryCode(lowerCase(value))),
  city({ item, value: city, isChosen }, { value }) {
    const capital = item.type === 'text' && CountryEnum.fromCountryCode(lowerCase(value))?.capital;
    // Only a capital that another country has brought gives way, and not the town where the player lives.
    const isBrought = !isChosen && CountryEnum.values.some((country) => country.capital === city);
    const isOpen = isEmptyValue(city) || isBrought;
    return capital && isOpen ? { value: capital } : undefined;
  },
  currency_name({ item, isChosen }, { value }) {
    // Some currencies are kept for further wallets. One that the list lacks would be sent, and nobody could see it.
    const currency =
      item.type === 'currency' && !isChosen && findOption(item.options, currencyOfCountry(String(value)));
    return currency ? { value: currency } : undefined;
  },
};

const isRomanianId = ({ item }: FormElement) =>
  item.name === 'personal_id' && item.rules.method?.value === 'checkRomanianId';

/** What a Romanian personal code says of its owner. A wrong one says nothing. */
const BY_PERSONAL_ID: Record<string, Fill> = {
  birth_date({ item }, code, form) {
    const birth =
      item.type === 'date' &&
      !errorOf(code, form) &&
      CnpValidation.extractBirthDateString(String(code.value));
    return birth ? { value: birth, isChecked: true } : undefined;
  },
  gender({ item }, code, form) {
    const gender = !errorOf(code, form) && CnpValidation.extractGenderCode(String(code.value));
    return gender
      ? { value: CnpValidation.resolveGenderOptionValue(gender, item.options), isChecked: true }
      : undefined;
  },
};

/** Has the fields that watch an element follow what stands in it by now. */
function followValue(form: Form, { key, item: { name } }: FormElement): Form {
  const changed = findElement(form, key);
  if (!name || !changed) return form;
  return followName(form, name, changed.isHidden ? watchedValue(form, name) : changed.value);
}

const isChanged = (element: FormElement, before: FormElement | undefined): boolean =>
  before !== undefined &&
  (element.value !== before.value ||
    element.fileData !== before.fileData ||
    element.phone?.callingCode !== before.phone?.callingCode);

/** What the player has changed since the form was `initial`. */
export const typedElements = (form: Form, initial: Form): FormElement[] =>
  allElements(form).filter((element) => isChanged(element, findElement(initial, element.key)));

/** A form with `fresh` values, but for those that the player has changed since it was `initial`. */
export function renewForm(form: Form, initial: Form, fresh: Form): Form {
  const typed = typedElements(form, initial);
  const renewed = mapForm(fresh, (element) => {
    const own = typed.find(({ key }) => key === element.key);
    const { item, subItems, verification, isHidden, ruleValues } = element;
    if (own) return { ...own, item, subItems, verification, isHidden, ruleValues };
    // The error of a value stands for as long as the value does.
    const before = findElement(form, element.key);
    return before?.isChecked && before.value === element.value ? { ...element, isChecked: true } : element;
  });
  return typed.reduce(followValue, renewed);
}

/** What the back-end has refused, like an age or a currency, may be right in another country. */
const withoutRefusals = (form: Form): Form =>
  mapForm(form, (element) => (element.refusal ? { ...element, refusal: undefined } : element));

/** What a new value changes in the rest of the form. */
export function followChange(form: Form, changed: FormElement): Form {
  const { name } = changed.item;
  if (!name) return form;
  const fills = name === 'country_code' ? BY_COUNTRY : isRomanianId(changed) ? BY_PERSONAL_ID : {};
  const followed = followValue(form, changed);
  const fill = (element: FormElement) => {
    const filled = fills[element.item.name]?.(element, changed, followed);
    return filled ? { ...element, ...filled } : element;
  };
  const isFilled = (element: FormElement) => element !== findElement(followed, element.key);
  const filledIn = mapForm(followed, fill);
  // Fields that watch the filled ones follow, as if those had been typed.
  const whole = allElements(filledIn).filter(isFilled).reduce(followValue, filledIn);
  const isNewCurrency = changed.item.type === 'currency' || currencyOf(whole) !== currencyOf(form);
  const next = isNewCurrency ? inItsCurrency(whole) : whole;
  return isNewCurrency || name === 'country_code' ? withoutRefusals(next) : next;
}
