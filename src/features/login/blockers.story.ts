/*
 * Drives the app in a browser against a sandbox, to show what players see who aren't verified, or
 * who want to hide their data. The first two tests switch on verification_blockers in the edition
 * document, one for bets and one for games with real money; the third opens the app by its
 * incognito action. Sandbox documents are merged before the first page.goto. Accounts are changed
 * while a page is open and nothing is loaded after that, so the last checks also show that the
 * page follows the account by itself.
 */
import { expect, odds, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { merge } from '../../../sandbox/core/documents';

test('where the partner wants it, only players whose identity is confirmed may bet', async ({
  page,
  sandbox,
}) => {
  // bettingShops() appends the short language code and "/betshops" to this address, which is where
  // the button for the shops leads below.
  const site_url = `${sandbox.framesOrigin}/partner-site`;
  merge(sandbox.documents.edition, { features: { verification_blockers: { enabled: true, site_url } } });
  merge(sandbox.documents.settings, { app: { liveChat: { enabled: false } } });
  await page.goto('/#/LivePage');
  // A guest sees odds, so the sandbox has some: what is paused after the login is paused for this
  // player.
  await expect(odds(page).first()).toBeVisible();

  const player = await logIn(page, sandbox);
  await page.goto('/');
  await expect(
    page.getByRole('article').getByRole('img', { name: 'Betting is paused' }).first(),
  ).toBeVisible();
  await page.getByRole('button', { name: 'Live', exact: true }).tap();
  await expect(page.getByRole('heading', { name: 'Verify your identity to bet' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Chat with support' })).toBeHidden();
  await page.goto('/#/BetBuilderFramePage?sportcastId=1&sportId=1');
  await expect(page.getByRole('heading', { name: 'Bet builder' })).toBeVisible();
  // Counted after the heading has appeared, as a count of 0 would also hold on a page that hasn't
  // rendered yet.
  await expect(page.locator('iframe')).toHaveCount(0);
  // Nor do they pay for what only bets would win.
  await page.goto('/#/TournamentsPage');
  const cup = page.getByRole('article').filter({ hasText: 'Playoff Sprint' });
  await cup.getByRole('button', { name: 'Join' }).tap();
  await page.getByRole('button', { name: 'Find a betting shop' }).tap();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Betting shops' })).toBeVisible();
  await page.goBack();

  await page.goto('/#/LivePage');
  sandbox.accounts.change(player, { is_ekeng_verified: true });
  await expect(odds(page).first()).toBeVisible();
});

test('where the partner wants it, only verified players play with real money, whichever way leads there', async ({
  page,
  sandbox,
}) => {
  merge(sandbox.documents.edition, { features: { verification_blockers: { enabled: true } } });
  const newcomer = { username: 'anna', password: 'sandbox', is_verified: false, loyalty_level_id: 7 };
  const player = sandbox.accounts.create(newcomer);
  const verify = page.getByRole('button', { name: 'Verify account' });
  await page.goto('/casino?game=400007');
  await page.frameLocator('iframe').getByRole('button', { name: 'Play for real money' }).tap();
  // The login goes through the game's own dialog and not through logIn, so that the way back into
  // the game meets the check, too.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Log in' }).tap();
  await page.getByRole('textbox', { name: 'Username' }).fill('anna');
  await page.getByLabel('Password').first().fill('sandbox');
  await page.getByRole('button', { name: 'Log in' }).last().tap();
  await expect(verify).toBeVisible();

  await page.goto('/#/BonusesPage');
  await page
    .getByRole('alertdialog', { name: 'Protect the app' })
    .getByRole('button', { name: 'Cancel' })
    .tap();
  await page.getByRole('tab', { name: 'Loyalty programme' }).tap();
  await page.getByRole('button', { name: 'Winter wheel' }).tap();
  await expect(verify).toBeVisible();
  for (const product of ['SpindraPage', 'PokerPage']) {
    await page.goto(`/#/${product}`);
    await expect(verify).toBeVisible();
    await expect(page.locator('iframe')).toHaveCount(0);
  }
  // The loop has ended on PokerPage, so it is there that the frame must appear.
  sandbox.accounts.change(player, { is_verified: true });
  await expect(page.locator('iframe')).toBeVisible();
  // The player isn't taken out of a round that has begun.
  sandbox.accounts.change(player, { is_verified: false });
  await expect(page.locator('iframe')).toBeVisible();
});

test('opened for a look over the shoulder, it shows neither balances nor names', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox, { balance: 73.5, first_name: 'Anna' });
  await page.goto('/?action=action_incognito');
  await expect(page.getByLabel('Balance hidden').first()).toBeVisible();
  await expect(page).toHaveURL('/');
  await page.getByRole('button', { name: 'My profile' }).first().tap();
  // Nothing but asterisks from start to end: a name that is masked only in part doesn't match.
  await expect(page.getByRole('heading', { name: /^\*+$/ })).toBeVisible();
  await expect(page.getByText('73.50')).toHaveCount(0);
});
