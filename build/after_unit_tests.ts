import { afterAll, vi } from 'vitest';

// On a busy machine a module can take longer to load than the second that `vi.waitFor` waits by default.
const PATIENCE = { timeout: 20_000 };
const { waitFor, waitUntil } = vi;
const patient = (options?: number | object) =>
  typeof options === 'number' ? options : { ...PATIENCE, ...options };
vi.waitFor = (run, options) => waitFor(run, patient(options));
vi.waitUntil = (run, options) => waitUntil(run, patient(options));

// A timer that one test file leaves behind would go off in the next one, where there may be no page.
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

// Test files share their workers: what one file has changed would still be changed in the next.
afterAll(async () => {
  // First of all: React keeps the timers that it finds when it is loaded, for all files to come.
  vi.useRealTimers();
  // Components that a test has drawn would go on measuring, with no page left to measure.
  if (typeof document !== 'undefined' && document.body.hasChildNodes()) {
    const { cleanup } = await import('@testing-library/react');
    cleanup();
  }
  // A module that is still being imported would be there for the next file, in place of its mocks.
  await vi.dynamicImportSettled();
  Object.assign(globalThis, start);
  // Timers that don't keep the process awake belong to the test runner, which needs them for all files.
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
