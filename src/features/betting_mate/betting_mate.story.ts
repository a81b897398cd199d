/*
 * Drives the assistant's block in a browser as a logged-in player of the sandbox. One test goes
 * from a named win to a placed bet and checks the balance that the sandbox holds. The other starts
 * a match and lengthens a multiple, and checks what the page shows. Elements are found mostly by
 * role and English label, so a changed wording breaks these tests.
 */
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';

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
  // A stake of 10 that is to win 60 asks for total odds of 6.
  await page.getByLabel('Stake', { exact: true }).fill('10');
  await page.getByLabel('To win').fill('60');
  await page.getByRole('button', { name: 'Suggest selections' }).tap();
  await page.getByRole('button', { name: 'Add to bet slip' }).tap();
  const slip = page.getByRole('dialog', { name: 'Bet slip' });
  await slip.getByRole('textbox', { name: 'Stake' }).fill('10');
  await slip.getByRole('button', { name: 'Place bet', exact: true }).tap();
  // 50 less the stake of 10. It is polled because the sandbox books the bet some time after the
  // tap.
  await expect.poll(() => player.profile.balance).toBe(40);
});

test('a selection that is added comes into sight, and a match that begins is marked as live', async ({
  page,
  sandbox,
}) => {
  const { world, control } = sandbox;
  world.freeze(true);
  control.get('setLayout')?.({ page: 'homepage', layout: [{ name: 'BettingMateWidget' }] });
  await logIn(page, sandbox);
  await page.goto('/');
  const card = page.getByRole('article').first();
  await expect(card).toBeVisible();
  const selection = await card.locator('[data-id]').first().getAttribute('data-id');
  // Finds the game through the selection's id on the card, so it is the shown match that begins.
  world.kickOff(world.find(Number(selection))?.game.data.id ?? 0);
  await expect(card.getByText('Live', { exact: true })).toBeVisible();

  await page.getByRole('tab', { name: 'Multiples' }).tap();
  await page.getByRole('button', { name: 'View 3 selections' }).tap();
  const rows = page.getByRole('listitem').filter({ has: page.getByRole('button', { name: /^Remove: / }) });
  // The multiple opens with three selections, and each tap adds one.
  for (const count of [4, 5]) {
    await page.getByRole('button', { name: 'Add a selection' }).tap();
    await expect(rows).toHaveCount(count);
  }
  await expect(rows.last()).toBeInViewport({ ratio: 0.99 });
});
