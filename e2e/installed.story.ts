import { expect, odds, test } from './fixture';
import { logIn } from './log_in';

/** What iPhones keep below a client on the home screen, for swipes that leave it. */
const SWIPES = 34;

test('on the home screen, nothing that can be tapped lies where the phone takes swipes', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox);
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: SWIPES } });
  const end = (page.viewportSize()?.height ?? 0) - SWIPES;
  const endOf = (selector: string) =>
    page
      .locator(selector)
      .last()
      .evaluate((element) => element.getBoundingClientRect().bottom);

  await page.goto('/');
  await odds(page).first().tap();
  await page.goto('/#/LiveCalendarPage');
  await expect.poll(() => endOf('[aria-label^="Bet slip"]')).toBe(end - 16);
  await page.goto('/#/ChatPage');
  await page.locator('iframe').waitFor();
  await expect.poll(() => endOf('iframe')).toBe(end);
});

test('on the home screen, where the client stands upright, a film that fills the screen can be turned', async ({
  page,
  sandbox,
}) => {
  await page.addInitScript(() => {
    const { matchMedia } = globalThis;
    globalThis.matchMedia = (query) => matchMedia(query.replace('display-mode: browser', 'not all'));
    Object.assign(ScreenOrientation.prototype, {
      lock: async (to: string) => document.documentElement.setAttribute('data-turns', to),
    });
  });
  await logIn(page, sandbox);
  await page.goto('/#/Statistic');
  await page.locator('iframe').evaluate((film) => film.requestFullscreen());
  await expect(page.locator('html[data-turns=any]')).toHaveCount(1);
});
