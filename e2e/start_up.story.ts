import type { Page } from '@playwright/test';
import { expect, firstPrice as price, test } from './fixture';

const notice = (page: Page, title: string) => page.getByRole('alert').filter({ hasText: title });

test('a first start without configuration waits, says so, and goes on by itself', async ({
  page,
  sandbox,
}) => {
  sandbox.httpFaults.set('v2', 503);
  await page.goto('/');
  await expect(notice(page, 'offline')).toBeVisible();
  sandbox.httpFaults.clear();
  await expect(price(page)).toBeVisible();
});

test('a later start without network comes from what is kept', async ({ page, context }) => {
  await page.goto('/');
  await expect(price(page)).toBeVisible();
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
  const refreshed = () => page.waitForResponse(/config\.txt/).then((response) => response.finished());
  for (const _ of ['the copy is refreshed', 'the refreshed copy would be used']) {
    const refresh = refreshed();
    await page.reload();
    await refresh;
    await expect(price(page)).toBeVisible();
  }
});

test('a lost connection comes back with everything that was on screen', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  await page.goto('/');
  const id = Number(await price(page).getAttribute('data-id'));
  sandbox.orbel.dropAll();
  await expect(notice(page, 'Reconnecting')).toBeVisible();
  await expect(price(page)).toBeAttached();
  sandbox.world.setPrice(id, 8.88);
  await expect(notice(page, 'Reconnecting')).toBeHidden();
  await expect(price(page)).toContainText('8.88');
});

test('an edition that the back-end refuses is told so', async ({ page, sandbox }) => {
  sandbox.orbel.faults.set('validate_recaptcha', [29]);
  await page.goto('/');
  await expect(page.getByRole('alert').getByRole('button')).toBeVisible();
});
