/*
 * Plays the loyalty features in a browser against a sandboxed back-end: climbing a level, buying
 * for points, the bonus journey and the achievements. The tests set up a player with `logIn`, act
 * through roles and visible texts, and in places compare the sandbox's own record of the player
 * with what the page says. `loseAnswer` lets a command take effect and cuts the connection, to see
 * that the page finds out what happened and doesn't do it twice.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import type { Sandbox } from '../../../sandbox/core/sandbox';

/**
 * `exact` keeps a tab from matching when its name merely contains the words.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

const answer = (page: Page, question: string, text: string) =>
  page.getByRole('alertdialog', { name: question }).getByRole('button', { name: text }).tap();

/** The back-end does what it is told, and the connection is gone before it can say so. */
function loseAnswer(sandbox: Sandbox, command: string): void {
  // The handler is fetched before it is replaced, or the new one would call itself. The
  // replacement stays: each later call of the same command in that sandbox drops the connection
  // too.
  const carryOut = sandbox.orbel.commands.get(command);
  sandbox.orbel.commands.set(command, (params, client) => {
    carryOut?.(params, client);
    sandbox.control.get('dropConnections')?.({});
  });
}

/** A player with points to spend. */
const GOLD = { loyalty_level_id: 7, loyalty_level_name: '7', loyalty_point: 7_000 };

test('who climbs to another level is told so, and activates what it brings', async ({ page, sandbox }) => {
  // 240 points with 10.00 to go put the next level at 250, so the 20 points given below, 260 in
  // all, are enough to reach it.
  await logIn(page, sandbox, { loyalty_point: 240 });
  await page.goto('/#/BonusesPage');
  await tab(page, 'Loyalty programme').tap();
  await expect(page.getByText('10.00 XP until Bronze 2')).toBeVisible();

  sandbox.control.get('givePoints')?.({ username: 'anna', points: 20 });
  await expect(page.getByRole('heading', { name: 'Bronze 2' })).toBeVisible();
  // This must come before the tap, as the command is sent by it.
  loseAnswer(sandbox, 'claim_loyalty_benefit');
  await page.getByRole('button', { name: 'Activate', exact: true }).tap();
  // The longer timeout leaves room for the page to connect again and learn that the reward was
  // given.
  await expect(page.getByText('Your reward is waiting in your bonuses.')).toBeVisible({ timeout: 30_000 });
  await expect(page.getByRole('button', { name: 'Activated' })).toBeDisabled();
  await page.getByRole('tab', { name: /^Sports/ }).tap();
  await expect(page.getByRole('heading', { name: 'Free bet', exact: true })).toBeVisible();
  // Nobody is told of a new level on a page like this: it would cover a form or a payment.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Free bet', exact: true })).toBeVisible();
  // The news has waited through the reload: `NewLevels` compares the stored level with the
  // player's and stores the new one only after telling. Once the player has left the page, the
  // dialog comes.
  await page.goBack();
  await answer(page, 'Loyalty programme', 'OK');
});

test('something is bought for points, and followed to the door', async ({ page, sandbox }) => {
  // The later key wins over the one in `GOLD`, which leaves 2,000 points.
  const player = await logIn(page, sandbox, { ...GOLD, loyalty_point: 2_000 });
  await page.goto('/#/BonusesPage');
  await tab(page, 'Exchange shop').tap();
  const buy = async (name: string) => {
    await page.getByRole('article').filter({ hasText: name }).getByRole('button', { name: 'Buy' }).tap();
    await answer(page, 'Buy this item?', 'Confirm');
  };
  await buy('Match ball');
  await answer(page, 'Your order didn’t go through', 'OK');
  await buy('Matchday scarf');
  await expect(page.getByText('Your order is placed')).toBeVisible();
  // 1,150 points are gone over both attempts, the refused one and the placed one. The toast is
  // awaited first, so the order has been carried out when the record is read.
  expect(player.profile.loyalty_point).toBe(850);
  await page.getByRole('button', { name: 'Orders' }).tap();
  await expect(page.getByRole('article').getByText('In progress')).toBeVisible();
});

test('an order whose answer is lost is found, and costs its points once', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, GOLD);
  // By a link, before the back-end has said that there is such a programme.
  sandbox.orbel.roundTrip = 1_000;
  await page.goto('/bonuses/loyalty');
  await expect(tab(page, 'Loyalty programme')).toHaveAttribute('aria-selected', 'true');
  // The slow answers were for the opening of the page; the rest of the test runs without the
  // delay.
  sandbox.orbel.roundTrip = 0;
  await tab(page, 'Exchange shop').tap();
  await page.getByRole('article').filter({ hasText: '20 free spins' }).getByRole('button').tap();
  loseAnswer(sandbox, 'create_shop_order');
  await answer(page, 'Buy this item?', 'Confirm');
  await expect(page.getByText('Your order is placed')).toBeVisible({ timeout: 30_000 });
  // The spins cost 250 of 7,000 points. An order sent a second time after the lost answer would
  // leave 6,500.
  expect(player.profile.loyalty_point).toBe(6_750);
});

test('a journey shows what is done, and what is next', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox);
  sandbox.accounts.move(player, -5);
  await page.goto('/#/ProfilePage');
  await page.getByRole('button', { name: 'Bonus journey' }).tap();
  const step = page.getByRole('listitem').filter({ hasText: 'Place three bets' });
  await expect(step.getByText('In progress')).toBeVisible();
  await step.getByRole('button', { name: 'The first one' }).tap();
  await answer(page, 'Well begun.', 'Got it');
  // Finishing the first stage doesn't unlock the next one.
  await expect(step.getByRole('button', { name: 'Three in all' })).toBeDisabled();
});

test('a link to the achievements shows them, by the partner’s page where the back-end has none', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox);
  sandbox.accounts.move(player, -5);
  await page.goto('/achievements');
  await expect(page.getByText('1 / 4')).toBeVisible();
  await page.getByRole('button', { name: 'Ten bets' }).tap();
  await expect(page.getByRole('alertdialog', { name: 'Ten bets' })).toContainText('1 / 10');

  // Without this handler the back-end has no answer for achievements, and the same address must
  // lead to the partner's page in a frame.
  sandbox.orbel.commands.delete('get_achievements');
  await page.goto('/achievements');
  await expect(page.frameLocator('iframe').getByText('A hundred rounds')).toBeVisible();
});
