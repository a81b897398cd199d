import type { Plugin, Rolldown } from 'vite';

/** Whose parts the first screen shows, or that watch over it. */
const EXPECTED = ['chat', 'coupon', 'home', 'lock', 'login', 'sportsbook'];

/** Refuses a build whose start has got another feature: every player would wait for that before the first price. */
export const firstFile = (): Plugin => ({
  name: 'first-file',
  apply: 'build',
  generateBundle(_, bundle) {
    const modules = (file: string): string[] => {
      const chunk = bundle[file] as Rolldown.OutputChunk;
      return [...chunk.moduleIds, ...chunk.imports.flatMap(modules)];
    };
    const entries = Object.values(bundle).filter((chunk) => chunk.type === 'chunk' && chunk.isEntry);
    for (const id of entries.flatMap(({ fileName }) => modules(fileName))) {
      const [room = '', feature = ''] = /.*\/src\/features\/(\w+)\//.exec(id) ?? [];
      if (!feature || EXPECTED.includes(feature)) continue;
      const importer = this.getModuleInfo(id)?.importers.find((other) => !other.startsWith(room));
      if (importer) this.error(`The start has got ${id}, by way of ${importer}. Import it on demand there.`);
    }
  },
});
