/*
 * Checks that the browser's history and the client's pages stay in step through going back and
 * forward, reloads, typed addresses and a history that a foreign page has filled, and that lost
 * code or styles are fetched again. All stories share one sandbox, so what one of them changes in
 * it, such as the frozen world, is still there for the next. Several read `history.state`, in
 * which `depth` is 0 on the first page and 1 a step further.
 */
import { expect, type Page, test } from '@playwright/test';
import type { Sandbox } from '../sandbox/core/sandbox';
import { draw } from './draw';
import { startWithKit } from './kit_client';

// One worker: the client is built once.
test.describe.configure({ mode: 'default' });

/**
 * Filled by `beforeAll`, so only code that runs within a test or a later hook may read it.
 */
let sandbox: Sandbox;
test.beforeAll(async () => {
  sandbox = await startWithKit();
});
test.afterAll(() => sandbox.stop());

/** The kit page has a bottom bar to show, too. */
const bottomBar = (page: Page) => page.getByRole('navigation', { name: 'Main sections' }).first();
const tab = (page: Page, name: string) => bottomBar(page).getByRole('button', { name, exact: true });

test('the back button closes a dialog, a sheet, a page and a tab, one by one', async ({ page }) => {
  await page.goto(sandbox.origin);
  await tab(page, 'Live').tap();
  // Nobody types an address before the tab has its entry in the browser's history.
  await expect(page).toHaveURL(/LivePage$/);
  // Only the hash changes, so the document stays, and the client has to notice the new address by
  // itself.
  await page.evaluate(() => {
    location.hash = '#/KitPage';
  });
  // All controls of the kit at once keep a slow machine busy.
  await page.getByRole('combobox', { name: 'Control' }).selectOption('Dialog');
  await page.getByRole('button', { name: 'Short' }).tap();
  const sheet = page.getByRole('dialog', { name: 'Short sheet' });
  await sheet.getByRole('button', { name: 'Choose another date' }).tap();
  const dialog = page.getByRole('dialog', { name: 'Choose a date' });
  await expect(dialog).toBeVisible();

  // Four steps led here: Live, the kit page, the sheet and the dialog. Each step back must undo
  // just one of them, and the reload halfway must not lose the two that are left.
  await page.goBack();
  await expect(dialog).toBeHidden();
  await expect(sheet).toBeVisible();
  await page.goBack();
  await expect(sheet).toBeHidden();
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Kit' })).toBeVisible();
  await page.goBack();
  await expect(tab(page, 'Live')).toHaveAttribute('aria-current', 'page');
  await page.goBack();
  await expect(tab(page, 'Home')).toHaveAttribute('aria-current', 'page');
});

test('a page that was opened from a sheet comes back by going forward, and after a reload', async ({
  page,
}) => {
  await page.goto(`${sandbox.origin}/#/KitPage`);
  await page.getByRole('combobox', { name: 'Control' }).selectOption('Dialog');
  await page.getByRole('button', { name: 'Short' }).tap();
  await expect(page.getByRole('dialog', { name: 'Short sheet' })).toBeVisible();
  // This address differs from the open one in nothing but its hash, so the browser loads no new
  // document, and the sheet is still open when the page comes.
  await page.goto(`${sandbox.origin}/#/SettingsPage`);
  const settings = page.getByRole('heading', { name: 'Settings' });
  await expect(settings).toBeVisible();
  await expect(page).toHaveURL(/SettingsPage$/);
  await page.goBack();
  await expect(settings).toBeHidden();
  await page.goForward();
  await expect(settings).toBeVisible();
  await page.reload();
  await expect(settings).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Kit' })).toBeVisible();
});

test('what opens in the moment of a reload leads nobody out of the client', async ({ page }) => {
  await page.goto(sandbox.origin);
  await expect(tab(page, 'Home')).toBeVisible();
  // Browsers leave this behind when a page opens during a reload: the state of an entry that never came to be.
  await page.evaluate(() => history.replaceState({ depth: 1, place: 1 }, ''));
  await page.reload();
  await tab(page, 'Live').tap();
  // Home counts as 0 again and Live as 1. A client that believed the state left behind would count
  // on from there and arrive at 2.
  await expect.poll(() => page.evaluate(() => history.state?.depth)).toBe(1);
  await page.goBack();
  await expect(tab(page, 'Home')).toHaveAttribute('aria-current', 'page');
});

test('whoever enters the address that is open already stays there, and “back” leads on', async ({ page }) => {
  // As on most iPhones.
  await page.addInitScript(() => Object.defineProperty(globalThis, 'navigation', { value: undefined }));
  await page.goto(sandbox.origin);
  await tab(page, 'Live').tap();
  await expect(page).toHaveURL(/LivePage$/);
  // Going to the address that is open already replaces the current entry, and the state that the
  // client had put there is lost with it.
  await page.evaluate(() => location.assign(location.href));
  // The client has to write its state anew, at the same depth as before. Going back earlier would
  // test an entry that it hasn't yet taken over.
  await page.waitForFunction(() => history.state?.id && history.state.depth === 1);
  await page.goBack();
  await expect(tab(page, 'Home')).toHaveAttribute('aria-current', 'page');
});

test('who comes back to a browser that the phone has ended finds the page of its address', async ({
  page,
}) => {
  await page.goto(`${sandbox.origin}/#/SettingsPage`);
  const title = page.getByRole('heading', { name: 'Settings' });
  await title.waitFor();
  // The `id` is there once the client has written its state, and the reload must not come before
  // that.
  await page.waitForFunction(() => history.state?.id);
  // Its history is still there, but nothing that its tabs have stored.
  await page.evaluate(() => addEventListener('pagehide', () => sessionStorage.clear()));
  // The listener empties the storage while the page is being left, so even what was stored at the
  // last moment is gone. `history.state` outlives that, and points to things that can't be found
  // any more.
  await page.reload();
  await expect(title).toBeVisible();
});

test('the back button still closes pages after a foreign page has filled the history', async ({ page }) => {
  const open = (name: string) => page.goto(`${sandbox.origin}/#/${name}`);
  await page.goto(sandbox.origin);
  await open('SettingsPage');
  const settings = page.getByRole('heading', { name: 'Settings' });
  await expect(settings).toBeVisible();
  // Each new hash in the frame adds an entry to the history of the whole tab. Chromium keeps fifty
  // of them, so sixty push out the entries of Home and Settings. The short pause lets each hash
  // become an entry of its own.
  await page.evaluate(async () => {
    const frame = document.createElement('iframe');
    frame.src = '/return.html';
    document.body.append(frame);
    await new Promise((go) => frame.addEventListener('load', go));
    for (let step = 0; step < 60; step++) {
      frame.contentWindow?.location.assign(`#${step}`);
      await new Promise((go) => setTimeout(go, 10));
    }
    frame.remove();
  });
  // The client's own button can't count on an entry of Home to go back to, and must close the page
  // all the same.
  await page.getByRole('button', { name: 'Back' }).tap();
  await expect(settings).toBeHidden();
  // The browser can be late to tell what it has forgotten. Nobody types an address as fast as that.
  await expect.poll(() => page.evaluate(() => history.state?.depth)).toBe(0);
  await open('KitPage');
  const kit = page.getByRole('heading', { name: 'Kit' });
  await expect(kit).toBeVisible();
  await page.goBack();
  await expect(kit).toBeHidden();
});

test('a page whose styles got lost once on the way opens with them, a little later', async ({ page }) => {
  // Only the first request fails. The client has to ask a second time without anybody's help.
  await page.route(/\/login-.*css$/, (route) => route.abort(), { times: 1 });
  await page.goto(`${sandbox.origin}/#/LoginPage`);
  const field = page.getByLabel('Email or username');
  await expect(field).toBeVisible();
  // A field without styles would be visible, too, but only about half as high. The height is what
  // proves that the styles have arrived.
  expect((await field.boundingBox())?.height).toBeGreaterThan(40);
});

test('a page whose code got lost on the way opens at the next try, and nothing else is lost', async ({
  page,
}) => {
  const code = /\/sportsbook-.*js$/;
  await page.route(code, (route) => route.abort());
  // Counts how often the document loads. `goto` accounts for one; a client that reloaded itself to
  // get the code would make it two, and lose whatever else was open.
  let starts = 0;
  page.on('load', () => starts++);
  await page.goto(`${sandbox.origin}/#/SportPage`);
  const again = page.getByRole('button', { name: 'Try again' });
  await expect(again).toBeVisible();
  await page.unroute(code);
  await again.tap();
  await expect(page.getByRole('article').filter({ visible: true }).first()).toBeVisible();
  expect(starts).toBe(1);
});

test('the bottom bar and the slip come before a long list for whoever has no finger', async ({ browser }) => {
  // With a mouse and a keyboard.
  const page = await browser.newPage({ isMobile: false, hasTouch: false });
  await page.goto(sandbox.origin);
  await tab(page, 'Live').click();
  const price = page.getByRole('article').getByRole('button', { name: /\d\.\d\d/ });
  await price.filter({ visible: true }).first().click();
  await page.reload();
  await expect(price.first()).toBeAttached();
  const focus = page.locator(':focus');
  // Nine presses are the limit, so that a missing link can't keep the loop going. Enter then lands
  // on something else, and the expectation after it fails.
  for (
    let presses = 0;
    presses < 9 && !(await focus.filter({ hasText: 'Skip to bet slip' }).count());
    presses++
  ) {
    await page.keyboard.press('Tab');
  }
  await page.keyboard.press('Enter');
  await expect(focus).toHaveAccessibleName('Bet slip, 1');

  // Keys go on in the tab that a link leads to.
  await tab(page, 'Home').click();
  await page.getByRole('button', { name: 'More: Live matches' }).press('Enter');
  await expect(focus).toHaveAccessibleName('Live');

  // A strip that is longer than the window.
  const last = page.getByRole('list', { name: 'Sports' }).getByRole('button').last();
  await page.getByRole('list', { name: 'Sports' }).hover();
  await expect(last).not.toBeInViewport();
  // The wheel turns by 3000 pixels downwards and by none sideways, and still has to bring the end
  // of the strip into view.
  await page.mouse.wheel(0, 3_000);
  await expect(last).toBeInViewport();
  // `browser.newPage` has made a context for this page alone, which closes along with it.
  await page.close();
});

test('a tab keeps its place while another is open, and the bar makes room for scrolling', async ({
  page,
}) => {
  // The text of a match serves as the mark of a place in the list, so it must not change while the
  // story compares it.
  sandbox.world.freeze(true);
  await page.goto(sandbox.origin);
  await tab(page, 'Live').tap();
  const bar = bottomBar(page);
  // Gives the text of the match at a fixed point of the window, or `undefined` if there is none at
  // either height. The same text later means the same place in the list.
  const inSight = () =>
    page.evaluate(() => {
      const at = (y: number) => document.elementFromPoint(195, y)?.closest('article')?.textContent;
      // At 400, there can be the name of a competition.
      return at(400) ?? at(460);
    });
  await expect.poll(inSight).toBeTruthy();
  const first = await inSight();

  await draw(page, 600, 100);
  await expect(bar).not.toBeInViewport();
  // The list rolls on for a while, and the bar makes room for that, too.
  const place = () => page.evaluate(() => document.elementFromPoint(195, 400)?.getBoundingClientRect().top);
  let last: number | undefined;
  // Compares the place with that of the call before, so the first call can only give false, and it
  // takes a second one with the same number to call it rest. Two calls that find nothing don't
  // count.
  const isAtRest = async () => {
    const before = last;
    last = await place();
    return last !== undefined && last === before;
  };
  await expect.poll(isAtRest).toBe(true);
  // Keys find the bar all the same.
  await tab(page, 'Menu').focus();
  await expect(bar).toBeInViewport({ ratio: 1 });
  await draw(page, 600, 100);
  await expect(bar).not.toBeInViewport();
  // Thirty pixels the other way, after strokes of five hundred, are enough to bring the bar back.
  await draw(page, 300, 330);
  await expect(bar).toBeInViewport({ ratio: 1 });
  await expect.poll(isAtRest).toBe(true);
  // Read only at rest: while the list still rolls, this would be a place that it merely passes.
  const scrolledTo = await inSight();
  expect(scrolledTo).not.toBe(first);
  await tab(page, 'Menu').tap();
  await tab(page, 'Live').tap();
  await expect.poll(inSight).toBe(scrolledTo);
});

test('a sheet follows the finger, and stays or goes as that lets go of it', async ({ page }) => {
  await page.goto(`${sandbox.origin}/dev/kit?control=dialog`);
  // The place is read once, and the taps go to the point 20 pixels inside its corner. A tap on the
  // button itself would wait until nothing covers it, but the sheet does so after the first.
  const { x = 0, y = 0 } =
    (await page.getByRole('button', { name: 'Longer than the screen' }).boundingBox()) ?? {};
  // The second of two quick taps doesn't close the sheet again.
  for (const _ of [1, 2]) await page.touchscreen.tap(x + 20, y + 20);
  const sheet = page.getByRole('dialog');
  await expect(sheet).toBeInViewport({ ratio: 0.99 });
  // The first pull ends at 500 and must leave the sheet open; the second goes on to 700 and must
  // close it.
  await draw(page, 100, 500, 120);
  await expect(sheet).toBeInViewport({ ratio: 0.99 });
  await draw(page, 100, 700);
  await expect(sheet).toBeHidden();
});
