/*
 * Walks through promotions in a browser against the sandbox: joining and leaving, following links,
 * and opening details under awkward conditions. The steps build on each other, since the login,
 * the promotions set midway and the cleared storage carry over to what follows.
 */
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';

test('promotions stand by category, are joined and left, and lead where they say', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox);
  await page.goto('/#/Promotions');
  // A card is found by the button that covers it, whose label is the promotion's title.
  const clay = page.getByRole('article').filter({ has: page.getByRole('button', { name: /^Clay week/ }) });
  await clay.getByRole('button', { name: 'Opt in' }).tap();
  await expect(clay.getByRole('button', { name: 'Opt out' })).toBeVisible();
  await page.getByRole('tab', { name: 'New players' }).tap();
  await expect(page.getByRole('button', { name: 'A first free bet' })).toBeVisible();
  await page.getByRole('tab', { name: 'Sports' }).tap();

  await clay.getByRole('button', { name: 'See details' }).tap();
  await expect(page.getByText('How it works')).toBeVisible();
  // Joined from the card, the promotion must offer the way out on its details page too.
  await page.getByRole('button', { name: 'Opt out' }).last().tap();
  await expect(page.getByRole('button', { name: 'Opt in' }).last()).toBeVisible();
  await page.getByRole('link', { name: 'any live match' }).tap();
  await expect(page.getByRole('button', { name: 'Live', exact: true })).toHaveAttribute(
    'aria-current',
    'page',
  );

  // No promotion answers to this id, so the alert comes up, and its button leads back to the list.
  await page.goto('/#/PromotionDetailsPage?id=99');
  await page.getByRole('button', { name: 'See all promotions' }).tap();
  await expect(clay).toBeVisible();

  // Whether the promotion is for this player is known only once their record is here.
  const promotion = {
    id: 7,
    category: 'sports',
    title: 'For you',
    content: 'Open to you',
    profile_status: 1,
  };
  // Its link leads to the list of promotions, which is needed below to see whether the chosen tab
  // survives.
  const ofCasino = {
    id: 8,
    category: 'casino',
    title: 'Spins',
    content: '<a href="/promotions">All offers</a>',
  };
  sandbox.control.get('setPromotions')?.({ promotions: [promotion, ofCasino] });
  await page.goto('/#/PromotionDetailsPage?id=7');
  // Late answers leave the page without the player's record for a while after the reload.
  for (let request = 0; request < 5; request++)
    sandbox.control.get('answerLate')?.({ command: 'get', ms: 1_000 });
  await page.reload();
  await expect(page.getByText('Open to you')).toBeVisible();
  // Had the page judged too early, the alert about an expired promotion would be standing here.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);

  await page.goto('/#/Promotions');
  const casino = page.getByRole('tab', { name: 'Casino' });
  await casino.tap();
  const spins = page.getByRole('tabpanel', { name: 'Casino' });
  await spins.getByRole('button', { name: 'See details' }).tap();
  await page.getByRole('link', { name: 'All offers' }).tap();
  await expect(page.getByText('All offers')).toHaveCount(0);
  // The link has to return to the list as it was left, with Casino still chosen rather than the
  // first tab.
  await expect(casino).toHaveAttribute('aria-selected', 'true');

  // A letter leads players here who aren't logged in on this device.
  await page.evaluate(() => localStorage.clear());
  await page.goto('/promotion/7');
  // Logging in from the alert must keep the details page open, so that the promotion appears
  // without a second visit.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Log in' }).tap();
  await page.getByLabel('Email or username').fill('anna');
  await page.getByLabel('Password').first().fill('sandbox');
  await page.getByLabel('Password').first().press('Enter');
  await expect(page.getByText('Open to you')).toBeVisible();

  // A friend has sent the link, in whose language alone the promotion is written.
  await page.route('**/ger/**/promotions/**', (route) => route.fulfill({ status: 404 }));
  // With German chosen and its promotions answering 404, the text must still be found in another
  // language.
  await page.evaluate(() => localStorage.setItem('lang_code', '"de_DE"'));
  await page.goto('/promotion/7');
  await expect(page.getByText('Open to you')).toBeVisible();
});
