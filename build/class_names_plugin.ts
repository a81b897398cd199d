import type { Plugin } from 'vite';

const SHEET = /\.module\.css$/;
const IMPORT = /import (\w+) from ("[^"]+\.module\.css")/g;

/**
 * Writes the name of a class where it is used. By default each style sheet brings a table of its names along; only
 * those have one still that are read by `styles[name]`.
 */
export const classNames = (): Plugin => ({
  name: 'class-names',
  apply: 'build',
  enforce: 'post',
  config: () => ({ build: { rolldownOptions: { optimization: { inlineConst: { mode: 'all' } } } } }),
  transform(code, id) {
    // Without its names nothing of a style sheet's module is left, and the sheet would go with it.
    if (SHEET.test(id)) return { code, map: null, moduleSideEffects: 'no-treeshake' };
    if (!id.includes('/src/')) return;
    return code.replace(IMPORT, (statement, table: string, sheet: string) =>
      new RegExp(`\\b${table}\\b(?!\\.| from )`).test(code)
        ? statement
        : `import * as ${table} from ${sheet}`,
    );
  },
});
