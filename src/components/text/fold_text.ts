/** A text as it is searched: without accents and capitals, each letter still in its place. */
export const foldText = (text: string): string =>
  text
    .replace(/[\u00c0-\u04ff\u1e00-\u1fff]/g, (letter) => letter.normalize('NFD')[0] ?? letter)
    .toLowerCase();
