import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn, logInAs } from '../../../e2e/log_in';

const star = (page: Page, label: string) =>
  page.getByRole('button', { name: label }).filter({ visible: true });

test('a star and a team set on one device are there on the other', async ({ page, browser, sandbox }) => {
  const player = await logIn(page, sandbox);
  await page.goto('/#/LivePage');
  await star(page, 'Favourite match').first().tap();
  await expect(star(page, 'Favourite match').first()).toHaveAttribute('aria-pressed', 'true');

  await page.goto('/#/GameDetailsPage?gameId=400007');
  await star(page, 'Favourite game').tap();
  await expect(star(page, 'Favourite game')).toHaveAttribute('aria-pressed', 'true');
  const casinoGame = await page.getByRole('heading').filter({ visible: true }).first().innerText();

  await page.goto('/#/FavoriteTeamsGamesPage');
  await page.getByRole('button', { name: 'Add your favourite teams' }).tap();
  const sheet = page.getByRole('dialog');
  const game = [...sandbox.world.games.values()].find(({ data }) => data.type === 1 && data.team2_name);
  const team = String(game?.data.team1_name);
  await sheet.getByRole('textbox', { name: 'Search teams' }).fill(team);
  await sheet.getByRole('button', { name: team, exact: true }).first().tap();
  await sheet.getByRole('button', { name: 'Save' }).tap();
  await expect(page.getByRole('button', { name: team }).first()).toBeVisible();
  await expect(page.getByRole('article').first()).toContainText(team);
  const chosen = page.getByRole('button', { name: team, pressed: true });
  await page.getByRole('button', { name: team, pressed: false }).first().tap();
  await expect(chosen).toBeVisible();
  await page.reload();
  await expect(chosen).toBeVisible();

  const other = await browser.newPage({ baseURL: sandbox.origin });
  await logInAs(other, sandbox, player);
  await other.goto('/#/FavoriteTeamsGamesPage');
  await expect(other.getByRole('button', { name: team }).first()).toBeVisible();
  await other.goto('/#/FavoritesPage');
  await other.getByText('Casino (1)').click();
  await expect(other.getByRole('button', { name: casinoGame, exact: true })).toBeVisible();
  await other.getByText(/^Sports? \(/).click();
  await other.getByRole('tab', { name: 'Matches (1)' }).click();
  await expect(other.getByRole('article')).toHaveCount(1);
  await other.getByRole('button', { name: 'Remove all' }).click();
  await other.getByRole('alertdialog').getByRole('button', { name: 'Remove all' }).click();
  await expect(other.getByText('No favourite matches yet')).toBeVisible();
  await other.close();
});
