/*
 * Walks the ways to a match: by search, among the results, through the menu, and from another
 * match of its competition. Most tests first pick a game from the sandbox's world and then look
 * for its names on the screen, so they do not depend on fixed teams. Two of them also make one
 * request fail, to see that "Try again" recovers from it.
 */
import { merge } from '../sandbox/core/documents';
import { expect, odds, test } from './fixture';

test('a match is found by a word with a mistake in it, and its price goes on the slip', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true }).tap();
  await page.getByRole('button', { name: 'Search' }).tap();
  const field = page.getByRole('textbox', { name: 'Search' });
  await expect(field).toBeFocused();
  await field.fill('qqqqqq');
  await expect(page.getByText('No matches found')).toBeVisible();
  // Two letters are swapped and the second word is cut short, yet "Premier Division" has to be
  // found.
  await field.fill('premeir div');
  await expect(page.getByRole('button', { name: /Premier Division/ }).first()).toBeVisible();
  // Prices can also be in the page without being seen, so only visible ones are candidates for the
  // tap.
  await odds(page).filter({ visible: true }).first().tap();
  await expect(page.getByRole('button', { name: 'Bet slip, 1' })).toBeVisible();

  // The fault is set after the first searches are through, so it hits the one for "premier".
  sandbox.control.get('failNext')?.({ command: 'get', code: 3 });
  await field.fill('premier');
  await expect(page.getByText('We couldn’t search the matches. Please try again.')).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(odds(page).first()).toBeVisible();
});

test('a match that has ended stands among the results, with what has won', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  const [game] = [...sandbox.world.games.values()].filter(
    ({ data, competition }) => data.type === 0 && data.team2_id && competition.region.sport.data.id === 1,
  );
  // Stops with a clear message if the world has no such match, and lets the compiler treat the
  // game as present below.
  if (!game) throw new Error('no football');
  const { data, competition } = game;
  const { id, team1_name, team2_name } = data;
  // The match is played to its end before the page opens, so it is among the results from the
  // first successful request. At 4 to 1 the first team is the winner.
  sandbox.world.kickOff(id);
  sandbox.world.setScore(id, 4, 1);
  sandbox.world.endGame(id);

  // The first request for results fails, so the list can be reached only by "Try again".
  sandbox.control.get('failNext')?.({ command: 'get_result_games', code: 3 });
  await page.goto('/#/ResultsMatchesPage');
  await page.getByRole('button', { name: 'Try again' }).tap();
  await page.getByRole('tab', { name: 'Finished' }).tap();
  const results = page.getByRole('tabpanel', { name: 'Finished' });
  const region = results.getByRole('button', { name: competition.region.data.name });
  // The later in the day, the more countries are above it.
  await page.mouse.move(200, 600);
  // The wheel acts where the pointer is. Each try scrolls by 300 pixels if the country is out of
  // sight, gives it 300 ms to appear, and starts over 50 ms later.
  await expect(async () => {
    if (!(await region.isVisible())) await page.mouse.wheel(0, 300);
    await expect(region).toBeVisible({ timeout: 300 });
  }).toPass({ intervals: [50] });
  await region.tap();
  await results.getByRole('button', { name: competition.data.name }).tap();
  // Both names are needed, since one team alone may stand in several matches.
  await page
    .getByRole('article')
    .filter({ hasText: String(team1_name) })
    .filter({ hasText: String(team2_name) })
    .tap();
  await page.getByRole('button', { name: 'Match Result', exact: true }).tap();
  // The first team has won, so its name has to be listed under this market.
  await expect(page.getByRole('listitem').filter({ hasText: String(team1_name) })).toBeVisible();
});

test('what the partner puts beside the matches opens from the menu', async ({ page, sandbox }) => {
  merge(sandbox.documents.edition, { options: { main_tabs: ['home', 'sport', 'menu'] } });
  // The popup is bound to the live calendar, so it is expected only once that tab is opened.
  const popup = { id: 1, title: 'Seven days', content: 'A week ahead', show_on_pages: ['live_calendar'] };
  sandbox.control.get('setPopups')?.({ popups: [popup] });
  await page.goto('/');
  await page.getByRole('button', { name: 'Menu', exact: true }).tap();
  const menu = page.getByRole('navigation', { name: 'Menu' });
  // Of the buttons with this name, the one that unfolds a section carries aria-expanded.
  await menu.getByRole('button', { name: 'Live matches' }).and(page.locator('[aria-expanded]')).tap();
  await menu.getByRole('button', { name: 'Results' }).filter({ visible: true }).tap();
  const tabs = page.getByRole('tab').filter({ visible: true });
  // The list demands exactly three selected tabs, in this order. The last is a pattern because
  // more text may follow the word.
  await expect(tabs.and(page.locator('[aria-selected=true]'))).toHaveText(['Results', 'Live', /^Live/]);

  await tabs.filter({ hasText: 'Prematch' }).tap();
  await tabs.filter({ hasText: 'Live calendar' }).tap();
  // The popup lies over the calendar and has to be closed before the days can be tapped.
  await page.getByRole('dialog', { name: 'Seven days' }).getByRole('button', { name: 'Got it' }).tap();
  await expect(odds(page).filter({ visible: true }).first()).toBeVisible();
  // Counting starts at zero, so this is the third button, and its day has to have prices too.
  await page.getByRole('listitem').filter({ visible: true }).getByRole('button').nth(2).tap();
  await expect(odds(page).filter({ visible: true }).first()).toBeVisible();
});

test('from a match to the others of its competition, and to all competitions of the sport', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  // A match of type 1 with a second team, so that its page has two sides and a competition to go
  // on to.
  const game = [...sandbox.world.games.values()].find(({ data }) => data.type === 1 && data.team2_id);
  const { region, data: competition } = game?.competition ?? {};
  await page.goto(`/#/Game?gameId=${game?.data.id}`);
  // The button joins region and competition with a full stop, as in "England. Premier League".
  await page.getByRole('button', { name: `${region?.data.name}. ${competition?.name}` }).tap();
  await expect(page.getByRole('heading', { name: String(competition?.name) })).toBeVisible();
  // From here the way goes down again, from the sport's competitions to the region and back to the
  // same competition.
  await page.getByRole('button', { name: 'Competitions', exact: true }).tap();
  await page.getByRole('button', { name: region?.data.name }).tap();
  await page.getByRole('button', { name: competition?.name }).tap();
  await expect(odds(page).first()).toBeVisible();
});
