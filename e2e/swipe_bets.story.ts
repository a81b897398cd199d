/*
 * Plays the swipe page through to a placed bet: one card is skipped by its button, the next is
 * swiped with raw touch events.
 */
import { expect, test } from './fixture';
import { logIn } from './log_in';

test('a swiped price is on the slip, and the bet is placed', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 50 });
  await page.goto('/#/SwipeBetsPage');
  // The locator is looked up anew at each use, so after the skip it means the next card.
  const card = page.getByRole('article').filter({ visible: true }).last();
  await expect(card.getByRole('button', { name: 'Skip' })).toBeVisible();
  const first = await card.textContent();
  await card.getByRole('button', { name: 'Skip' }).tap();
  await expect(card).not.toHaveText(first ?? '');

  const devTools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x, y: 260 }],
    });
  await touch('touchStart', 195);
  // Nine moves from 185 down to 105, so the finger ends 90 pixels left of its start at 195.
  for (let x = 185; x > 100; x -= 10) await touch('touchMove', x);
  await touch('touchEnd');
  await page.getByRole('button', { name: 'Bet slip, 1', exact: true }).tap();
  const slip = page.getByRole('dialog', { name: 'Bet slip' });
  await slip.getByRole('textbox', { name: 'Stake' }).fill('5');
  await slip.getByRole('button', { name: 'Place bet', exact: true }).tap();
  // 50 less the stake of 5.
  await expect.poll(() => player.profile.balance).toBe(45);
});
