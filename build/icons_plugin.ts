import { createRequire } from 'node:module';
import type { Plugin } from 'vite';
import { shortPath } from './short_path.ts';

const SET = '@mdi/js';
const icons: Record<string, string> = createRequire(import.meta.url)(SET);
const ONE = '\0icon:';
const IMPORT = /import \{([^}]*)\} from '@mdi\/js';/g;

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
      ? `export default ${JSON.stringify(shortPath(icons[id.slice(ONE.length)] as string))};`
      : undefined,
});
