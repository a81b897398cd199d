/**
 * The width of a name in middling letters. To measure the text in the page would hold up the first prices of a large
 * match.
 */
export function widthOf(name: string): number {
  let width = 0;
  for (const letter of name) {
    // These signs only say which way the text runs, and take no room.
    if (/[\u200e\u200f\u2066-\u2069]/.test(letter)) continue;
    if ("ijltfrI .,:'()/".includes(letter)) width += 0.6;
    else if ('mwMW'.includes(letter)) width += 1.7;
    else width += letter === letter.toLowerCase() ? 1.15 : 1.4;
  }
  return width;
}

/** The widths of a name's words, with a little room to spare: a word can't be broken. */
export const widthsOfWords = (name: string): number[] => name.split(' ').map((word) => widthOf(word) * 1.08);

export const longestWord = (name: string): number => Math.max(...widthsOfWords(name));
