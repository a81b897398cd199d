import type { Page } from '@playwright/test';
import { expect, test } from './fixture';

const sports = (page: Page) => page.getByRole('list', { name: 'Sports' }).getByRole('listitem');

test('what is pinned in one tab is not lost to the other', async ({ page, context, sandbox }) => {
  sandbox.world.freeze(true);
  const other = await context.newPage();
  for (const tab of [page, other]) {
    await tab.goto('/');
    await tab.getByRole('button', { name: 'Live', exact: true }).click();
    await expect(sports(tab).first()).toBeVisible();
  }
  const pin = (tab: Page, sport: string) =>
    tab.getByRole('button', { name: `Keep ${sport} in front` }).click();
  await pin(page, 'Basketball');
  await expect(sports(other).first()).toContainText('Basketball');
  await pin(other, 'Tennis');
  for (const tab of [page, other]) {
    await expect(sports(tab).getByRole('button', { name: /front$/, pressed: true })).toHaveCount(2);
  }
});
