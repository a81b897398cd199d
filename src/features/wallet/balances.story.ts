/*
 * Three browser tests follow a player's money: between the sports and casino balances, between
 * wallets in different currencies, and into a stake and back. The sandbox holds the accounts, so a
 * test sets up balances and movements there, acts on the page, and compares what is shown with
 * what the accounts hold. A further wallet is an account of its own, tied to the player's by
 * `owner_id`. Delays, faults and dropped connections stand for a slow or broken back-end.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';

/**
 * Goes by address and not through menus, so it can also open the page anew in the middle of a
 * test.
 */
const openTab = async (page: Page, name: string) => {
  await page.goto('/#/WalletsPage');
  await page.getByRole('tab', { name }).click();
};

test('money that moves between two balances is told in the history, and leads to what it is made of', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox, { balance: 20.1, casino_balance: 0.2 });
  // The bet leaves 20.1 - 3 = 17.10 to transfer. Its two parts are looked for at the end of the
  // test.
  sandbox.accounts.move(player, -3, 'balance', { kind: 'Bet', parts: [-1, -2] });
  await openTab(page, 'Transfer');
  const send = page.getByRole('button', { name: 'Transfer', exact: true });
  const amount = page.getByRole('textbox', { name: 'Amount' });
  // One cent more than the 17.10 there is, and written with a comma, which the field has to take
  // as a decimal sign.
  await amount.pressSequentially('17,11');
  await expect(page.getByText('This is more than your balance')).toBeVisible();
  await expect(send).toBeDisabled();
  await page.getByRole('button', { name: 'Max' }).click();
  await expect(amount).toHaveValue('17.10');
  // Two seconds leave time to go back and open the page again before the answer comes.
  sandbox.orbel.delays.set('transfer', [2_000]);
  await send.click();
  // While the answer is on its way, the transfer can't be sent again, not even from the page opened anew.
  await page.goBack();
  await openTab(page, 'Transfer');
  // The page opened anew must know of the transfer under way, so that can't be kept in the page
  // alone.
  await expect(send).toHaveAttribute('data-loading', 'true');
  // No alert stops a player who has gone on.
  await expect(page.getByText('Transfer made')).toBeVisible();
  await expect(page.getByRole('img', { name: '17.30 €' })).toBeVisible();
  // The casino balance is 0.2 + 17.1 = 17.3, and exactly 0 is left of the other, with no remainder
  // from rounding.
  expect([player.profile.balance, player.profile.casino_balance]).toEqual([0, 17.3]);

  // After a lost answer the form is empty: one more tap can't move the money again.
  await page.getByRole('button', { name: 'Swap directions' }).click();
  await amount.fill('7.3');
  // The fault and the cut right after the tap keep the answer from the page, which then can't know
  // whether the money has moved.
  sandbox.orbel.faults.set('transfer', [null]);
  await send.click();
  sandbox.orbel.dropAll();
  const lost = page.getByRole('alertdialog', { name: 'The answer got lost on the way' });
  await lost.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(amount).toHaveValue('');

  await page.getByRole('tab', { name: 'History' }).click();
  const movements = page.getByRole('tabpanel', { name: 'History' }).getByRole('article');
  // The list must match in number and order, newest first: one transfer makes two rows, one for
  // each balance, and the lost one of 7.30 makes none. The dot before the euro sign matches
  // whatever kind of space stands there.
  await expect(movements).toHaveText([/^Transfer17.10.€/, /^Transfer-17.10.€/, /^Bet-3.00.€/]);
  // Who has chosen a kind of movement that there isn't reads so, and finds the way back to all.
  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('button', { name: 'Tournament' }).click();
  await page.getByRole('button', { name: 'Show', exact: true }).click();
  await expect(page.getByText('Tournament · Last 24 hours')).toBeVisible();
  await page.getByRole('button', { name: 'All transactions' }).click();
  // The bet is the oldest movement, so it comes last. A tap on it shows the parts of 1 and 2 that
  // it was made of.
  await movements.last().getByRole('button', { name: 'Bet' }).click();
  await expect(page.getByText('-1.00 €')).toBeVisible();
  await expect(page.getByText('-2.00 €')).toBeVisible();
});

test('a player goes over to a wallet in another currency, and all that is shown is of that wallet', async ({
  page,
  context,
  sandbox,
}) => {
  const { id } = await logIn(page, sandbox, { balance: 20, casino_balance: 3 });
  const dollars = sandbox.accounts.create({
    username: 'anna USD',
    currency: 'USD',
    balance: 300,
    owner_id: id,
  });
  // 300 + 5.5 gives the 305.50 that the list, the bar and the history must all show.
  sandbox.accounts.move(dollars, 5.5, 'balance', { kind: 'Deposit' });
  await page.goto('/');
  await page.getByRole('button', { name: '20.00 €' }).click();
  const wallets = page.getByRole('dialog', { name: 'Wallet' });
  // The texts of the rows run together here, as no space stands between the elements.
  await expect(wallets).toContainText('Sports balance20.00 €Casino balance3.00 €');
  await expect(wallets.getByRole('button', { name: 'USD' })).toContainText('305.50');
  // Going back closes the panel and stays on the page, so the balance can be tapped again.
  await page.goBack();
  await expect(wallets).toHaveCount(0);
  await page.getByRole('button', { name: '20.00 €' }).click();
  await wallets.getByRole('button', { name: 'USD' }).click();
  await expect(page.getByRole('button', { name: '305.50 $' })).toBeVisible();

  await openTab(page, 'History');
  await expect(page.getByRole('article')).toContainText(['Balance after305.50 $']);

  // Details and limits are those of the main account.
  await page.goto('/#/MyProfilePages');
  await expect(page.getByText(/main currency \(EUR\)/)).toBeVisible();
  // The player is still in dollars, and their details can be edited only after going over to the
  // main account.
  await page.getByRole('button', { name: 'Switch' }).click();
  const city = page.getByRole('textbox', { name: 'City' });
  await expect(city).toBeEditable();

  // Another tab goes over to dollars while something is half written.
  await city.fill('Riga');
  // A page of the same context shares the login and the storage, as a second tab of the browser
  // does.
  const other = await context.newPage();
  await other.goto('/');
  await other.getByRole('button', { name: '20.00 €' }).click();
  await other.getByRole('button', { name: 'USD' }).click();
  await expect(page.getByText(/main currency \(EUR\)/)).toBeVisible();
  await page.getByRole('button', { name: 'Switch' }).click();
  await expect(city).toBeEditable();
  // What was half written has outlived both changes: to dollars from the other tab, and back to
  // euros from this one.
  await expect(city).toHaveValue('Riga');
});

test('tokens are set aside and taken back, by whoever has gone over to them', async ({ page, sandbox }) => {
  const { id } = await logIn(page, sandbox, { balance: 20 });
  // The player starts in euros and owns the tokens in a second wallet, so they have to switch
  // before they can stake.
  const tokens = sandbox.accounts.create({
    username: 'anna NVT',
    currency: 'NVT',
    balance: 10.5,
    owner_id: id,
  });
  await page.goto('/#/ProfilePage');
  await page.getByRole('button', { name: 'Stake and earn' }).click();
  await page.getByRole('button', { name: 'Stake', exact: true }).click();
  await page.getByRole('button', { name: 'Switch wallet' }).click();
  const stake = page.getByRole('tabpanel', { name: 'Stake', exact: true });
  await expect(stake).toContainText('You can stake10.50 NVT');
  await stake.getByRole('textbox').pressSequentially('10,25');
  await stake.getByRole('button', { name: 'Stake', exact: true }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(stake).toContainText('Staked10.25 stNVT');
  // This looks at the account once, without waiting, so it comes after the page has shown the
  // stake: 10.5 - 10.25 = 0.25.
  expect(tokens.profile.balance).toBe(0.25);

  await page.getByRole('tab', { name: 'Unstake' }).click();
  const unstake = page.getByRole('tabpanel', { name: 'Unstake' });
  await unstake.getByRole('button', { name: 'Max' }).click();
  // "Max" means all that is staked here, not the 0.25 left in the wallet.
  await expect(unstake.getByRole('textbox')).toHaveValue('10.25');
  await unstake.getByRole('button', { name: 'Unstake' }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(unstake.getByRole('article')).toHaveCount(2);
  // 0.25 + 10.25 brings back the 10.5 of the start.
  expect(tokens.profile.balance).toBe(10.5);
});
