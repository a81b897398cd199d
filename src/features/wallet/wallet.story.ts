/*
 * Plays deposits and withdrawals in a real browser against a sandbox back-end. The tests log a
 * player in with a chosen balance, go through the wallet as the player would, and compare the
 * status cards and dialogs with what the sandbox has booked. To reach the awkward moments they
 * delay or refuse commands, replace routes, drop connections or have open deposits paid from
 * outside. Such a change has to be in place before the tap that it is meant to affect.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { webPage } from '../../../sandbox/core/http';
import { type Command, Refusal } from '../../../sandbox/core/orbel';

/**
 * Matches status elements that contain a euro sign. An expectation on text needs exactly one
 * match, so a test with several payments has to narrow this down further.
 */
const card = (page: Page) => page.getByRole('status').filter({ hasText: '€' });
/**
 * Looks the frame up anew at each use, so it still works after the payment page was closed and
 * opened again.
 */
const paymentPage = (page: Page) => page.frameLocator('iframe');

/** A click waits until its button stands still, but not until the frame around that does. */
async function tapInPayment(page: Page, role: 'button' | 'link', name: string): Promise<void> {
  // Hovering waits for the frame itself to stand still, so the click below doesn't aim at a place
  // that is still moving.
  await page.locator('iframe').hover();
  await paymentPage(page).getByRole(role, { name, exact: true }).click();
}

/**
 * Needs a player who is logged in already, and ends on the form of the given payment system.
 */
async function openDeposit(page: Page, system: string): Promise<void> {
  await page.goto('/#/WalletsPage');
  await page.getByRole('button', { name: system, exact: true }).click();
}

// Goes through the form twice, first cancelling and then paying, to show that a cancelled payment
// leaves nothing behind but the amount typed.
test('a deposit goes through the page of the payment service, and the balance has grown', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox, { balance: 20 });
  await openDeposit(page, 'Larkpay');
  const deposit = page.getByRole('button', { name: 'Deposit', exact: true });
  const amount = page.getByLabel('Amount');
  // 5 is below the minimum of 10, which gives the alert and locks the button. Each dot in the
  // pattern stands for one character, whichever it is.
  await amount.fill('5');
  await expect(page.getByRole('alert')).toHaveText(/^Min deposit .10.€/);
  await expect(deposit).toBeDisabled();
  await page.getByRole('button', { name: '50', exact: true }).click();
  await expect(amount).toHaveValue('50');
  // A comma counts as the decimal sign. The picture's label gives the balance to come: 20 + 10.50
  // = 30.50.
  await amount.fill('10,5');
  await expect(page.getByRole('img', { name: '30.50 €' })).toBeVisible();
  await deposit.click();

  // After the player has cancelled the payment, the form is as it was.
  await tapInPayment(page, 'button', 'Cancel');
  // The amount was typed as 10,5, and the field now holds it with a point.
  await expect(amount).toHaveValue('10.5');
  await deposit.click();
  await expect(paymentPage(page).getByText('10.50 EUR')).toBeVisible();
  await tapInPayment(page, 'button', 'Pay');
  await expect(card(page)).toContainText('Your deposit has arrived');
  await expect(card(page)).toContainText('Your sports balance is now 30.50 €');
  // The card is in full view only once the form and the payment page have closed.
  await expect(amount).toHaveCount(0);
  // A ratio of 1 asks for the whole card; the default would be content with any part of it.
  await expect(card(page)).toBeInViewport({ ratio: 1 });
  await card(page).getByRole('button', { name: 'Close' }).click();
  await expect(card(page)).toHaveCount(0);
});

test('a deposit that a reload interrupts is found again, and is never made twice', async ({
  page,
  sandbox,
}) => {
  // Kept so that the balance can be read from the sandbox at the end, and not just from the
  // screen.
  const player = await logIn(page, sandbox, { balance: 20 });
  await openDeposit(page, 'Bank card');
  await page.getByLabel('Amount').fill('25');
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await expect(paymentPage(page).getByText('25.00 EUR')).toBeVisible();
  // By now the payment exists, since its page shows the amount, but it hasn't been paid.
  await page.reload();

  // The form is there again, but neither the payment page nor a second payment.
  await expect(page.getByLabel('Amount')).toHaveValue('');
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(card(page)).toContainText('no need to pay again');
  // Going back closes the form, and the card has to outlive it.
  await page.goBack();
  await expect(page.getByLabel('Amount')).toHaveCount(0);
  await expect(card(page)).toContainText('25.00 €');
  // Pays the deposit while no payment page is open, so the wallet has to learn of it from the
  // back-end.
  sandbox.control.get('payOpenDeposits')?.({});
  // The fee of 1.5 % is taken off the deposit.
  await expect(card(page)).toContainText(/Your deposit has arrived.*24.62.€/);
  // 1.5 % of 25 is 0.375, and 24.62 arrives: 20 + 24.62 = 44.62. The deposit was booked once.
  expect(player.profile.balance).toBe(44.62);
});

test('the page of a payment opens from its own form only, and else from the wallet', async ({
  page,
  sandbox,
}) => {
  // With these values the player is shown the terms before the first deposit.
  const newcomer = { deposit_count: 0, active_step: 21, active_step_state: 5 };
  await logIn(page, sandbox, { balance: 20, ...newcomer });
  await page.goto('/#/WalletsPage');
  // The form doesn't ask for the terms again, though the back-end hasn't answered the first "yes" yet.
  sandbox.orbel.delays.set('accept_terms_conditions', [2_000]);
  await page.getByRole('button', { name: 'Agree and deposit' }).click();
  await page.getByRole('button', { name: 'Larkpay', exact: true }).click();
  await page.getByLabel('Amount').fill('30');
  // Holds the answer back for four seconds, so that the player can leave the form while the
  // request is still under way.
  sandbox.orbel.delays.set('deposit_v2', [4_000]);
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  // The answer comes when its form is gone, so the payment turns up as a card and no payment page
  // opens by itself.
  await page.goBack();
  await expect(card(page)).toContainText('30.00 €');

  // A second payment can't leave before the first one has its answer.
  await page.getByRole('button', { name: 'Harrow', exact: true }).click();
  await page.getByLabel('Amount').fill('40');
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await expect(page.getByRole('alertdialog')).toContainText('One payment at a time');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await page.goBack();
  // The form shows a card of the first payment, too: wait until it has closed.
  await expect(page.getByLabel('Amount')).toHaveCount(0);
  // From the wallet the player opens the payment page by hand, and it is still the page of the
  // first payment.
  await card(page).getByRole('button', { name: 'Open the payment page' }).click();
  await tapInPayment(page, 'button', 'Pay');
  await expect(card(page)).toContainText('Your deposit has arrived');
});

// Follows one payment into a second tab, then looks at two systems whose cards tell the player
// something other than that the money has arrived.
test('a page that wants a tab of its own leads back to the wallet', async ({ page, sandbox }) => {
  await logIn(page, sandbox, { balance: 20 });
  await openDeposit(page, 'Larkpay');
  await page.getByLabel('Amount').fill('30');
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await page.getByRole('button', { name: 'Pay in your browser' }).click();
  // Starts listening before the click, because a tab that opened earlier than that would be
  // missed. It is awaited after the click, as waiting here would block the test.
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Open the payment page' }).click();
  const tab = await opened;
  // In its own tab the payment page fills the window, so the button is found without going through
  // a frame.
  await tab.getByRole('button', { name: 'Pay', exact: true }).click();
  // Paying has led the new tab back to the wallet, where the card shows the result.
  await expect(card(tab)).toContainText('Your deposit has arrived');
  // The page that the player has left behind no longer asks for the payment.
  await expect(card(page)).toContainText('Your deposit has arrived');
  await expect(page.getByRole('button', { name: 'Open the payment page' })).toBeHidden();

  // Cornercash has no payment page: the card says how to pay, also to who has scrolled far down to find Cornercash.
  await page.setViewportSize({ width: 390, height: 500 });
  await page.getByRole('button', { name: 'Cornercash', exact: true }).click();
  await page.getByLabel('Amount').fill('20');
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  // Checks the viewport because an element that is scrolled out of sight still counts as visible.
  await expect(page.getByText('Your payment number is')).toBeInViewport();

  // Whoever comes back without having paid isn't told that money is on its way.
  await page.getByRole('button', { name: 'okarina', exact: true }).click();
  await page.getByLabel('Amount').fill('20');
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  // The Cornercash payment may have a card of its own, so the filter picks the one for okarina.
  await expect(card(page).filter({ hasText: 'okarina' })).toContainText('If you haven’t, you can close this');
});

// Covers the ways out of a payment page: a link to an app, a form that is posted to the return
// page, and a link that takes over the whole window. It starts with the return page itself, opened
// without a payment by a visitor and then by a player who is logged in.
test('a payment page may open an app of the bank, is there again after that, and may lead back by POST', async ({
  page,
  sandbox,
}) => {
  // The bank's app leads back to another browser than the player's.
  await page.goto('/return.html?paymentType=deposit');
  await expect(page.getByRole('heading', { name: 'Go back to where you began' })).toBeVisible();
  await logIn(page, sandbox, { balance: 20 });
  // The same address as above, but for a logged-in player the message is a dialog over the client
  // and no longer a page of its own.
  await page.goto('/return.html?paymentType=deposit');
  await page.getByRole('alertdialog', { name: 'Go back to where you began' }).getByRole('button').click();
  sandbox.routes.set('return.html', () => undefined);
  // Replaces the payment page with one that has three exits. The form posts a status of `pending`,
  // and its button asks for confirmation before it sends anything.
  sandbox.routes.set('pay', () =>
    webPage(`<a href="somebank://pay/7">Open the app</a> <a href="/pay/bank" target="_top">Go to the bank</a>
      <form method="post" action="${sandbox.origin}/return.html?status=pending&paymentType=deposit"><button onclick="return confirm('Sure?')">Done</button></form>`),
  );
  // Without a listener Playwright dismisses dialogs: `confirm` would return false and the form
  // would never be sent.
  page.on('dialog', (box) => box.accept());
  await page.getByRole('button', { name: 'Larkpay', exact: true }).click();
  // `controller` is null until a service worker controls the page, and until then the page's
  // requests don't pass through the worker.
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  await page.getByLabel('Amount').fill('30');
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await tapInPayment(page, 'link', 'Open the app');
  // The phone has thrown the client away meanwhile.
  await page.reload();
  // The reload has closed the payment page, and the card is the way back to it.
  await card(page).getByRole('button', { name: 'Open the payment page' }).click();
  await tapInPayment(page, 'button', 'Done');
  // The return address said `pending`, so the card speaks of a payment under way and not of one
  // that has arrived.
  await expect(card(page)).toContainText('Your payment is on its way');
  // The page may have said how to pay.
  await card(page).getByRole('button', { name: 'Open the payment page' }).click();
  // Many banks can't be shown in a frame: they take the whole window, and lead back to the wallet.
  await tapInPayment(page, 'link', 'Go to the bank');
  // The link's target was `_top`, so the bank's page has replaced the client and the button is
  // looked for outside any frame.
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(card(page)).toContainText('30.00 €');
});

// Separates what the back-end has done from what the client has heard: the voucher is booked at
// once, but the answer never arrives.
test('an answer that is lost on the way means that nobody knows, until the books do', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox, { balance: 20 });
  await openDeposit(page, 'veltoro');
  await page.getByRole('button', { name: '25', exact: true }).click();
  await page.getByLabel('Voucher code').fill('V-1');
  // A delay of a minute leaves time to cut the connection before the answer is sent.
  sandbox.orbel.delays.set('deposit_v2', [60_000]);
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  // The balance lives in the sandbox and not on the page, so it has to be polled. 20 + 25 = 45
  // shows that the deposit is booked while its answer is still held back.
  await expect.poll(() => player.profile.balance).toBe(45);
  sandbox.orbel.dropAll();
  await expect(page.getByRole('alertdialog')).toContainText('We’re checking your payment');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await expect(card(page)).toContainText('Your deposit has arrived');
  // Still 45: the client has looked up the result and hasn't sent the deposit a second time, which
  // would have made 70.
  expect(player.profile.balance).toBe(45);
});

// Withdraws the whole balance, with one attempt given up and one mistyped code on the way, and
// then cancels the request.
test('a withdrawal with a code leaves the balance, and comes back when it is cancelled', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox, { balance: 80.3, email: 'anna@example.com' });
  await page.goto('/#/WalletsPage');
  await page.getByRole('tab', { name: 'Withdraw' }).click();
  const withdrawal = page.getByRole('tabpanel', { name: 'Withdraw', exact: true });
  await withdrawal.getByRole('button', { name: 'Bank card', exact: true }).click();
  const withdraw = page.getByRole('button', { name: 'Withdraw', exact: true });
  // One cent more than the balance of 80.30, so the form names what is available.
  await page.getByLabel('Amount').fill('80.31');
  await page.getByLabel('Card number').fill('4000123412341234');
  await expect(page.getByText(/Available to withdraw .80.30.€/)).toBeVisible();
  await page.getByLabel('Amount').fill('80.30');
  await withdraw.click();

  // Without a code the withdrawal isn't sent.
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(withdraw).toBeEnabled();
  // Giving up at the code has cost nothing, and the form can be sent again.
  expect(player.profile.balance).toBe(80.3);
  await withdraw.click();
  await page.getByRole('button', { name: 'Get code' }).click();
  const code = page.getByRole('textbox', { name: 'Enter your code' });
  // The last two digits are swapped compared with the code that is accepted below.
  await code.fill('123465');
  await code.press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  // A mistyped code is asked for anew, and nothing else.
  await code.fill('123456');
  await code.press('Enter');
  await expect(page.getByRole('alertdialog')).toContainText('Withdrawal requested');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  // 80.30 - 80.30 = 0: the amount leaves the balance with the request, before anybody has paid it
  // out.
  expect(player.profile.balance).toBe(0);

  // After a reload the wallet comes back to the tab that was in front.
  await page.reload();
  await page.getByRole('tab', { name: 'Status' }).click();
  const request = page.getByRole('article').first();
  await expect(request).toContainText('Pending');
  await request.getByRole('button', { name: 'Cancel' }).click();
  await expect(request).toContainText('Cancelled');
  // Cancelling books the full amount back.
  expect(player.profile.balance).toBe(80.3);
});

// The request alone isn't enough here: the success message has to wait for the confirmation on the
// payment page.
test('a withdrawal that has a page of its own counts as requested once the player has confirmed it there', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox, { balance: 80 });
  // The query opens the wallet on the tab for withdrawals, without a tap on it.
  await page.goto('/#/WalletsPage?page=withdraw');
  await page.getByRole('button', { name: 'tamberly', exact: true }).click();
  await page.getByLabel('Amount').fill('20');
  await page.getByRole('button', { name: 'Withdraw', exact: true }).click();
  await expect(paymentPage(page).getByText('20.00 EUR')).toBeVisible();
  // The back-end has it in its list already.
  await expect(page.getByText('Withdrawal requested')).toHaveCount(0);
  // Leaves the payment page unconfirmed, so the card asks a question where it could otherwise
  // announce a success.
  await page.goBack();
  await expect(card(page)).toContainText('Have you confirmed your withdrawal?');
  await card(page).getByRole('button', { name: 'Open the payment page' }).click();
  await tapInPayment(page, 'button', 'Confirm');
  await expect(page.getByRole('alertdialog')).toContainText('Withdrawal requested');
});

test('a payment page that is asked for by a form waits behind a cover until it is there, and can be left once the money is', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox, { balance: 20 });
  await openDeposit(page, 'Bank card');
  await page.getByLabel('Amount').fill('50');
  // Keeps the sandbox's own handler, which the replacement below calls once it may answer.
  const pay = sandbox.routes.get('pay');
  if (!pay) throw new Error('There is no payment page');
  // A promise runs its executor at once, so `arrive` is the real resolver by the time it is
  // called. The empty function is just its first value.
  let arrive = () => {};
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // Holds the payment page back until the test calls `arrive`. The loading state then lasts as
  // long as the checks need, with no timer to race against.
  sandbox.routes.set('pay', async (...request) => {
    await arrived;
    return pay(...request);
  });
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  const frame = page.locator('iframe');
  await expect(frame).toHaveAttribute('data-loading', 'true');
  arrive();
  await expect(frame).toHaveAttribute('data-loading', 'false');
  await expect(paymentPage(page).getByRole('button', { name: 'Pay', exact: true })).toBeVisible();
  // The money arrives while the payment page is still open, and this is what brings up the button
  // to leave it.
  sandbox.control.get('payOpenDeposits')?.({});
  await expect(page.getByText('Your deposit has arrived')).toBeVisible();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(frame).toHaveCount(0);
  await expect(card(page)).toContainText('Your deposit has arrived');
});

// Sets up several obstacles before the form opens: a refused record, a refused "yes" to the terms,
// a bonus on offer and a second wallet.
test('a payment form waits for the record, asks for the terms first, and belongs to the wallet in use', async ({
  page,
  sandbox,
}) => {
  const { id } = await logIn(page, sandbox, {
    ...{ name: 'Anna Berg', balance: 20, deposit_count: 0 },
    ...{ active_step: 21, active_step_state: 5 },
  });
  // A second wallet of the same player, tied to the first by `owner_id`, for the switch at the
  // end.
  sandbox.accounts.create({ username: 'anna USD', currency: 'USD', balance: 300, owner_id: id });
  const app = { promotionalBonuses: { showClaimableInfoBeforeDeposit: true } };
  sandbox.control.get('changeDocument')?.({ name: 'settings', app });
  sandbox.control.get('offerBonuses')?.({ username: 'anna' });
  const record = sandbox.orbel.sources.get('user') as Command;
  let asked = 0;
  // Refuses the first request for the record and passes later ones on: `asked++` compares the old
  // value, so 0 matches just once.
  sandbox.orbel.sources.set('user', (...request) => {
    if (asked++ === 0) throw new Refusal(16);
    return record(...request);
  });
  // Opens the form by its address, without coming from the wallet's list.
  await page.goto('/#/DepositMakeMethod?paymentId=102');
  const amount = page.getByLabel('Amount');
  const terms = page.getByRole('alertdialog', { name: 'Your first deposit' });
  // The back-end refuses the first "yes" to the terms, so they are shown again.
  const accept = sandbox.orbel.commands.get('accept_terms_conditions') as Command;
  // Puts the real command back before it throws, so the second "yes" goes through.
  sandbox.orbel.commands.set('accept_terms_conditions', () => {
    sandbox.orbel.commands.set('accept_terms_conditions', accept);
    throw new Refusal(16);
  });
  await terms.getByRole('button', { name: 'Agree and deposit' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await terms.getByRole('button', { name: 'Agree and deposit' }).click();
  // The name comes from the record, so it shows that the form got the record in spite of the first
  // refusal.
  await expect(page.getByLabel('Name on the card')).toHaveValue('Anna Berg');

  // On the way to a bonus and back the player goes over to another wallet: the form begins anew.
  await amount.fill('400');
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await page.getByRole('button', { name: 'Claim sports bonus' }).click();
  // The button that shows the balance opens the choice of wallets.
  await page.getByRole('button', { name: '20.00 €' }).click();
  await page.getByRole('dialog', { name: 'Wallet' }).getByRole('button', { name: 'USD' }).click();
  await expect(page.getByRole('button', { name: '300.00 $' })).toBeVisible();
  await page.goBack();
  // The 400 was typed for the euro wallet and mustn't be carried over to the dollar one.
  await expect(amount).toHaveValue('');
});
