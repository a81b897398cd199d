/*
 * Plays whole visits in a browser against a sandbox whose matches the test can change. A story
 * freezes that world, opens a match or race, and then changes it from outside, by suspending,
 * scoring, ending or cutting the connection, while it checks what the page shows. Matches are
 * picked by what they have and not by a fixed id, and the ids read from the world lead to elements
 * on the page. openMatch is the common way in for the stories about a live match from the list;
 * the others go to their page by its address.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { loseBetAnswer } from '../../../e2e/lose_bet_answer';
import type { Sandbox } from '../../../sandbox/core/sandbox';

/**
 * The name has to match exactly, or a slip with 1 bet would also be found in one with 10.
 */
const slip = (page: Page, count: number) =>
  page.getByRole('button', { name: `Bet slip, ${count}`, exact: true });

/**
 * The size is set on the root, so everything measured in rem grows with it. The stories use it to
 * see that the button for a bet still fits on the screen.
 */
const largeText = (page: Page) =>
  page.locator('html').evaluate((html) => html.style.setProperty('font-size', '150%'));

/** The live match with the most markets, opened from the list. */
async function openMatch(page: Page, sandbox: Sandbox) {
  // Many markets make the list long enough to scroll and to lose some of them. Without any live
  // match that fits, reduce has no first value and throws.
  const match = [...sandbox.world.games.values()]
    .filter(({ data }) => data.is_live && !data.is_blocked && data.sport_alias === 'Soccer')
    .reduce((most, next) => (next.markets.length > most.markets.length ? next : most));
  // Markets that have been decided since the prices were last worked out leave now, and not in the middle of the
  // story.
  sandbox.world.suspendMarket(match.markets[0]?.data.id ?? 0, false);
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true }).click();
  // The home page behind the list can have a card of this match, too.
  const card = page.getByTestId(`game_${match.data.id}_card`).filter({ visible: true });
  // The wheel acts on what is under the pointer, so it has to be over the list first.
  await page.mouse.move(200, 600);
  await expect(async () => {
    // It scrolls only while the card isn't there, so a try that finds it leaves it where it is.
    // The short timeout below makes the next try come soon.
    if (!(await card.isVisible())) await page.mouse.wheel(0, 400);
    await expect(card).toBeVisible({ timeout: 300 });
  }).toPass({ intervals: [50] });
  await card.getByRole('button').first().click();
  const markets = page.getByTestId('markets');
  // The markets come after the page does. Callers may count and scroll at once because this has
  // been waited for.
  await expect(markets.getByRole('heading', { name: 'Match Result' })).toBeVisible();
  return { match, id: match.data.id, markets };
}

/** A quick swipe over the markets to the next tab. */
async function swipe(page: Page) {
  // Playwright's own touchscreen can tap but not drag, so the events go through the DevTools
  // protocol, which needs a Chromium browser.
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ms: number, x?: number) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: x === undefined ? [] : [{ x, y: 600 }],
      timestamp: (start + ms) / 1_000,
    });
  // `touch` reads this when it is called, so it has to be set before the first event is sent. The
  // events carry times counted from here, in seconds, which makes the speed independent of how
  // fast they are delivered.
  const start = Date.now();
  const down = touch('touchStart', 0, 300);
  // The finger goes from 300 to 100 in 40 ms, which is 5 pixels per ms. Nothing is awaited between
  // the events, so they stay in the order of sending and close together.
  const moves = [10, 20, 30, 40].map((ms) => touch('touchMove', ms, 300 - 5 * ms));
  await Promise.all([down, ...moves, touch('touchEnd', 42)]);
}

test('from a list to a market far down, and its price on to the slip', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  const { match, markets } = await openMatch(page, sandbox);
  // The last one of its group is far down, so the list has to draw new rows on the way to it.
  const last = match.markets.filter(({ open, data }) => open && data.group_name === 'Minutes').at(-1);
  expect(last).toBeDefined();

  // The rows near the screen are all there is, however many markets the match has.
  expect(await markets.getByRole('button').count()).toBeLessThan(90);
  await swipe(page);
  await expect(page.getByRole('tab', { name: 'All markets' })).toHaveAttribute('aria-selected', 'false');
  await page.getByRole('tab', { name: 'Minutes' }).tap();
  await expect(page.getByRole('tab', { name: 'Minutes' })).toHaveAttribute('aria-selected', 'true');
  const name = String(last?.data.name);
  // The heading may not exist until the list has scrolled near it, so scrolling to the element
  // itself can't be asked for. Each try goes 500 pixels further and looks again.
  await expect(async () => {
    await page.mouse.move(200, 600);
    await page.mouse.wheel(0, 500);
    await expect(markets.getByRole('heading', { name }).first()).toBeVisible({ timeout: 200 });
  }).toPass({ intervals: [50] });
  // The bar now says how the match stands.
  await expect(page.getByRole('banner').or(page.locator('[data-current=true]')).first()).toContainText(
    String(match.data.team1_name),
  );
  // The id is read once, because "the last button with a price" would be another one as soon as
  // the list draws other rows. The pattern takes buttons whose name ends in a price such as 1.85.
  const id = await markets
    .getByRole('button', { name: /\d\.\d\d$/ })
    .last()
    .getAttribute('data-id');
  const price = markets.locator(`[data-id="${id}"]`);
  await price.scrollIntoViewIfNeeded();
  // Markets that leave far above move nothing under the finger, once the page has come to rest.
  const height = () => markets.evaluate((list) => list.clientHeight);
  const top = async () => (await price.boundingBox())?.y ?? 0;
  // The markets are in the order of the match, and each try below takes the next one from the
  // front, far above the price that is watched.
  const above = match.markets.filter(({ open, data }) => open && data.group_name === 'Minutes');
  await expect(async () => {
    // Both are measured before the market leaves. The list must get more than 40 pixels shorter,
    // which shows that something has really gone, while the price moves by less than 10.
    const [before, highest] = [await top(), await height()];
    sandbox.world.suspendMarket(above.shift()?.data.id ?? 0, true);
    await expect.poll(height, { timeout: 5000 }).toBeLessThan(highest - 40);
    expect(Math.abs((await top()) - before)).toBeLessThan(10);
    // While the list still scrolls, prices do move, and a tap soon after that isn't taken.
  }).toPass({ intervals: [1_000] });
  await price.click();
  await expect(
    markets.getByRole('button', { pressed: true }).and(page.locator(`[data-id="${id}"]`)),
  ).toBeVisible();
  // Markets that are all away for a moment come back where the player has read them.
  const open = match.markets.filter((market) => market.open);
  for (const { data } of open) sandbox.world.suspendMarket(data.id, true);
  await expect(page.getByRole('heading', { name: 'Betting is paused' })).toBeVisible();
  for (const { data } of open) sandbox.world.suspendMarket(data.id, false);
  // For a moment there was no list at all, so its place had to be remembered and set again.
  await expect(price).toBeInViewport();
  await slip(page, 1).click();
  // The slip is compared with the price in the world and not with the text that was tapped.
  await expect(page.getByTestId('selection')).toContainText(
    String(sandbox.world.find(Number(id))?.selection.price),
  );
});

test('a goal is seen: the score, locked prices, the event; then the end of the match, also after a sleep', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  const { id, markets, match } = await openMatch(page, sandbox);
  // The scores are strings in the data. Without Number, "1" + 1 would make 11.
  const { score1, score2 } = match.data.info as { score1: string; score2: string };
  sandbox.world.suspendGame(id, true);
  sandbox.world.setScore(id, Number(score1) + 1, Number(score2));
  await expect(page.getByRole('status').first()).toHaveText(`${Number(score1) + 1}:${score2}`);
  // Locked prices stay in the list as buttons, but are called by the reason and not by a price.
  await expect(markets.getByRole('button', { name: 'Betting is paused' }).first()).toBeVisible();
  await page.getByRole('button', { name: 'Match centre' }).click();
  await page.getByRole('tab', { name: 'Events' }).click();
  await expect(page.getByRole('listitem').first()).toContainText('Goal');

  // New connections are refused before the old ones are cut, so the client can't be back in time
  // to hear of the end. It has to find out for itself once it is let in again.
  sandbox.orbel.accepting = false;
  sandbox.orbel.dropAll();
  sandbox.world.endGame(id);
  sandbox.orbel.accepting = true;
  await expect(page.getByRole('alert')).toContainText('This match has ended');
  // The page must not go on showing a half of a match that is over.
  await expect(page.getByRole('main').getByText(/half/)).toBeHidden();
  await page.getByRole('alert').getByRole('button', { name: 'Back' }).click();
  await expect(page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true })).toBeVisible();
});

test('a goal brings new lines: the bet builder offers only those that go with what is chosen', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  const { id, match, markets } = await openMatch(page, sandbox);
  // A function and not a list, since the goal adds markets to the match and the lines are needed
  // before and after it.
  const linesOf = () => match.markets.filter(({ open, data }) => open && data.name === 'Total Goals');
  await page.getByRole('switch', { name: 'Bet builder' }).click();
  // The highest line is still open after the goal.
  const [over] = linesOf().reduce((most, next) => (next.line > most.line ? next : most)).events;
  await page.getByRole('tab', { name: 'Totals' }).click();
  await markets.locator(`[data-id="${over?.id}"]`).click();
  await expect(slip(page, 1)).toBeVisible();
  // The market objects themselves are remembered, so that what the goal adds can be told apart
  // without knowing its id or its line.
  const known = new Set(linesOf());
  const { score1, score2 } = match.data.info as { score1: string; score2: string };
  sandbox.world.setScore(id, Number(score1) + 1, Number(score2));
  const [added] = linesOf().filter((market) => !known.has(market));
  // If the goal had added nothing, the id would read "undefined", and the next check would fail
  // for want of such a button.
  const price = markets.locator(`[data-id="${added?.events[0]?.id}"]`);
  await expect(price).toBeVisible();
  await expect(price).toBeDisabled();
  // Without the builder, the next outcome would be a bet of its own.
  await page.reload();
  // The switch has to survive the reload, or the new line would be open to a tap as a bet of its
  // own.
  await expect(page.getByRole('switch', { name: 'Bet builder' })).toBeChecked();
  await expect(price).toBeDisabled();
  // Where the match has markets left, but none for the builder, its switch still leads to them.
  for (const { open, data } of match.markets)
    if (open && data.available_for_betbuilder) sandbox.world.suspendMarket(data.id, true);
  await expect(page.getByText('No markets found')).toBeVisible();
  await page.getByRole('switch', { name: 'Bet builder' }).click();
  // Markets that aren't for the builder were left open, so turning it off must bring prices back.
  await expect(markets.locator('[data-id]').first()).toBeVisible();

  // A match that is taken off the line before it begins hasn't ended.
  const [coming] = [...sandbox.world.games.values()].filter(({ data }) => !data.is_live);
  await page.goto(`/#/Game?gameId=${coming?.data.id}`);
  await expect(page.locator(`[data-id="${coming?.markets[0]?.events[0]?.id}"]`).first()).toBeVisible();
  // No goal and no end of play come before this, so the page has to tell the two cases apart by
  // its message.
  sandbox.world.abandonGame(coming?.data.id ?? 0);
  await expect(page.getByRole('alert')).toContainText('no longer offered');
});

test('finds markets by name, keeps a pinned one on top, and outlives a lost connection', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  const { markets, match } = await openMatch(page, sandbox);
  // The long list may just be drawing other rows.
  await expect(() => markets.getByRole('heading').last().scrollIntoViewIfNeeded()).toPass();
  await page.getByRole('button', { name: 'Search' }).last().click();
  // The list was scrolled to its end above. A search has to bring it back to the top, or the first
  // results would be out of sight.
  await page.getByRole('textbox').fill('a');
  await expect(markets.getByRole('heading').first()).toBeInViewport();
  await page.getByRole('textbox').fill('handicap');
  await expect(page.getByRole('status').filter({ hasText: 'results for' })).toBeVisible();
  // An exact name is needed, since other markets can begin with the same word. The pin is set from
  // within the search, and has to hold once it is closed.
  await markets.getByRole('button', { name: 'Keep on top: Handicap', exact: true }).click();
  // Back leads out of the search, and not out of the match.
  await page.goBack();
  await expect(markets.getByRole('heading').first()).toHaveText('Handicap');
  await expect(page.getByRole('textbox')).toBeHidden();
  // Whoever uses the keyboard goes on from where the search was opened.
  await expect(page.getByRole('button', { name: 'Search' }).last()).toBeFocused();

  sandbox.orbel.dropAll();
  await page.reload();
  await expect(markets.getByRole('heading').first()).toHaveText('Handicap');
  const price = markets.getByRole('button', { name: /\d\.\d\d$/ }).first();
  // A price as odd as 7.77 isn't likely to stand there already. That it arrives shows that the
  // page gets news again over its new connection.
  sandbox.world.setPrice(Number(await price.getAttribute('data-id')), 7.77);
  await expect(price).toContainText('7.77');
  await expect(page.getByRole('heading', { name: String(match.data.team1_name), exact: true })).toBeVisible();
});

test('a forecast is picked, placed although its answer is lost, and settled by the race', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  // The races that haven't started are sorted by their start, and the one that comes first is
  // taken.
  const [race] = [...sandbox.world.games.values()]
    .filter(({ data }) => data.sport_alias === 'HorseRacing' && !data.is_live && data.show_type === '')
    // A race that is about to start takes no bets any more.
    .filter(({ markets }) => markets.length > 0)
    .sort((a, b) => Number(a.data.start_ts) - Number(b.data.start_ts));
  const [first, second] = race?.markets[0]?.events ?? [];
  if (!race || !first || !second) throw new Error('no race');
  const player = await logIn(page, sandbox, { balance: 100 });
  await page.goto('/#/RacingPage');
  await page.getByTestId(`game_${race.data.id}_card`).getByRole('button').first().click();
  // The end of the name is left open, because the price follows that of the runner.
  await page.getByRole('button', { name: new RegExp(`^Odds ?${first.name}`) }).click();
  const slip = page.getByRole('main').getByRole('button', { name: /^Bet slip/ });
  await expect(slip).toBeVisible();
  const runners = page.getByTestId('markets').getByRole('article');
  // The page is scrolled down on purpose: the tab that is opened next has to show its first
  // runner, and not keep this position.
  await runners.last().scrollIntoViewIfNeeded();
  await page.getByRole('tab', { name: 'Forecast' }).click();
  await expect(page.getByRole('button', { name: /, 1st$/ }).first()).toBeInViewport();
  // The slip's button would lie over the way to this bet.
  await expect(slip).toBeHidden();
  const pick = (name: string, place: string) =>
    page.getByRole('button', { name: `${name}, ${place}`, exact: true });
  // The same name is on the button in the dialog, too. This one is used before the dialog is
  // there; after that the search starts from `sheet`.
  const open = page.getByRole('button', { name: 'Place bet' });
  await pick(first.name, '1st').click();
  // A straight forecast needs a first and a second, so with one of them chosen the button says
  // what is missing and takes no tap.
  await expect(page.getByRole('button', { name: 'Pick 1 more runner' })).toBeDisabled();
  await pick(second.name, '2nd').click();
  await open.click();
  const sheet = page.getByRole('dialog');
  await expect(sheet).toContainText('Straight forecast');
  await largeText(page);
  // A ratio of 1 asks for the whole button, not just an edge of it, with letters half as large
  // again.
  await expect(sheet.getByRole('button', { name: 'Place bet' })).toBeInViewport({ ratio: 1 });
  await sheet.getByRole('textbox').fill('0.2');
  await expect(sheet).toContainText('The minimum stake is 0.50 €');
  await sheet.getByRole('textbox').fill('5');
  // Betting stops and goes on while the dialog is open. The stake that was typed has to outlast
  // it, since it isn't filled in again before the bet is placed.
  sandbox.world.suspendGame(race.data.id, true);
  await expect(sheet.getByRole('button', { name: 'Betting is paused' })).toBeDisabled();
  sandbox.world.suspendGame(race.data.id, false);
  // This has to be set up before the tap: the bet goes out, but the client never gets the answer
  // to it.
  loseBetAnswer(sandbox, 'do_bet');
  await sheet.getByRole('button', { name: 'Place bet' }).click();
  await expect(page.getByText('Checking on your bet')).toBeVisible();
  // Now that connections are taken again, the client can ask what became of its bet.
  sandbox.orbel.accepting = true;
  await expect(page.getByText('Your bet is placed')).toBeVisible();
  await expect(pick(first.name, '1st')).toHaveAttribute('aria-pressed', 'false');
  // 100 less a stake of 5. Had the lost answer led to a second bet, 90 would be left.
  expect(player.profile.balance).toBe(95);

  sandbox.world.endGame(race.data.id);
  const bets = await sandbox.control.get('bets')?.({ username: player.profile.username });
  // The array has to match in length as well, so there is exactly one bet. How the race ends is
  // left open, hence either state will do.
  expect(bets).toMatchObject({ bets: [{ state: expect.stringMatching('won|lost') }] });
});

test('a bet is put together on the partner’s page, and placed and settled here', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  // Two markets are needed at least, since the bet is put together from one selection in each of
  // the first two.
  const match = [...sandbox.world.games.values()].find(
    ({ data, markets }) => data.sport_alias === 'Tennis' && !data.is_live && data.sportcast_id && markets[1],
  );
  if (!match) throw new Error('no match');
  const player = await logIn(page, sandbox, { balance: 100 });
  await page.goto(`/#/Game?gameId=${match.data.id}`);
  await page.getByRole('button', { name: 'Bet builder' }).click();
  const builder = page.frameLocator('iframe');
  for (const market of [0, 1])
    await builder.locator('section').nth(market).getByRole('button').first().click();
  await builder.getByRole('button', { name: 'Add to bet slip' }).click();
  // Nothing else can be chosen while a stake is typed: the bet would stay as it is.
  await expect(page.locator('iframe')).toHaveCSS('pointer-events', 'none');
  await page.getByRole('button', { name: 'Cancel' }).click();
  // After the cancel, the second selection is changed, which shows that the partner's page takes
  // taps again.
  await builder.locator('section').nth(1).getByRole('button').last().click();
  await builder.getByRole('button', { name: 'Add to bet slip' }).click();
  await page.getByRole('textbox').fill('5');
  // The next command of this kind fails, so the first try must leave the slip as it is for the
  // second one.
  sandbox.control.get('failNext')?.({ command: 'sport_cast_create_bet', code: 3 });
  const place = page.getByRole('button', { name: 'Place bet' });
  await largeText(page);
  await expect(place).toBeInViewport({ ratio: 1 });
  await place.click();
  await expect(page.getByText('Your bet wasn’t placed')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  // The bet that was put together is still there, with its stake.
  sandbox.control.get('answerLate')?.({ command: 'sport_cast_create_bet', ms: 1_000 });
  await place.click();
  // The builder sends the bet again meanwhile: it is still the same one.
  await builder.locator('button', { hasText: 'Add to bet slip' }).dispatchEvent('click');
  await expect(page.getByText('Your bet is placed')).toBeVisible();
  // Three things could have cost a second stake: the failed try, the late answer and the bet sent
  // again. 100 - 5 = 95 says that one was taken.
  expect(player.profile.balance).toBe(95);
  await page.getByRole('button', { name: 'Build another bet' }).click();
  await expect(place).toBeHidden();

  await page.goto('/#/BetBuilderBetsPage');
  const bet = page.getByRole('article');
  await expect(bet).toContainText(`${match.data.team1_name} v ${match.data.team2_name}`);
  await expect(bet).toContainText('Open');
  sandbox.world.endGame(match.data.id);
  await expect(bet).toContainText(/Won|Lost/);
  await page.getByRole('button', { name: 'Filters' }).click();
  // The bet was won or lost, so a filter for returned ones has to leave the list empty. After the
  // reload it must still be set.
  await page.getByRole('radio', { name: 'Returned' }).check();
  await page.getByRole('button', { name: 'Show bets' }).click();
  await expect(page.getByText('No bets in this period')).toBeVisible();
  await page.reload();
  await expect(page.getByText('No bets in this period')).toBeVisible();
});

test('a match is starred and followed, also after a reload, and the device tells its end', {
  tag: '@notifications',
}, async ({ page, context, sandbox }) => {
  sandbox.world.freeze(true);
  // The permission is given beforehand, since a test can't answer the browser's question. It holds
  // for the sandbox's origin.
  await context.grantPermissions(['notifications'], { origin: sandbox.origin });
  await logIn(page, sandbox);
  const { id, match } = await openMatch(page, sandbox);
  const star = page.getByRole('button', { name: 'Favourite match' });
  const bell = page.getByRole('button', { name: 'Follow this match' });
  // The stars of the page beneath go once the match has come in.
  await expect(star).toHaveCount(1);
  await star.click();
  await bell.click();
  await expect(page.getByText('Notifications are on')).toBeVisible();
  // Nobody is told of a match that ends before the client has asked for it.
  const isWatched = new Promise<void>((resolve) => {
    // The listener has to be there before the reload, which opens the socket it waits for. The
    // promise is awaited further down, before the match is changed.
    page.on('websocket', (socket) =>
      socket.on('framereceived', ({ payload }) => String(payload).includes('FOLLOWED_GAMES') && resolve()),
    );
  });
  // The browser forgets a message that it is asked for while it is still about to show it.
  await page.addInitScript(() => {
    // The script runs in each new document before the page's own code, so the reload below is what
    // puts it in place. It logs after the real call has finished, when the message can be counted
    // on.
    const { showNotification } = ServiceWorkerRegistration.prototype;
    // A function and not an arrow, because the original needs the registration as its `this`.
    ServiceWorkerRegistration.prototype.showNotification = async function (title, options) {
      await showNotification.call(this, title, options);
      console.log(`shown: ${options?.body}`);
    };
  });
  await page.reload();
  await expect(star).toHaveAttribute('aria-pressed', 'true');
  await expect(bell).toHaveAttribute('aria-pressed', 'true');

  await isWatched;
  sandbox.world.setScore(id, 7, 2);
  await expect(page.getByRole('status').first()).toHaveText('7:2');
  // The wait begins before the match ends, as a console message that came earlier would be missed.
  const told = page.waitForEvent('console', (message) => message.text().startsWith('shown:'));
  sandbox.world.endGame(id);
  expect((await told).text()).toContain(`${match.data.team1_name} 7:2`);

  // Whoever picks up the device next reads nothing of the player's matches.
  const shown = () =>
    page.evaluate(async () => (await (await navigator.serviceWorker.ready).getNotifications()).length);
  expect(await shown()).toBe(1);
  // The session is ended from the server's side, and the message that has already been shown has
  // to go with it. That takes a moment, hence the poll.
  sandbox.control.get('throwOut')?.({ username: 'anna' });
  await expect.poll(shown).toBe(0);
});

test('who watches a race or a match sees its end, whatever becomes of the bets on it', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  await logIn(page, sandbox, { balance: 100 });
  // The same selection serves a race and a football match, so both are looked for in it further
  // down.
  const watched = [...sandbox.world.games.values()].filter(
    ({ data, markets, competition }) =>
      data.show_type === '' &&
      // Races of the coming days have no odds yet.
      markets.some(({ open }) => open) &&
      competition.data.order === 1 &&
      competition.region.data.order <= 5,
  );
  const race = watched.find(({ data }) => data.sport_alias === 'HorseRacing' && !data.is_live);
  const id = race?.data.id ?? 0;
  // Suspends or reopens every market of the race at once, as the page treats a race with nothing
  // open differently.
  const suspend = (isSuspended: boolean) => {
    for (const { data } of race?.markets ?? []) sandbox.world.suspendMarket(data.id, isSuspended);
  };
  await page.goto(`/#/Game?gameId=${id}`);
  await page.getByRole('button', { name: 'Live stream' }).click();
  await page.getByRole('button', { name: 'Play the stream' }).click();
  // A handle stays with this one element, where a locator would also find a new frame in its
  // place. So the check after the end shows that the picture was never torn down and loaded again.
  const picture = await page.locator('iframe').elementHandle();
  sandbox.world.kickOff(id);
  // The race has started and nothing can be bet on, but that isn't its end: the page says that
  // betting has closed, and the tabs come back with the markets.
  suspend(true);
  await expect(page.getByText('Betting has closed')).toBeVisible();
  suspend(false);
  await expect(page.getByRole('tab').first()).toBeVisible();
  sandbox.world.endGame(id);
  await expect(page.getByRole('alert')).toContainText('has ended');
  // Had there been no frame, the result would be undefined and not true, so this fails then as
  // well.
  expect(await picture?.isVisible()).toBe(true);

  // Its stream is some seconds behind the line: the last point is still to come.
  const match = watched.find(({ data }) => data.sport_alias === 'Soccer' && data.is_live);
  await page.goto(`/#/Game?gameId=${match?.data.id}`);
  await page.getByRole('button', { name: 'Match centre' }).click();
  await page.getByRole('button', { name: 'Play the stream' }).click();
  // The same again with a live match, whose stream is opened from the match centre and must also
  // outlast the message about the end.
  const film = await page.locator('iframe').elementHandle();
  sandbox.world.endGame(match?.data.id ?? 0);
  await expect(page.getByRole('alert')).toContainText('This match has ended');
  expect(await film?.isVisible()).toBe(true);
});
