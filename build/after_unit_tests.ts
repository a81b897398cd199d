import { afterAll, vi } from 'vitest';

const globals = new Set(Reflect.ownKeys(globalThis));

// Test files share their workers: what one has put in place would be there for the next.
afterAll(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.resetModules();
  if (typeof document !== 'undefined') {
    document.body.replaceChildren();
    for (const storage of [localStorage, sessionStorage]) storage.clear();
  }
  for (const name of Reflect.ownKeys(globalThis)) {
    if (!globals.has(name)) Reflect.deleteProperty(globalThis, name);
  }
});
