/*
 * Plays the bet slip through in a real browser, from the tap on a price to the money in the
 * wallet. Each test sets up a sandbox back-end, logs a player in and mostly lets `choose` fill and
 * open the slip. It then acts on two sides in turn: on the page as the player, and on the sandbox
 * as the line, the bookmaker or a bad connection. Results are read on both sides too, since a
 * message on the page doesn't prove what has left the balance. The order matters: a world that
 * moved by itself would spoil the sums, so it is frozen before a price is read.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { loseBetAnswer } from '../../../e2e/lose_bet_answer';

const dialog = (page: Page) => page.getByRole('dialog', { name: 'Bet slip' });
const stake = (page: Page) => dialog(page).getByRole('textbox', { name: 'Stake' });
/**
 * The name must match as a whole: otherwise "Place bet" would also find "Accept odds and place
 * bet", and a test would agree to a new price unawares.
 */
const place = (page: Page, name = 'Place bet') => dialog(page).getByRole('button', { name, exact: true });

/**
 * Two decimals tell a price such as 1.85 from buttons that carry a name or a plain number. It
 * isn't anchored, so text around the price does no harm.
 */
const PRICE = /\d+\.\d\d/;
/** The matches that take bets. */
const openGames = (page: Page) =>
  page.getByRole('article').filter({ has: page.getByRole('button', { name: PRICE }) });

/** Puts prices of the live page on the slip, each of another game, and opens it. */
async function choose(page: Page, count: number): Promise<number[]> {
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true }).click();
  // Outcome ids in the order of the taps. Tests look up the match in the sandbox by them, to move,
  // pause or end it.
  const ids: number[] = [];
  for (let i = 0; i < count; i++) {
    // The i-th match gives its first price, so no two selections are of one match and they can be
    // combined in a multiple.
    const price = openGames(page).nth(i).getByRole('button', { name: PRICE }).first();
    ids.push(Number(await price.getAttribute('data-id')));
    await price.click();
  }
  // The button's name carries the count, so this click waits until all the taps have been counted.
  await page.getByRole('button', { name: `Bet slip, ${count}`, exact: true }).click();
  return ids;
}

test('a price becomes a bet, and the bet a win', async ({ page, sandbox }) => {
  const { world } = sandbox;
  world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 100 });
  const ids = await choose(page, 1);
  await stake(page).fill('10');
  // The first number with two decimals in the row is taken as the price. If there is none, this
  // becomes NaN, and the next check fails.
  const price = Number((await dialog(page).getByTestId('selection').textContent())?.match(/\d+\.\d\d/)?.[0]);
  // At 1.85, a stake of 10 has to show 18.50 €.
  await expect(dialog(page)).toContainText(`${(price * 10).toFixed(2)} €`);

  // Two quick taps send the bet once.
  await place(page).dblclick();
  await expect(page.getByText('Your bet is placed')).toBeVisible();
  await expect(dialog(page)).toBeHidden();
  // 100 - 10 = 90. Had both taps sent a bet, 80 would be left.
  expect(player.profile.balance).toBe(90);
  const bets = await sandbox.control.get('bets')?.({ username: player.profile.username });
  // An array is matched with its length, so this also says that there is exactly one bet.
  expect(bets).toMatchObject({ bets: [{ state: 'open' }] });

  // The page knows only the outcome's id, so the match is found by going through the outcomes of
  // each market.
  const game = [...world.games.values()].find(({ markets }) =>
    markets.some(({ events }) => events.some(({ id }) => id === ids[0])),
  );
  if (!game) throw new Error('The game is gone');
  // The home side leads, and so it ends.
  world.setScore(game.data.id, 9, 0);
  // The score is set before the end, because the final score decides the bet.
  world.endGame(game.data.id);
  // The win comes some time after the end, hence the polling. At 1.85 the balance goes to 90 +
  // 18.5 = 108.5; one digit of precision lets rounding to cents pass.
  await expect.poll(() => player.profile.balance).toBeCloseTo(90 + price * 10, 1);
});

test('a price that moves is shown, agreed to, and paid for as it was seen', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 100 });
  const [first = 0] = await choose(page, 2);
  await stake(page).fill('5');
  // The slip has to be ready at the old price first, or the new one could pass for the price it
  // opened with.
  await expect(place(page)).toBeEnabled();
  sandbox.world.setPrice(first, 7.77);
  // The button takes this name only once the new price has reached the slip, so the click waits
  // for it. The finger stays down for half a second.
  await place(page, 'Accept odds and place bet').click({ delay: 500 });
  await expect(page.getByText('Your bet is placed')).toBeVisible();
  // Two selections make one multiple: the stake of 5 is paid once, not for each.
  expect(player.profile.balance).toBe(95);
});

test('says what keeps a bet from being placed, where it happens', async ({ page, sandbox }) => {
  const { world } = sandbox;
  world.freeze(true);
  await logIn(page, sandbox, { balance: 20 });
  const [first = 0] = await choose(page, 2);
  await stake(page).fill('0.1');
  await expect(dialog(page).getByText('The minimum stake is')).toBeVisible();
  // More than the balance of 20: the slip offers a deposit, and the bet can't be placed.
  await stake(page).fill('300');
  await expect(dialog(page).getByRole('button', { name: 'Deposit now' })).toBeVisible();
  await expect(place(page)).toBeDisabled();
  // A small phone's keyboard leaves so much.
  await page.setViewportSize({ width: 360, height: 330 });
  // A key press focuses the field without a click, as typing on a phone would go on. A ratio of 1
  // then asks for the whole field to be in view, not an edge of it.
  await stake(page).press('1');
  await expect(stake(page)).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 360, height: 800 });
  // A stake that is neither too low nor too high brings the button back, so what disables it below
  // can only be the pause.
  await stake(page).fill('5');
  await expect(place(page)).toBeEnabled();

  const game = [...world.games.values()].find(({ markets }) =>
    markets.some(({ events }) => events.some(({ id }) => id === first)),
  );
  world.suspendGame(game?.data.id ?? 0, true);
  await expect(dialog(page).getByText('Betting is paused')).toBeVisible();
  await expect(place(page)).toBeDisabled();
  world.suspendGame(game?.data.id ?? 0, false);
  await expect(place(page)).toBeEnabled();
  // A pause must not cost the player what was typed.
  await expect(stake(page)).toHaveValue('5');
});

test('a sheet for one bet keeps its stake and its button above the keyboard', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  // With this setting a tap on a single price opens its sheet by itself, which is why `choose`,
  // with its tap on the slip's button, isn't used here.
  await sandbox.control.get('changeDocument')?.({
    name: 'edition',
    betting_options: { betting_modes: { expanded_single_enabled: { enabled: true } } },
  });
  await logIn(page, sandbox, { balance: 100 });
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true }).click();
  await openGames(page).first().getByRole('button', { name: PRICE }).first().click();
  // A tap that comes while the sheet moves is tried again, and the row swiped aside for that.
  await stake(page).focus();
  await page.setViewportSize({ width: 360, height: 330 });
  await stake(page).press('5');
  for (const part of [stake(page), place(page)]) await expect(part).toBeInViewport({ ratio: 1 });
});

test('says what several bets cost together, and takes off what has ended', async ({ page, sandbox }) => {
  const { world } = sandbox;
  world.freeze(true);
  await logIn(page, sandbox, { balance: 100 });
  const ids = await choose(page, 3);
  const games = ids.map((id) =>
    [...world.games.values()].find(({ markets }) =>
      markets.some(({ events }) => events.some((event) => event.id === id)),
    ),
  );
  // Waits until the list of types has gone, since the sheet would still lie over what the test
  // taps next.
  const tab = async (from: string, to: string) => {
    await dialog(page)
      .getByRole('button', { name: `Bet type: ${from}` })
      .click();
    await page.getByRole('radio', { name: to }).click();
    // The sheet takes its time to leave.
    await expect(page.getByRole('radio')).toHaveCount(0);
  };
  await tab('Multiple', 'Single');
  // As singles, each selection has a stake field of its own, in the order of the rows.
  for (const i of [0, 1, 2]) await stake(page).nth(i).fill('10');
  await expect(dialog(page).getByText('3 bets')).toBeVisible();
  // Three stakes of 10 make 30; with one match paused, two bets remain and the total falls to 20.
  world.suspendGame(games[0]?.data.id ?? 0, true);
  const total = dialog(page).getByRole('status').filter({ hasText: '2 of 3 bets' });
  await expect(total).toContainText('20.00 €');

  await tab('Single', 'Multiple');
  // A paused match isn't an ended one, so nothing is offered for removal yet.
  await expect(dialog(page).getByRole('button', { name: /^Remove \d/ })).toHaveCount(0);
  // Now one match is paused and another has ended. The button counts the ended one alone, and 3 -
  // 1 = 2 selections stay.
  world.endGame(games[1]?.data.id ?? 0);
  // By a key: a finger would count only once the slip has come to rest.
  await dialog(page).getByRole('button', { name: 'Remove 1 selection' }).press('Enter');
  await expect(dialog(page).getByTestId('selection')).toHaveCount(2);
});

test('the bonus balance pays where the other can’t, unless the player says otherwise', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 10.5, sport_bonus: 40 });
  await choose(page, 1);
  // 30 is more than the 10.5 of the main balance but less than the bonus of 40, so the bet can be
  // placed without a deposit.
  await stake(page).fill('30');
  await expect(place(page)).toBeEnabled();
  await expect(dialog(page).getByRole('button', { name: 'Deposit now' })).toHaveCount(0);
  await dialog(page).getByRole('button', { name: 'Use a bonus' }).click();
  await expect(dialog(page).getByRole('switch', { name: 'Bonus' })).toBeChecked();
  // Leaves the main balance alone to pay, and 30 is too much for it again. The second tap on the
  // switch below takes that back.
  await dialog(page)
    .getByRole('switch', { name: /main balance/i })
    .click();
  await expect(dialog(page).getByRole('button', { name: 'Deposit now' })).toBeVisible();
  await expect(place(page)).toBeDisabled();
  await dialog(page)
    .getByRole('switch', { name: /main balance/i })
    .click();
  await place(page).click();
  await expect(page.getByText('Your bet is placed')).toBeVisible();
  // The bonus pays the whole stake, 40 - 30 = 10, and the main balance isn't touched.
  expect(player.profile).toMatchObject({ balance: 10.5, sport_bonus: 10 });
});

test('a bet is looked up in the wallet that it has left, and in no other', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 100 });
  sandbox.accounts.create({ username: 'anna USD', currency: 'USD', balance: 300, owner_id: player.id });
  await choose(page, 1);
  await stake(page).fill('10');
  // The answer to the bet is held back for 30 seconds, long enough to change wallets while the
  // slip still waits for it.
  sandbox.orbel.delays.set('create_bets', [30_000]);
  await place(page).click();
  // The stake has left the balance, so the back-end has the bet, and only its answer is
  // outstanding.
  await expect.poll(() => player.profile.balance).toBe(90);
  await page.goBack();
  // The button that opens the wallets is named by the current balance, so `from` has to be the
  // amount shown at that moment.
  const goTo = async (from: string, wallet: string) => {
    await page.getByRole('button', { name: from }).click();
    await page.getByRole('dialog', { name: 'Wallet' }).getByRole('button', { name: wallet }).click();
  };
  await goTo('90.00 €', 'USD');
  await expect(page.getByRole('button', { name: '300.00 $' })).toBeVisible();
  await page.getByRole('button', { name: 'Bet slip, 1', exact: true }).click();
  // The bet was paid in euros, so while the dollar wallet is open the slip sends the player back
  // instead of looking there.
  await expect(dialog(page)).toContainText('Go back to that one, and we’ll look it up.');
  await page.goBack();
  await goTo('300.00 $', 'EUR');
  await expect(page.getByText('Your bet is placed')).toBeVisible();
});

test('a bet whose answer is lost is looked up, also after a reload', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 100 });
  await choose(page, 2);
  await stake(page).fill('10');
  const { orbel } = sandbox;
  loseBetAnswer(sandbox);
  await place(page).click();
  await expect(dialog(page).getByText('Checking on your bet')).toBeVisible();
  // While it is unclear whether the bet stands, its selections can't be deleted.
  await expect(dialog(page).getByRole('button', { name: /^Delete/ })).toHaveCount(0);
  orbel.accepting = true;
  // The message stands for a few seconds only: the test can't wait for a slow page.
  await page.reload({ waitUntil: 'commit' });
  await expect(page.getByText('Your bet is placed')).toBeVisible();
  // The bet was found, so the slip is empty and its button gone.
  await expect(page.getByRole('button', { name: /^Bet slip/ })).toBeHidden();
  // 90 and not 80: the bet was looked up, not sent a second time.
  expect(player.profile.balance).toBe(90);
});

test('a bet is looked up as well where the phone has ended the browser meanwhile', async ({
  page,
  context,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 100 });
  await choose(page, 1);
  await stake(page).fill('10');
  sandbox.orbel.delays.set('create_bets', [30_000]);
  await place(page).click();
  await expect.poll(() => player.profile.balance).toBe(90);
  await page.close();
  // A new page shares the context's local storage but not the session storage of the closed one,
  // so the waiting bet must be kept where it outlives its tab.
  const next = await context.newPage();
  await next.goto('/');
  await expect(next.getByText('Your bet is placed')).toBeVisible();
});

for (const isLost of [false, true]) {
  const title = `what the bookmaker has said to a bet is told also to a player who was away${isLost ? ' before its answer came' : ''}`;
  test(title, async ({ page, context, sandbox }) => {
    sandbox.world.freeze(true);
    const { control } = sandbox;
    control.get('offerEveryRule')?.({});
    await logIn(page, sandbox, { balance: 90_000 });
    await choose(page, 1);
    await stake(page).fill('50000');
    await place(page).click();
    const send = page.getByRole('alertdialog').getByRole('button', { name: 'Send for review' });
    await expect(send).toBeVisible();
    // Only now, since the offer of a review is itself an answer to the first try and has to
    // arrive.
    if (isLost) loseBetAnswer(sandbox);
    await send.click();
    await expect(page.getByText(isLost ? 'Checking on your bet' : 'We’re reviewing your bet')).toBeVisible();
    await page.close();
    const { bets = [] } = (control.get('bets')?.({ username: 'anna' }) ?? {}) as { bets?: { id: number }[] };
    // The bookmaker refuses while no page is open, so the player can learn of it only from what
    // the next page asks.
    control.get('reviewBet')?.({ bet: bets.at(-1)?.id, accepted: false });
    sandbox.orbel.accepting = true;
    const next = await context.newPage();
    await next.goto('/');
    await expect(next.getByText('We couldn’t accept your bet')).toBeVisible();
  });
}

test('bets are kept under a number, for whoever looks it up', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  await sandbox.control.get('offerEveryBet')?.({});
  await logIn(page, sandbox);
  const [first = 0] = await choose(page, 4);
  await dialog(page).getByRole('button', { name: 'Bet type: Multiple' }).click();
  await page.getByRole('radio', { name: 'System' }).click();
  // The type is changed from 2/4 to 3/4, so that the booking must bring back a choice, not what a
  // system of four starts with.
  await dialog(page).getByRole('button', { name: /^2\/4/ }).click();
  await page.getByRole('radio', { name: /^3\/4/ }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await stake(page).fill('2');
  await dialog(page).getByRole('button', { name: 'Get a booking code' }).click();
  const number = (await page.getByTestId('booking_id').textContent()) ?? '';
  await expect(page.getByRole('img', { name: 'Bet slip' })).toBeVisible();
  await page.getByRole('button', { name: 'OK', exact: true }).click();

  // The slip is emptied first: the four selections counted later can then only come from the
  // booking.
  await dialog(page).getByRole('button', { name: 'Remove all' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Remove all' }).click();
  // The code may be pasted with words around it, and 5.40 must not be taken for it.
  await dialog(page)
    .getByRole('textbox', { name: 'Enter a booking code' })
    .fill(`My slip at 5.40: ${number}.`);
  // A market that is paused for a moment isn't gone.
  const market = sandbox.world.find(first)?.market.data.id ?? 0;
  sandbox.world.suspendMarket(market, true);
  // Filling the field has left the focus in it, so the key goes there and looks the code up.
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog', { name: 'Booking' })).toContainText('Betting is paused');
  await page.getByRole('button', { name: 'Add to bet slip' }).click();
  await expect(dialog(page).getByTestId('selection')).toHaveCount(4);
  sandbox.world.suspendMarket(market, false);
  // The booking holds more than the selections: the type of system and the stake return as well.
  await expect(dialog(page).getByRole('button', { name: /^3\/4/ })).toBeVisible();
  await expect(stake(page)).toHaveValue('2.00');
});

test('while quick bet is on, a tap on a price is a bet', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 12 });
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true }).click();
  await page.getByRole('switch', { name: 'Quick bet' }).click();
  await page.getByRole('textbox', { name: 'Stake, min' }).fill('5');
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(page.getByTestId('quick_bet_bar').filter({ visible: true })).toContainText('5.00 €');

  // In the bet builder, a price is one outcome of several, and no bet yet.
  const match = [...sandbox.world.games.values()].find(
    ({ data }) => data.is_live && !data.is_blocked && data.sport_alias === 'Soccer',
  );
  // Only the part after the hash changes, so the page isn't loaded anew, and quick bet stays on.
  await page.goto(`/#/Game?gameId=${match?.data.id}`);
  await page.getByRole('switch', { name: 'Bet builder' }).click();
  // Not one that is tapped next in the list: two quick taps on one price are one.
  await page.getByTestId('markets').getByRole('button', { name: PRICE }).nth(2).click();
  await expect(page.getByRole('button', { name: 'Bet slip, 1', exact: true })).toBeVisible();
  // The price went to the slip, and nothing was paid, though quick bet is on.
  expect(player.profile.balance).toBe(12);
  await page.goBack();

  const prices = openGames(page).nth(1).getByRole('button', { name: PRICE });
  // Each bet costs 5: 12 goes to 7, then to 2. Each round taps another price, since a quick second
  // tap on the same one wouldn't count.
  for (const [index, left] of [7, 2].entries()) {
    await prices.nth(index).click();
    await expect.poll(() => player.profile.balance).toBe(left);
    await expect(page.getByText('Your quick bet is placed')).toBeVisible();
    await expect(page.getByText('Placing your bet').filter({ visible: true })).toHaveCount(0);
  }
  const tooLow = page.getByRole('alertdialog', { name: 'Your balance is too low' });
  // A tap right after the last bet's sheet has gone isn't taken.
  await expect(async () => {
    // Each try looks for the dialog first, because it may have come late from the tap before. With
    // 2 left, a stake of 5 can't be paid, so no try places a bet.
    if (!(await tooLow.isVisible())) await prices.first().click();
    await expect(tooLow).toBeVisible({ timeout: 2_000 });
  }).toPass();
  await page.getByRole('button', { name: 'Not now' }).click();

  // Every page that can have prices says that quick bet is on.
  for (const name of ['ESportPage', 'SportPage', 'CasinoPage', 'CasinoLivePage']) {
    await page.goto(`/#/${name}`);
    // Looks only at bars that can be seen, so one that is in the document but hidden doesn't
    // count.
    await expect(page.getByTestId('quick_bet_bar').filter({ visible: true })).toBeVisible();
  }
});
