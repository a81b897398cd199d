import { gzipSync } from 'node:zlib';
import type { Plugin, Rolldown } from 'vite';

/** Features whose parts the first screen shows, or that watch over it. */
const EXPECTED = ['chat', 'coupon', 'home', 'lock', 'sportsbook'];
/** Beside the code, every start needs the blocks above the first prices, and the letters of most languages. */
const ALSO_FIRST = ['/top_of_home-', '/inter_latin-'];
const NAMED = / (?:src|href)="\/(assets\/[^"]+)"/g;
/** Gzipped. Each KB more is a wait for every player. */
const MOST_KB = 188;

/** Refuses a build whose start has got another feature, or has grown: every player would wait for that. */
export const firstFile = (): Plugin => ({
  name: 'first-file',
  apply: 'build',
  generateBundle: {
    // Measures the files as the steps before it have left them.
    order: 'post',
    handler(_, bundle) {
      const page = String((bundle['index.html'] as Rolldown.OutputAsset).source);
      const first = new Set([...page.matchAll(NAMED)].map(([, file = '']) => file));
      for (const name of ALSO_FIRST) {
        const files = Object.keys(bundle).filter((file) => file.includes(name));
        if (!files.length) this.error(`ALSO_FIRST names a file that isn't built any more: ${name}`);
        for (const file of files) first.add(file);
      }

      let bytes = 0;
      for (const name of first) {
        const file = bundle[name];
        if (!file) continue;
        const content = file.type === 'chunk' ? file.code : file.source;
        bytes += name.endsWith('.woff2') ? content.length : gzipSync(content).length;
        if (file.type !== 'chunk') continue;
        for (const id of file.moduleIds) {
          const [room = '', feature = ''] = /.*\/src\/features\/(\w+)\//.exec(id) ?? [];
          if (!feature || EXPECTED.includes(feature)) continue;
          const importer = this.getModuleInfo(id)?.importers.find((other) => !other.startsWith(room));
          if (importer)
            this.error(`The start has got ${id}, by way of ${importer}. Import it on demand there.`);
        }
      }
      const size = Math.round(bytes / 1024);
      if (size > MOST_KB)
        this.error(`The start has ${size} KB gzipped, and may have ${MOST_KB}: fetch more on demand.`);
    },
  },
});
