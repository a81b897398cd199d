/*
 * Checks how `tr` finds a text, fills it in and keeps its order on pages of either direction. Each
 * test puts its own texts in place with `setTranslations`, but English ones, once loaded, stay for
 * the rest of the run. The order of the tests therefore matters: one needs English still missing,
 * and a later one needs it there.
 */
import { expect, it, vi } from 'vitest';
import { setTranslations, tr, translations } from './tr';

vi.mock('./english_texts', () => ({
  englishTexts: { NEWS: 'News for {name}', TIME: '{n, plural, one {# minute} other {# minutes}}.' },
}));

it('fills in what a text names', () => {
  const heard = vi.fn();
  translations.addListener(heard);
  setTranslations(new Map([['RULE', '{from} to {to}, {from} first, {other} as it is']]), 'en');
  expect(heard).toHaveBeenCalledOnce();
  // All places are filled in a single pass, so a value that looks like a placeholder isn't filled
  // in again. Zero counts as a value; only a missing one leaves its placeholder.
  expect(tr('RULE', { from: '{to}', to: 0 })).toBe('{to} to 0, {to} first, {other} as it is');
});

it('shows the key of a missing text until English has come in', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const news = () => tr('NEWS', { name: 'Ann' });
  setTranslations(new Map([['TITLE', 'Titel']]), 'de');
  expect([news(), news(), tr('Ready text')]).toEqual(['NEWS', 'NEWS', 'Ready text']);
  // Three lookups give two lines, one for each key. Only "NEWS" begins with two capitals and so
  // sets off the loading of English.
  expect(warn).toHaveBeenCalledTimes(2);
  await vi.waitFor(() => expect(news()).toBe('News for Ann'));
});

// In Polish, 0 and 5 take the form "many", which this text lacks, so "other" stands in.
it.each([
  [
    'en',
    '{n, plural, one {# bet} other {# bets}} won',
    ['0 bets won', '1 bet won', '2 bets won', '5 bets won'],
  ],
  [
    'pl',
    // As translators' tools write it.
    '{n, plural,\n  one{# zakład}\n  few{# zakłady}\n  other{# zakładów}\n}',
    ['0 zakładów', '1 zakład', '2 zakłady', '5 zakładów'],
  ],
  ['en', '{n, plural, =1 {1st} =2 {2nd} other {#th}} set', ['0th set', '1st set', '2nd set', '5th set']],
])('inflects by number in %s', (locale, text, expected) => {
  setTranslations(new Map([['BETS', text]]), locale);
  expect([0, 1, 2, 5].map((n) => tr('BETS', { n }))).toEqual(expected);
});

it('treats English stand-ins as English', () => {
  // 21 has the form of one in Russian.
  setTranslations(new Map([['TITLE', 'Заголовок']]), 'ru');
  // With Russian rules this would read "21 minute."
  expect(tr('TIME', { n: 21 })).toBe('21 minutes.');
  setTranslations(new Map([['TITLE', 'عنوان']]), 'ar', true);
  expect([tr('TITLE'), tr('TIME', { n: 1 })]).toEqual(['عنوان', '\u20661 minute.\u2069']);
});

it('keeps the order of sums in texts that run from right to left', () => {
  const texts = new Map([
    ['CASH_OUT', 'صرف {sum}'],
    ['SHARE', 'مكافأة {percent}%.'],
  ]);
  setTranslations(texts, 'ar', true);
  // The percent sign is taken along with its number, so both stand within the marks and the full
  // stop outside.
  expect(tr('SHARE', { percent: 5 })).toBe('مكافأة \u20665%\u2069.');
  expect(
    ['9.50 €', '-333', '350.00 د.إ', 'كل', '29 يونيو 2027, 12:37'].map((sum) => tr('CASH_OUT', { sum })),
  ).toEqual([
    'صرف \u20669.50 €\u2069',
    'صرف \u2066-333\u2069',
    'صرف \u2066350.00 د.إ\u2069',
    'صرف كل',
    'صرف 29 يونيو 2027, 12:37',
  ]);
  // Even from left to right, a sum with Arabic letters in its sign is marked, but one in euros
  // isn't.
  setTranslations(texts, 'en');
  expect(['9.50 €', '350.00 د.إ'].map((sum) => tr('CASH_OUT', { sum }))).toEqual([
    'صرف 9.50 €',
    'صرف \u2066350.00 د.إ\u2069',
  ]);
});
