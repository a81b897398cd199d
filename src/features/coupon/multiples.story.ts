/*
 * Takes a ready-made multiple through the browser from offer to accepted bet, against the sandbox
 * back-end. The first test bets on the multiple's own page, loses the answer, reloads, and then
 * follows the bet to its payout. The second puts the multiple on the slip and bets there after a
 * pause in betting. Both start with a balance of 100, so the balance at the end shows what has
 * been staked.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { loseBetAnswer } from '../../../e2e/lose_bet_answer';
import type { Sandbox } from '../../../sandbox/core/sandbox';

const NAME = 'Favourites tonight';
/**
 * Matches by name on whichever page is open, as a preview or as a full card. One card at most may
 * match at a time: Playwright refuses to click when a locator finds several.
 */
const card = (page: Page) => page.getByRole('article').filter({ hasText: NAME });
const place = (page: Page) => card(page).getByRole('button', { name: 'Place bet' });

/**
 * Calls the sandbox's command directly, without the page, and reads only the first multiple of the
 * answer. With none in it, the list is empty.
 */
async function selectionsOf({ orbel }: Sandbox): Promise<{ MatchId: number; SelectionId: number }[]> {
  const answer = await orbel.commands.get('get_predefined_multiples')?.({}, {} as never);
  const { details } = answer as { details: { Selections: { MatchId: number; SelectionId: number }[] }[] };
  return details[0]?.Selections ?? [];
}

test('the multiple of the day is a bet with a bonus, placed once and paid as promised', async ({
  page,
  sandbox,
}) => {
  const { world, orbel, control } = sandbox;
  world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 100 });
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'Prematch', exact: true }).click();
  // The card on the sport page leads to the page where each multiple has a stake.
  await page.getByRole('button', { name: 'Multiple of the day' }).scrollIntoViewIfNeeded();
  await place(page).click();
  await expect(page.getByRole('article')).toHaveCount(3);

  const stake = card(page).getByRole('textbox', { name: 'Stake' });
  await expect(place(page)).toBeDisabled();
  // 300 is more than the balance of 100 and brings up the deposit notice; 10 is within it.
  await stake.fill('300');
  await expect(card(page).getByRole('button', { name: 'Deposit now' })).toBeVisible();
  await stake.fill('10');
  const win = Number(
    (await card(page).getByTestId('BetFigure_POTENTIAL_WINNINGS').textContent())?.match(/[\d.]+/),
  );

  loseBetAnswer(sandbox);
  // The second click must not bet again: the balance of 90 below means that 10 was taken once.
  await place(page).dblclick();
  await expect(card(page).getByText('Checking on your bet')).toBeVisible();
  await expect(stake).toBeHidden();
  orbel.accepting = true;
  // The message stands for a few seconds only: the test can't wait for a slow page.
  await page.reload({ waitUntil: 'commit' });
  await expect(page.getByText('Your bet is placed')).toBeVisible();
  // An accepted bet drops its stake, so the field that comes back after the reload is empty.
  await expect(stake).toHaveValue('');
  expect(player.profile.balance).toBe(90);

  for (const { MatchId, SelectionId } of await selectionsOf(sandbox)) {
    // Each score has to make its selection win, as one lost selection would lose the whole
    // multiple: 99:1 for P1, and 1:99 for the rest.
    const [home, away] = world.find(SelectionId)?.selection.type === 'P1' ? [99, 1] : [1, 99];
    world.kickOff(MatchId);
    world.setScore(MatchId, home, away);
    world.endGame(MatchId);
  }
  // The payout needn't be there as soon as the last game ends, so the balance is polled.
  await expect.poll(() => player.profile.balance).toBeCloseTo(90 + win, 2);
  // The payout is in hundredths: a win of 25.5 is expected as 2550.
  expect(await control.get('bets')?.({ username: player.profile.username })).toMatchObject({
    bets: [{ state: 'won', payout: Math.round(win * 100) }],
  });
});

test('where the slip has a place for it, the multiple goes there', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  await sandbox.control.get('offerEveryBet')?.({});
  const player = await logIn(page, sandbox, { balance: 100 });
  await page.goto('/#/PredefinedMultiplesPage');
  await place(page).click();
  await expect(card(page).getByRole('button', { name: 'Added to bet slip' })).toBeDisabled();
  // The 3 is the number of selections in the multiple, which the slip's button counts although the
  // player has added nothing else.
  const open = page.getByRole('button', { name: 'Bet slip, 3', exact: true });
  await open.click();
  const slip = page.getByRole('dialog', { name: 'Bet slip' });
  await expect(slip.getByRole('tab', { name: 'Multiple of the day', selected: true })).toBeVisible();
  await slip.getByRole('button', { name: 'Close' }).click();
  // With nothing else on it, the slip opens with the multiple that the button counts.
  await open.click();
  await slip.getByRole('textbox', { name: 'Stake' }).fill('5');
  const [{ MatchId } = { MatchId: 0 }] = await selectionsOf(sandbox);
  // Pausing one game is enough to pause the whole multiple. It has to be lifted again before the
  // bet can be placed.
  sandbox.world.suspendGame(MatchId, true);
  await expect(slip.getByText('Betting is paused')).toBeVisible();
  sandbox.world.suspendGame(MatchId, false);
  await slip.getByRole('button', { name: 'Place bet' }).click();
  await expect(page.getByText('Your bet is placed')).toBeVisible();
  await expect(slip.getByText('No multiple of the day on your slip')).toBeVisible();
  expect(player.profile.balance).toBe(95);
});
