/*
 * Plays the update flows in a real browser against a sandbox server. Each test sets the edition's
 * document first or changes it midway, and then looks at what the player gets to see. Some publish
 * a newer client and depend on the service worker's life cycle, so the order of loading,
 * publishing and reloading matters. Others replace the Android bridge or the page's clock before
 * the client starts.
 */
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { publish } from '../../../e2e/publish';

test('a version that is too old gives way to the newer one, also while its worker is busy, and only where there is one', async ({
  page,
  sandbox,
}) => {
  // Both numbers lie above the running version, which makes the update required and not just
  // recommended.
  sandbox.documents.edition.versions = { min: '99.0.0', current: '99.0.0' };
  const home = page.getByRole('region', { name: 'Offers' });
  await page.goto('/');
  await expect(home).toBeVisible();
  await page.evaluate(() => navigator.serviceWorker.ready);
  // A page loaded before its worker was active isn't controlled by it unless the worker claims it.
  // The second load makes sure that the older worker serves the page.
  await page.reload();
  await expect(home).toBeVisible();

  // The page leaves first: if it still found the newer version, the next one would have it already.
  await page.goto('about:blank');
  publish(sandbox, 'newer');
  await page.goto('/');
  await expect(page.getByText('Version 99.0.0')).toBeVisible();
  // A required update can't be left by going back; the tap on its button below relies on the page
  // still being there.
  await page.goBack();
  // Browsers keep the older worker until this picture has its answer.
  sandbox.httpFaults.set('slow', 0);
  // Ends in `.src` so that a plain string is handed back. Nothing waits for the picture, whose
  // request stays open in the meantime.
  await page.evaluate(() => Object.assign(new Image(), { src: '/slow/picture' }).src);
  await page.getByRole('button', { name: 'Update' }).tap();
  // The older worker is given some time to let go.
  await expect(home).toBeVisible({ timeout: 40_000 });
  await expect(page.locator('meta[name=version]')).toHaveAttribute('content', 'newer');
  await expect(page).toHaveURL('/');
  // Going back doesn't lead into the older version.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('poker that goes on in another tab keeps no version in use that is too old', async ({
  page,
  sandbox,
}) => {
  Object.assign(sandbox.documents.edition, {
    versions: { min: '99.0.0', current: '99.0.0' },
    options: { main_tabs: ['home', 'poker', 'menu'] },
  });
  await logIn(page, sandbox);
  await page.goto('/');
  await page.evaluate(() => navigator.serviceWorker.ready);
  // Not awaited yet: the same promise tells `publish` when the game is open and is awaited by the
  // test further down.
  const isPlaying = page.locator('iframe').waitFor();
  publish(sandbox, 'newer', { after: isPlaying });
  await page.reload();
  await page.getByRole('button', { name: 'Poker', exact: true }).tap();
  await isPlaying;
  await page.getByRole('button', { name: 'Home', exact: true }).tap();
  await expect(page.getByText('Version 99.0.0')).toBeVisible();
});

test('a newer version is offered once the player is at rest, and not over what they type', async ({
  page,
  sandbox,
}) => {
  sandbox.documents.edition.versions = { min: '0.0.0', current: '99.0.0' };
  await page.goto('/');
  await page.evaluate(() => navigator.serviceWorker.ready);
  // The promise's executor runs at once and puts the real `resolve` in here, so the test can
  // choose the moment at which the newer version gets through.
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  publish(sandbox, 'newer', { after: isAnswered });
  // Listens before the reload, or the request for the worker could pass unnoticed.
  const isAsked = new Promise((resolve) => {
    sandbox.server.on('request', ({ url }) => url === '/sw.js' && resolve(true));
  });
  await page.reload();
  await isAsked;
  await page.getByRole('button', { name: 'Log in' }).first().tap();
  const name = page.getByRole('textbox', { name: 'Username' });
  await name.fill('anna');
  answer();
  // True once the browser holds a newer worker that is installing or waiting. This separates "not
  // offered yet" from "not found yet".
  const hasNewer = () =>
    page.evaluate(async () => {
      const registration = await navigator.serviceWorker.getRegistration();
      return Boolean(registration?.installing || registration?.waiting);
    });
  await expect.poll(hasNewer).toBe(true);
  const offer = page.getByRole('button', { name: 'Update' });
  // Typing goes on after the newer version has been found, so the offer had its chance to appear
  // and must still stay away.
  await page.getByLabel('Password').first().fill('sandbox');
  await expect(offer).toBeHidden();
  // Leaving the login form puts the player at rest, and the offer may come.
  await page.goBack();
  await expect(name).toBeHidden();
  await expect(offer).toBeVisible();
});

test('older apps of the partner are named one by one, until none is left', async ({ page, sandbox }) => {
  // 'gone' is listed but not installed below, so the page has to skip it between the other two.
  sandbox.documents.edition.platforms = { android: { old_packages: ['one', 'gone', 'two'] } };
  await page.addInitScript(() => {
    const installed = new Set(['one', 'two']);
    // Takes the place of the Android bridge. It is set by an init script, which runs before the
    // client's own scripts on every load.
    Object.assign(globalThis, {
      installedApps: {
        isAppInstalled: async (name: string) => installed.has(name),
        getAppInfo: async (name: string) => ({ name, icon: '', versionName: '1.0', versionCode: 1 }),
        uninstallApp: async (name: string) => installed.delete(name),
      },
    });
  });
  await page.goto('/');
  for (const name of ['one', 'two']) {
    await expect(page.getByText(name, { exact: true })).toBeVisible();
    // The fake uninstall removes the name from the set, so the page's next search finds the
    // following app, and after 'two' none.
    await page.getByRole('button', { name: 'Uninstall old app' }).tap();
  }
  await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
});

test('a client that has come to its end since the last visit only leads to the new app', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
  const message = { type: 'download', where_less_than: '99.0.0', url: 'https://partner.example/app' };
  sandbox.documents.edition.extra_message = message;
  // Set on the context and not on the page, because the link opens in a page of its own.
  await page.context().route(message.url, (route) => route.fulfill({ body: 'The new app' }));
  await page.goto('/#/Game?gameId=10000');
  // The address before differs only in its hash, which doesn't load the document again. The reload
  // is what makes the client start anew.
  await page.reload();
  const dialog = page.getByRole('dialog', { name: 'We’ve moved to a new app' });
  await expect(dialog).toBeVisible();
  // Neither going back nor Escape may close the dialog; the tap that follows needs it to be open.
  await page.goBack();
  await page.keyboard.press('Escape');
  // Waits from before the tap, so the new page can't open unseen.
  const opened = page.context().waitForEvent('page');
  await dialog.getByRole('button', { name: 'Download the new app' }).tap();
  expect((await opened).url()).toBe(message.url);
  await expect(dialog).toBeVisible();
});

test('a client that comes to its end while the phone sleeps says so when it is taken out again', async ({
  page,
  sandbox,
}) => {
  // Has to come before the first load, so that the client reads the controlled clock from its
  // start.
  await page.clock.install();
  await page.goto('/');
  await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
  const message = { type: 'download', where_less_than: '99.0.0', url: 'https://partner.example/app' };
  sandbox.documents.edition.extra_message = message;
  // Eight hours are well over the one hour that must pass before a new session reads the
  // configuration again.
  await page.clock.setSystemTime(Date.now() + 8 * 3_600_000);
  // At first the phone finds no network.
  sandbox.httpFaults.set('v2', 503);
  sandbox.orbel.accepting = false;
  // Set up before the connections are dropped, so the failing request can't slip by. Awaiting it
  // proves that one try has failed before the network returns.
  const missed = page.waitForResponse(/config\.txt/);
  sandbox.orbel.dropAll();
  await missed;
  sandbox.httpFaults.clear();
  sandbox.orbel.accepting = true;
  await expect(page.getByRole('dialog', { name: 'We’ve moved to a new app' })).toBeVisible();
});
