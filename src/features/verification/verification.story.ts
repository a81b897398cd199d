/*
 * Three browser tests take a player through the ways of proving who they are: a document upload,
 * the check of an outside service in an iframe, and the national check. Each logs in a player with
 * chosen profile fields and then acts through the names that the page shows. Meanwhile the sandbox
 * plays the back-end, which a test can delay, cut off or have decide something. The last two tests
 * also compare the player's state in the sandbox, which goes from 5 to 7 once the check is sent.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';

/**
 * Needs a player who is logged in, and leaves the page where a file can be picked.
 */
const open = async (page: Page) => {
  await page.goto('/profile/documents');
  await page.getByRole('button', { name: 'Document, required' }).tap();
  await page.getByRole('button', { name: 'Passport' }).tap();
  await page.getByRole('button', { name: 'Confirm' }).tap();
};

async function pick(page: Page, file: { name: string; mimeType: string; buffer: Buffer }) {
  await page.getByRole('button', { name: 'Photo or PDF' }).tap();
  // The wait begins before the tap that brings up the chooser and is awaited after it: begun later
  // it could miss the event, awaited sooner it would never end.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose from files' }).tap();
  await (await chooser).setFiles(file);
}

test('a document gets through a connection that slows down and breaks, and its review is told', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox, { is_verified: false });
  await open(page);
  // As large as a document may be: a smaller one would vanish into the buffers of this machine.
  const buffer = Buffer.alloc(10_000_000, '%PDF-1.4\n');
  await pick(page, { name: 'passport.pdf', mimeType: 'application/pdf', buffer });
  sandbox.orbel.readAll(false);
  await page.getByRole('button', { name: 'Upload', exact: true }).tap();
  const share = page.getByRole('progressbar', { name: 'Upload' });
  const sent = async () => Number(await share.getAttribute('aria-valuenow'));
  // The first share comes some time after the tap, so it is polled for. The look below 100 can be
  // a single one, as the upload can't end while the sandbox leaves it unread.
  await expect.poll(sent).toBeGreaterThan(0);
  expect(await sent()).toBeLessThan(100);

  // New connections are refused before the old ones are dropped. The other way round, the page
  // could be back at once and the message below might not be seen.
  sandbox.orbel.accepting = false;
  sandbox.orbel.dropAll();
  await expect(page.getByText('We’ll send it when you’re back')).toBeVisible();
  // The share falls back to 0: what went out before the break doesn't count, and the whole
  // document is sent again.
  expect(await sent()).toBe(0);
  sandbox.orbel.accepting = true;
  // The new connection and all ten million bytes have to fit into this wait, so it is a long one.
  await expect(page.getByRole('alertdialog')).toContainText('Document uploaded', { timeout: 20_000 });
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByRole('alertdialog')).toBeHidden();

  // If the sandbox had no such control, `?.` would pass over it in silence, and the test would
  // fail only where it looks for "Rejected".
  sandbox.control.get('reviewDocument')?.({ username: 'anna', status: 2 });
  await page.getByRole('tab', { name: 'My documents' }).tap();
  await expect(page.getByRole('article').filter({ hasText: 'Passport' })).toContainText('Rejected');
  // One article, although the upload was begun twice: the broken try has left no document behind.
  await expect(page.getByRole('article')).toHaveCount(1);
});

test('an identity service checks the player in a page of its own', async ({ page, sandbox }) => {
  const player = await logIn(page, sandbox, { active_step: 37, active_step_state: 5 });
  // The list holds one fault, for the first request for a token. That brings up "Try again", and
  // the request of the next attempt gets through.
  sandbox.orbel.faults.set('get_sum_sub_access_token', [3]);
  // The page is there before the player's record, which says that the service has to check them.
  sandbox.orbel.delays.set('restore_login', [1_500]);
  await page.goto('/profile/documents');
  await page.getByRole('button', { name: 'Try again' }).tap();
  // SumSubPage gives the iframe this title itself once the service's view is launched, so finding
  // it also shows that the launch went well.
  const service = page.frameLocator('iframe[title="Verify account"]');
  const chooser = page.waitForEvent('filechooser');
  await service.getByText('Photo of your document').tap();
  await (await chooser).setFiles({ name: 'me.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('me') });
  // The service asks for a new token by itself, and the player sends once more.
  sandbox.control.get('endIdentityTokens')?.({});
  // This tap meets a token that has ended. SumSubPage leaves 5 seconds between two requests for a
  // token, so the button may take a while before it can be used for the second tap.
  await service.getByRole('button', { name: 'Send' }).tap();
  await expect(service.getByRole('button', { name: 'Send' })).toBeEnabled();
  await service.getByRole('button', { name: 'Send' }).tap();
  await expect(service.getByText('Thank you')).toBeVisible();
  expect(player.profile.active_step_state).toBe(7);
  // Until the service has decided, the page for documents doesn't ask for the same again.
  await page.reload();
  await expect(page.getByText('We’re checking your identity.')).toBeVisible();
});

test('the national check opens by itself, and a document of the player’s ends it', async ({
  page,
  sandbox,
}) => {
  const player = await logIn(page, sandbox, { active_step: 27, active_step_state: 5 });
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Verify your identity' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).tap();
  // "Back" doesn't settle the check: while the state is still 5, going to another page brings it
  // up again.
  await page.getByRole('button', { name: 'Live', exact: true }).tap();
  await expect(page.getByRole('heading', { name: 'Verify your identity' })).toBeVisible();
  for (const [field, choice] of [
    ['Document type', 'Passport'],
    ['Country of issue', 'United Kingdom'],
  ] as const) {
    await page.getByRole('button', { name: field, exact: true }).tap();
    // The search is written in small letters and without the end of the name, and must still find
    // "United Kingdom".
    if (choice === 'United Kingdom') await page.getByRole('textbox', { name: 'Search' }).fill('united k');
    await page.getByRole('button', { name: choice }).tap();
    await page.getByRole('button', { name: 'Confirm' }).tap();
  }
  // Many phones end the page while the camera is open.
  await page.reload();
  // The test goes straight on to the photo: the type and the country chosen before the reload must
  // still be there.
  await page.getByRole('button', { name: 'Photo of the document' }).tap();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose from files' }).tap();
  const buffer = Buffer.from('%PDF-1.4\n');
  await (await chooser).setFiles({ name: 'passport.pdf', mimeType: 'application/pdf', buffer });
  await page.getByRole('button', { name: 'Upload', exact: true }).tap();
  await expect(page.getByText('Document uploaded')).toBeVisible();
  expect(player.profile.active_step_state).toBe(7);
  // The back-end turns the document down.
  sandbox.control.get('changePlayer')?.({ username: 'anna', active_step_state: 5 });
  // With the state at 5 again, the next change of page must open the check once more.
  await page.getByRole('button', { name: 'Prematch', exact: true }).tap();
  await expect(page.getByRole('heading', { name: 'Verify your identity' })).toBeVisible();
});
