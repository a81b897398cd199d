/*
 * Checks how a client that a service worker keeps follows its host: through new versions, one
 * taken back, put-right headers, a move to another domain and broken or lost files. A test usually
 * publishes a version, loads the page, has the waiting worker take over and reloads to see what
 * the next start shows. Caches are named after versions, so their names and contents tell what is
 * kept. The last group blocks service workers, so there a newer client can only come from the
 * host.
 */
import type { Page } from '@playwright/test';
import { Body, PAGE_HEADERS, serveFile } from '../sandbox/core/http';
import { startWithClient } from '../sandbox/core/start';
import { expect, test } from './fixture';
import { publish } from './publish';

/** Waits until the version that the host has now is in force, and is what the next start shows. */
async function takeOver(page: Page): Promise<void> {
  // Registers the worker itself if the page hasn't done so yet, so this also works right after a
  // first load. If the update finds a new worker, the loop waits until it has left the state
  // "installing", whether it ended as installed or as redundant.
  await page.evaluate(async () => {
    const { serviceWorker } = navigator;
    const registration = (await serviceWorker.getRegistration()) ?? (await serviceWorker.register('/sw.js'));
    await registration.update();
    const next = registration.installing;
    while (next?.state === 'installing') await new Promise((resolve) => setTimeout(resolve, 100));
  });
  // Asks a waiting worker to take over, gives it two seconds and tells whether it still waits.
  // Without a waiting worker the comparison gives false, which ends the loop below after one
  // round.
  const isWaiting = () =>
    page.evaluate(async () => {
      const { waiting } = (await navigator.serviceWorker.getRegistration()) ?? {};
      waiting?.postMessage('takeOver');
      await new Promise((resolve) => setTimeout(resolve, 2_000));
      return waiting?.state === 'installed';
    });
  const devTools = await page.context().newCDPSession(page);
  // Workers are stopped through the DevTools protocol, which Playwright offers for Chromium only.
  await devTools.send('ServiceWorker.enable');
  // Where the former worker is busy, browsers put the change off until it has stopped.
  while (await isWaiting()) await devTools.send('ServiceWorker.stopAllWorkers');
}

test('a page goes on with the files of its version, whatever is published meanwhile', async ({
  page,
  sandbox,
}) => {
  const home = page.getByRole('region', { name: 'Offers' });
  // Version "two" is taken back before "three" comes.
  for (const version of ['one', 'two', 'one']) {
    publish(sandbox, version);
    await page.goto('/');
    await takeOver(page);
    await page.reload();
    await expect(home).toBeVisible();
  }
  publish(sandbox, 'three');
  await takeOver(page);
  // The page hasn't been reloaded since "three" took over, so it still runs on "one" and that
  // cache has to stay. "two" has no page left and must be gone.
  const kept = await page.evaluate(() => caches.keys());
  expect(kept.filter((name) => !name.startsWith('pictures')).sort()).toEqual(['one', 'three']);

  // Headers that the host had wrong are put right without another version.
  const policy = () =>
    page.evaluate(async () => {
      // The message isn't answered, so the header read right after it can still be the former one.
      // That is why the new value is polled for.
      (await navigator.serviceWorker.ready).active?.postMessage('readHeaders');
      return (await caches.match('/', { cacheName: 'three' }))?.headers.get('referrer-policy');
    });
  publish(sandbox, 'three', { headers: { ...PAGE_HEADERS, 'referrer-policy': 'origin' } });
  await expect.poll(policy).toBe('origin');
  // A passing notice in place of the client must not hand its headers to the kept page. The first
  // call sets the reading off, and the second looks at what came of it.
  sandbox.routes.set('', () => new Body('Back soon', 'text/html', { 'referrer-policy': 'no-referrer' }));
  await policy();
  expect(await policy()).toBe('origin');
});

test('a client whose files the browser has thrown away comes from its host, and is kept again', async ({
  page,
  sandbox,
}) => {
  publish(sandbox, 'one');
  await page.goto('/');
  await takeOver(page);
  // Only the cache goes. The worker stays registered, and has to cope with finding nothing.
  await page.evaluate(() => caches.delete('one'));
  await page.reload();
  await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
  const isKept = () => page.evaluate(async () => !!(await caches.match('/', { cacheName: 'one' })));
  await expect.poll(isKept).toBe(true);
});

test('who comes back after the partner has moved to another domain is led there', async ({
  page,
  sandbox,
  world,
}) => {
  let hasMoved = false;
  const old = await startWithClient(0, {
    world,
    // hasMoved is read at each request, so one and the same host first serves the client and later
    // answers everything with a redirect.
    client: (request, response) =>
      hasMoved
        ? void response.writeHead(301, { location: sandbox.origin }).end()
        : serveFile('dist', request.url ?? '', response),
  });
  await page.goto(old.origin);
  await takeOver(page);
  await page.reload();
  hasMoved = true;
  await page.evaluate(async () => (await navigator.serviceWorker.ready).active?.postMessage('readHeaders'));
  // The kept page may still open until the worker has learnt of the move, so each try goes to the
  // old address again and looks where it ends.
  const leadsTo = () => page.goto(old.origin).then(() => page.url());
  await expect.poll(leadsTo).toBe(`${sandbox.origin}/`);
  await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
  await old.stop();
});

/**
 * 31,536,000 seconds are 365 days. With "immutable", the browser may use its copy all that time
 * without asking the host, so the host's good file alone doesn't help.
 */
const YEAR = { 'cache-control': 'public, max-age=31536000, immutable' };

for (const [what, broken] of [
  ['a page of the network’s', new Body('<h1>Welcome to our hotel</h1>', 'text/html', YEAR)],
  ['half of itself', new Body('(() => {', 'text/javascript', YEAR)],
] as const) {
  test(`a script in whose place the browser has kept ${what} keeps no client from starting`, async ({
    page,
    sandbox,
  }) => {
    const { routes } = sandbox;
    routes.set('assets', () => broken);
    // From the first load event on, the host gives out good files, and only the browser's own
    // copies are still broken. The listener comes before goto, which itself waits for that event.
    page.once('load', () => routes.delete('assets'));
    await page.goto('/');
    await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible({ timeout: 40_000 });
  });
}

test('a kept client with a broken file has it anew from its host', async ({ page }) => {
  await page.goto('/');
  await page.evaluate(async () => {
    await navigator.serviceWorker.ready;
    const script = document.querySelector<HTMLScriptElement>('script[src*="/view-"]')?.src ?? '';
    for (const name of await caches.keys()) {
      const cache = await caches.open(name);
      // Only caches that already hold the script get the broken text, so the fault sits just where
      // the client looks for the file.
      if (await cache.match(script)) await cache.put(script, new Response('(() => {'));
    }
  });
  for (const _ of ['the page asks its host', 'the new file is kept']) {
    await page.reload();
    await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
  }
});

test.describe('without a kept version', () => {
  test.use({ serviceWorkers: 'block' });

  test('a release brings the newer client when the player opens something', async ({ page, sandbox }) => {
    // A route turns the browser's own cache off: on real phones, too, browsers throw away what they had.
    await page.route('**/unused', (route) => route.abort());
    await page.goto('/');
    await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
    publish(sandbox, 'newer');
    sandbox.routes.set('assets', () => undefined);
    // The entry for assets goes when the page navigates, and nothing else here removes it. Its
    // absence at the end therefore proves that the tap loaded a new document.
    page.on('request', (request) => {
      if (request.isNavigationRequest()) sandbox.routes.delete('assets');
    });
    await page.getByRole('button', { name: 'Casino', exact: true }).tap();
    await expect(page.getByRole('button', { name: 'Search games' })).toBeVisible();
    expect(sandbox.routes.has('assets')).toBe(false);
  });
});
