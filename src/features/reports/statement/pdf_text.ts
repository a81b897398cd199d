/** Each script has a small font of its own, so that nobody fetches letters that they don't need. */
const SCRIPTS = {
  arabic: /\p{Script=Arabic}/u,
  hebrew: /\p{Script=Hebrew}/u,
  armenian: /\p{Script=Armenian}/u,
  georgian: /\p{Script=Georgian}/u,
  greek: /\p{Script=Greek}/u,
  // Of Kazakh and Kyrgyz, for instance.
  'cyrillic-ext': /[\u0460-\u048f\u0492-\u04af\u04b2-\u052f]/,
  cyrillic: /\p{Script=Cyrillic}/u,
  vietnamese: /[\u1ea0-\u1ef1]/,
  'latin-ext': /[\u0100-\u0130\u0132-\u0151\u0154-\u02ba\u1e00-\u1e9f\u1ef2-\u1eff]/,
} as const;
export type PdfFont = keyof typeof SCRIPTS | 'latin';

/** A piece of a line that is written in one font. */
export interface PdfPiece {
  text: string;
  font: PdfFont;
  /** A piece from right to left can't go on in the next line: its words would be in the wrong order. */
  noWrap?: true;
}

const fontOf = (letter: string): PdfFont =>
  (Object.keys(SCRIPTS) as (keyof typeof SCRIPTS)[]).find((font) => SCRIPTS[font].test(letter)) ?? 'latin';

/** Words from right to left, with the blanks between them. Marks over letters belong to no script. */
const WORD = '[\\p{Script=Arabic}\\p{Script=Hebrew}][\\p{Script=Arabic}\\p{Script=Hebrew}\\p{M}]*';
const RIGHT_TO_LEFT = new RegExp(`${WORD}(?:\\s+${WORD})*`, 'gu');

export const isRightToLeft = (text: string): boolean =>
  /[\p{Script=Arabic}\p{Script=Hebrew}]/u.test(/\p{L}/u.exec(text)?.[0] ?? '');

function byFont(text: string): PdfPiece[] {
  const pieces: PdfPiece[] = [];
  for (const letter of text) {
    const last = pieces.at(-1);
    const font = last && /\p{M}/u.test(letter) ? last.font : fontOf(letter);
    if (last?.font === font) last.text += letter;
    else pieces.push({ text: letter, font });
  }
  return pieces;
}

/**
 * The text as a PDF has it: pieces from left to right, whichever way they are read. The letters within a piece are put
 * in order by its font.
 */
export function piecesOf(text: string): readonly PdfPiece[] {
  const isMirrored = isRightToLeft(text);
  const runs: PdfPiece[][] = [];
  // In text from right to left, the blank before a number stands on its other side.
  const other = (part: string) => byFont(isMirrored ? part.replace(/^(\s*)(.*?)(\s*)$/, '$3$2$1') : part);
  let end = 0;
  for (const { 0: words, index } of text.matchAll(RIGHT_TO_LEFT)) {
    if (index > end) runs.push(other(text.slice(end, index)));
    // A plain blank would part the words, and each would be put in order by itself.
    runs.push([{ text: words.replace(/\s/g, '\u00a0'), font: fontOf(words), noWrap: true }]);
    end = index + words.length;
  }
  if (end < text.length) runs.push(other(text.slice(end)));
  return (isMirrored ? runs.reverse() : runs).flat();
}
