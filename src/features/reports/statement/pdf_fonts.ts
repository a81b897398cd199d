/*
 * Loads the fonts that a document needs, in the form in which the PDF writer takes them. The build
 * turns the font files into addresses; loadFonts picks both weights of each wanted font, and
 * fetchFont downloads them and encodes them in Base64. The names given to the files tie the two
 * halves of the result together.
 */
import type { PdfFont } from './pdf_text';

/**
 * Only addresses are bundled, not the fonts, so a font costs nothing until it is fetched. Vite
 * looks into node_modules only when the search is exhaustive.
 */
const files = import.meta.glob<string>(
  [
    '/node_modules/@fontsource/noto-sans/files/noto-sans-{latin,latin-ext,cyrillic,cyrillic-ext,greek,vietnamese}-{400,700}-normal.woff',
    '/node_modules/@fontsource/noto-sans-arabic/files/noto-sans-arabic-arabic-{400,700}-normal.woff',
    '/node_modules/@fontsource/noto-sans-armenian/files/noto-sans-armenian-armenian-{400,700}-normal.woff',
    '/node_modules/@fontsource/noto-sans-georgian/files/noto-sans-georgian-georgian-{400,700}-normal.woff',
    '/node_modules/@fontsource/noto-sans-hebrew/files/noto-sans-hebrew-hebrew-{400,700}-normal.woff',
  ],
  { exhaustive: true, eager: true, query: '?url', import: 'default' },
);

async function fetchFont(font: PdfFont, weight: 400 | 700): Promise<string> {
  // The dashes on both sides matter: -latin-400- is not found in the path of latin-ext.
  const [, address = ''] = Object.entries(files).find(([path]) => path.includes(`-${font}-${weight}-`)) ?? [];
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The font ${font} is not to be had.`);
  const bytes = new Uint8Array(await answer.arrayBuffer());
  // One character for each byte, since btoa takes only characters up to 255.
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
}

/** What the PDF writer wants of these fonts: names, and their files in Base64. */
export async function loadFonts(wanted: readonly PdfFont[]) {
  // Each font is taken once even if it is wanted twice, and always in both weights: latin gives
  // latin-400.woff and latin-700.woff.
  const names = [...new Set(wanted)].flatMap((font) =>
    ([400, 700] as const).map((weight) => [font, weight, `${font}-${weight}.woff`] as const),
  );
  // Fetched side by side. One failure rejects the whole, so no document is written with a font
  // missing.
  const contents = await Promise.all(
    names.map(async ([font, weight, name]) => [name, await fetchFont(font, weight)]),
  );
  // These names must be the same as those of the files above, or the writer won't find them.
  const fonts = Object.fromEntries(
    wanted.map((font) => [font, { normal: `${font}-400.woff`, bold: `${font}-700.woff` }]),
  );
  return { files: Object.fromEntries(contents) as Record<string, string>, fonts };
}
