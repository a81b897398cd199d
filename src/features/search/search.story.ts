/*
 * Plays two visits to the match search in a browser, with a sandbox as the back-end. The first
 * goes through no results, a misspelt name, a failed request and its retry; the second bets on a
 * match while a translation script runs in the page. Both come from the live page, so most lookups
 * are narrowed to the main region named Search.
 */
import { expect, odds, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { translatePage } from '../../../e2e/translate_page';

test('a match is found by a word with a mistake in it, and its price goes on the slip', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true }).tap();
  await page.getByRole('button', { name: 'Search' }).tap();
  const field = page.getByRole('textbox', { name: 'Search' });
  await expect(field).toBeFocused();
  // Starts with a text that matches nothing, so the matches seen later can only come from the next
  // search.
  await field.fill('qqqqqq');
  await expect(page.getByText('No matches found')).toBeVisible();
  await field.fill('premeir div');
  // The page below has the same matches, and is in sight until this one rests.
  const search = page.getByRole('main', { name: 'Search' });
  await expect(search.getByRole('button', { name: /Premier Division/ }).first()).toBeVisible();
  await odds(search).first().tap();
  await expect(page.getByRole('button', { name: 'Bet slip, 1' })).toBeVisible();

  // Has to be set before the field is filled, since a searchable text sends its request at once.
  // Were the control not there, the step would pass over it and the error below would never show.
  sandbox.control.get('failNext')?.({ command: 'get', code: 3 });
  await field.fill('premier');
  await expect(page.getByText('We couldn’t search the matches. Please try again.')).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(odds(page).first()).toBeVisible();
  // Goes down to the last price first; otherwise the check below, that a new search starts at the
  // top of its list, would prove nothing.
  await odds(search).last().scrollIntoViewIfNeeded();
  await field.fill('premier div');
  await expect(search.getByRole('article').first()).toBeInViewport();
});

test('whoever has the page translated by the browser finds a match, too, and bets on it', async ({
  page,
  sandbox,
}) => {
  // Must come before the page is opened, as an init script runs only in documents loaded after it
  // is added.
  await page.addInitScript(translatePage);
  sandbox.world.freeze(true);
  await logIn(page, sandbox, { balance: 20 });
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true }).tap();
  await page.getByRole('button', { name: 'Search' }).tap();
  const search = page.getByRole('main', { name: 'Search' });
  // Two words in turn, so the marks have to be drawn over an earlier result too. The anchored
  // pattern wants a mark around just the searched letters, in either case.
  for (const word of ['premier', 'ers']) {
    await page.getByRole('textbox', { name: 'Search' }).fill(word);
    await expect(search.locator('mark', { hasText: new RegExp(`^${word}$`, 'i') }).first()).toBeVisible();
  }
  // The price is tapped only after both searches, so it has to work in a list that was drawn
  // again.
  await odds(search).first().tap();
  await page.getByRole('button', { name: 'Bet slip, 1' }).tap();
  const slip = page.getByRole('dialog', { name: 'Bet slip' });
  await slip.getByRole('textbox', { name: 'Stake' }).fill('5');
  await slip.getByRole('button', { name: 'Place bet' }).tap();
  await expect(page.getByText('Your bet is placed')).toBeVisible();
});
