/*
 * Plays through the casino in a browser, from the lobby, links and rows of games to the page or
 * frame of a game. The tests steer what the client gets in two ways: through `sandbox`, whose
 * documents, layouts and delays they change, and through `page.route`, which catches requests on
 * their way. Either has to be set before the client asks, so it comes ahead of the `goto`,
 * `reload` or tap it is meant for. Locators are looked up anew at each use, so one made early also
 * finds what is drawn later.
 */
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { notePlayed } from '../../../sandbox/casino/played';

// The three ways of narrowing down follow each other in one visit, so each step also shows that
// the one before can be undone: the chosen provider hides Orchard Spin, and clearing the choice
// comes before the search.
test('from the lobby to a game: by category, by provider, by name', async ({ page, sandbox }) => {
  await logIn(page, sandbox);
  await page.goto('/');
  // Without `exact`, a name matches as a part and in any case, so a button such as “Live casino”
  // would match, too.
  await page.getByRole('button', { name: 'Casino', exact: true }).tap();
  await page.getByRole('tab', { name: 'Fruits' }).tap();
  const orchard = page.getByRole('button', { name: 'Orchard Spin', exact: true });
  await expect(orchard).toBeVisible();

  await page.getByRole('button', { name: 'All providers' }).tap();
  await page.getByRole('button', { name: 'Tallfox' }).tap();
  await page.getByRole('button', { name: 'Show games' }).tap();
  // `toBeHidden` also passes for a button that isn't there yet. Seeing the count of chosen
  // providers first makes sure that the choice has been taken over before the game is missed.
  await expect(page.getByRole('button', { name: '1 selected' })).toBeVisible();
  await expect(orchard).toBeHidden();

  await page.getByRole('button', { name: '1 selected' }).tap();
  // The lobby has such a button, too, and is in sight until the page covers it.
  await expect(page.getByRole('button', { name: '1 selected' })).toBeHidden();
  await page.getByRole('button', { name: 'Clear the selection' }).tap();
  await page.getByRole('button', { name: 'Show games' }).tap();
  await page.getByRole('button', { name: 'Search games' }).tap();
  await page.getByRole('searchbox').fill('orch');
  // Games that the client knows stand there before the catalogue has answered.
  await expect(page.getByRole('heading', { name: /result.* for “orch”/ })).toBeVisible({ timeout: 900 });
  // The open category may lack the game.
  await page.getByRole('searchbox').fill('frostf');
  await page.getByRole('button', { name: 'All games', exact: true }).tap();
  // Several buttons may bear this name, one in a page beneath and one among the results. An action
  // or check on more than one match fails, hence `last`.
  await expect(page.getByRole('button', { name: 'Frostfang', exact: true }).last()).toBeVisible();
  // It stands among the live tables.
  await page.getByRole('searchbox').fill('roulette');
  await expect(page.getByRole('button', { name: 'Velvet Roulette', exact: true })).toBeVisible();
  // `fill` replaces the whole text, so this is a new search and not an addition to “roulette”. The
  // locator made in the category now finds the game among the results.
  await page.getByRole('searchbox').fill('orch');
  await orchard.tap();
  await page.getByRole('button', { name: 'Play', exact: true }).tap();
  await expect(page.getByRole('heading', { name: 'Orchard Spin' })).toBeVisible();
  await expect(page.locator('iframe[title="Orchard Spin"]')).toBeVisible();
});

test('whoever can’t decide gets a game', async ({ page }) => {
  await page.goto('/#/CasinoPage');
  await page.getByRole('button', { name: 'Surprise me' }).tap();
  const drum = page.getByRole('dialog', { name: 'Surprise me' });
  // The test can't know which game comes up, so it reads the name from the dialog and later looks
  // for a heading with just that name.
  const name = (await drum.getByRole('heading').textContent()) ?? '';
  await drum.getByRole('button', { name: 'Play', exact: true }).tap();
  await expect(drum).toBeHidden();
  await expect(page.getByRole('heading', { name, exact: true })).toBeVisible();
  // It can be sent to a friend.
  await expect(page).toHaveURL(/GameDetailsPage\?gameId=\d+$/);
  // The dialog is gone by now, so this is the button of the game's page. Nobody has logged in, and
  // the game is offered all the same.
  await expect(page.getByRole('button', { name: 'Play', exact: true })).toBeVisible();
});

test('a catalogue that fails says so, and is asked again', async ({ page }) => {
  // `abort` fails the request as a broken connection would, without any answer. The pattern covers
  // the pages of the list of games only.
  await page.route('**/games/pages/**', (route) => route.abort());
  await page.goto('/#/CasinoPage');
  const retry = page.getByRole('alert').getByRole('button');
  await expect(retry).toBeVisible({ timeout: 30_000 });
  // This has to come before the tap, or the new attempt would be aborted like the first.
  await page.unroute('**/games/pages/**');
  await retry.tap();
  await expect(page.getByRole('button', { name: 'Frostfang', exact: true })).toBeVisible();

  // The catalogue doesn't have this game in the player's country.
  await page.goto('/#/GameDetailsPage?gameId=400097');
  // `GameContent` turns an answer without the game into 'gone', for which the page draws a section
  // with a text and a way to the slots.
  await expect(page.getByText('This game isn’t available any more, or not in your country.')).toBeVisible();
});

test('the category of a link stays open while the others can’t be had', async ({ page }) => {
  let tries = 0;
  await page.route('**/categories', (route) => {
    tries++;
    return route.fulfill({ status: 500 });
  });
  await page.goto('/casino?category=41');
  // Waiting for the second request makes sure that the list of categories is really refused, and
  // not merely late, when the games of category 41 are looked for.
  await expect.poll(() => tries).toBe(2);
  await expect(page.getByRole('button', { name: 'Orchard Spin', exact: true })).toBeVisible();
});

test('an address leads to a game, by either of its numbers, and to the games of a provider', async ({
  page,
}) => {
  // Both numbers belong to Thunder Bison; 400_007 is the one that its details page takes as
  // `gameId`. The second address differs in its query, so the client starts afresh for it.
  for (const game of [400_007, 1_007]) {
    await page.goto(`/casino?game=${game}`);
    await expect(page.locator('iframe[title="Thunder Bison"]')).toBeVisible();
  }
  await page.goto('/casino?provider=TALLFO,SALTBO');
  // The address carries short codes, and the heading shows the names that belong to them, in the
  // same order.
  await expect(page.getByRole('heading', { name: 'Tallfox, Saltbox' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Ember Hatchling' })).toBeVisible();
});

test('games are found where they were left, after another category and after a search', async ({ page }) => {
  await page.goto('/#/CasinoPage');
  const row = page.locator('[data-index="6"]');
  // Only what is near the screen exists.
  await page.locator('[data-index="3"]').scrollIntoViewIfNeeded();
  await row.scrollIntoViewIfNeeded();
  await page.getByRole('tab', { name: 'Fruits' }).tap();
  // The new category begins at its top, although the list was scrolled down to row 6 a moment ago.
  await expect(page.getByRole('button', { name: 'Orchard Spin' })).toBeInViewport();
  await page.getByRole('tab', { name: 'All games' }).tap();
  // Being drawn isn't enough here, as rows just off the screen may be drawn as well: the row has
  // to be within the screen again.
  await expect(row).toBeInViewport();
  await page.getByRole('button', { name: 'Search games' }).tap();
  await page.getByRole('searchbox').fill('frostf');
  await expect(page.getByRole('button', { name: 'Frostfang' })).toBeInViewport();
  // The field is still opening: a tap would have the driver scroll after its button.
  await page.getByRole('button', { name: 'Close' }).dispatchEvent('click');
  await expect(row).toBeInViewport();
});

test('games stay in sight when the phone is turned', async ({ page }) => {
  await page.goto('/#/CasinoPage');
  // Only rows near the screen are drawn.
  for (const row of [4, 8, 12]) await page.locator(`[data-index="${row}"]`).scrollIntoViewIfNeeded();
  // A wider screen may hold more games in a row, and row 10 would then hold others. The game is
  // therefore followed by its name and not by the number of its row.
  const name = (await page.locator('[data-index="10"] button').first().getAttribute('aria-label')) ?? '';
  const game = page.getByRole('button', { name, exact: true });
  await expect(game).toBeInViewport();
  await page.setViewportSize({ width: 800, height: 360 });
  await expect(game).toBeInViewport();
});

test('a row of games leads to all of its kind, whatever was searched for or chosen before', async ({
  page,
  sandbox,
}) => {
  const rows = ['1291', '1200'].map((categoryId) => ({
    name: 'CasinoGamesWidget',
    settings: { categoryId },
  }));
  // The layout has to be in place before the start page is opened, since it decides which rows
  // that page has.
  sandbox.control.get('setLayout')?.({ page: 'homepage', layout: rows });
  await page.goto('/');
  // The casino has no tab for featured games.
  await expect(page.getByRole('heading', { name: 'Featured games' })).toBeVisible();
  // The heading has been seen by now, so the button is missing from a row that is drawn, not from
  // a page that is still empty.
  await expect(page.getByRole('button', { name: 'More: Featured games' })).toBeHidden();

  await page.getByRole('button', { name: 'Casino', exact: true }).tap();
  await page.getByRole('button', { name: 'All providers' }).tap();
  await page.getByRole('button', { name: 'Kettle Drum' }).tap();
  await page.getByRole('button', { name: 'Show games' }).tap();
  await page.getByRole('button', { name: 'Search games' }).tap();
  await page.getByRole('searchbox').fill('owl');
  await expect(page.getByRole('heading', { name: /“owl”/ })).toBeVisible();
  // The reload shows that both the search and the chosen provider outlast it. They are then what
  // the row of games has to cope with.
  await page.reload();
  await expect(page.getByRole('heading', { name: /“owl”/ })).toBeVisible();
  await expect(page.getByRole('button', { name: '1 selected' })).toBeVisible();
  // The bar with the tabs makes room while the player scrolls down, and may still be doing so.
  const home = page.getByRole('button', { name: 'Home', exact: true });
  // `toPass` repeats the block until nothing in it throws. The limit of 500 ms makes a tap on a
  // hidden bar fail soon, so that the next turn can scroll up a little more.
  await expect(async () => {
    await page.mouse.wheel(0, -100);
    await home.tap({ timeout: 500 });
  }).toPass();
  // The pattern must match one button alone, which holds because the row of featured games has
  // none.
  await page.getByRole('button', { name: /^More: / }).tap();
  await page.getByRole('button', { name: 'Clear the selection' }).tap();
  // A ratio of 1 asks for the whole button to be on the screen: an edge of it peeping in wouldn't
  // do.
  await expect(page.getByRole('button', { name: 'Ember Hatchling' })).toBeInViewport({ ratio: 1 });
});

test('a row of games leads to the first of its kind also where the casino is no tab', async ({
  page,
  sandbox,
}) => {
  // With these tabs the casino has no place in the bar, so the row has to open it in another way.
  // The option is set before the client loads.
  Object.assign(sandbox.documents.edition, { options: { main_tabs: ['home', 'live', 'menu'] } });
  const row = { name: 'CasinoGamesWidget', settings: { categoryId: '311' } };
  sandbox.control.get('setLayout')?.({ page: 'homepage', layout: [row] });
  await page.goto('/');
  await page.getByRole('button', { name: 'More: Hot slots' }).tap();
  await expect(page.getByRole('tab', { name: 'Hot slots', selected: true })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Scarab Vault' }).last()).toBeInViewport({ ratio: 1 });
});

test('what comes late above the tables of the live casino has its place', async ({ page, sandbox }) => {
  // The delay of a second leaves time to measure the page while the tournaments are still missing.
  sandbox.orbel.delays.set('get_tournament_list', [1_000]);
  await page.goto('/#/CasinoLivePage');
  const search = page.getByRole('button', { name: 'Search games' });
  await expect(page.getByRole('button', { name: /jackpots/ }).first()).toBeVisible();
  // Taken between two arrivals: the jackpots are there, the tournaments aren't. If their place
  // weren't kept free, the button would move down afterwards, and the boxes would differ.
  const before = await search.boundingBox();
  await expect(page.getByRole('heading', { name: 'Tournaments' })).toBeVisible();
  expect(await search.boundingBox()).toEqual(before);

  // All games are searched, not the tables alone.
  await search.tap();
  await page.getByRole('searchbox').fill('frostf');
  await expect(page.getByRole('button', { name: 'Frostfang', exact: true })).toBeVisible();
});

test('after a reload, the games of the casino come up where they stay', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox);
  // The game is noted before the casino opens, so that the first visit already has a row of played
  // games.
  notePlayed(player, 400_021);
  await page.goto('/#/CasinoPage');
  await expect(page.getByRole('heading', { name: 'Recently played' })).toBeVisible();

  // The delay begins only after the first visit, which has shown the row. The reload then draws
  // the other games while this answer is outstanding.
  sandbox.orbel.delays.set('get_recent_played_casino_games', [1_000]);
  await page.reload();
  const search = page.getByRole('button', { name: 'Search games' });
  await expect(page.getByRole('heading', { name: 'Hot slots' })).toBeVisible();
  const before = await search.boundingBox();
  await expect(page.getByRole('button', { name: 'Grand Vault', exact: true })).toBeVisible();
  // The whole box is compared, position and size, so anything pushed in above the button would
  // show.
  expect(await search.boundingBox()).toEqual(before);
});
