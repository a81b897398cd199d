/*
 * Plays games in a browser, from the launch through rounds, deposits and changes of wallet to the
 * way out. The game stands in a frame, so the helpers tell its buttons from those of the client
 * around it. The `sandbox` holds the accounts, decides rounds and answers the launch; tests swap
 * its `LaunchGame` route to have a game hang or lead elsewhere. Such changes come before
 * `openGame` or the tap that launches the game. What `CasinoFramePage` does with a wish of the
 * game is seen from outside, by the page that opens or the frame that goes.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { webPage } from '../../../sandbox/core/http';
import type { Sandbox } from '../../../sandbox/core/sandbox';

/**
 * A frame locator is looked up at each use, so it also finds the frame of a game that was loaded
 * again. To reach a frame within the game, tests ask it for its own 'iframe'.
 */
const game = (page: Page) => page.frameLocator('iframe');
/**
 * Pages beneath the open one may stay in the document with a balance of their own, so the last
 * `main` counts. The sum is a text with two decimals, such as '0.50'.
 */
const balance = (page: Page, sum: string) =>
  page
    .getByRole('main')
    .last()
    .getByRole('img', { name: `${sum} €` });
/**
 * The button within the frame, which plays a round; the client's own button of the same name opens
 * the game.
 */
const play = (page: Page) => game(page).getByRole('button', { name: 'Play', exact: true }).tap();
/**
 * Settles how a round ends, so it is called before `play`.
 */
const decide = (sandbox: Sandbox, isWon: boolean) => sandbox.control.get('decideRound')?.({ isWon });

/**
 * Starts from a fresh load of the client and returns right after the last tap, without waiting for
 * the frame. Tests in which the game never comes rely on that. `way` is the name of the button to
 * tap, 'Try for free' for a guest.
 */
async function openGame(page: Page, way = 'Play'): Promise<void> {
  await page.goto('/');
  await page.getByRole('button', { name: 'Casino', exact: true }).last().tap();
  await page.getByRole('button', { name: 'Frostfang' }).tap();
  await page.getByRole('button', { name: way, exact: true }).tap();
}

test('a stake leaves the balance and a win arrives there; the game asks for more money and for its end', async ({
  page,
  sandbox,
}) => {
  // The 1.5 pays for two rounds: 1.5 − 1 leaves 0.50, and after the stake is lowered, 0.50 − 0.5
  // leaves 0.00.
  const player = await logIn(page, sandbox, { balance: 5, casino_balance: 1.5 });
  await openGame(page);
  decide(sandbox, false);
  await play(page);
  await expect(balance(page, '0.50')).toBeVisible();
  await game(page).getByRole('button', { name: 'Lower stake' }).tap();
  // The game takes no next round before the reels have come to rest.
  await expect(game(page).locator('[data-busy="false"]')).toBeVisible();
  decide(sandbox, true);
  await play(page);
  // The stake has to be seen leaving before the win arrives; a balance that jumped straight to its
  // final sum would fail here.
  await expect(balance(page, '0.00')).toBeVisible();
  await expect(game(page).getByText(/in a row/)).toBeVisible();
  await expect.poll(() => player.profile.casino_balance).toBeGreaterThan(0);
  // The balance was 0.00 after the stake, so all that is there now is the win. Its amount isn't
  // fixed, which is why it is read from the account.
  const won = player.profile.casino_balance;
  await expect(balance(page, won.toFixed(2))).toBeVisible();
  // The latest movement comes first. The list must have just these three entries, but each may
  // hold more fields than are named here.
  expect(sandbox.accounts.movementsOf(player)).toMatchObject([
    { kind: 'Winning', amount: won, game: 'Frostfang' },
    { kind: 'Bet', amount: -0.5 },
    { kind: 'Bet', amount: -1 },
  ]);

  sandbox.accounts.change(player, { casino_balance: 0.1 });
  await play(page);
  // The game offers this button when the casino balance doesn't cover the stake.
  await game(page).getByRole('button', { name: 'Deposit' }).tap();
  await page.getByRole('button', { name: 'Transfer', exact: true }).waitFor();
  // Most games read what there is to play with as they begin: this one does so once the player is back.
  await expect(page.locator('iframe')).toHaveCount(0);
  await page.getByRole('button', { name: 'Back' }).last().tap();
  // The frame was taken away for the wallet, so this button belongs to a game that was launched
  // anew after the return.
  await game(page).getByRole('button', { name: 'Back to the games' }).tap();
  await expect(page.locator('iframe')).toHaveCount(0);
  // Leaving the game's page calls `notePlayed`, and the row of played games has to show up without
  // a reload.
  await expect(page.getByRole('heading', { name: 'Recently played' })).toBeVisible();
});

test('a round whose answer is lost is played once, and a turned phone or a reload keeps the game', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox, { casino_balance: 10 });
  await openGame(page);
  await expect(balance(page, '10.00')).toBeVisible();
  // The sandbox's own handler is kept, as the replacement below still needs it to play the round.
  const rounds = sandbox.routes.get('casino_rounds');
  let isLost = true;
  sandbox.routes.set('casino_rounds', async (path, request, origin) => {
    // The round is played first and its answer thrown away after, so the account has already paid
    // when the game hears of a failure. Later requests get their answers.
    const answer = await rounds?.(path, request, origin);
    if (!isLost) return answer;
    isLost = false;
    throw new Error('lost on the way');
  });
  decide(sandbox, false);
  await play(page);
  await expect(game(page).getByText('Your round is safe')).toBeVisible();
  // The phone is turned while the outcome is still open to the game. The round must come to its
  // end all the same.
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(game(page).locator('[data-busy="false"]')).toBeVisible();
  await expect(balance(page, '9.00')).toBeVisible();
  // The game has asked more than once, yet the stake of 1 was taken a single time: 10 − 1 = 9.00.
  expect(sandbox.accounts.movementsOf(player)).toHaveLength(1);

  // Phones reload a client that was out of sight for a call.
  await page.reload();
  // After a reload the page rests and shows a button of its own in place of the frame. Only this
  // tap launches the game.
  await page.getByRole('button', { name: 'Play', exact: true }).tap();
  await expect(game(page).getByRole('button', { name: 'Play', exact: true })).toBeVisible();
});

test('a game that doesn’t come can be loaded again', async ({ page, sandbox }) => {
  await logIn(page, sandbox, { casino_balance: 10 });
  const launch = sandbox.routes.get('LaunchGame');
  // A promise that never settles keeps the launch waiting without an error, which is what brings
  // up the hint about slowness.
  sandbox.routes.set('LaunchGame', () => new Promise(() => {}));
  await openGame(page);
  await expect(page.getByText('taking longer than usual')).toBeVisible();
  // The working route has to be back before the tap, or the second launch would hang like the
  // first.
  if (launch) sandbox.routes.set('LaunchGame', launch);
  await page.getByRole('button', { name: 'Load again' }).tap();
  await expect(game(page).getByRole('button', { name: 'Play', exact: true })).toBeVisible();
});

test('a game whose host is away can be left', async ({ page, sandbox }) => {
  await logIn(page, sandbox, { casino_balance: 10 });
  // Nothing is expected to answer at this address, so the launch fails instead of hanging.
  sandbox.documents.edition.casino = { enabled: true, games_url: 'http://127.0.0.1:59999' };
  await openGame(page);
  await expect(page.getByRole('button', { name: 'Load again' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).tap();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('the way out of a game also works in a moment without network', async ({ page, context, sandbox }) => {
  await logIn(page, sandbox, { casino_balance: 10 });
  await page.goto('/');
  // `ready` waits for an active service worker. The load in `openGame` comes after it, so the
  // worker can serve the client by then.
  await page.evaluate(() => navigator.serviceWorker.ready);
  await openGame(page);
  const leave = game(page).getByRole('button', { name: 'Back to the games' });
  // The game has to be loaded completely enough to show its way out before the network goes.
  await leave.waitFor();
  await context.setOffline(true);
  await leave.tap();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('a game begins anew with another wallet, and can be left also from a frame within its own', async ({
  page,
  sandbox,
}) => {
  const { id } = await logIn(page, sandbox, { balance: 10 });
  // The second wallet belongs to the same player through `owner_id`, which is what lets the client
  // offer a change to it.
  sandbox.accounts.create({ username: 'anna USD', currency: 'USD', casino_balance: 77, owner_id: id });
  await page.goto('/#/PokerPage');
  await expect(game(page).getByText('1.00 €')).toBeVisible();
  // There is money to play with, in the other balance.
  await game(page).getByRole('button', { name: 'Left' }).tap();
  await play(page);
  await game(page).getByRole('button', { name: 'Deposit' }).tap();
  await expect(page.getByRole('tab', { name: 'Transfer', selected: true })).toBeVisible();
  await page.goBack();
  await page.getByRole('main').last().getByRole('button', { name: '0.00 €' }).tap();
  await page.getByRole('button', { name: 'USD' }).tap();
  // The stake in dollars shows that the game was launched again for the other wallet; a frame left
  // as it was would still show euros.
  await expect(game(page).getByText('1.00 USD')).toBeVisible();

  sandbox.routes.set('LaunchGame', (_path, request) => {
    // `request.url` has no host, and `URL` can't parse it alone, so one is put in front. Only the
    // parameter is used.
    const exit = new URL(`http://sandbox${request.url}`).searchParams.get('exitURL');
    return webPage(`<iframe srcdoc="<a href='${exit}'>Leave</a>"></iframe>`);
  });
  await openGame(page);
  // The link has no target, so it opens in the inner frame. The wish to leave therefore comes from
  // two levels below the client.
  await game(page).frameLocator('iframe').getByRole('link', { name: 'Leave' }).tap();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('a game may lead the whole window out, as most do: the client stays, and goes where the game leads', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox, { casino_balance: 10 });
  // Without the client around it, and without the service worker.
  await page.goto('/return.html?game=exit');
  // With no game to leave, the address of the way out still leads somewhere sensible, to the
  // casino.
  await expect(page).toHaveURL(/CasinoPage/);
  sandbox.routes.set('LaunchGame', (_path, request) => {
    const { searchParams } = new URL(`http://sandbox${request.url}`);
    // Games that handle touches themselves get no focus.
    const touch = 'event.preventDefault(); top.location.href = this.href';
    // The script sets the address of the top window when the finger is lifted, and
    // `preventDefault` keeps the ordinary click from following the link as well.
    const link = (name: string) => `<a ontouchend='${touch}' href='${searchParams.get(name)}'>${name}</a> `;
    return webPage(`<iframe srcdoc="${link('exitURL')}${link('depositURL')}"></iframe>`);
  });
  // The worker must control the page before the game leads the top window away, since it has to
  // step in for the client to stay.
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  await openGame(page);
  // Counting begins after the load in `openGame`, so a count of 0 at the end means that the client
  // was never loaded anew.
  let starts = 0;
  page.on('load', () => starts++);
  const within = game(page).frameLocator('iframe');
  // A tap waits until its link stands still, but not until the frame around that does.
  await page.locator('iframe').hover();
  await within.getByRole('link', { name: 'depositURL' }).tap();
  await page.getByRole('button', { name: 'Transfer', exact: true }).waitFor();
  await page.getByRole('button', { name: 'Back' }).last().tap();
  // The trip to the wallet has replaced the frame, and `within` finds the link in the new one.
  await within.getByRole('link', { name: 'exitURL' }).tap();
  await expect(page.locator('iframe')).toHaveCount(0);
  expect(starts).toBe(0);
});

test('a game that leads out by itself says so, and catches nobody at the deposit', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox);
  // Has each launch answer with a page built from one of its parameters: `way` names the
  // parameter, and `pageFor` puts the address into markup that goes there without a tap.
  const leadTo = (way: string, pageFor: (address: string | null) => string) =>
    sandbox.routes.set('LaunchGame', (_path, request) =>
      webPage(pageFor(new URL(`http://sandbox${request.url}`).searchParams.get(way))),
    );
  // The game of a maker stands in a frame of the page that leads out.
  leadTo(
    'exitURL',
    (exit) => `<iframe srcdoc="<script>parent.location.replace('${exit}')</script>"></iframe>`,
  );
  await openGame(page);
  // The page leaves within the first five seconds and without a tap, so `fulfil` takes it as the
  // game's own doing and shows a message before it closes.
  await expect(page.getByText('The game closed by itself')).toBeVisible();
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  leadTo('depositURL', (deposit) => `<script>top.location.replace('${deposit}')</script>`);
  await openGame(page);
  await page.getByRole('heading', { name: 'Wallet' }).waitFor();
  // Back from the wallet, the game is launched again and at once asks for a deposit again.
  // `hasLed` is set from the first time, so the page closes instead of opening the wallet once
  // more.
  await page.getByRole('button', { name: 'Back' }).last().tap();
  await expect(page.getByRole('button', { name: 'Surprise me' })).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('real money asks a guest to log in, and what can’t be played now says so before it opens', async ({
  page,
  sandbox,
}) => {
  // Set before the client loads, so that the tab for registering in one click is there further
  // down.
  sandbox.documents.settings.userAuthentication = { oneClickRegistration: { enabled: true } };
  await page.goto('/doduze-vizad/');
  await expect(page.getByText('Log in to continue')).toBeVisible();
  await openGame(page, 'Try for free');
  await play(page);
  await expect(game(page).getByText('Play money')).toBeVisible();
  await game(page).getByRole('button', { name: 'Play for real money' }).tap();
  await expect(page.getByRole('alertdialog').getByText('Log in to continue')).toBeVisible();
  // Turning the login down ends the wait in `fulfil`, and the frame is put back.
  await page.getByRole('button', { name: 'Not now' }).tap();
  // The free game is back.
  await game(page).getByRole('button', { name: 'Play for real money' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Log in' }).tap();
  await page.getByTestId('LoginPage_Text_JOIN').tap();
  await page.getByRole('tab', { name: 'In one click' }).tap();
  await page.getByRole('button', { name: 'Create account' }).tap();
  await page.getByRole('button', { name: 'Continue' }).tap();
  // Registering closes the open pages, the free game's among them. `playReal` then finds its route
  // gone from the stack and opens a new page for real money.
  await expect(page.locator('iframe[title="Frostfang"]')).toHaveAttribute('src', /openType=real/);
});

test('a game that took a break when the page was opened can be played once it is back', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox);
  // The true answer is fetched and changed on its way: `"realMode":1` becomes `"realMode":0`, and
  // likewise for `funMode`. In the list, the game can thus neither be played nor tried.
  await page.route('**/games/pages/1*', async (route) => {
    const body = await (await route.fetch()).text();
    await route.fulfill({ body: body.replaceAll(/"(real|fun)Mode":1/g, '"$1Mode":0') });
  });
  // The details page first shows what the list said, without a button to play. The tap waits for
  // that button, which comes with the page's own answer from the catalogue.
  await openGame(page);
  await expect(page.locator('iframe[title="Frostfang"]')).toBeVisible();
});

test('poker goes on while the player looks at other tabs, and the menu leads to the other products', async ({
  page,
  sandbox,
}) => {
  Object.assign(sandbox.documents.edition, { options: { main_tabs: ['home', 'poker', 'menu'] } });
  await logIn(page, sandbox, { casino_balance: 10 });
  await page.goto('/');
  const tab = (name: string) => page.getByRole('button', { name, exact: true }).last();
  await tab('Poker').tap();
  // This choice lives in the game's document alone, which makes it a mark: a frame that was loaded
  // again would have lost it.
  await game(page).getByRole('button', { name: 'Left' }).tap();
  await tab('Menu').tap();
  await page.getByRole('button', { name: 'Virtual sports' }).tap();
  await expect(page.getByRole('button', { name: 'Turf Derby' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).tap();
  await page.getByRole('button', { name: 'Live casino' }).tap();
  await page.getByRole('tab', { name: 'Roulette' }).tap();
  await expect(page.getByRole('button', { name: 'Velvet Roulette' })).toBeVisible();
  // Checked after Velvet Roulette is in sight, so the blackjack table is missing from a list that
  // is drawn, not from an empty one.
  await expect(page.getByRole('button', { name: 'Salon Blackjack' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Back' }).tap();
  await tab('Poker').tap();
  await expect(game(page).getByRole('button', { name: 'Left', pressed: true })).toBeVisible();
});
