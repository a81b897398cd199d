import { test as base, expect, type Locator, type Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/core/sandbox';
import { startWithClient } from '../sandbox/core/start';
import type { WorldOptions } from '../sandbox/line/world';
import { noteRefusals, wasRefused } from './refusals';

export { expect } from '@playwright/test';

/** Runs in each page before the client does. */
function noteTravels(): void {
  const { navigation, setTimeout } = globalThis;
  const travel = navigation?.traverseTo.bind(navigation);
  if (!travel) return;
  const travels: unknown[] = [];
  navigation.traverseTo = (...way) => {
    const result = travel(...way);
    travels.push(result.finished?.catch(() => {}));
    return result;
  };
  const atRest = async () => {
    do {
      await travels.shift();
      await new Promise((resolve) => setTimeout(resolve, 50));
    } while (travels.length);
  };
  Object.assign(globalThis, { atRest });
}

/**
 * When a dialog closes, the client goes back in the browser's history, and browsers then give up what else they were
 * about to open. Only stories are as fast as that, no fingers: so they wait until the way back has ended.
 */
async function keepPace(page: Page): Promise<void> {
  await page.addInitScript(noteTravels);
  const rest = () =>
    page.evaluate(() => (globalThis as { atRest?(): Promise<void> }).atRest?.()).catch(() => {});
  const { goto, reload, goBack } = page;
  page.goto = (...way) => rest().then(() => goto.apply(page, way));
  page.reload = (...way) => rest().then(() => reload.apply(page, way));
  page.goBack = (...way) => rest().then(() => goBack.apply(page, way));
}

let isPatient = false;

/** Buttons that have only just come up, or moved, take no taps. Stories then tap once more, as players would. */
function beginToTapAgain(page: Page): void {
  if (isPatient) return;
  isPatient = true;
  const locator: Locator = Object.getPrototypeOf(page.locator('*'));
  for (const way of ['tap', 'click'] as const) {
    const touch = locator[way];
    locator[way] = async function (this: Locator, options) {
      // No page hears of a trial.
      do await touch.call(this, options);
      while (
        (await this.page()
          .evaluate(wasRefused)
          .catch(() => false)) &&
        !options?.trial
      );
    };
  }
}

/** Each story has a back-end of its own: it may stop time, cut connections and end games. */
export const test = base.extend<{ world: Partial<WorldOptions>; sandbox: Sandbox; baseURL: string }>({
  /** Fewer games than a partner has, since they take longer to make than most stories. `test.use({ world: {} })` has all. */
  world: [{ live: 30, coming: 200 }, { option: true }],
  sandbox: async ({ world }, use) => {
    const sandbox = await startWithClient(0, { world });
    await use(sandbox);
    await sandbox.stop();
  },
  baseURL: ({ sandbox }, use) => use(sandbox.origin),
  /** What the page's own policy forbids is a fault of the client. */
  page: async ({ page }, use) => {
    const refused: string[] = [];
    page.on('console', (message) => {
      if (message.text().includes('Content Security Policy')) refused.push(message.text());
    });
    await keepPace(page);
    await page.context().addInitScript(noteRefusals);
    beginToTapAgain(page);
    await use(page);
    expect(refused).toEqual([]);
  },
});

/** The prices on the page that is open; the `data-id` of each is the selection. */
export const odds = (page: Page | Locator) =>
  page.getByRole('article').getByRole('button', { name: /\d+\.\d\d/ });
