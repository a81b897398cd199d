import type { Plugin } from 'vite';

/** The files that most players need next: the login page `running`, the first refused request `errors`. */
const NEXT = ['running', 'errors', 'next', 'common', 'login'];
const FEATURE = /\/src\/features\/(\w+)\//;

/**
 * Cuts the client into few files: on a slow line each round of requests takes half a second, whatever their size.
 * What the first price needs comes first. All else is cut by who uses it, so that a new feature gets a file of its
 * own and nobody else waits for it.
 */
export const cutFiles = (): Plugin => {
  const names = new Map<string, string>();
  return {
    name: 'cut-files',
    apply: 'build',
    config: () => ({
      build: {
        rolldownOptions: {
          // Some modules are imported on demand, and still lie in the same file as their importer. That is meant.
          checks: { ineffectiveDynamicImport: false },
          output: {
            codeSplitting: {
              // Each group takes along what it needs and the groups above it don't have. So no
              // two files ever need each other.
              groups: [
                // The view waits for documents that `start` asks for, so `start` comes first, and stays small.
                { name: 'start', test: /src\/start\.ts/, priority: 7 },
                { name: 'view', test: /src\/main\.tsx/, priority: 6 },
                // The blocks above the first prices.
                { name: 'top_of_home', test: /(stories_block|slider_block)\.tsx/, priority: 5 },
                // These texts are the first that need the signs of currencies, and take them along.
                { name: 'errors', test: /orbel_errors_translations\.ts/, priority: 4 },
                { name: 'running', test: /running_features\.ts/, priority: 3 },
                // The slip, and the tables of pages and blocks: needed right after the first price.
                {
                  name: 'next',
                  test: (id) => names.get(id) === 'next' || /entered_(pages|blocks)\.ts/.test(id),
                  priority: 2,
                },
                { name: 'common', test: (id) => names.get(id) === 'common', priority: 1 },
                { debugName: 'features', name: (id) => names.get(id) ?? null, test: (id) => names.has(id) },
              ],
            },
          },
        },
      },
    }),
    transformIndexHtml(_, { bundle = {} }) {
      const chunks = NEXT.flatMap((name) => {
        const own = Object.values(bundle).filter((file) => file.name === name);
        if (!own.length) throw new Error(`NEXT names a file that isn't built any more: ${name}`);
        return own;
      });
      const styles = chunks.flatMap((file) =>
        file.type === 'chunk' ? [...(file.viteMetadata?.importedCss ?? [])] : [],
      );
      const content = [...styles, ...chunks.map(({ fileName }) => fileName)]
        .map((file) => `/${file}`)
        .join(' ');
      return [{ tag: 'meta', attrs: { name: 'next-files', content } }];
    },
    buildEnd() {
      const infos = [...this.getModuleIds()].map((id) => this.getModuleInfo(id));
      const users = new Map<string, Set<string>>();
      const enter = (id: string, user: string) => {
        const known = users.get(id) ?? new Set();
        if (known.has(user)) return;
        users.set(id, known.add(user));
        for (const needed of this.getModuleInfo(id)?.importedIds ?? []) enter(needed, user);
      };
      for (const id of infos.flatMap((info) => info?.dynamicallyImportedIds ?? [])) {
        enter(id, FEATURE.exec(id)?.[1] ?? id);
      }
      for (const [id, features] of users) {
        const [first = ''] = features;
        if (features.has('coupon')) names.set(id, 'next');
        else if (features.size > 1) names.set(id, 'common');
        // Modules outside the features that are imported on demand keep files of their own.
        else if (!first.includes('/')) names.set(id, first);
      }
    },
  };
};
