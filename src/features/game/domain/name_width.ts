/** Between two words. */
export const BLANK = 0.6;

/** Chinese, Japanese and Korean letters are as wide as they are high, and a line may end behind each of them. */
const WIDE = /[\u2e80-\ud7ff\uf900-\ufaff\uff01-\uff60]/;
const PIECES = new RegExp(`${WIDE.source}|((?!${WIDE.source})[^ \u200b])+`, 'g');

/**
 * The width of a name in middling letters. To measure the text in the page would hold up the first prices of a large
 * match.
 */
export function widthOf(name: string): number {
  let width = 0;
  for (const letter of name) {
    // Marks above and below letters, and signs that only say which way the text runs, take no room.
    if (/[\p{Mn}\p{Cf}]/u.test(letter)) continue;
    if ("ijltfrI .,:'()/".includes(letter)) width += 0.6;
    else if ('mwMW'.includes(letter)) width += 1.7;
    else if (WIDE.test(letter)) width += 2;
    else width += letter === letter.toLowerCase() ? 1.15 : 1.4;
  }
  return width;
}

/** The widths of a name's words, with a little room to spare: a word can't be broken. A `BLANK` stands between two. */
export const widthsOfWords = (name: string): number[] =>
  (name.match(PIECES) ?? ['']).map((word) => widthOf(word) * 1.08 - (WIDE.test(word) ? BLANK : 0));

export const longestWord = (name: string): number => Math.max(...widthsOfWords(name));
