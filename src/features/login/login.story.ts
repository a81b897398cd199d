/*
 * Plays the login in a browser as a player would, with a sandbox in place of the back-end. A test
 * creates an account or changes the sandbox's settings, taps through the pages, and may end
 * sessions or drop connections on the way. An account's `asks` decides which step follows the
 * password. Checks on plain values don't wait, so they come after a check on the page that does.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn, logInAs } from '../../../e2e/log_in';
import { merge } from '../../../sandbox/core/documents';

const profile = (page: Page) => page.getByRole('button', { name: 'My profile' }).first();
/**
 * Hidden buttons of the same name are left out, since a tap on a locator with several matches
 * fails.
 */
const logInButton = (page: Page) => page.getByRole('button', { name: 'Log in' }).filter({ visible: true });

/**
 * Needs the login form to be open. The sandbox takes "sandbox" as the password, and the last
 * visible button is taken as the form's own, as the page behind may have one too.
 */
async function fillIn(page: Page, name: string): Promise<void> {
  await page.getByLabel('Email or username').fill(name);
  await page.getByLabel(/^Password/).fill('sandbox');
  await logInButton(page).last().tap();
}

test('logs in with a code, stays so over a reload without network, and logs out', async ({
  page,
  sandbox,
  context,
}) => {
  sandbox.accounts.create({ username: 'carla', asks: 'smsCode', balance: 12.5 });
  await page.goto('/');
  await logInButton(page).tap();
  await page.getByText('Remember me').tap();
  await fillIn(page, 'carla');
  await page.getByRole('button', { name: 'Get code' }).tap();
  await expect(page.getByText(/expires in/)).toBeVisible();
  expect(sandbox.messages.sent).toHaveLength(1);
  const code = page.getByRole('textbox', { name: 'Enter your code' });
  // The sandbox refuses 999999 and accepts 123456. The alert about the wrong code has to be closed
  // before the field can be used again.
  await code.fill('999999');
  await code.press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await code.fill('123456');
  await code.press('Enter');
  await expect(page.getByRole('img', { name: '12.50 €' }).first()).toBeVisible();
  // This button belongs to the offer to lock the client.
  await page.getByRole('button', { name: 'Cancel' }).tap();
  // The tap on "Remember me" has switched it off, so nothing may be left under this key. The
  // reload below still finds the player logged in, so that can't depend on this entry.
  expect(await page.evaluate(() => localStorage.getItem('player.login'))).toBeNull();

  // Without network, only the service worker can answer the reload, so it has to be active before
  // the connection is cut.
  await page.evaluate(() => navigator.serviceWorker.ready);
  await context.setOffline(true);
  await page.reload();
  await expect(profile(page)).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByRole('img', { name: '12.50 €' }).first()).toBeVisible();

  await page.goto('/#/MyProfilePage');
  await page.getByRole('button', { name: 'Log out' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Log out' }).tap();
  await expect(logInButton(page)).toBeVisible();
  await expect(profile(page)).toBeHidden();
});

test('whose phone reloads the client while they look for the code types only the password again', async ({
  page,
  sandbox,
}) => {
  sandbox.accounts.create({ username: 'carla', asks: 'smsCode' });
  await page.goto('/');
  await logInButton(page).tap();
  await page.getByText('Remember me').tap();
  await fillIn(page, 'carla');
  await expect(page.getByRole('button', { name: 'Get code' })).toBeVisible();
  // Stands for a phone that drops the client while the player reads the message. The name and the
  // unticked box come back, but the password must be typed again.
  await page.reload();
  await expect(page.getByLabel('Email or username')).toHaveValue('carla');
  await expect(page.getByLabel('Remember me')).not.toBeChecked();
  await expect(page.getByLabel(/^Password/)).toHaveValue('');
});

test('a second step and a new password come before the login, and leaving them ends it', async ({
  page,
  sandbox,
}) => {
  sandbox.accounts.create({ username: 'sam', asks: 'secondFactor' });
  await page.goto('/');
  await logInButton(page).tap();
  await fillIn(page, 'sam');
  await expect(page.getByRole('heading', { name: 'Two-step login' })).toBeVisible();
  // Leaving the second step must not count as a login, even though the password was right. The
  // form is still filled in afterwards, so one tap on its button leads back to the code.
  await page.goBack();
  await expect(profile(page)).toBeHidden();
  await logInButton(page).last().tap();
  const code = page.getByLabel('Enter the code from your authenticator app');
  await code.fill('999999');
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await expect(code).toHaveValue('');
  await expect(code).toBeFocused();
  // After a refused code the field is empty and has the focus, so the player can type at once. Of
  // twelve digits in a row the last six stay: a second attempt replaces the first without any
  // deleting.
  await page.keyboard.type('999999123456');
  await expect(code).toHaveValue('123456');
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await expect(profile(page)).toBeVisible();
});

test('whose half login has run out before the code is there reads so, and nothing else', async ({
  page,
  sandbox,
}) => {
  const sam = sandbox.accounts.create({ username: 'sam', asks: 'secondFactor' });
  await page.goto('/');
  await logInButton(page).tap();
  await fillIn(page, 'sam');
  await page.getByLabel('Enter the code from your authenticator app').fill('123456');
  // The code is right, but the half login that it belongs to ends between typing and confirming.
  sandbox.accounts.endSessions(sam);
  await page.getByRole('button', { name: 'Confirm' }).tap();
  const alert = page.getByRole('alertdialog');
  // This check fails if two alerts stand side by side, so it also proves that no second message
  // comes with this one.
  await expect(alert).toContainText('Your session has ended');
  await alert.getByRole('button', { name: 'OK' }).tap();
  await expect(alert).toBeHidden();
  await expect(page.getByLabel('Email or username')).toHaveValue('sam');
});

test('a second step is switched on with its first code, and off with the password', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox);
  await page.goto('/');
  await expect(page.getByRole('img', { name: '100.00 €' }).first()).toBeVisible();
  await page.goto('/#/MyProfilePage');
  await page.getByRole('button', { name: 'Two-step login' }).tap();
  const second = page.getByRole('switch', { name: 'Two-step login' });
  /**
   * Confirms by the Enter key: while a new button takes no taps yet, the browser's driver scrolls the tabs in search
   * of it.
   */
  const give = async (field: Locator, text: string) => {
    await field.fill(text);
    await field.press('Enter');
  };
  await second.tap();
  await expect(page.getByText('JBSWY3DPEHPK3PXP')).toBeVisible();
  await give(page.getByLabel('Enter the code from the app'), '123456');
  // The account is read directly below, without waiting. The button's disappearance shows that the
  // back-end has taken the code.
  await expect(page.getByRole('button', { name: 'Confirm' })).toBeHidden();
  expect(player.asks).toBe('secondFactor');

  // Switching off asks for a code first and then for the password. A wrong password leaves that
  // question open for another attempt.
  await second.tap();
  await give(page.getByLabel('Enter the code from your authenticator app'), '123456');
  const password = page.getByLabel('Password', { exact: true });
  await give(password, 'wrong');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await give(password, 'sandbox');
  await expect(second).not.toBeChecked();
  expect(player.asks).toBeUndefined();
});

test('the back-end logs a player out, in all tabs, and says so', async ({ page, sandbox, context }) => {
  const player = await logIn(page, sandbox);
  // A page of the same context shares its storage with the first, like a second tab of one
  // browser.
  const other = await context.newPage();
  for (const tab of [page, other]) {
    await tab.goto('/');
    await expect(tab.getByRole('img', { name: '100.00 €' }).first()).toBeVisible();
  }
  sandbox.accounts.endSessions(player);
  sandbox.accounts.tell(player, { logout: true });
  for (const tab of [page, other]) {
    await expect(tab.getByRole('alertdialog', { name: 'You’ve been logged out' })).toBeVisible();
    await expect(profile(tab)).toBeHidden();
  }
  const left = await page.evaluate(() => Object.keys(localStorage).filter((key) => key.startsWith('player')));
  // The list of live matches has noted its first sport again, for the guest.
  expect(left.filter((key) => key !== 'player.first_live_sport')).toEqual([]);

  // A player whose login has ended still gets the page that they have come for.
  await logInAs(page, sandbox, player);
  // This time nothing is told to the client, which has to find out by itself that the login is
  // over.
  sandbox.accounts.endSessions(player);
  await page.goto('/#/Game?gameId=10000');
  await expect(logInButton(page).first()).toBeVisible();
  // The title shows that the client has not gone to the home page instead of the game.
  expect(await page.title()).not.toContain('Home');
});

test('new terms are accepted first, over a lost answer too and for all tabs, and then a deposit is offered', async ({
  page,
  context,
  sandbox,
}) => {
  // A balance of 0 lies below the threshold of 5 EUR set below, so the offer of a deposit is due
  // as soon as the terms are settled.
  const player = sandbox.accounts.create({ username: 'tom', balance: 0 });
  merge(sandbox.documents.settings, {
    app: {
      acceptTermsAndConditionsPopUp: true,
      lowBalancePopup: { enabled: true, balanceThresholdByCurrencies: { EUR: 5 } },
    },
  });
  merge(sandbox.documents.edition, {
    options: { user_profile_settings: { security: { values: { passcode: { enabled: false } } } } },
  });
  sandbox.control.get('changePage')?.({ slug: 'general-terms-and-conditions', version: 2 });
  await page.goto('/');
  await logInButton(page).tap();
  await fillIn(page, 'tom');
  const terms = page.getByRole('alertdialog', { name: 'Our terms have changed' });
  await expect(terms).toBeVisible();
  // A tap on a push message closes the question, but doesn't answer it.
  await page.evaluate(() => {
    // Sent to the page's own listener, as if the service worker had passed on a tapped push
    // message.
    const data = { message: { notification_routes: 'landing' } };
    navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data }));
  });
  await expect(terms).toBeHidden();
  // Nothing has been accepted yet, so a newly opened tab has to ask as well.
  const other = await context.newPage();
  await other.goto('/');
  const inOther = other.getByRole('alertdialog', { name: 'Our terms have changed' });
  await expect(inOther).toBeVisible();
  // The first acceptance fails and the connection drops right after the tap, so the client must
  // send it again by itself. The longer timeout below leaves room for connecting anew.
  sandbox.control.get('failNext')?.({ command: 'terms_and_conditions_version_acceptance' });
  await terms.getByRole('button', { name: 'Accept' }).tap();
  sandbox.orbel.dropAll();
  await expect(page.getByRole('alertdialog', { name: 'Your balance is low' })).toBeVisible({
    timeout: 20_000,
  });
  expect(player.profile.terms_and_conditions_version).toBe('2');
  // Nobody has answered in this tab; the acceptance in the other one closes its question.
  await expect(inOther).toBeHidden();
});

test('whose time for the day runs out while they play is logged out when their phone connects again', async ({
  page,
  sandbox,
}) => {
  const { orbel, documents } = sandbox;
  documents.edition.options = { user_profile_settings: { session_limits: { auto_logout: true } } };
  // The first answer, 120, lets the player in. The second, 0, comes after the connection was
  // dropped and means that the day's time is used up.
  const left = [120, 0];
  orbel.commands.set('get_remaining_session_duration', () => ({
    details: { RemainingDailyDuration: left.shift() },
  }));
  await logIn(page, sandbox);
  await page.goto('/');
  // The command takes its answers out of this array, so one left means that the first check is
  // done. Dropping the connection sooner could mix up the two.
  await expect.poll(() => left).toHaveLength(1);
  orbel.dropAll();
  await expect(page.getByRole('alertdialog')).toContainText('for today');
  await expect(page.getByRole('button', { name: 'Log in' }).first()).toBeVisible();
});

test('what is said of safe play can be read beside a row of licences that is wider than the phone', async ({
  page,
  sandbox,
}) => {
  const [seals = []] = (sandbox.documents.settings.app as { licences: { config: object }[][] }).licences;
  for (const { config } of seals) Object.assign(config, { showOnAuthPopup: true });
  // The arguments are spread before anything is pushed, so the row becomes three times as long: 2
  // seals turn into 6.
  seals.push(...seals, ...seals);
  await page.goto('/#/LoginPage');
  await expect(page.locator('img[src*="seal"]').first()).toBeVisible();
  // A ratio of 1 asks for the whole text to be in sight, not just a part of it.
  await expect(page.getByText(/^Play for fun/)).toBeInViewport({ ratio: 1 });
});
