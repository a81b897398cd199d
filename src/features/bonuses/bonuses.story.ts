/*
 * Plays whole journeys through bonuses in a browser: a free bet, a bonus on a deposit, and a promo
 * code for free spins. Each test logs a player in, sets the scene through the sandbox, acts by
 * what is visible on the page, and then checks both the screen and the player's balances in the
 * sandbox. The helpers at the top find a bonus by its name and answer the alerts. Within a test
 * the steps build on each other, so their order can't be changed freely.
 */
import type { Page } from '@playwright/test';
import { expect, odds, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';

/**
 * Matches any card that contains the text, so the name has to be distinctive among the bonuses on
 * show.
 */
const card = (page: Page, name: string) => page.getByRole('article').filter({ hasText: name });

async function answer(page: Page, question: string, text: string): Promise<void> {
  const alert = page.getByRole('alertdialog', { name: question });
  await alert.getByRole('button', { name: text }).tap();
  // While the alert fades, it still takes the taps.
  await expect(alert).toBeHidden();
}

/**
 * Claiming takes two alerts in a row, the question and then the confirmation. Both must be
 * answered before the page beneath can be tapped again.
 */
async function claim(page: Page, name: string): Promise<void> {
  await card(page, name).getByRole('button', { name: 'Claim' }).tap();
  await answer(page, 'Claim this bonus?', 'Claim');
  await answer(page, 'The bonus is yours', 'OK');
}

test('a free bet is claimed and placed, and costs nothing', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  sandbox.documents.edition.casino = { enabled: false };
  const player = await logIn(page, sandbox, { balance: 20 });
  sandbox.control.get('offerBonuses')?.({ username: 'anna' });
  // A locator is looked up anew at each use, so it can be defined here, before there is anything
  // in the slip.
  const slip = page.getByRole('button', { name: /^Bet slip, 1/ });
  await page.goto('/#/LivePage');
  await odds(page).first().tap();
  await slip.tap();
  await expect(page.getByRole('textbox', { name: 'Stake' })).toBeVisible();
  await page.goBack();

  await page.goto('/#/BonusesPage');
  await claim(page, 'Clay week free bet');
  await expect(card(page, 'Clay week free bet').getByText('Active')).toBeVisible();
  await page.goto('/#/LivePage');
  // Makes sure that the page of bonuses has gone before the depth of the history is read.
  await expect(card(page, 'Kick-off reload')).toBeHidden();
  const depth = () => page.evaluate(() => history.state.depth);
  // Taken before the slip opens, to be compared once the bet is placed and the slip has closed.
  const before = await depth();
  await slip.tap();
  await page.getByRole('switch', { name: 'Use a free bet' }).tap();
  await page.getByRole('radio', { name: /10.00 €/ }).tap();
  // It is used on another device, and comes back.
  const resume = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  // Kept so that the very same bonuses can be put back. In between, the slip has to notice that
  // they are gone, and the visibility event stands for the player returning to the tab.
  const own = sandbox.bonuses.inSlip.get(player) ?? [];
  sandbox.bonuses.inSlip.set(player, []);
  await resume();
  await expect(page.getByText('No bonuses right now')).toBeVisible();
  sandbox.bonuses.inSlip.set(player, own);
  await resume();
  await page.getByRole('button', { name: 'Confirm' }).tap();
  // By the Enter key: a second tap on the same spot would come too soon to be meant for this button.
  await page.getByRole('button', { name: /^Place bet/ }).press('Enter');
  await expect(page.getByText('Your bet is placed')).toBeVisible();
  // Still the 20 from the login, which shows that the stake was not taken from the player's money.
  expect(player.profile.balance).toBe(20);

  // The slip has closed, and left no entry in the browser's history.
  await expect.poll(depth).toBe(before);
  await page.goto('/#/BonusesPage');
  await expect(card(page, 'Kick-off reload')).toBeVisible();
  await expect(card(page, 'Clay week free bet')).toHaveCount(0);

  // The first free bet has been used up, so the bonuses are offered again for the part about
  // turning one into cash.
  sandbox.control.get('offerBonuses')?.({ username: 'anna' });
  await page.reload();
  await claim(page, 'Clay week free bet');
  await card(page, 'Clay week free bet')
    .getByRole('button', { name: /^Turn into/ })
    .tap();
  await expect(page.getByText('Your free bet of 10.00 € becomes 5.00 € in cash.')).toBeVisible();
  await answer(page, 'Turn this free bet into cash?', 'Yes, I’m sure');
  // The 20 from before plus the 5 that the free bet is worth in cash. It is polled, as the balance
  // changes some time after the tap.
  await expect.poll(() => player.profile.balance).toBe(25);

  // A free bet ends while its page is open.
  sandbox.control.get('giveBonus')?.({ username: 'anna', amount: 5 });
  await page.reload();
  await page.getByRole('button', { name: 'Free bet' }).tap();
  // The bonuses are ended first and the player is changed after that, so whatever the change sets
  // off already finds them over.
  for (const bonus of sandbox.bonuses.of(player)) bonus.until = 0;
  sandbox.control.get('changePlayer')?.({ username: 'anna', deposit_count: 9 });
  await expect(page.getByText('No longer available')).toBeVisible();
});

test('who deposits is told of a bonus, claims it and comes back to the same deposit', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox, { balance: 20 });
  // Switches on the notice before a deposit, on which the rest of this test depends.
  const app = { promotionalBonuses: { showClaimableInfoBeforeDeposit: true } };
  sandbox.control.get('changeDocument')?.({ name: 'settings', app });
  sandbox.control.get('offerBonuses')?.({ username: 'anna' });
  await page.goto('/#/WalletsPage');
  await page.getByRole('button', { name: 'Larkpay' }).tap();
  await page.getByRole('textbox', { name: 'Amount' }).fill('40');
  // Looked for within the form, because the card of a bonus has a Deposit button of its own.
  const deposit = page.locator('form').getByRole('button', { name: 'Deposit' });
  await deposit.tap();
  await page.getByRole('button', { name: 'Claim sports bonus' }).tap();
  await claim(page, 'Kick-off reload');

  await card(page, 'Kick-off reload').getByRole('button', { name: 'Deposit' }).tap();
  // The amount typed before the detour to the bonuses must still be there.
  await expect(page.getByRole('textbox', { name: 'Amount' })).toHaveValue('40');
  await deposit.tap();
  // There is a bonus of the casino's, too.
  await page.getByRole('button', { name: 'Deposit without a bonus' }).tap();
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay', exact: true }).tap();
  // The deposit of 40 brings the balance from 20 to 60, while the bonus of 20 is counted apart
  // from it.
  await expect.poll(() => [player.profile.balance, player.profile.sport_bonus]).toEqual([60, 20]);
});

test('a promo code that is wrong says so, and the right one brings free spins', async ({ page, sandbox }) => {
  // With nothing in the casino balance, the round played later can't be paid for with the player's
  // own money.
  const player = await logIn(page, sandbox, { casino_balance: 0 });
  await page.goto('/#/BonusesPage');
  await page.getByRole('tab', { name: 'Promo code' }).tap();
  const code = page.getByRole('textbox', { name: 'Enter your promo code' });
  // The wrong code goes first, so the second pass also shows that the field can be used again
  // after a refusal.
  for (const [text, result] of [
    ['SPIN21', 'This promo code didn’t work'],
    // Arabic keyboards write other digits, and phones put a blank behind a word that they complete.
    ['SPIN٢٠ ', 'Promo code applied'],
  ] as const) {
    await code.fill(text);
    await page.getByRole('button', { name: 'Apply' }).tap();
    await answer(page, result, 'OK');
  }
  await page.getByRole('tab', { name: 'Free spins' }).tap();
  await card(page, 'x20').getByRole('button').first().tap();
  // Takes the last main region on the page, as an earlier one may still be in the document.
  const spins = page.getByRole('main').last();
  await expect(spins.getByText('New', { exact: true })).toBeVisible();

  // The game begins with the free spins, and at the stake that they pay.
  await spins.getByRole('button', { name: 'Grand Vault' }).tap();
  await spins.getByRole('button', { name: 'Play', exact: true }).tap();
  await answer(page, 'Claim this bonus?', 'Claim');
  const game = page.frameLocator('iframe');
  await expect(game.getByText('20 free spins')).toBeVisible();
  // Decided before the round is played. A lost round adds no winnings, so the balance checked
  // below must be exactly 0, and the count going from 20 to 19 shows that a free spin paid for it.
  sandbox.control.get('decideRound')?.({ isWon: false });
  await game.getByRole('button', { name: 'Play', exact: true }).tap();
  await expect(game.getByText('19 free spins')).toBeVisible();
  expect(player.profile.casino_balance).toBe(0);

  // Uses up the bonus while the game is still open. Once the game is closed, the page behind it
  // must say so and no longer offer the game.
  for (const bonus of sandbox.bonuses.of(player)) bonus.amount = 0;
  await page.getByRole('button', { name: 'Close' }).tap();
  await expect(spins.getByText('No longer available')).toBeVisible();
  await expect(spins.getByRole('button', { name: 'Grand Vault' })).toHaveCount(0);
});
