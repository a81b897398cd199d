/*
 * Takes an unsaved change of city through an outside change, a wrong password and an attempt to
 * leave, then saves it and checks the stored profile.
 */
import { expect, test } from './fixture';
import { logIn } from './log_in';

test('a detail is changed with a code, and what was typed survives a refusal and a change elsewhere', async ({
  page,
  sandbox,
}) => {
  const { partner_config } = sandbox.documents.session;
  // Set before the login, so that the session starts out with it. A new array leaves the old one
  // as it was.
  partner_config.sms_restrictions = [...(partner_config.sms_restrictions as number[]), 4];
  const player = await logIn(page, sandbox);
  await page.goto('/#/MyProfilePages?page=details');
  const save = page.getByRole('button', { name: 'Save', exact: true });
  await expect(page.getByLabel('City')).toHaveValue('Berlin');
  await expect(save).toBeDisabled();

  await page.getByLabel('City').fill('Hamburg');
  // Arrives while Hamburg is still unsaved: the untouched field has to follow, the edited one to
  // keep its draft.
  sandbox.accounts.change(player, { address: 'Am Kai 3' });
  await expect(page.getByLabel('Address', { exact: true })).toHaveValue('Am Kai 3');
  await page.getByLabel('Current password').fill('wrong');
  await save.tap();
  const code = page.getByLabel('Enter your code');
  const confirm = async () => {
    await page.getByRole('button', { name: 'Get code' }).tap();
    await code.fill('123456');
    await code.press('Enter');
  };
  await confirm();
  await expect(page.getByLabel('Current password')).toBeFocused();
  await page.goBack();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Stay' }).tap();

  await page.getByLabel('Current password').fill('sandbox');
  await save.tap();
  // No new code is asked for this time: the field is filled straight away.
  await code.fill('123456');
  await code.press('Enter');
  await expect(page.getByRole('alertdialog')).toContainText('saved');
  expect(player.profile).toMatchObject({ city: 'Hamburg', address: 'Am Kai 3' });
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByLabel('City')).toBeHidden();
});
