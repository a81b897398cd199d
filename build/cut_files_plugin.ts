import type { Plugin } from 'vite';

const FEATURE = /\/src\/features\/(\w+)\//;

/**
 * Cuts the client into few files: on a slow line each round of them takes half a second, whatever their size. What the
 * first price needs comes first. All else is cut by who uses it, so that a new feature gets a file of its own and nobody
 * else waits for it.
 */
export const cutFiles = (): Plugin => {
  const names = new Map<string, string>();
  const named = (name: string) => (id: string) => names.get(id) === name;
  return {
    name: 'cut-files',
    apply: 'build',
    config: () => ({
      build: {
        rolldownOptions: {
          output: {
            codeSplitting: {
              // Each takes along what it needs and those before it don't have. So no two ever need each other.
              groups: [
                // The view waits for documents that `start` asks for, so that comes first, and stays small.
                { name: 'start', test: /src\/start\.ts/, priority: 7 },
                { name: 'view', test: /src\/main\.tsx/, priority: 6 },
                // What stands above the first prices.
                { name: 'top_of_home', test: /(stories_block|slider_block)\.tsx/, priority: 5 },
                { name: 'running', test: /running_features\.ts/, priority: 4 },
                { name: 'tables', test: /entered_(pages|blocks)\.ts/, priority: 3 },
                { name: 'slip_common', test: named('slip_common'), priority: 2 },
                { name: 'common', test: named('common'), priority: 1 },
                { debugName: 'features', name: (id) => names.get(id) ?? null, test: (id) => names.has(id) },
              ],
            },
          },
        },
      },
    }),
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
        // The slip is what players open first.
        if (features.size > 1) names.set(id, features.has('coupon') ? 'slip_common' : 'common');
        // What other rooms fetch on demand has a reason to stand alone.
        else if (!first.includes('/')) names.set(id, first);
      }
    },
  };
};
