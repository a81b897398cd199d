import { afterAll, vi } from 'vitest';

// Test files share their workers: what one has put in place would be there for the next.
afterAll(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.resetModules();
});
