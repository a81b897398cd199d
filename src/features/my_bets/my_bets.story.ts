/*
 * Plays a player's bets through a real browser against a sandbox back-end that runs beside the
 * test. A test logs a player in, places bets straight through the sandbox's controls, opens the
 * list, and then moves prices, scores or answers to see the page follow. The page and the test
 * share one sandbox, so a change to its world reaches the open page, and the balance can be read
 * from the player's record. Prices are set before bets are placed, and bets before the list is
 * opened. A balance is read once, without waiting, so it comes after a check on the page that does
 * wait.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import type { Player } from '../../../sandbox/core/accounts';
import { merge } from '../../../sandbox/core/documents';
import { Refusal } from '../../../sandbox/core/orbel';
import type { Sandbox } from '../../../sandbox/core/sandbox';
import type { OfferedGame } from '../../../sandbox/line/offer';

/**
 * A locator looks anew at every use, so it can be kept while cards come and go. Checking the text
 * of this bare locator fails when it finds several cards; tests with more than one narrow it down
 * first.
 */
const cards = (page: Page) => page.locator('[data-bet]');
/**
 * At a stake of 1 each, a balance of one more than this pays for all of them and for the bet that
 * is added later.
 */
const MANY = 2_000;

/** Football that is still to come: the home side at 4.00. */
function homeSides({ world }: Sandbox, count: number) {
  // The sums that the tests expect are worked out from a price of 4, which has to stay until a
  // test itself moves it.
  world.freeze(true);
  const games: OfferedGame[] = [...world.games.values()].filter(
    ({ data, markets }) =>
      data.sport_alias === 'Soccer' &&
      data.type === 0 &&
      markets[0]?.kind.type === 'P1XP2' &&
      markets[0].open,
  );
  // Fewer than `count` come back when the offer has too few such games, so a test that takes them
  // by position checks for undefined first.
  return games.slice(0, count).map((game) => {
    const id = game.markets[0]?.events[0]?.id ?? 0;
    world.setPrice(id, 4);
    // The event repeats the price that has just been set. Two of them in one bet of 10 give 10 × 4
    // × 4 = 160.
    return { game, id, event: { SelectionId: id, Coeficient: 4 } };
  });
}

/**
 * Goes past the bet slip, so that a test about the list doesn't depend on it. The stakes leave the
 * player's balance, and the numbers come back in the order of `bets`, which the search among 2,000
 * bets relies on.
 */
function place({ control }: Sandbox, { profile }: Player, bets: object[]): number[] {
  const run = control.get('placeBets') as (params: object) => { ids: number[] };
  return run({ username: profile.username, bets }).ids;
}

/**
 * Needs a player who is logged in. The edition gets its tab before the page loads, since the way
 * in is that tab's button in the navigation.
 */
async function openMyBets(page: Page, sandbox: Sandbox): Promise<void> {
  merge(sandbox.documents.edition, { options: { main_tabs: ['home', 'bet_history'] } });
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'My bets', exact: true }).click();
}

test('an open bet becomes a win while one looks', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, { balance: 100 });
  const [first, second] = homeSides(sandbox, 2);
  if (!first || !second) throw new Error('There are no games');
  place(sandbox, player, [{ Type: 2, AcceptTypeId: 0, Amount: 10, Events: [first.event, second.event] }]);
  await openMyBets(page, sandbox);
  const card = cards(page);
  await expect(card).toContainText('Open');
  await expect(card).toContainText('160.00 €');

  await card.getByRole('button', { name: 'Selections' }).click();
  const { team1_name, team2_name } = first.game.data;
  // One of them may also play in the other match.
  const leg = card.getByRole('listitem').filter({ hasText: `${team1_name} - ${team2_name}` });
  // Only the first game starts here: with the second still to come the bet can't be decided, and
  // the leg shows a running score.
  sandbox.world.kickOff(first.game.data.id);
  sandbox.world.setScore(first.game.data.id, 2, 0);
  await expect(leg).toContainText(/Score.*2:0/);
  // The first game goes through this again with the same score. Both home sides then win 2:0,
  // which wins both legs.
  for (const { game } of [first, second]) {
    sandbox.world.kickOff(game.data.id);
    sandbox.world.setScore(game.data.id, 2, 0);
    sandbox.world.endGame(game.data.id);
  }
  // Label and sum are separate elements, whose texts are joined without a space.
  await expect(card).toContainText('Winnings160.00 €');
  await expect(leg).toContainText('Won');
  // 100 − 10 for the stake + 160 won.
  expect(player.profile.balance).toBe(250);
});

test('a placed bet is changed in the slip, for no more than is added', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, { balance: 100 });
  const [first, second] = homeSides(sandbox, 2);
  // `first` may be undefined here; the check below covers all three values at once.
  const goals = first?.game.markets.find(({ kind, open }) => open && kind.type === 'BothTeamsToScore');
  if (!first || !second || !goals) throw new Error('There are no games');
  // Both selections carry the number of the first game's match, which makes them one builder. The
  // second game's event has none, so two of the three legs are expected in the builder card.
  const builder = [first.id, goals.events[0]?.id].map((SelectionId) => {
    return { SelectionId, BetBuilderMatchId: first.game.data.id, Coeficient: 1 };
  });
  place(sandbox, player, [{ Type: 2, AcceptTypeId: 2, Amount: 10, Events: [...builder, second.event] }]);
  await openMyBets(page, sandbox);
  await cards(page).getByRole('button', { name: 'Edit bet' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Edit bet' }).click();
  const slip = page.getByRole('dialog', { name: 'Bet slip' });
  // Legs that were priced together are still shown as a bet builder.
  await expect(slip.getByTestId('builder_card').getByRole('listitem')).toHaveCount(2);
  await slip.getByRole('textbox', { name: 'Stake' }).fill('5');
  await slip.getByRole('button', { name: 'Save bet' }).click();
  await expect(cards(page)).toHaveCount(2);
  // The new stake is the 5 that is added and 9.50 for the old bet, which is 95 % of its 10. The
  // newest card comes first.
  await expect(cards(page).first()).toContainText('Stake14.50 €');
  // 100 − 10 − 5: what the old bet is worth goes into the new one and never passes through the
  // balance.
  expect(player.profile.balance).toBe(85);
});

/** A bet of 100 € with an offer of 95 €, its sheet open, and the command that a story can get in the way of. */
async function openCashOut(page: Page, sandbox: Sandbox) {
  const player = await logIn(page, sandbox, { balance: 100 });
  const [home] = homeSides(sandbox, 1);
  if (!home) throw new Error('There is no game');
  // The stake takes the whole balance, so whatever the balance holds later is exactly what was
  // cashed out.
  place(sandbox, player, [{ Type: 1, AcceptTypeId: 0, Amount: 100, Events: [home.event] }]);
  await openMyBets(page, sandbox);
  await cards(page).getByRole('button', { name: 'Cash out 95.00 €', exact: true }).click();

  const { commands } = sandbox.orbel;
  const cashout = commands.get('cashout');
  if (!cashout) throw new Error();
  // `cashout` is the original command. A test puts its own in `commands` and calls the original
  // from there, before or after its disturbance.
  return { player, home, commands, cashout };
}

test('an offer that moves between tap and answer is agreed to, or not', async ({ page, sandbox }) => {
  const { player, home, commands, cashout } = await openCashOut(page, sandbox);
  commands.set('cashout', (...request) => {
    // Puts the original back before anything else, so that only the first request meets a moving
    // price and the second confirmation goes through.
    commands.set('cashout', cashout);
    // The price moves before the original command runs, so the 95.00 that the player agreed to is
    // out of date: at 5 the offer is 100 × 4 / 5 × 0.95 = 76.
    sandbox.world.setPrice(home.id, 5);
    return cashout(...request);
  });
  const sheet = page.getByRole('dialog');
  const confirm = sheet.getByRole('button', { name: 'Cash out', exact: true });
  await confirm.click();
  await expect(page.getByText('Your bet wasn’t cashed out')).toBeVisible();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  // The old offer and the new one stand side by side. The balance of 0 below shows that the
  // refused request paid nothing.
  await expect(sheet.getByRole('radio').first()).toContainText('95.00 €76.00 €');
  expect(player.profile.balance).toBe(0);

  // A part that was typed before counts for nothing once the whole cash-out is chosen.
  await sheet.getByRole('radio', { name: 'Partial cash-out' }).click();
  await expect(sheet.getByRole('textbox')).toBeFocused();
  // The phone's keyboard comes up.
  await page.setViewportSize({ width: 360, height: 330 });
  await expect(confirm).toBeInViewport({ ratio: 1 });
  // 80 is more than the whole offer of 76, which brings up the limit.
  await sheet.getByRole('textbox').fill('80');
  await expect(sheet).toContainText(/Max: .?76\.00.€/);
  await sheet.getByRole('textbox').fill('10');
  await sheet.getByRole('radio').first().click();
  await confirm.click();
  await expect(cards(page)).toContainText('Cashed out76.00 €');
  await expect(sheet).toBeHidden();
  expect(player.profile.balance).toBe(76);
});

test('a cash-out whose answer is lost is looked up, and not sent again', async ({ page, sandbox }) => {
  const { player, commands, cashout } = await openCashOut(page, sandbox);
  let count = 0;
  commands.set('cashout', async (...request) => {
    count++;
    // The cash-out is carried out in full before the connections drop, so the money is paid while
    // the page hears nothing of it.
    await cashout(...request);
    sandbox.orbel.dropAll();
  });
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('button', { name: 'Cash out', exact: true }).click();
  await expect(sheet.getByText('Checking on your cash-out')).toBeVisible();
  await expect(page.getByText('You’ve cashed out')).toBeVisible();
  await expect(sheet).toBeHidden();
  await expect(cards(page)).toContainText('Cashed out95.00 €');
  // A request sent a second time would make the count 2, even if the balance stayed right.
  expect([count, player.profile.balance]).toEqual([1, 95]);
});

test('what became of a part is told also after a reload in the middle', async ({ page, sandbox }) => {
  const { player, commands, cashout } = await openCashOut(page, sandbox);
  commands.set('cashout', async (...request) => {
    await cashout(...request);
    // Without this the page could connect again at once and learn the outcome before the reload.
    // It stays cut off until the test has seen the sheet checking.
    sandbox.orbel.accepting = false;
    sandbox.orbel.dropAll();
  });
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('radio', { name: 'Partial cash-out' }).click();
  await sheet.getByRole('textbox').fill('10');
  await sheet.getByRole('button', { name: 'Cash out', exact: true }).click();
  await expect(sheet.getByText('Checking on your cash-out')).toBeVisible();
  sandbox.orbel.accepting = true;
  // Returns as soon as the new document begins to load, so that the message can't come and go
  // before the test looks for it.
  await page.reload({ waitUntil: 'commit' });
  await expect(page.getByRole('status').filter({ hasText: 'You’ve cashed out' })).toContainText('10.00 €');
  await expect(cards(page)).toContainText('Cashed out10.00 €');
  expect(player.profile.balance).toBe(10);
});

test('a rule cashes out for the player, and the sheet that is open says so', async ({ page, sandbox }) => {
  const { home, commands } = await openCashOut(page, sandbox);
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('radio', { name: 'Partial cash-out' }).click();
  // A pause in betting neither closes the phone's keyboard nor moves the cards below.
  sandbox.world.suspendGame(home.game.data.id, true);
  await expect(sheet).toContainText('can’t be cashed out at the moment');
  await expect(cards(page)).toContainText('can’t be cashed out at the moment');
  await expect(sheet.getByRole('textbox')).toBeFocused();
  sandbox.world.suspendGame(home.game.data.id, false);
  // There is no rule yet, and the back-end refuses to tell of one.
  commands.set('get_bet_auto_cashout', () => {
    throw new Refusal(3);
  });
  await sheet.getByRole('button', { name: 'Auto cash-out' }).click();
  // 120 lies above the present offer of 95, so the rule waits. At a price of 3 the offer is 100 ×
  // 4 / 3 × 0.95 = 126.666…, which passes it; the message shows 126.66, cut off and not rounded.
  await page.getByRole('textbox', { name: 'Cash out when the offer reaches' }).fill('120');
  await page.getByRole('button', { name: 'Set rule' }).click();
  await expect(sheet).toBeHidden();
  await cards(page).getByRole('button', { name: 'Cash out 95.00 €' }).click();
  // Makes sure that the sheet shows the bet again before the price moves, since the rule is to act
  // while it is open.
  await expect(sheet).toContainText(String(home.game.data.team1_name));
  sandbox.world.setPrice(home.id, 3);
  await expect(page.getByText(/Cash-out of one of your bets.126\.66.€/)).toBeVisible();
  await expect(sheet).toBeHidden();
});

test('what a rule has cashed out while its player was logged out is told at the next login', async ({
  page,
  sandbox,
}) => {
  const { home } = await openCashOut(page, sandbox);
  await page.getByRole('dialog').getByRole('button', { name: 'Auto cash-out' }).click();
  await page.getByRole('textbox', { name: 'Cash out when the offer reaches' }).fill('120');
  await page.getByRole('button', { name: 'Set rule' }).click();
  // The browser's note of the ruled bet may be written a little after the sheet is confirmed.
  // Logging out sooner could come before it.
  await expect.poll(() => page.evaluate(() => 'player.open.ruled_bets' in localStorage)).toBe(true);
  await page.goto('/#/MyProfilePage');
  await page.getByRole('button', { name: 'Log out' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Log out' }).tap();
  await expect(page.getByRole('button', { name: 'Log in' }).first()).toBeVisible();
  // A list of bets that is still open would tell it, too.
  await page.goto('/');
  await page.getByRole('button', { name: 'Log in' }).first().tap();
  // The price moves while the login form is open, so the rule acts with nobody logged in.
  sandbox.world.setPrice(home.id, 3);
  await page.getByLabel('Email or username').fill('anna');
  await page.getByLabel(/^Password/).fill('sandbox');
  await page.getByLabel(/^Password/).press('Enter');
  // The question about a passcode covers the news.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).tap();
  await expect(page.getByText('Cash-out of one of your bets')).toBeVisible();
});

test('bets wait for the record that tells the currency of their sums', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, { balance: 9, currency: 'BTC' });
  const [home] = homeSides(sandbox, 1);
  if (!home) throw new Error('There is no game');
  place(sandbox, player, [{ Type: 1, AcceptTypeId: 0, Amount: 0.002, Events: [home.event] }]);
  const { sources } = sandbox.orbel;
  const record = sources.get('user');
  let tell = () => {};
  // Not all back-ends answer in the order in which they were asked.
  sources.set('user', (query, client) => {
    // Holds back the first thing sent to this client after the record is asked for, and puts the
    // real `send` back at once, so that later answers pass it. `tell` delivers what was held.
    const { send } = client;
    client.send = (...answer) => {
      client.send = send;
      tell = () => client.send(...answer);
    };
    return record?.(query, client);
  });
  // Asked for once the bets are there.
  const hasScores = page
    .waitForEvent('websocket')
    .then((socket) =>
      socket.waitForEvent('framereceived', ({ payload }) => String(payload).includes('SUBS_OPEN_BETS_SCORE')),
    );
  // The wait for the socket is set up before this, because it doesn't notice a socket that was
  // opened earlier.
  await page.goto('/my-bets');
  await hasScores;
  await expect(page.getByText('Last 30 days')).toBeVisible();
  // A count of 0 is also true of a page that has loaded nothing, so it means something only after
  // the two waits above.
  await expect(cards(page)).toHaveCount(0);
  tell();
  // The partner's own list doesn't have this currency, and so not its decimals.
  await expect(cards(page)).toContainText('Cash out 0.0019 BTC');
});

test('one of 2,000 bets is found by its number', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, { balance: MANY + 1 });
  const [home] = homeSides(sandbox, 1);
  if (!home) throw new Error('There is no game');
  const bet = { Type: 1, AcceptTypeId: 0, Amount: 1, Events: [home.event] };
  // Every entry is the same object, which will do because the bets differ only in the number they
  // are given.
  const ids = place(sandbox, player, Array(MANY).fill(bet));
  await openMyBets(page, sandbox);
  await expect(cards(page).first()).toContainText(`ID ${ids.at(-1)}`);
  // Only the cards near the screen exist.
  expect(await cards(page).count()).toBeLessThan(12);
  // At the top of the list, a new bet comes in sight.
  ids.push(...place(sandbox, player, [bet]));
  await expect(cards(page).filter({ hasText: `ID ${ids.at(-1)}` })).toBeInViewport({ ratio: 1 });

  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('textbox', { name: 'Bet ID' }).fill(String(ids[700]));
  await page.getByRole('button', { name: 'Show bets' }).click();
  await expect(cards(page)).toHaveCount(1);
  await expect(cards(page)).toContainText(`ID ${ids[700]}`);

  // Where a sport hides this bet, or all, the page names it, and leads back to them.
  const chooseTennis = async () => {
    // Expects the filters to be open already. The bets are all on football, so Tennis leaves none
    // to show.
    await page.getByRole('button', { name: 'Sport: All sports' }).click();
    await page.getByRole('button', { name: 'Tennis', exact: true }).click();
    await page.getByRole('button', { name: 'Confirm' }).click();
    await page.getByRole('button', { name: 'Show bets' }).click();
  };
  await page.getByRole('button', { name: 'Filters' }).click();
  await chooseTennis();
  await expect(page.getByText(`Tennis · ID ${ids[700]}`)).toBeVisible();
  await page.getByRole('button', { name: 'All bets' }).click();
  // One card again, and not the whole list: the way back drops the sport but keeps the number.
  // After the reset below there is no number, and the same button leads to all bets.
  await expect(cards(page)).toContainText(`ID ${ids[700]}`);
  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('button', { name: 'Reset' }).click();
  await chooseTennis();
  await expect(page.getByText('Tennis · Last 30 days')).toBeVisible();
  await page.getByRole('button', { name: 'All bets' }).click();
  await expect(cards(page).first()).toContainText(`ID ${ids.at(-1)}`);
});

test('a bet travels as a picture, and a slip as a link that opens it', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, { balance: 100 });
  const homes = homeSides(sandbox, 2);
  const bet = { Type: 2, AcceptTypeId: 0, Amount: 10, Events: homes.map(({ event }) => event) };
  // Two bets, so that a single card after following the link shows that the list was narrowed to
  // the shared one.
  place(sandbox, player, [bet, bet]);
  // The link is followed in the tab that has all bets open.
  await page.goto('/my-bets');
  await cards(page).first().getByRole('button', { name: 'Share' }).click();
  const link = page.getByRole('dialog').getByRole('link');
  await page.goto((await link.getAttribute('href')) ?? '');
  await page.getByRole('img', { name: /^Bet \d+$/ }).click();
  await expect(cards(page)).toHaveCount(1);

  const Selections = homes.map(({ id }) => ({ SelectionId: id, Price: 4 }));
  const book = sandbox.orbel.commands.get('create_bet_book_v2') as (params: object) => {
    details: { Id: number };
  };
  const { details } = book({ bets: [{ BetType: 2, Amount: 7, Selections }] });
  await page.goto(`/?bookingId=${details.Id}`);
  await page.getByRole('dialog').getByRole('button', { name: 'Add to bet slip' }).click();
  await expect(page.getByRole('dialog', { name: 'Bet slip' }).getByTestId('selection')).toHaveCount(2);
  // The number leaves the address once it has been used. The address is read once, after the slip
  // has shown both selections.
  expect(page.url()).not.toContain('bookingId');
});

test('a bet that is paid early tells how its match goes on, and a corrected result takes the win back', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox, { balance: 100 });
  const [home] = homeSides(sandbox, 1);
  if (!home) throw new Error('There is no game');
  const [bet] = place(sandbox, player, [{ Type: 1, AcceptTypeId: 0, Amount: 10, Events: [home.event] }]);
  const { id } = home.game.data;
  sandbox.world.kickOff(id);
  sandbox.world.setScore(id, 2, 0);
  const decide = sandbox.control.get('decideBet') as (params: object) => void;
  // Settles the bet at 2:0 while the match is still running: 10 × 4 = 40 are paid.
  decide({ bet, outcomes: ['won'] });
  await openMyBets(page, sandbox);
  const card = cards(page);
  await expect(card).toContainText('Winnings40.00 €');
  await card.getByRole('button', { name: 'Selections' }).click();
  const leg = card.getByRole('listitem');
  await expect(leg).toContainText(/Won.*Score.*2:0/);
  // At 2:2 the home side no longer wins, yet the leg stays won, because the bet is already
  // decided. Only the score beside it goes on, and becomes a result when the match ends.
  sandbox.world.setScore(id, 2, 2);
  await expect(leg).toContainText(/Won.*Score.*2:2/);
  sandbox.world.endGame(id);
  await expect(leg).toContainText(/Won.*Result.*2:2/);
  decide({ bet, outcomes: ['lost'] });
  await expect(leg).toContainText('Lost');
  await expect(card).not.toContainText('40.00 €');
  // 100 − 10 for the stake; the 40 that were paid have been taken back.
  expect(player.profile.balance).toBe(90);
});
