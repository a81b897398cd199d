/*
 * Tries the controls of the kit in a real browser: accessibility in each theme, taps and drags,
 * tabs, carousels and animations. It takes `test` from Playwright and not from the fixture, so the
 * tests share one sandbox, started before the first and stopped after the last. Each test opens
 * `/dev/kit` anew with the control that it needs, and so depends on no other test.
 */
import { createRequire } from 'node:module';
import { expect, type Page, test } from '@playwright/test';
import type { AxeResults } from 'axe-core';
import type { Sandbox } from '../sandbox/core/sandbox';
import { startWithKit } from './kit_client';

/**
 * An ES module has no `require` of its own, so one is made to find the script's path among the
 * installed packages.
 */
const axe = createRequire(import.meta.url).resolve('axe-core/axe.min.js');

// One worker: the client is built once.
test.describe.configure({ mode: 'default' });

let sandbox: Sandbox;
test.beforeAll(async () => {
  sandbox = await startWithKit();
});
test.afterAll(() => sandbox.stop());

const open = (page: Page, control = 'all') => page.goto(`${sandbox.origin}/dev/kit?control=${control}`);
const choice = (page: Page, name: string) => page.getByRole('combobox', { name, exact: true });

/**
 * Needs axe in the page already. Only serious and critical violations count, and each element gets
 * an entry of its own: one rule broken by two buttons gives two lines, each with the rule's id and
 * the element's selector.
 */
async function findings(page: Page): Promise<string[]> {
  const { violations } = await page.evaluate<AxeResults>('axe.run({ resultTypes: ["violations"] })');
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target}`));
}

test.describe(() => {
  // The page runs no scripts but its own.
  test.use({ bypassCSP: true });

  test('every control can be used by everyone, in every theme', async ({ page }) => {
    // Gives the test three times the usual timeout, as axe goes through the whole page once for
    // each theme.
    test.slow();
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await open(page);
    // Comes after `open`, since loading a page drops the scripts that were added to the one
    // before.
    await page.addScriptTag({ path: axe });
    const themes = choice(page, 'Theme').locator('option');
    // `all()` doesn't wait for options to appear. Without this check an empty list would skip the
    // loop, and the test would pass with nothing examined.
    await expect(themes).toHaveCount(3);
    for (const theme of await themes.all()) {
      const name = await theme.textContent();
      await choice(page, 'Theme').selectOption(name);
      expect(await findings(page), `${name} theme`).toEqual([]);
    }
  });
});

test('a tap shows in the next frame, a resting finger too, and one that scrolls dims nothing', async ({
  page,
}) => {
  await open(page, 'norvo_button');
  const button = page.getByRole('button', { name: 'Deposit' });
  await button.scrollIntoViewIfNeeded();
  const box = await button.boundingBox();
  // The protocol sends the start, move and end of a touch one by one, which `tap` can't do: here a
  // finger has to rest and to move.
  const finger = await page.context().newCDPSession(page);
  // The finger is 9 pixels in from the button's top left corner. With `up` at 60 it is at 9 − 60,
  // which is 51 pixels above the button's top edge.
  const touch = (type: 'touchStart' | 'touchMove', up = 0) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: (box?.x ?? 0) + 9, y: (box?.y ?? 0) + 9 - up }],
    });
  const lift = () => finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });

  // The promise is wrapped in an object, because `evaluateHandle` would wait for a bare one, and
  // the tap that settles it is sent only afterwards.
  const tap = await button.evaluateHandle((element) => ({
    opacity: new Promise((resolve) => {
      const look = () => requestAnimationFrame(() => resolve(getComputedStyle(element).opacity));
      // Looks only after the button has heard of the tap.
      element.addEventListener('click', () => setTimeout(look), { once: true });
    }),
  }));
  await touch('touchStart');
  await lift();
  // A resting finger dims the button to 0.7. The limit of 0.8 lets the first frame be a little
  // short of that, but fails at full opacity.
  expect(Number(await tap.evaluate(({ opacity }) => opacity))).toBeLessThan(0.8);
  await expect(button).toHaveCSS('opacity', '1');

  await touch('touchStart');
  await expect(button).toHaveCSS('opacity', '0.7');
  // So long a move is a scroll and no tap: the button must be bright again while the finger is
  // still down.
  await touch('touchMove', 60);
  await expect(button).toHaveCSS('opacity', '1');
  await lift();
});

test('what a button does is read to its end, however narrow its place is', async ({ page }) => {
  await open(page, 'norvo_button');
  const text = page.getByText('Accept every change of odds and place this bet at once');
  // The text may not be cut off at the side, nor its parent's content below. Without a parent both
  // numbers are NaN, which compares as false, so the check fails.
  const isWhole = ({ scrollWidth, clientWidth, parentElement }: HTMLElement) =>
    scrollWidth <= clientWidth && Number(parentElement?.scrollHeight) <= Number(parentElement?.offsetHeight);
  expect(await text.evaluate(isWhole)).toBe(true);
});

test('tabs and their pages follow taps, keys and fingers', async ({ page }) => {
  await open(page, 'tab_bar');
  // Both are checked, since a tab can be selected while its page hasn't moved into view.
  const isShown = async (name: string) => {
    await expect(page.getByRole('tab', { name, selected: true })).toBeVisible();
    await expect(page.getByRole('tabpanel', { name })).toBeInViewport({ ratio: 0.9 });
  };
  await page.getByRole('tab', { name: 'Results' }).tap();
  await isShown('Results');
  await page.keyboard.press('ArrowRight');
  await isShown('Live');
  await page.getByRole('tabpanel', { name: 'Live' }).hover();
  await page.mouse.wheel(300, 0);
  await isShown('Prematch');

  // The layout turns round, and the page stays.
  await choice(page, 'Direction').selectOption('Right to left');
  await isShown('Prematch');
  await page.getByRole('tab', { name: 'Live' }).tap();
  // From right to left the next tab is on the left, so this key now leads from Live to Prematch,
  // as the wheel did before.
  await page.keyboard.press('ArrowLeft');
  await isShown('Prematch');
});

test('carousels go on by themselves, and take the height of their page', async ({ page }) => {
  // Has to come before the page loads, so that the carousel's timers run on the clock that the
  // test moves.
  await page.clock.install();
  await open(page, 'carousel');
  const slider = page.getByRole('region', { name: 'Boosted bets' }).first();
  await expect(slider).toContainText('1/3');
  await page.clock.runFor(6_000);
  await expect(slider).toContainText('2/3');

  const low = page.getByText('A low page');
  // Found by the low page inside it, so the locator holds only as long as that page stays in the
  // document after it has scrolled away.
  const strip = page.locator('[tabindex="0"]').filter({ has: low });
  await expect(strip).toHaveCSS('height', '60px');
  await low.hover();
  await page.mouse.wheel(300, 0);
  await page.clock.resume();
  await expect(strip).toHaveCSS('height', '140px');
});

test('what fades or folds away is gone in the end, and an amount is right once it has rolled', async ({
  page,
}) => {
  await open(page, 'animations');
  await page.getByRole('button', { name: 'Next' }).nth(1).tap();
  await expect(page.getByText('Page 2')).toBeVisible();
  // Being invisible isn't enough: the old page must have left the document.
  await expect(page.getByText('Page 1')).toHaveCount(0);

  const details = page.getByText('Each selection wins by itself.');
  await page.getByRole('button', { name: 'Details' }).tap();
  // Asks for the viewport, as text that a folded parent clips still counts as visible to
  // Playwright.
  await expect(details).not.toBeInViewport();
  await page.getByRole('button', { name: 'Details' }).tap();
  await details.scrollIntoViewIfNeeded();
  await expect(details).toBeInViewport({ ratio: 1 });

  await page.getByRole('button', { name: '– 999' }).tap();
  // The name holds the whole amount, whatever the single digits are doing: 12345.67 − 999 =
  // 11346.67.
  await expect(page.getByRole('img', { name: '11346.67 €' })).toBeVisible();
});
