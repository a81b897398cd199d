/** A text as it is searched: without accents and capitals, each letter still in its place. */
export const foldText = (text: string): string =>
  text
    .replace(/[\u00c0-\u024f\u1e00-\u1eff]/g, (letter) => letter.normalize('NFD')[0] ?? letter)
    .toLowerCase();
