/*
 * Plays three stories in a browser against a sandbox: changing personal details with a code,
 * choosing display settings, and choosing a picture. They act through what the page shows, and
 * find elements by role, label and name. The first story also reads and changes the player's
 * record in the sandbox, to compare it with the page. Steps build on the state that earlier ones
 * left, so their order matters.
 */
import { expect, odds, test } from '../../../e2e/fixture';
import { logIn, logInAs } from '../../../e2e/log_in';

test('a detail is changed with a code, and what was typed survives a refusal and a change elsewhere', async ({
  page,
  sandbox,
}) => {
  const { partner_config } = sandbox.documents.session;
  // Adds type 4, the update of personal data, so that saving details asks for a code. It has to be
  // in the session document before the player logs in.
  partner_config.sms_restrictions = [...(partner_config.sms_restrictions as number[]), 4];
  const player = await logIn(page, sandbox);
  await page.goto('/#/MyProfilePages?page=details');
  const details = page.getByRole('tabpanel', { name: 'Personal details' });
  // Looked up inside its own panel, because the Notifications panel has a Save button too.
  const save = details.getByRole('button', { name: 'Save', exact: true });
  await expect(page.getByLabel('City')).toHaveValue('Berlin');
  await expect(save).toBeDisabled();

  await page.getByRole('tab', { name: 'Notifications' }).tap();
  const contact = page.getByRole('tabpanel', { name: 'Notifications' });
  // The test expects the opposite of whatever the record holds, so it doesn't depend on the
  // sandbox's default. A missing value counts as false.
  const before = Boolean(player.profile.subscribe_to_email);
  await contact.getByRole('switch', { name: 'Email' }).first().tap();
  await contact.getByLabel('Your password').fill('sandbox');
  await contact.getByRole('button', { name: 'Save' }).tap();
  await expect.poll(() => player.profile.subscribe_to_email).toBe(!before);
  await page.getByRole('tab', { name: 'Personal details' }).tap();

  // Typed but not saved: the reload has to bring back this draft, not the stored Berlin.
  await page.getByLabel('City').fill('Hamburg');
  await page.reload();
  await expect(page.getByLabel('City')).toHaveValue('Hamburg');
  // A change from elsewhere to another field must reach the form without costing the typed city.
  // Both values are checked together in the record at the end.
  sandbox.accounts.change(player, { address: 'Am Kai 3' });
  await expect(page.getByLabel('Address', { exact: true })).toHaveValue('Am Kai 3');
  // The wrong password is refused only after the code was entered, and the focus then has to land
  // on the password field.
  await page.getByLabel('Current password').fill('wrong');
  await save.tap();
  const code = page.getByRole('textbox', { name: 'Enter your code' });
  const confirm = async () => {
    await page.getByRole('button', { name: 'Get code' }).tap();
    await code.fill('123456');
    await code.press('Enter');
  };
  await confirm();
  await expect(page.getByLabel('Current password')).toBeFocused();
  // Going back with unsaved changes raises a question, and Stay keeps the form for the second
  // attempt.
  await page.goBack();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Stay' }).tap();

  await page.getByLabel('Current password').fill('sandbox');
  await save.tap();
  // Unlike in `confirm`, the code is entered here without tapping "Get code" again.
  await code.fill('123456');
  await code.press('Enter');
  // Waiting for this alert first lets the next line read the record once, without polling.
  await expect(page.getByRole('alertdialog')).toContainText('saved');
  expect(player.profile).toMatchObject({ city: 'Hamburg', address: 'Am Kai 3' });
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByLabel('City')).toBeHidden();
});

test('language, theme and odds hold at once, everywhere, and after a reload', async ({ page }) => {
  await page.goto('/');
  await expect(odds(page).first()).toBeVisible();
  await page.getByRole('button', { name: 'More', exact: true }).tap();
  await page.getByRole('button', { name: 'Settings' }).tap();
  // Opens a setting, picks a choice and taps the last button of the dialog. The names must be in
  // the language shown at that moment.
  const choose = async (setting: string, choice: string) => {
    await page.getByRole('button', { name: setting }).tap();
    await page.getByRole('radio', { name: choice }).tap();
    await page.getByRole('dialog').getByRole('button').last().tap();
  };
  await choose('Odds format', 'American');
  // From here on the page is German, so the theme is looked up by its German names.
  await choose('Language', 'Deutsch');
  await expect(page.getByRole('heading', { name: 'Einstellungen' })).toBeVisible();
  // The root's background colour serves as evidence of the theme. It is polled after the choice,
  // and compared again after the reload.
  const color = () => page.evaluate(() => getComputedStyle(document.documentElement).backgroundColor);
  const before = await color();
  await page.getByRole('button', { name: 'Design' }).tap();
  await page.getByRole('radio', { name: 'Hell' }).tap();
  await expect.poll(color).not.toBe(before);
  const light = await color();

  await page.reload();
  await expect(page.getByRole('radio', { name: 'Hell' })).toBeChecked();
  expect(await color()).toBe(light);
  // American odds have a sign and at least three digits, such as +150 or -110. Decimal odds such
  // as 1.85 don't fit the pattern below.
  await page.goto('/');
  await expect(
    page
      .getByRole('article')
      .getByRole('button', { name: /[+-]\d{3}/ })
      .first(),
  ).toBeVisible();
  await expect(page.getByRole('button', { name: 'Einloggen' }).first()).toBeVisible();
});

test('a chosen picture is there after the next login, and is nobody else’s', async ({ page, sandbox }) => {
  const openPictures = async () => {
    await page.goto('/my-profile');
    await page.getByRole('button', { name: 'Your picture' }).tap();
  };
  const anna = await logIn(page, sandbox);
  await openPictures();
  await page.getByRole('radio', { name: 'Crown' }).tap();
  // Berta comes first, in the browser where Anna has just chosen: she must see no picture. Anna's
  // return then shows that her choice outlived both the logout and Berta's visit.
  for (const [player, chosen] of [
    [sandbox.accounts.create({ username: 'berta' }), 'No picture'],
    [anna, 'Crown'],
  ] as const) {
    await page.getByRole('button', { name: 'Log out' }).tap();
    // The button on the page and the one in the alert share a name, so this one is looked up
    // inside the alert.
    await page.getByRole('alertdialog').getByRole('button', { name: 'Log out' }).tap();
    await expect(page.getByRole('button', { name: 'Log in' }).first()).toBeVisible();
    await logInAs(page, sandbox, player);
    await openPictures();
    await expect(page.getByRole('radio', { name: chosen })).toBeChecked();
    await page.goBack();
  }
});
