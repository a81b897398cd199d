import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { Script } from 'node:vm';
import type { Plugin } from 'vite';

/** Also as a build writes them that isn't minified. */
const IMPORT = /import\s*(?:\{([^}]*)\}\s*from\s*)?"\.\/([^"]+)";?/g;
const EXPORT = /export\s*\{([^}]*)\};?\s*(?=\/\/#|$)/;
const ON_DEMAND = /import\((?:`[^`]+`|"[^"]+")\)/g;
const TAG = /<script type="module" crossorigin src="\/assets\/([^"]+)"/g;

/**
 * Fetched before they are wanted. Browsers that know the line compile them whole at once, beside the page: else the first
 * match opens a sixth later.
 */
const AHEAD = ['next', 'common', 'game'];
const COMPILE_WHOLE = '//# allFunctionsCalledOnLoad\n';

/** Where a plain script leaves what it exports. */
const shelf = (file: string) => `globalThis[${JSON.stringify(file)}]`;

/** "a as b, c" as the keys and values of an object: "a:b,c:c". */
const pairs = (list = '', isReversed = false) =>
  list
    .split(',')
    .map((entry) => entry.trim().split(' as '))
    .map(([from, to = from]) => (isReversed ? `${to}:${from}` : `${from}:${to}`))
    .join();

/**
 * Makes plain scripts of the files that every start runs. The browser compiles those while the service worker stores
 * them. Modules it would compile at the next start, and again with each new version, while the player waits.
 */
export const classicStart = (): Plugin => {
  const first = new Set<string>();
  const rules = readFileSync(new URL(import.meta.url), 'utf8');
  return {
    name: 'classic-start',
    apply: 'build',
    // They are there before whatever is loaded later.
    config: () => ({
      build: {
        modulePreload: {
          polyfill: false,
          resolveDependencies: (_, files) => files.filter((file) => !first.has(basename(file))),
        },
      },
    }),
    transform(code, id) {
      // Whoever imports it gets the value that it has when the file is through.
      if (id.includes('/src/') && /^export let /m.test(code))
        this.error(`${id} exports what can change: export a function that reads it.`);
    },
    // What is done to the files below changes them, too: under their old names browsers would keep the old ones.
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
      // The build itself still adds to the code before.
      order: 'post',
      handler(_, bundle) {
        for (const chunk of Object.values(bundle)) {
          if (chunk.type !== 'chunk') continue;
          const code = chunk.code.replace(IMPORT, (statement, list: string | undefined, file: string) => {
            if (!first.has(file)) return statement;
            return list ? `const{${pairs(list)}}=${shelf(file)};` : '';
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
    .replace(EXPORT, (_, list: string) => `${shelf(file)}={${pairs(list, true)}};`)
    // Modules read what plain scripts leave, also those that come later. One that finds nothing there fails for good.
    .replace(ON_DEMAND, (load) => `whole.then(()=>${load})`)
    .replaceAll('import.meta.resolve', 'false')
    .replaceAll('import.meta.url', 'location.href');
  const whole = 'const whole=new Promise(run=>addEventListener("DOMContentLoaded",run));';
  const script = `(()=>{"use strict";${whole}${inside}\n})();`;
  // What is no plain script ends the build, not the start of a player.
  new Script(script);
  return script;
};
