import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { Script } from 'node:vm';
import type { Plugin } from 'vite';

/** The blanks are optional, so that these patterns fit a build that isn't minified, too. */
const IMPORT = /import\s*(?:\{([^}]*)\}\s*from\s*)?"\.\/([^"]+)";?/g;
const EXPORT = /export\s*\{([^}]*)\};?\s*(?=\/\/#|$)/;
const ON_DEMAND = /import\((?:`[^`]+`|"[^"]+")\)/g;
const TAG = /<script type="module" crossorigin src="\/assets\/([^"]+)"/g;

/**
 * Files that are fetched before they are needed. Browsers that know the line below compile such a file whole,
 * beside the page: without it the first match takes a sixth longer to open.
 */
const AHEAD = ['next', 'common', 'game'];
const COMPILE_WHOLE = '//# allFunctionsCalledOnLoad\n';

/**
 * These plugins change files that have got their names already. So their own code counts for the names, too: browsers
 * would keep the old files when only a plugin has changed.
 */
const LATE = ['classic_start_plugin.ts', 'lazy_files_plugin.ts'];

/** Where a plain script leaves what it exports. */
const shelf = (file: string) => `globalThis[${JSON.stringify(file)}]`;

/** "a as b, c" as [["a", "b"], ["c", "c"]]. */
const pairs = (list = '') =>
  list
    .split(',')
    .map((entry) => entry.trim().split(' as '))
    .map(([from = '', to = from]) => [from, to] as const);

/**
 * Makes plain scripts of the files that every start runs. Browsers compile plain scripts while the service worker
 * stores them, but modules only at the next start, and again with each new version, while the player waits.
 */
export const classicStart = (): Plugin => {
  const first = new Set<string>();
  const rules = LATE.map((plugin) => readFileSync(new URL(plugin, import.meta.url), 'utf8')).join();
  return {
    name: 'classic-start',
    apply: 'build',
    // The files of the start need no preload: they are there before anything that is loaded later.
    config: () => ({
      build: {
        modulePreload: {
          polyfill: false,
          resolveDependencies: (_, files) => files.filter((file) => !first.has(basename(file))),
        },
      },
    }),
    transform(code, id) {
      // Importers of a plain script get the value that the variable has once the script has run, and no later one.
      if (id.includes('/src/') && /^export let /m.test(code))
        this.error(`${id} exports what can change: export a function that reads it.`);
    },
    augmentChunkHash: () => rules,
    transformIndexHtml: {
      order: 'post',
      handler: (html) =>
        html.replace(TAG, (_, file: string) => {
          first.add(file);
          return `<script defer src="/assets/${file}"`;
        }),
    },
    generateBundle: {
      // Runs last, since the build's own steps still add to the code.
      order: 'post',
      handler(_, bundle) {
        const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
        // What a script exports lies on its shelf by the script's own names: so they are listed, not paired.
        const ownNames = new Map(
          chunks.map(({ fileName, code }) => [
            basename(fileName),
            new Map(pairs(EXPORT.exec(code)?.[1]).map(([own, name]) => [name, own])),
          ]),
        );
        for (const chunk of chunks) {
          const code = chunk.code.replace(IMPORT, (statement, list: string | undefined, file: string) => {
            if (!first.has(file)) return statement;
            const names = pairs(list).map(([name, here]) => `${ownNames.get(file)?.get(name)}:${here}`);
            return list ? `const{${names}}=${shelf(file)};` : '';
          });
          const name = basename(chunk.fileName);
          if (first.has(name)) chunk.code = toScript(code, name);
          else chunk.code = AHEAD.includes(chunk.name) ? COMPILE_WHOLE + code : code;
        }
      },
    },
  };
};

const toScript = (code: string, file: string) => {
  const inside = code
    .replace(EXPORT, (_, list: string) => `${shelf(file)}={${pairs(list).map(([own]) => own)}};`)
    // Modules read what plain scripts export. A module that runs before the last of these scripts can find
    // nothing there, and then fails for good.
    .replace(ON_DEMAND, (load) => `whole.then(()=>${load})`)
    .replaceAll('import.meta.resolve', 'false')
    .replaceAll('import.meta.url', 'location.href');
  const whole = 'const whole=new Promise(run=>addEventListener("DOMContentLoaded",run));';
  const script = `(()=>{"use strict";${whole}${inside}\n})();`;
  // Throws when this is no valid plain script: the build fails, and not the start of a player.
  new Script(script);
  return script;
};
