/*
 * Follows a suggested bet from the home page to the placed bet. The player asks for selections
 * that turn a stake of 10 into 60, adds them to the slip and places the bet there. The proof is
 * the balance in the sandbox: 50 less the stake of 10 leaves 40.
 */
import { expect, test } from './fixture';
import { logIn } from './log_in';

test('the assistant finds a bet that wins what the player names, and it is placed', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 50 });
  await page.goto('/');
  const tab = page.getByRole('tab', { name: 'Name your win' });
  // Blocks further down are built once the player is near.
  while (!(await tab.isVisible())) {
    await page.mouse.wheel(0, 500);
    await page.waitForTimeout(100);
  }
  await tab.tap();
  await page.getByLabel('Stake', { exact: true }).fill('10');
  await page.getByLabel('To win').fill('60');
  await page.getByRole('button', { name: 'Suggest selections' }).tap();
  await page.getByRole('button', { name: 'Add to bet slip' }).tap();
  const slip = page.getByRole('dialog', { name: 'Bet slip' });
  await slip.getByRole('textbox', { name: 'Stake' }).fill('10');
  await slip.getByRole('button', { name: 'Place bet', exact: true }).tap();
  await expect.poll(() => player.profile.balance).toBe(40);
});
