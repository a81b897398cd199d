import { expect, test } from '../../../e2e/fixture';

test('a match that has ended stands among the results, with what has won', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  const [game] = [...sandbox.world.games.values()].filter(
    ({ data, competition }) => data.type === 0 && data.team2_id && competition.region.sport.data.id === 1,
  );
  if (!game) throw new Error('no football');
  const { data, competition } = game;
  const { id, team1_name, team2_name } = data;
  sandbox.world.kickOff(id);
  sandbox.world.setScore(id, 4, 1);
  sandbox.world.endGame(id);

  sandbox.control.get('failNext')?.({ command: 'get_result_games', code: 3 });
  await page.goto('/#/ResultsMatchesPage');
  await page.getByRole('button', { name: 'Try again' }).tap();
  await page.getByRole('tab', { name: 'Finished' }).tap();
  const results = page.getByRole('tabpanel', { name: 'Finished' });
  const region = results.getByRole('button', { name: competition.region.data.name });
  // The later in the day, the more countries are above it.
  await page.mouse.move(200, 600);
  await expect(async () => {
    if (!(await region.isVisible())) await page.mouse.wheel(0, 300);
    await expect(region).toBeVisible({ timeout: 300 });
  }).toPass({ intervals: [50] });
  await region.tap();
  await results.getByRole('button', { name: competition.data.name }).tap();
  await page
    .getByRole('article')
    .filter({ hasText: String(team1_name) })
    .filter({ hasText: String(team2_name) })
    .tap();
  await page.getByRole('button', { name: 'Match Result', exact: true }).tap();
  await expect(page.getByRole('listitem').filter({ hasText: String(team1_name) })).toBeVisible();
});
