import { log } from '../log';
import { ChangeNotifier } from '../notifier';

let texts: ReadonlyMap<string, string> = new Map();
let english: ReadonlyMap<string, string> = new Map();
const englishPlurals = new Intl.PluralRules('en');
let plurals = englishPlurals;
let isRightToLeft = false;
export const isPageFromRight = (): boolean => isRightToLeft;

/** Keeps the order of a sum or a number that stands in a text from right to left. */
export const leftToRight = (text: string): string => `\u2066${text}\u2069`;

/** Whether there are texts in any language. Without them `tr` gives their names. */
export const hasTexts = (): boolean => texts.size + english.size > 0;

const missed = new Set<string>();

/** Tells all views with texts to draw anew. */
export const translations = new ChangeNotifier();

/** `locale`: the language that the texts are in. `isRtl`: the page runs from right to left. */
export function setTranslations(next: ReadonlyMap<string, string>, locale: string, isRtl = false): void {
  texts = next;
  isRightToLeft = isRtl;
  plurals = new Intl.PluralRules(locale);
  missed.clear();
  translations.notifyListeners();
}

/**
 * English texts come with the client, but are loaded only once something lacks a text. False where they can't be had:
 * offline, before they are stored.
 */
export async function fallBackToEnglish(): Promise<boolean> {
  if (english.size > 0) return true;
  try {
    const { englishTexts } = await import('./english_texts');
    // Several missing texts ask for English at once.
    if (english.size > 0) return true;
    english = new Map(Object.entries(englishTexts));
    translations.notifyListeners();
    return true;
  } catch (error) {
    log('tr', 'not even English is to be had', error);
    return false;
  }
}

/**
 * The text of `key` in the player's language; the key itself when it has none. Texts name what is put in, and may
 * inflect by its number: "{name} won {count, plural, one {# bet} other {# bets}}". A form for one number alone goes
 * before the others: "=1 {1st}".
 */
export function tr(key: string, namedArgs?: Record<string, string | number>): string {
  const text = texts.get(key);
  if (text !== undefined) return fillIn(text, plurals, namedArgs);
  const standIn = english.get(key);
  if (standIn === undefined) return fillIn(untranslated(key), plurals, namedArgs);
  const filled = fillIn(standIn, englishPlurals, namedArgs);
  // Marked as English within a page from right to left: else its full stop would come first.
  return isRightToLeft ? leftToRight(filled) : filled;
}

function fillIn(text: string, rules: Intl.PluralRules, namedArgs?: Record<string, string | number>): string {
  if (!namedArgs) return text;
  return text.replace(
    /\{([^{},]+)(?:,\s*plural,((?:\s*=?\w+\s*\{[^{}]*\})+)\s*)?\}((?:\s?[%٪])?)/g,
    (placeholder, name: string, forms: string | undefined, percent: string) => {
      const value = namedArgs[name];
      if (value === undefined) return placeholder;
      return forms ? inflect(forms, value, rules) + percent : keepOrder(`${value}${percent}`);
    },
  );
}

/**
 * A word from right to left, like the name of a month. A currency's sign isn't one: it has
 * full stops between its letters.
 */
const OWN_WORD = /[\u0590-\u07ff]{2}/;

/** Letters from right to left, like those of a dinar's sign: two sums with such signs in a line would change places. */
const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/;

/** Within a text, a sum or a date in figures has to read as it does where it stands alone. */
const keepOrder = (value: string): string =>
  (isRightToLeft || RIGHT_TO_LEFT.test(value)) && /^(?:[-+]\d|\d+\D)/.test(value) && !OWN_WORD.test(value)
    ? leftToRight(value)
    : value;

function inflect(forms: string, count: string | number, rules: Intl.PluralRules): string {
  const form = new Map(Array.from(forms.matchAll(/(=?\w+)\s*\{([^}]*)/g), ([, name, text]) => [name, text]));
  const text = form.get(`=${count}`) ?? form.get(rules.select(Number(count))) ?? form.get('other') ?? '';
  return text.replaceAll('#', () => String(count));
}

function untranslated(key: string): string {
  // Views ask for the text at every draw, but one line in the log is enough.
  if (texts.size > 0 && !missed.has(key)) {
    missed.add(key);
    log('tr', `Localization key [${key}] not found`);
    // Some services hand in ready texts in place of keys, and those are no reason to load anything.
    if (/^\p{Lu}{2}/u.test(key)) void fallBackToEnglish();
  }
  return key;
}
