/*
 * Plays two scenes in a sandbox: a pool that grows, drops and pays a logged-in player, and a home
 * page with sports jackpots while the casino is off. The second sets the edition and the layout
 * before it opens the page.
 */
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';

test('a jackpot grows, is won, begins anew, and its sheet names the win', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, { casino_balance: 10 });
  await page.goto('/#/JackpotsPage');
  await page.getByRole('button', { name: 'Next jackpot' }).first().tap();
  // Matches twelve hundred thousand and up, such as 1234567.89 €, and so no longer matches once
  // the pool begins anew near 250000.
  const grand = page.getByRole('img', { name: /^12\d{5}\.\d\d €$/ });
  const before = await grand.getAttribute('aria-label');
  await expect(grand).not.toHaveAttribute('aria-label', String(before));

  sandbox.control.get('dropJackpots')?.({});
  await expect(grand).toBeVisible();
  sandbox.control.get('winJackpot')?.({ jackpot: 'Lantern jackpots', pool: 'Grand', username: 'anna' });
  await expect(page.getByRole('img', { name: /^2500\d\d\.\d\d €$/ })).toBeVisible();
  // The player began with 10, so a balance this high can only come from the win.
  expect(player.profile.casino_balance).toBeGreaterThan(1_284_000);
  await page.getByRole('button', { name: 'About this jackpot: Grand' }).tap();
  await expect(page.getByText(`ID: ${player.id}`)).toBeVisible();
});

test('the jackpots of sports are there also without a casino', async ({ page, sandbox }) => {
  sandbox.documents.edition.casino = { enabled: false };
  const settings = { internalSportsJackpots: true };
  sandbox.control.get('setLayout')?.({ page: 'homepage', layout: [{ name: 'JackpotWidget', settings }] });
  await page.goto('/');
  const jackpot = page
    .getByRole('main')
    .getByRole('button', { name: /jackpot/i })
    .first();
  // The first line of the button's text is the jackpot's name, which must return as a heading on
  // the page it opens.
  const [name = ''] = (await jackpot.innerText()).split('\n');
  await jackpot.tap();
  await expect(page.getByRole('heading', { name })).toBeVisible();
  await expect(page.getByRole('textbox')).toBeHidden();
});
