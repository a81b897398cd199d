/*
 * Takes five pictures after a tap on a live match while messages from the server come late.
 */
import { expect, test, odds } from './fixture';
test(`zz`, async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  let delay = 0;
  // The delay is read as each message arrives, so the later 900 milliseconds hold back only what
  // comes after that.
  await page.routeWebSocket(/.*/, (ws) => { const server = ws.connectToServer(); server.onMessage((m) => { setTimeout(() => ws.send(m), delay); }); });
  await page.goto('/');
  await expect(odds(page).first()).toBeVisible();
  await page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true }).click();
  await page.waitForTimeout(1500);
  delay = 900;
  for (const n of [1]) {
    await page.getByRole('article').nth(n).getByRole('button').first().click();
    for (const t of [1, 2, 3, 4, 5]) { await page.waitForTimeout(300); await page.screenshot({ path: `/tmp/team/s${t}.png` }); }
  }
});
