/*
 * Plays through favourites in a browser against a sandbox. The first test sets a match, a casino
 * game and a team on one page, then logs the same player in on a second page and expects them
 * there. The second one slows the answers down and taps two stars in a row, to see that a list
 * moving up under the finger doesn't cost the player a third competition.
 */
import type { Page } from '@playwright/test';
import { draw } from '../../../e2e/draw';
import { expect, test } from '../../../e2e/fixture';
import { logIn, logInAs } from '../../../e2e/log_in';

/**
 * A text label matches as a part of the name, so the name of the match may follow it. Hidden
 * buttons are left out, since an earlier page may still be in the document.
 */
const star = (page: Page, label: string | RegExp) =>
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
  // The team comes from the sandbox's own games, so its page is sure to have a match to show.
  const game = [...sandbox.world.games.values()].find(({ data }) => data.type === 1 && data.team2_name);
  const team = String(game?.data.team1_name);
  await sheet.getByRole('textbox', { name: 'Search teams' }).fill(team);
  await sheet.getByRole('button', { name: team, exact: true }).first().tap();
  // Whoever swipes the sheet away is asked once, and finds the team still chosen.
  await draw(page, 50, 700);
  await page.getByRole('button', { name: 'Stay' }).tap();
  await sheet.getByRole('button', { name: 'Save' }).tap();
  await expect(page.getByRole('button', { name: team }).first()).toBeVisible();
  await expect(page.getByRole('article').first()).toContainText(team);
  // Locators are looked up anew at each use, so this one serves both after the tap and after the
  // reload.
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

test('who takes away one star after the other loses none that has just moved under the finger', async ({
  page,
  sandbox,
}) => {
  const { world, orbel } = sandbox;
  await logIn(page, sandbox);
  // Several games can belong to one competition. The set leaves each id once, so that three
  // different ones get a star.
  const ids = new Set([...world.games.values()].map(({ competition }) => competition.data.id));
  for (const id of [...ids].slice(0, 3)) {
    await page.goto(`/#/LeaguePage?id=${id}`);
    const own = star(page, 'Favourite competition').first();
    // The page of the last competition may still be there.
    await expect(own).toHaveAttribute('aria-pressed', 'false');
    await own.tap();
    await expect(own).toHaveAttribute('aria-pressed', 'true');
  }
  await page.goto('/#/FavoritesPage');
  const stars = star(page, /^Favourite competition: /);
  await expect(stars).toHaveCount(3);
  // Both places are measured before the first tap. Looked up later, the second star would already
  // be the one that has moved up.
  const [first, second] = await Promise.all([stars.first().boundingBox(), stars.nth(1).boundingBox()]);
  const tap = (box: typeof first) => page.touchscreen.tap((box?.x ?? 0) + 10, (box?.y ?? 0) + 10);
  // On a slow line the list moves up when the finger is on its way to the next star.
  orbel.delays.set('get', [800, 800, 800]);
  await tap(first);
  // Waits until the first star has left the list, so that the second tap lands where the list has
  // already moved.
  await page.waitForFunction(() => {
    const all = [...document.querySelectorAll('[aria-label^="Favourite competition: "]')];
    return all.filter((one) => one.checkVisibility()).length === 2;
  });
  await tap(second);
  // Gives a wrongly removed star time to go: two are there at this moment anyway, and the count
  // would pass at once.
  await page.waitForTimeout(500);
  await expect(stars.and(page.locator('[aria-pressed=true]'))).toHaveCount(2);
});
