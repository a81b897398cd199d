import type { Page } from '@playwright/test';

/** Whether the kept client whose version begins so has taken over, with no other one on its way. */
export const isInForce = (page: Page, version: string): Promise<boolean> =>
  page.evaluate(async (start) => {
    const registration = await navigator.serviceWorker.getRegistration();
    const isWhole = !registration?.installing && !registration?.waiting;
    return isWhole && (await caches.keys()).some((name) => name.startsWith(start));
  }, version);
