import { createRequire } from 'node:module';
import type { Plugin } from 'vite';

const SET = '@mdi/js';
const icons: Record<string, string> = createRequire(import.meta.url)(SET);
const ONE = '\0icon:';
const IMPORT = /import \{([^}]*)\} from '@mdi\/js';/g;

/**
 * Rounds a path to one decimal: it looks the same, and is shorter. A few stay as they are: those that go by steps,
 * where one rounding would add to the next, and those with no gap between two numbers (".5.25").
 */
const rounded = (path: string) =>
  /[a-y]|\.\d+\./.test(path) ? path : path.replace(/\d*\.\d+/g, (number) => `${+(+number).toFixed(1)}`);

/**
 * Makes each icon of the set a module of its own. The set is one file: the first page with an icon
 * would load the icons of all pages.
 */
export const singleIcons = (): Plugin => ({
  name: 'single-icons',
  enforce: 'pre',
  transform(code, id) {
    if (!code.includes(SET) || id.includes('/node_modules/')) return;
    return code.replace(IMPORT, (_, names: string) =>
      names
        .split(',')
        .map((name) => name.trim())
        .filter(Boolean)
        .map((name) => `import ${name} from '${SET}/${name}';`)
        .join(' '),
    );
  },
  resolveId: (id) => (id.startsWith(`${SET}/`) ? ONE + id.slice(SET.length + 1) : undefined),
  load: (id) =>
    id.startsWith(ONE)
      ? `export default ${JSON.stringify(rounded(icons[id.slice(ONE.length)] as string))};`
      : undefined,
});
