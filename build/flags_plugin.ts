import { readdirSync, readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const FLAGS = new URL('../node_modules/circle-flags/flags/', import.meta.url);

/** Puts the flags beside the client under their plain names: hashed ones would all have to stand in a script. */
export const flagFiles = (): Plugin => ({
  name: 'flag-files',
  apply: 'build',
  generateBundle() {
    for (const file of readdirSync(FLAGS).filter((name) => name.endsWith('.svg'))) {
      this.emitFile({ type: 'asset', fileName: `flags/${file}`, source: readFileSync(new URL(file, FLAGS)) });
    }
  },
});
