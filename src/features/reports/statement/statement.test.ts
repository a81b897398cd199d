/*
 * Checks the statement without a back-end or a finished PDF: how years, sums and dates are
 * written, what the document consists of, how text is split among fonts, and which text has to be
 * drawn as a picture.
 */
import { expect, it } from 'vitest';
import {
  buildUserReportsYears,
  formatPreviousYearBalanceDate,
  formatUserReportsAmount,
  formatUserReportsDate,
  readStatement,
} from './annual_betting_statement';
import { mustBeDrawn } from './drawn_text';
import { piecesOf } from './pdf_text';
import { describeStatement } from './statement_pdf';

it('writes years, sums and dates as the tax office does', () => {
  // A day in the middle of the year, far from where a time zone could change the year.
  const yearsIn = (year: number) => buildUserReportsYears(new Date(year, 5));
  expect([yearsIn(2027), yearsIn(2024)]).toEqual([[2025, 2026, 2027], [2025]]);
  expect([-0.5, 1_234_567.891].map(formatUserReportsAmount)).toEqual(['-0,50', '1.234.567,89']);
  expect(['2026-03-05T23:59:00', '', '2026-13-45'].map(formatUserReportsDate)).toEqual([
    '05/03/2026',
    '',
    '',
  ]);
  expect(formatPreviousYearBalanceDate(2025)).toBe('31/12/2024');
});

it('has a whole document also for a statement without anything', () => {
  const { document, fonts } = describeStatement(readStatement({}));
  // The title of the document, then a title and a table for each of the four tables: 1 + 4 × 2 =
  // 9.
  expect(document.content).toHaveLength(9);
  // Empty values ask for no font, so only the one that each document begins with is left.
  expect(fonts).toEqual(['latin']);
});

it.each([
  ['Łukasz 5', ['latin-ext Ł', 'latin ukasz 5']],
  ['Səid', ['latin S', 'latin-ext ə', 'latin id']],
  ['Ләйлә', ['cyrillic Л', 'cyrillic-ext ә', 'cyrillic йл', 'cyrillic-ext ә']],
  ['Ali محمد علي', ['latin Ali ', 'arabic محمد\u00a0علي']],
  // Read from the right, so the number stands at the left.
  ['مشغّل في 31/12', ['latin 31/12 ', 'arabic مشغّل\u00a0في']],
])('puts "%s" in the order of a page', (text, pieces) => {
  // Font and text are joined into one string, to compare the choice of font, the order and the
  // non-breaking blanks at once.
  expect(piecesOf(text).map((piece) => `${piece.font} ${piece.text}`)).toEqual(pieces);
});

it('draws what no font of its own has', () => {
  // The first list has scripts with a font, and also digits, signs and an emoji, which are no
  // letters and so never call for drawing. In the second, a single letter is enough: 王 5 is drawn
  // as a whole.
  const [written, drawn] = [
    ['Đặng, 5 €', 'Ελένη', 'Олена', 'ليلى', 'דנה', 'Անի', 'ნინო', '½ 🙂'],
    ['王 5', 'สมชาย', 'प्रिया', '민준'],
  ];
  expect([written.filter(mustBeDrawn), drawn.filter(mustBeDrawn)]).toEqual([[], drawn]);
});
