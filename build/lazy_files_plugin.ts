import { basename, relative } from 'node:path';
import type { Plugin, Rolldown } from 'vite';

const LAZY = /from '[^']*\/lazy_(module|view)'/;
/** Files that import code without a tap: when that fails, no second tap asks for it again. */
const COMES_BY_ITSELF: readonly string[] = [
  ...['blocks', 'first_blocks', 'login_steps', 'register', 'start_link', 'use_blocks', 'use_carousel'],
  ...['user_provider', 'banner_slider_provider', 'slip_front', 'sport_ordering_helper', 'tr'],
];
const IMPORT = /\bimport\('([^']+)'\)/g;
const SCRIPT = /<script [^>]*src="\/(assets\/[^"]+)"/g;
const MARK = /(["'`])files of (.+?)\1/g;

/** Finds the files that a module needs, without those that every start has. */
function filesBy(bundle: Rolldown.OutputBundle): (id: string) => readonly string[] {
  const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
  const enter = (files: Set<string>, file: string) => {
    if (files.has(file)) return;
    files.add(file);
    const chunk = chunks.find(({ fileName }) => fileName === file);
    for (const sheet of chunk?.viteMetadata?.importedCss ?? []) files.add(sheet);
    for (const needed of chunk?.imports ?? []) enter(files, needed);
  };
  const first = new Set<string>();
  const page = bundle['index.html'];
  const html = page?.type === 'asset' ? String(page.source) : '';
  for (const [, file = ''] of html.matchAll(SCRIPT)) enter(first, file);
  return (id) => {
    const files = new Set(first);
    const home = chunks.find(({ moduleIds }) => moduleIds.some((own) => relative('', own) === id));
    if (!home) throw new Error(`${id} is in no file.`);
    enter(files, home.fileName);
    return [...files].slice(first.size).map((file) => `/${file}`);
  };
}

/**
 * Names the files of code that is imported without a tap. Some browsers remember a failed import, and never try it
 * again: the code is imported only once all of its files are there.
 */
export const lazyFiles = (): Plugin => ({
  name: 'lazy-files',
  apply: 'build',
  enforce: 'pre',
  async transform(code, id) {
    if (!id.includes('/src/') || !(LAZY.test(code) || COMES_BY_ITSELF.includes(basename(id, '.ts')))) return;
    const ids = new Map<string, string>();
    for (const [, name = ''] of code.matchAll(IMPORT))
      ids.set(name, relative('', (await this.resolve(name, id))?.id ?? name));
    const marked = code.replace(
      IMPORT,
      (load, name: string) => `whenThere('files of ${ids.get(name)}', () => ${load})`,
    );
    return `import { whenThere } from '@/platform/when_there';\n${marked}`;
  },
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const files = new Set([...this.getModuleIds()].map((id) => basename(id, '.ts')));
      const gone = COMES_BY_ITSELF.filter((name) => !files.has(name));
      if (gone.length)
        this.error(`COMES_BY_ITSELF names files that have gone, or have another name: ${gone}`);
      const filesOf = filesBy(bundle);
      for (const chunk of Object.values(bundle)) {
        if (chunk.type !== 'chunk') continue;
        chunk.code = chunk.code.replace(MARK, (_mark, _quote, id: string) => JSON.stringify(filesOf(id)));
      }
    },
  },
});
