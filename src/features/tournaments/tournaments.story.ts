/*
 * Plays two journeys through the tournaments against a sandbox host: joining, earning points and
 * being paid, and finding one's own place in a long leaderboard. Failures, scores and the end of a
 * tournament are brought about through the sandbox, while the player's steps go through the page.
 * Each step builds on the state left by the one before.
 */
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { loseBetAnswer } from '../../../e2e/lose_bet_answer';

test('a player joins a tournament once, climbs with each stake, and is paid at its end', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox, { balance: 50 });
  await page.goto('/#/TournamentsPage');
  const card = page.getByRole('article').filter({ hasText: 'Clay Week Ladder' });
  await card.getByRole('button', { name: 'Join' }).tap();
  const question = page.getByRole('alertdialog');
  // Has to be set before the confirming tap, as it applies to the next join command.
  sandbox.control.get('failNext')?.({ command: 'join_to_tournament', code: 21 });
  await question.getByRole('button', { name: 'Join' }).tap();
  await expect(page.getByText('You haven’t joined yet')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();

  // The answer gets lost, and the client finds out whether the player has joined.
  loseBetAnswer(sandbox, 'join_to_tournament');
  await card.getByRole('button', { name: 'Join' }).tap();
  await question.getByRole('button', { name: 'Join' }).tap();
  // Waits until the sandbox has stopped accepting, which shows that the loss has taken place. Only
  // then is the loading state checked and the connection allowed again; the join must show as done
  // without another tap.
  await expect.poll(() => sandbox.orbel.accepting).toBe(false);
  await expect(card.locator('[data-loading]')).toBeVisible();
  sandbox.orbel.accepting = true;
  await expect(card.getByText('Joined')).toBeVisible();

  await card.getByRole('button', { name: 'Clay Week Ladder' }).tap();
  await page.getByRole('tab', { name: 'Leaderboard' }).tap();
  const me = page.getByRole('button', { name: /You/ });
  await expect(me).toContainText('0.0');
  // Takes 12 from the balance of 50, which leaves 38 and shows as 12.0 points.
  sandbox.accounts.move(player, -12);
  await page.getByRole('tab', { name: 'Prizes' }).tap();
  await expect(page.getByText('1st place')).toBeVisible();
  await page.getByRole('tab', { name: 'Leaderboard' }).tap();
  await expect(me).toContainText('12.0');

  const name = 'Clay Week Ladder';
  // The score is set before the tournament advances, so that it counts at the end.
  sandbox.control.get('scoreTournament')?.({ name, username: 'anna', points: 9_000 });
  sandbox.control.get('advanceTournament')?.({ name });
  // Polled, as the payment arrives some time after the advance: 38 + 2,000 = 2,038.
  await expect.poll(() => player.profile.balance).toBe(38 + 2_000);
});

test('in ten thousand places the player finds their own', async ({ page, sandbox }) => {
  await logIn(page, sandbox);
  const name = 'Harbour Lights Open';
  sandbox.control.get('scoreTournament')?.({ name, username: 'anna', points: 150 });
  // The Games tab used further down exists only for casino, so the address must name that product.
  await page.goto('/#/TournamentsPage?product=1');
  await page.getByRole('button', { name }).tap();
  await page.getByRole('tab', { name: 'Leaderboard' }).tap();
  const floating = page.getByRole('button', { name: /You/ });
  await floating.tap();
  // The floating button gives way once the player's own row has been scrolled into view.
  await expect(floating).toBeHidden();
  await expect(page.getByText('You', { exact: true })).toBeInViewport();
  await page.getByRole('tab', { name: 'Games' }).tap();
  const bison = page.getByRole('button', { name: 'Thunder Bison' });
  // The leaderboard was scrolled far down, yet the games must start with their own place in view.
  await expect(bison).toBeInViewport();

  // The game leads back to the tournament.
  await bison.tap();
  await page.getByRole('button', { name: 'About the game' }).tap();
  await page.getByRole('tab', { name: 'Tournaments' }).tap();
  await expect(page.getByRole('button', { name })).toBeVisible();
});
