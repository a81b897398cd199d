/*
 * Plays through the sportsbook's lists in a browser against the sandbox: the way from the menu to
 * results and calendar, from a match to its competition, what a reload keeps, and the layout
 * beside a phone's camera. Each test prepares its sandbox or viewport before it opens the page it
 * checks. Locators are looked up anew at each use, so one made early also serves for pages that
 * open later.
 */
import { expect, odds, test } from '../../../e2e/fixture';
import { promote } from '../../../e2e/promote';
import { merge } from '../../../sandbox/core/documents';

test('what the partner puts beside the matches opens from the menu', async ({ page, sandbox }) => {
  merge(sandbox.documents.edition, { options: { main_tabs: ['home', 'sport', 'menu'] } });
  const popup = { id: 1, title: 'Seven days', content: 'A week ahead', show_on_pages: ['live_calendar'] };
  // A missing control would be passed over in silence here, and the test would fail only at the
  // dialog below.
  sandbox.control.get('setPopups')?.({ popups: [popup] });
  await page.goto('/');
  await page.getByRole('button', { name: 'Menu', exact: true }).tap();
  const menu = page.getByRole('navigation', { name: 'Menu' });
  // Other buttons can match this name, and Playwright refuses to tap when several do; only the
  // entry that unfolds has `aria-expanded`.
  await menu.getByRole('button', { name: 'Live matches' }).and(page.locator('[aria-expanded]')).tap();
  await menu.getByRole('button', { name: 'Results' }).filter({ visible: true }).tap();
  const tabs = page.getByRole('tab').filter({ visible: true });
  // With a list, toHaveText wants exactly this many selected tabs, in this order.
  await expect(tabs.and(page.locator('[aria-selected=true]'))).toHaveText(['Results', 'Live', /^Live/]);

  await tabs.filter({ hasText: 'Prematch' }).tap();
  await tabs.filter({ hasText: 'Live calendar' }).tap();
  await page.getByRole('dialog', { name: 'Seven days' }).getByRole('button', { name: 'Got it' }).tap();
  await expect(odds(page).filter({ visible: true }).first()).toBeVisible();
  // Counted from 0: the third visible button within the list.
  await page.getByRole('listitem').filter({ visible: true }).getByRole('button').nth(2).tap();
  await expect(odds(page).filter({ visible: true }).first()).toBeVisible();

  // Whoever asks for live matches finds them, though results were open there last.
  await page.getByRole('button', { name: 'Home', exact: true }).tap();
  await page.getByRole('button', { name: /: Live matches$/ }).tap();
  await expect(tabs.and(page.locator('[aria-selected=true]'))).toHaveText(['Matches', /^Live/]);
});

test('from a match to the others of its competition, and to all competitions of the sport', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  // If no game fitted, the names below would read "undefined", and the test would fail at its
  // first tap.
  const game = [...sandbox.world.games.values()].find(({ data }) => data.type === 1 && data.team2_id);
  const { region, data: competition } = game?.competition ?? {};
  await page.goto(`/#/Game?gameId=${game?.data.id}`);
  await page.getByRole('button', { name: `${region?.data.name}. ${competition?.name}` }).tap();
  await expect(page.getByRole('heading', { name: String(competition?.name) })).toBeVisible();
  // A name matches as a part of the button's text unless `exact` is set. The region and the
  // competition below do without it, so more text may stand beside them.
  await page.getByRole('button', { name: 'Competitions', exact: true }).tap();
  await page.getByRole('button', { name: region?.data.name }).tap();
  await page.getByRole('button', { name: competition?.name }).tap();
  await expect(odds(page).first()).toBeVisible();
});

test('a reload comes back to the chosen time, and a page that is opened later begins anew', async ({
  page,
}) => {
  const front = page.locator('[data-front]');
  // Bound to the page in front, since the pages beneath it can have a pressed button of their own.
  const chosen = front.getByRole('button', { name: /min$/, pressed: true });
  await page.goto('/#/UpcomingMatchesPage');
  await front.getByRole('button', { name: '30–60 min' }).tap();
  await expect(chosen).toHaveText('30–60 min');
  await page.reload();
  await expect(chosen).toHaveText('30–60 min');
  // The same page above it keeps a time of its own.
  await page.goto('/#/UpcomingMatchesPage?chosen=1');
  await expect(chosen).toHaveText('15–30 min');
  await page.reload();
  await expect(chosen).toHaveText('15–30 min');
  // Only the part behind the # differed, so the browser kept one document and a history entry for
  // each page. Going back must find the first entry's choice, not the 15–30 of the page above it.
  await page.goBack();
  await expect(chosen).toHaveText('30–60 min');
  await page.reload();
  await expect(chosen).toHaveText('30–60 min');
  // A link from elsewhere opens in the same tab of the browser.
  await page.goto('/?source=mail');
  // Another query has loaded the document anew, and this address names no window, so the first one
  // counts again.
  await page.goto('/#/UpcomingMatchesPage');
  await expect(chosen).toHaveText('0–15 min');
});

test('a reload comes back to the chosen market', async ({ page, sandbox }) => {
  promote(sandbox);
  const market = (name: string) =>
    page.getByRole('button', { name: `: ${name}` }).and(page.locator('[data-front] *'));
  await page.goto('/#/PopularMatchesGamesListPage');
  // The market that is shown already can be chosen, too.
  for (const name of ['Winner', 'Total']) {
    // The button reads Winner in both rounds, as the first round picks the market that is shown
    // already.
    await market('Winner').tap();
    await page.getByRole('radio', { name }).tap();
    // The choice has to close even when nothing was changed by it.
    await expect(page.getByRole('radio')).toHaveCount(0);
  }
  await expect(market('Total')).toBeVisible();
  await page.reload();
  await expect(market('Total')).toBeVisible();
  await page.goto('/?source=mail');
  await page.goto('/#/PopularMatchesGamesListPage');
  await expect(market('Winner')).toBeVisible();
});

test('on a phone on its side, prices keep clear of the camera, and sports of the way back', async ({
  page,
}) => {
  await page.setViewportSize({ width: 844, height: 390 });
  const devTools = await page.context().newCDPSession(page);
  // Playwright's DevTools session exists in Chromium alone. The insets take 59 pixels from either
  // side of the 844.
  await devTools.send('Emulation.setSafeAreaInsetsOverride', { insets: { left: 59, right: 59 } });
  await page.goto('/');
  await page.goto('/#/LiveCalendarPage');
  const front = page.locator('[data-front]');
  await expect(front.getByRole('heading', { name: 'Live calendar' })).toBeVisible();
  // In the evening, today has too few matches left to scroll.
  const tomorrow = front.getByRole('list').first().getByRole('button').nth(1);
  await tomorrow.click();
  await expect(tomorrow).toHaveAttribute('aria-pressed', 'true');
  await front.getByRole('button', { name: 'Football', exact: true }).click();
  const price = odds(front).nth(2);
  await expect(price).toBeInViewport();
  const { x = 0, width = 0 } = (await price.boundingBox()) ?? {};
  // The right edge of the price must lie before 785, where the inset begins.
  expect(x + width).toBeLessThan(844 - 59);

  const sport = front.getByText('Football', { exact: true }).first();
  const top = async () => (await sport.boundingBox())?.y ?? 0;
  await page.mouse.move(400, 300);
  // Scrolls the sport's name to 28 pixels from the top: from 300, the wheel turns by 272. The
  // wheel doesn't wait for the scrolling to end, hence the poll below.
  await page.mouse.wheel(0, (await top()) - 28);
  await expect.poll(top).toBeLessThan(40);
  // Not by the button itself: it would be scrolled clear first.
  await page.touchscreen.tap(59 + 24, 28);
  // The page closes only if the tap at that height reached the way back and not the sport's name.
  await expect(page.getByRole('heading', { name: 'Live calendar' })).toBeHidden();
});
