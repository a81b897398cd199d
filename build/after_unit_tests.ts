import { afterAll, vi } from 'vitest';

// On a busy machine a file can take longer to load than the second that is usual.
const PATIENCE = { timeout: 20_000 };
const { waitFor, waitUntil } = vi;
const patient = (options?: number | object) =>
  typeof options === 'number' ? options : { ...PATIENCE, ...options };
vi.waitFor = (run, options) => waitFor(run, patient(options));
vi.waitUntil = (run, options) => waitUntil(run, patient(options));

// What a file leaves waiting would go off in the next one, where there may be no page.
const waiting = new Set<NodeJS.Timeout>();
const start = { setTimeout, setInterval };
for (const name of ['setTimeout', 'setInterval'] as const) {
  const kept = (...rest: Parameters<typeof setTimeout>) => {
    const timer = start[name](...rest);
    waiting.add(timer);
    return timer;
  };
  globalThis[name] = Object.assign(kept, start[name]);
}

const globals = new Set(Reflect.ownKeys(globalThis));

// Test files share their workers: what one has put in place would be there for the next.
afterAll(async () => {
  // What a test has drawn would go on measuring where there is no page any more.
  if (typeof document !== 'undefined' && document.body.hasChildNodes()) {
    const { cleanup } = await import('@testing-library/react');
    cleanup();
  }
  vi.useRealTimers();
  // What is still being fetched would be there for the next file, in place of its stand-ins.
  await vi.dynamicImportSettled();
  Object.assign(globalThis, start);
  // Those that keep nothing awake are the runtime's own, which has them for all files.
  for (const timer of waiting) if (timer.hasRef()) clearTimeout(timer);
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
