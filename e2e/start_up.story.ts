/*
 * Checks that the client starts, or says why it can't, when parts of its start are late, lost,
 * malformed or out of reach. A visible price is the usual sign of a start that worked, and an
 * alert that of one that waits. Faults come from the sandbox for what the back-end answers, from
 * page routes for single files, and from changed worker scripts for versions. Where the client
 * waits long, a fake clock is installed before the load whose timers it has to steer, and is then
 * run on by hand.
 */
import type { Page } from '@playwright/test';
import { Body } from '../sandbox/core/http';
import { expect, odds, test } from './fixture';
import { isInForce } from './version_in_force';

const price = (page: Page) => odds(page).first();
/**
 * A text given to hasText matches any part, whatever its case, so "offline" finds "You’re
 * offline".
 */
const notice = (page: Page, title: string) => page.getByRole('alert').filter({ hasText: title });

test('a first start without configuration waits, says so, and goes on by itself', async ({
  page,
  sandbox,
}) => {
  sandbox.httpFaults.set('v2', 503);
  await page.goto('/');
  await expect(notice(page, 'right back')).toBeVisible();
  // No reload follows, so the prices can only come if the waiting page asks again by itself.
  sandbox.httpFaults.clear();
  await expect(price(page)).toBeVisible();
});

test('a first start without any texts waits for none of them', async ({ page }) => {
  // A handler that does nothing leaves the request open: it neither fails nor ends, and the client
  // has to go on by its own time limit.
  for (const texts of ['**/eng.json*', '**/english_texts*']) await page.route(texts, () => {});
  await page.goto('/');
  await expect(price(page)).toBeVisible({ timeout: 20_000 });
});

test('a later start without network comes from what is kept', async ({ page, context }) => {
  await page.goto('/');
  await expect(price(page)).toBeVisible();
  // Without this wait the network could go before a worker is active, and the reload would find
  // nothing kept.
  await page.evaluate(() => navigator.serviceWorker.ready);
  await context.setOffline(true);
  await page.reload();
  await expect(notice(page, 'offline')).toBeVisible();
  await context.setOffline(false);
  await expect(price(page)).toBeVisible();
  await expect(notice(page, 'offline')).toBeHidden();
});

test('a malformed configuration file leaves the last good one in force', async ({ page, sandbox }) => {
  await page.goto('/');
  await expect(price(page)).toBeVisible();
  sandbox.documents.edition.sport = { enabled: 'maybe' };
  // Browsers can report a request as failed though the client has read its answer to the end.
  const refreshed = () =>
    Promise.race(
      (['requestfinished', 'requestfailed'] as const).map((end) =>
        page.waitForEvent(end as 'requestfinished', (request) => request.url().includes('config.txt')),
      ),
    );
  // A bad file could do harm one start later than it comes: the first reload still has the good
  // copy and fetches the bad file, the second would start from it if it had been stored.
  for (const _ of ['the copy is refreshed', 'the refreshed copy would be used']) {
    // The wait is set up before the reload, as a quick answer would otherwise be missed.
    const refresh = refreshed();
    await page.reload();
    await refresh;
    await expect(price(page)).toBeVisible();
  }
});

test.describe('with nothing kept', () => {
  // Page routes don't see requests that a service worker handles, and the tests below need them to
  // hold back or drop files.
  test.use({ serviceWorkers: 'block' });

  test('a reload whose last script comes late opens pages all the same', async ({ page }) => {
    await page.goto('/');
    await expect(price(page)).toBeVisible();
    // Set only after the first load, so it is the reload whose script comes a second late. The tap
    // on "Log in" can then come before that script.
    await page.route('**/assets/view-*.js', async (route) => {
      await new Promise((resolve) => setTimeout(resolve, 1_000));
      await route.continue();
    });
    await page.reload();
    await page.getByRole('button', { name: 'Log in' }).first().tap();
    await expect(page.getByRole('textbox').first()).toBeVisible();
  });

  test('the page that an address names opens also when the table of pages comes late', async ({ page }) => {
    await page.route('**/assets/next-*.js', async (route) => {
      await new Promise((resolve) => setTimeout(resolve, 6_000));
      await route.continue();
    });
    await page.goto('/#/LoginPage');
    // Prices come first, while the table is still held back for its six seconds. The address has
    // to outlast that time, or the page it names would be forgotten.
    await expect(price(page)).toBeVisible();
    await expect(page.getByLabel(/^Password/)).toBeVisible({ timeout: 30_000 });
    expect(page.url()).toContain('#/LoginPage');
  });

  test('the slip opens before its code is there, with what was tapped, and can be closed', async ({
    page,
  }) => {
    let arrive = () => {};
    // The promise runs its function at once, so arrive already holds the real resolve when the
    // route below is set.
    const arrival = new Promise<void>((resolve) => {
      arrive = resolve;
    });
    await page.route('**/assets/next-*.js', (route) => arrival.then(() => route.continue()));
    await page.goto('/');
    await price(page).tap();
    const slip = page.getByRole('dialog', { name: 'Bet slip' });
    const button = page.getByRole('button', { name: 'Bet slip, 1', exact: true });
    await button.tap();
    // The price, such as 1.85, has to show while the code is still held back.
    await expect(slip).toContainText(/\d\.\d\d/);
    await slip.getByRole('button', { name: 'Close' }).tap();
    await expect(slip).toBeHidden();
    await button.tap();
    // The code comes only now, into a slip that has been closed and opened again without it.
    arrive();
    await expect(slip.getByRole('textbox', { name: 'Stake' })).toBeVisible();
  });

  test('what stands around the first prices comes also when its code gets lost on its way', async ({
    page,
  }) => {
    // After three dropped requests the route steps aside, and the fourth goes through. The pattern
    // names no file type, so a script and a style sheet of that name would both count.
    await page.route('**/assets/sportsbook-*', (route) => route.abort(), { times: 3 });
    await page.route('**/assets/top_of_home-*', (route) => route.abort(), { times: 4 });
    await page.goto('/');
    await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
    await expect(page.getByRole('heading', { name: 'Recommended matches' })).toBeVisible();
  });

  test('a lost script is loaded anew though the host stays silent when it is asked for it', async ({
    page,
  }) => {
    await page.clock.install();
    let asked = 0;
    await page.route('**/assets/start-*.js', (route) => {
      asked++;
      // The first request fails, the second is left without any answer, and from the third on the
      // host is reached.
      if (asked === 1) return route.abort();
      return asked === 2 ? undefined : route.continue();
    });
    await page.goto('/');
    // Each try moves the page's clock on by five seconds, so the client's time limit for the
    // silent request runs out without a real wait.
    await expect(async () => {
      await page.clock.runFor(5_000);
      expect(asked).toBeGreaterThan(2);
    }).toPass();
    await expect(price(page)).toBeVisible();
  });

  test('a lost style sheet is asked for again, and the page stays', async ({ page }) => {
    // Counts the documents that were loaded. One at the end means that the sheet was fetched again
    // without a reload of the page.
    let starts = 0;
    page.on('domcontentloaded', () => starts++);
    await page.route('**/assets/view-*.css', (route) => route.abort(), { times: 1 });
    await page.goto('/');
    const sheets = () =>
      page.evaluate(() => [...document.styleSheets].some(({ href }) => href?.includes('/view-')));
    await expect(price(page)).toBeVisible();
    await expect.poll(sheets).toBe(true);
    expect(starts).toBe(1);
  });
});

test('services that hang hold up nobody for long', async ({ page, sandbox }) => {
  // Neither colours nor the country are worth a wait, and least of all one at each start.
  sandbox.httpFaults.set('geo', 0);
  await page.goto('/');
  await expect(price(page)).toBeVisible();
  await page.reload();
  // The short limit is the point here: the second start may not wait for the silent service all
  // over again.
  await expect(price(page)).toBeVisible({ timeout: 3_500 });

  // Whatever is kept in this database has to go, or the next start could do without the service
  // that hangs. Browsers finish the deletion once no page holds the database open.
  await page.evaluate(() => indexedDB.deleteDatabase('app_main_box'));
  sandbox.httpFaults.set('v2', 0);
  await page.clock.install();
  const asked = page.waitForRequest(/config\.txt/);
  await page.reload();
  // The clock may run on only after the request has been made. Otherwise the 25 seconds could pass
  // before the client has begun to wait for its answer.
  await asked;
  await page.clock.runFor(25_000);
  await expect(notice(page, 'right back')).toBeVisible();
  sandbox.httpFaults.clear();
  await notice(page, 'right back').getByRole('button').click();
  await page.clock.resume();
  await expect(price(page)).toBeVisible();
});

for (const lost of ['config.txt', 'eng.json']) {
  test(`a first visit that loses its line before ${lost} says so, though no texts have come`, async ({
    page,
  }) => {
    // The texts stay away in both cases, so the notice has to do with words that the client brings
    // along.
    for (const file of [lost, 'english_texts']) await page.route(`**/${file}*`, () => {});
    // The page itself is loaded with GET and arrives, while a HEAD request to the same address is
    // left without an answer.
    await page.route('/', (route) => (route.request().method() === 'HEAD' ? undefined : route.continue()));
    await page.clock.install();
    const asked = page.waitForRequest(`**/${lost}*`);
    await page.goto('/');
    await asked;
    const again = notice(page, 'You’re offline').getByRole('button', { name: 'Try again' });
    await expect(async () => {
      await page.clock.runFor(5_000);
      // The short limit lets a failed look end quickly, so that the next try can move the clock
      // on.
      await expect(again).toBeVisible({ timeout: 100 });
    }).toPass();
  });
}

test('a newer version comes whole with the next start, and leaves open pages theirs', async ({
  page,
  sandbox,
}) => {
  const worker = await (await fetch(`${sandbox.origin}/sw.js`)).text();
  const publish = (version: string) => {
    // In the replacement, $& stands for the text that was found, so a version 'abc' becomes
    // 'oldabc'. The class on the body shows which version a page came from.
    const text = worker.replace('<body>', `<body class='${version}'>`).replace("VERSION = '", `$&${version}`);
    sandbox.routes.set('sw.js', () => new Body(text, 'text/javascript'));
  };
  publish('old');
  await page.goto('/');
  await page.evaluate(() => navigator.serviceWorker.ready);
  publish('new');
  await page.reload();
  await expect(price(page)).toBeVisible();
  await expect.poll(() => isInForce(page, 'new'), { timeout: 40_000 }).toBe(true);
  // The new version is in force by now, but the open document must still be the old one.
  await expect(page.locator('body')).toHaveClass('old');
  const file = page.evaluate(async () => {
    const older = (await caches.keys()).find((name) => name.startsWith('old')) ?? '';
    // The text "kept" is put into the older cache alone. If the page gets it back, the new worker
    // still serves open pages from the files of their own version.
    await (await caches.open(older)).put('/assets/gone.js', new Response('kept'));
    return (await fetch('/assets/gone.js')).text();
  });
  expect(await file).toBe('kept');
  await page.reload();
  await expect(page.locator('body')).toHaveClass('new');
  await expect(price(page)).toBeVisible();
});

test('a newer version that is published only in part leaves the older one in force', async ({
  page,
  sandbox,
}) => {
  const worker = await (await fetch(`${sandbox.origin}/sw.js`)).text();
  await page.goto('/');
  await page.evaluate(() => navigator.serviceWorker.ready);
  // An HTML page where a script is due: hosts often answer so for a file they don't have.
  sandbox.routes.set('late.js', () => new Body('<!doctype html>', 'text/html'));
  const newer = worker.replace("VERSION = '", '$&new').replace('FILES = [', '$&"/late.js",');
  sandbox.routes.set('sw.js', () => new Body(newer, 'text/javascript'));
  const ending = page.evaluate(async () => {
    const registration = await navigator.serviceWorker.ready;
    await registration.update();
    const { installing } = registration;
    // The first change of state decides: a worker that was installing becomes either installed or
    // redundant.
    await new Promise((resolve) => installing?.addEventListener('statechange', resolve, { once: true }));
    return installing?.state;
  });
  expect(await ending).toBe('redundant');
});

test('a file that gets lost once keeps no version from being stored', async ({ page, sandbox }) => {
  const worker = await (await fetch(`${sandbox.origin}/sw.js`)).text();
  let tries = 0;
  sandbox.routes.set('late.js', () =>
    tries++ ? new Body('', 'text/javascript') : new Body('<!doctype html>', 'text/html'),
  );
  // The added file becomes the first entry of the list, and the rest stays as it was.
  const whole = worker.replace('FILES = [', '$&"/late.js",');
  sandbox.routes.set('sw.js', () => new Body(whole, 'text/javascript'));
  await page.goto('/');
  await page.evaluate(() => navigator.serviceWorker.ready);
  // Two requests, one that got the wrong type and one that got a script: the worker asked again
  // once, and no more after that.
  expect(tries).toBe(2);
});

test('the page keeps the headers of its host from visit to visit', async ({ page }) => {
  const first = await page.goto('/');
  await page.evaluate(() => navigator.serviceWorker.ready);
  const second = await page.reload();
  // Makes sure that the second answer did come through the worker, as the comparison below would
  // otherwise say nothing about kept headers.
  expect(second?.fromServiceWorker()).toBe(true);
  const policy = 'content-security-policy';
  expect(second?.headers()[policy]).toContain('frame-ancestors');
  expect(second?.headers()[policy]).toBe(first?.headers()[policy]);
});

test('an exception at the start ends in a notice, and can be tried again', async ({ page, sandbox }) => {
  // The null survives JSON and hides the usual toString, so turning this value into text throws a
  // TypeError.
  sandbox.documents.settings.app = { site_id: { toString: null } };
  await page.goto('/');
  await expect(notice(page, 'right back').getByRole('button')).toBeVisible();
});

test('pages that the back-end has on the same host are left alone', async ({ page, sandbox }) => {
  sandbox.routes.set('receipt', () => new Body('Paid', 'text/html'));
  await page.goto('/');
  // With no worker active, the next address would go straight to the host, and the test would
  // prove nothing.
  await page.evaluate(() => navigator.serviceWorker.ready);
  await page.goto('/receipt');
  await expect(page.getByText('Paid')).toBeVisible();
});
