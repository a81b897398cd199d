/*
 * Makes a current browser behave like an older one, and checks that the client can still be used.
 * One story spoils newer features in the style sheets on their way, the other makes `CSS.supports`
 * deny everything.
 */
import { expect, test } from './fixture';

// The service worker would serve its copy of the client, with all styles as they are.
test.use({ serviceWorkers: 'block' });

test('a phone that gets no newer browser shows one page at a time', async ({ page }) => {
  await page.route('**/*.css', async (route) => {
    const response = await route.fetch();
    const unknown = /content-visibility|transition-behavior|@starting-style/g;
    // `$&` is what was found, so `content-visibility: hidden` turns into
    // `content-visibility-unknown: hidden`, and browsers skip what they don't know.
    await route.fulfill({ response, body: (await response.text()).replace(unknown, '$&-unknown') });
  });
  await page.goto('/');
  const [offers, live] = [
    page.getByRole('region', { name: 'Offers' }),
    page.getByRole('button', { name: 'Live', exact: true }),
  ];
  await expect(offers).toBeVisible();
  await live.tap();
  await expect(offers).toBeHidden();

  await page.evaluate(() => location.assign('#/LoginPage'));
  await expect(page.getByRole('heading', { name: 'Log in' })).toBeVisible();
  await expect(live).toBeHidden();
  await page.goBack();
  await expect(live).toBeVisible();
});

test('a browser that can’t mix colours shows fields and buttons all the same', async ({ page }) => {
  // Runs before any code of the page, so the client gets false from its first check on.
  await page.addInitScript(() => {
    CSS.supports = () => false;
  });
  await page.goto('/#/LoginPage');
  const outline = page.getByLabel('Email or username').locator('xpath=..').locator('fieldset');
  // Mixed by the browser itself, it would be a `color(srgb …)`.
  await expect(outline).toHaveCSS('border-top-color', /^rgba\(255, 255, 255, 0\.\d+\)$/);
});
