import { readFileSync } from 'node:fs';
import { Body, PAGE_HEADERS } from '../sandbox/core/http';
import type { Sandbox } from '../sandbox/core/sandbox';

const read = (file: string) => readFileSync(new URL(`../dist/${file}`, import.meta.url), 'utf8');

interface Release {
  headers?: Record<string, string>;
  /** The release's service worker can't be had before this. */
  after?: Promise<unknown>;
}

/** Puts the same client in place under another version's name. Its service worker stores only one of its files. */
export function publish(
  sandbox: Sandbox,
  version: string,
  { headers = PAGE_HEADERS, after }: Release = {},
): void {
  const [, built = ''] = /name="version" content="(\w+)"/.exec(read('index.html')) ?? [];
  const routes = [
    ['', 'index.html', 'text/html'],
    ['home', 'index.html', 'text/html'],
    ['sw.js', 'sw.js', 'text/javascript'],
  ] as const;
  for (const [path, file, type] of routes) {
    const text = read(file)
      .replaceAll(built, version)
      .replace(/(const FILES = \["[^"]+")[^\]]+/, '$1');
    sandbox.routes.set(path, async () => {
      if (path === 'sw.js') await after;
      return new Body(text, type, headers);
    });
  }
}
