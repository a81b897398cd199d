/*
 * Plays two matches through in a browser against a sandbox: one is over before the results are
 * opened, the other ends while its page is open. Both begin with a football match kicked off in
 * the sandbox and reach its page by the same taps: region, competition, card. The score is set and
 * the match ended before the page loads or reloads, so that the load meets the final state.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import type { Sandbox } from '../../../sandbox/core/sandbox';

/** A football match that has just begun. */
function kickOff({ world }: Sandbox) {
  world.freeze(true);
  // A second team is required because openResult finds the card by both names.
  const [game] = [...world.games.values()].filter(
    ({ data, competition }) => data.type === 0 && data.team2_id && competition.region.sport.data.id === 1,
  );
  if (!game) throw new Error('no football');
  world.kickOff(game.data.id);
  return game;
}

/**
 * Expects the list to be on screen and ends on the page of the match. The search keeps to the
 * panel of the named tab, as a region may stand in both.
 */
async function openResult(page: Page, tab: string, { data, competition }: ReturnType<typeof kickOff>) {
  const results = page.getByRole('tabpanel', { name: tab });
  const region = results.getByRole('button', { name: competition.region.data.name });
  // The later in the day, the more countries stand above that of the match.
  await page.mouse.move(200, 600);
  // Each try scrolls by 300 pixels if needed and gives the region 300 ms to appear; the next
  // follows 50 ms later. The wheel acts where the mouse is, hence the move beforehand.
  await expect(async () => {
    if (!(await region.isVisible())) await page.mouse.wheel(0, 300);
    await expect(region).toBeVisible({ timeout: 300 });
  }).toPass({ intervals: [50] });
  // Competitions are rows only while their region is unfolded, so this tap has to come first.
  await region.tap();
  await results.getByRole('button', { name: competition.data.name }).tap();
  // The two teams may have met earlier the same day.
  await page
    .getByRole('article')
    .filter({ hasText: String(data.team1_name) })
    .filter({ hasText: String(data.team2_name) })
    .first()
    .tap();
}

test('a match that has ended stands among the results, with what has won', async ({ page, sandbox }) => {
  const game = kickOff(sandbox);
  // At 4:1 the first team wins, and its name is what the last step looks for under Match Result.
  sandbox.world.setScore(game.data.id, 4, 1);
  sandbox.world.endGame(game.data.id);

  // Set before the page opens, so that its first request fails and there is a "Try again" to tap.
  sandbox.control.get('failNext')?.({ command: 'get_result_games', code: 3 });
  await page.goto('/#/ResultsMatchesPage');
  await page.getByRole('button', { name: 'Try again' }).tap();
  await page.getByRole('tab', { name: 'Finished' }).tap();
  await openResult(page, 'Finished', game);
  await page.getByRole('button', { name: 'Match Result', exact: true }).tap();
  await expect(page.getByRole('listitem').filter({ hasText: String(game.data.team1_name) })).toBeVisible();
});

test('the page of a match in play tells after a reload how it has ended', async ({ page, sandbox }) => {
  const game = kickOff(sandbox);
  await page.goto('/#/ResultsMatchesPage');
  await openResult(page, 'Live', game);
  // Makes sure the live page has loaded before the match ends behind it.
  await expect(page.getByText('decided')).toBeVisible();
  sandbox.world.setScore(game.data.id, 5, 1);
  sandbox.world.endGame(game.data.id);
  // A reload loses the game that the hook remembered, so the page has to find it again among those
  // that have ended.
  await page.reload();
  await expect(page.getByRole('article').last()).toContainText('5');
  await page.getByRole('button', { name: 'Match Result', exact: true }).tap();
  await expect(page.getByRole('listitem').filter({ hasText: String(game.data.team1_name) })).toBeVisible();
});
