/** Writing whose words are short: 巴西 is Brazil, and 한국 Korea. So are names with a digit, as of teams in e-sports: "K7". */
const SHORT_WORDS = /[\p{sc=Han}\p{sc=Hangul}\p{sc=Hiragana}\p{sc=Katakana}\p{Nd}]/u;

/**
 * What the back-end is asked for when a player has typed a name. Keyboards put a space behind each word that they
 * complete, and phones write "O’Higgins" where the back-end has "O'Higgins".
 */
export const searchedName = (typed: string): string => typed.trim().replace(/[‘’]/g, "'");

/** Whether a name has letters enough to be searched for: one or two find too much. */
export const isSearchable = (name: string): boolean => name.length >= (SHORT_WORDS.test(name) ? 2 : 3);
