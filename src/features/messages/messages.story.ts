/*
 * Plays the player's mail through in a browser, from one end to the other. A mail pushed in while
 * the inbox is open is read and deleted, then a new one is written, fails once and is sent again.
 * The steps build on each other: the count of three articles holds at the start and again after
 * the deletion, because the mail that came in between made it four.
 */
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';

test('mail comes while one looks, is read, answered and thrown away', async ({ page, sandbox }) => {
  await logIn(page, sandbox);
  await page.goto('/#/ProfilePage');
  await page.getByRole('button', { name: 'My messages 2' }).tap();
  await page.getByRole('button', { name: 'Inbox 2' }).tap();
  const inbox = page.getByRole('tabpanel', { name: 'Inbox' });
  await expect(inbox.getByRole('article')).toHaveCount(3);

  // The cells touch in the markup, yet the preview must read “Solved. Your team”, with spaces
  // where tags stood. The opened mail has “Solved.” as a text of its own.
  sandbox.control.get('sendMail')?.({
    username: 'anna',
    subject: 'A reply',
    body: '<p>Solved.</p><table><tr><td>Your</td><td>team</td></tr></table>',
  });
  await expect(inbox.getByText('Solved. Your team', { exact: true })).toBeVisible();
  await inbox.getByRole('button', { name: 'New: A reply', exact: true }).tap();
  await expect(page.getByText('Solved.', { exact: true })).toBeVisible();
  await page.goBack();
  await inbox.getByRole('button', { name: 'Delete “A reply”' }).press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).tap();
  await expect(inbox.getByRole('article')).toHaveCount(3);

  await page.getByRole('tab', { name: 'New' }).tap();
  await page.getByRole('textbox', { name: 'Subject' }).fill('My bet');
  await page.getByRole('textbox', { name: 'Message' }).fill('Where is it?');
  // The fault meets the first Send. The second goes through with no filling in between, so the
  // form must have kept both texts.
  sandbox.orbel.faults.set('add_user_message', [3]);
  await page.getByRole('button', { name: 'Send' }).tap();
  await page.getByRole('button', { name: 'OK' }).tap();
  // Nothing that was written is lost.
  await page.getByRole('button', { name: 'Send' }).tap();
  // Keys and screen readers go along to the messages that were sent.
  await expect(page.locator(':focus')).toHaveAccessibleName('Sent');
  const sent = page.getByRole('tabpanel', { name: 'Sent' });
  await expect(sent.getByRole('button', { name: 'My bet', exact: true })).toBeVisible();
});
