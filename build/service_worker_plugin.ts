import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const template = new URL('service_worker.js', import.meta.url);
/** The start screen shows the logo, and pages of others lead back by the script, also without network. */
const OWN = ['icons/icon.svg', 'return.js'];
/**
 * Files that are kept for a start without network. Other pictures, and the letters of other scripts,
 * are fetched where they are shown.
 */
const KEPT = /\.(js|css)$|inter_latin.*woff2$/;
/** The library for PDF files is as large as the start, and wanted once a year. */
const ON_DEMAND = /pdfmake/;

/** Writes the service worker of this build, with its page and the list of its files. */
export const serviceWorker = (): Plugin => ({
  name: 'service-worker',
  apply: 'build',
  enforce: 'post',
  generateBundle(_, bundle) {
    const html = bundle['index.html'];
    if (html?.type !== 'asset') return this.error('The build has no page.');
    const files = [...Object.keys(bundle).filter((file) => KEPT.test(file) && !ON_DEMAND.test(file)), ...OWN];
    const hash = createHash('sha256').update(html.source).update(files.join());
    for (const file of OWN) hash.update(readFileSync(new URL(`../public/${file}`, import.meta.url)));
    const version = hash.digest('hex').slice(0, 16);
    // The page can say of which version it is, and whether its host has another one by now.
    const page = String(html.source).replace(
      '</head>',
      `  <meta name="version" content="${version}" />\n  </head>`,
    );
    html.source = page;
    const source = readFileSync(template, 'utf8')
      .replace('__VERSION__', version)
      .replace('__PAGE__', () => JSON.stringify(page))
      .replace('__FILES__', JSON.stringify(files.map((file) => `/${file}`)));
    this.emitFile({ type: 'asset', fileName: 'sw.js', source });
  },
});
