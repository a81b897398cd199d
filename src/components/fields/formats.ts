import { CurrenciesConfig } from '@/core/config/currencies_config';
import { toLatinDigits } from '@/values/typed_text';
import type { Format, TypingRules } from './use_text_input';

/** Thousands: "1,234.56" and "1.234,56", "1.234.567", and "1,00,000" in India. Not "1,234", which can be a fraction. */
const GROUPED = /^\d{1,3}([.,])(?:\d{3}(?!\1)[.,]\d+|(?:\d{2,3}\1)+\d{3}(?:(?!\1)[.,]\d+)?)$/;

/** "KSh 1,000" is a thousand: nobody copies a sum with parts of a cent. In yen that is clear without the currency. */
const COPIED_THOUSANDS = /^(\D*[1-9]\d{0,2})[.,،](\d{3}\D*)$/;
const CURRENCY = /[\p{L}\p{Sc}]/u;

/** A number. Many keyboards have a comma as their only separator, and some have digits of their own. */
export const amountFormat: Format = (text) => {
  // Copied sums come with their currency, and with marks for the direction in which they are read.
  const bare = toLatinDigits(text)
    .replace(/[\s\p{Sc}\p{Cf}'’٬]/gu, '')
    .replace(/^\p{L}[\p{L}.]*|\p{L}[\p{L}.]*$/gu, '')
    .replaceAll('،', ',')
    .replace('٫', '.');
  const group = GROUPED.exec(bare)?.[1];
  const number = group ? bare.replaceAll(group, '') : bare;
  return number.replace(',', '.').match(/^\d*\.?\d*/)?.[0] ?? '';
};

/** Any text. Phones write "O’Neill" where documents, and the rules of forms, have "O'Neill". */
export const textFormat: Format = (text) => toLatinDigits(text).replace(/[‘’]/g, "'");

export const digitsFormat: Format = (text) => toLatinDigits(text).replace(/\D/g, '');

/** A number that is no sum, like that of a passport: each digit counts, and signs only part its groups. */
export const numberFormat: Format = (text, isDeleting) => {
  const [digits, number] = [digitsFormat(text, isDeleting), amountFormat(text, isDeleting)];
  const hasGroups = /\d[.,]\d+[.,]/.test(toLatinDigits(text));
  return hasGroups || digitsFormat(number, isDeleting) !== digits ? digits : number;
};

function decimalInput(decimals: () => number) {
  const split = (text: string) => {
    const areThousands = decimals() < (CURRENCY.test(text) ? 3 : 1);
    const sum = areThousands ? toLatinDigits(text).replace(COPIED_THOUSANDS, '$1$2') : text;
    const [whole = '', fraction] = amountFormat(sum, false).split('.');
    return { whole, fraction };
  };
  const rules: TypingRules = {
    takes: (key) => /[\d.,،٫]/.test(toLatinDigits(key)),
    format(text, isDeleting) {
      const { whole, fraction } = split(text);
      // Whoever deletes the first digit of 1000 is about to write another one there.
      const digits = isDeleting ? whole : whole.replace(/^0+(?=\d)/, '');
      if (fraction === undefined) return digits;
      // The point stays also where there are no cents: without it, the next keys would make the sum a hundred times as large.
      return `${digits || 0}.${fraction.slice(0, decimals())}`;
    },
    isCut(text) {
      const { fraction } = split(text);
      return fraction !== undefined && fraction.length > decimals();
    },
    tidy: (text) => text.replace(/\.$/, ''),
    isTakenWhole: true,
    maxLength: 15,
  };
  return { ...rules, inputMode: 'decimal', enterKeyHint: 'done', autoComplete: 'off' } as const;
}

/** The rules of a field for a sum in a form. The form says what is wrong with the sum, so nothing typed is left out. */
export const formMoneyInput = {
  ...decimalInput(() => Number.POSITIVE_INFINITY),
  maxLength: undefined,
};

/** The rules of every other field for a sum of money: stakes, payments, cash-outs. */
export const moneyInput = decimalInput(CurrenciesConfig.paidDecimals);

/** The rules of a field for odds. */
export const oddsInput = decimalInput(() => 2);

/** A sum as it stands once the player leaves its field. */
export const wholeSum = (text: string): string => text && CurrenciesConfig.toPaid(Number(text));
