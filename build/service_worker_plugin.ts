import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const template = new URL('service_worker.js', import.meta.url);
/** Without pictures and the letters of other scripts, which are fetched where they are shown. */
const KEPT = /\.(js|css|webmanifest)$|inter_latin.*woff2$/;

/** Writes the service worker of this build, with its page and the list of its files. */
export const serviceWorker = (): Plugin => ({
  name: 'service-worker',
  apply: 'build',
  enforce: 'post',
  generateBundle(_, bundle) {
    const html = bundle['index.html'];
    if (html?.type !== 'asset') return this.error('The build has no page.');
    const page = String(html.source);
    const files = Object.keys(bundle).filter((file) => KEPT.test(file));
    const version = createHash('sha256').update(page).update(files.join()).digest('hex').slice(0, 16);
    const source = readFileSync(template, 'utf8')
      .replace('__VERSION__', version)
      .replace('__PAGE__', () => JSON.stringify(page))
      .replace('__FILES__', JSON.stringify(files.map((file) => `/${file}`)));
    this.emitFile({ type: 'asset', fileName: 'sw.js', source });
  },
});
