/*
 * Plays pop-ups in a browser against the sandbox: who gets one, on which page, where it leads and
 * whether it comes back. Each test hands its pop-ups to the sandbox before going to the page, and
 * finds a dialog by the pop-up's title.
 */
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { merge } from '../../../sandbox/core/documents';

test('a pop-up is shown once, to whom it is meant, and leads where it says', async ({ page, sandbox }) => {
  const { id } = await logIn(page, sandbox);
  // Also the template for the two below, which override what differs. The player is logged in, so
  // this one for guests isn't expected.
  const popup = {
    id: 1,
    title: 'For guests',
    content: `${sandbox.origin}/media/popups/clay.svg`,
    href: `${sandbox.origin}/#/InformationDetailPage?pageId=1`,
    show_on_pages: ['home'],
    show_to: 2,
  };
  const popups = [
    popup,
    // Nothing covers the page for a picture that can't be had.
    { ...popup, id: 3, content: `${sandbox.origin}/media/popups/lost.svg`, show_to: 1 },
    { ...popup, id: 2, title: 'Just for you', type: 'crm', show_to: 1 },
  ];
  sandbox.control.get('setPopups')?.({ popups });
  await page.goto('/');
  // The home page must be up first, so that the pick reaches a client that is already running.
  await expect(page.getByRole('region', { name: 'Offers' })).toBeVisible();
  sandbox.control.get('pickFor')?.({ username: 'anna', entry: { type: 'popup', Id: 2, ClientId: id } });
  const dialog = page.getByRole('dialog', { name: 'Just for you' });
  await dialog.getByRole('button', { name: 'Just for you' }).tap();
  await expect(page.getByText('General terms and conditions').first()).toBeVisible();
  await page.goBack();
  // Waits for the page to be back: toBeHidden alone would pass at once while nothing is drawn yet.
  await expect(page.getByRole('button', { name: 'Home' })).toBeVisible();
  await expect(dialog).toBeHidden();

  const component = { slug: 'home_banners' };
  const entry = { type: 'banner', id: 50, platforms: { mobile: 1 }, component };
  // A pick of type 'banner' has to appear within the page, and must not open a dialog.
  sandbox.control.get('pickFor')?.({ username: 'anna', entry });
  await expect(page.getByRole('button', { name: 'For you Your team is back' })).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('who has just opened an account is welcomed once', async ({ page, sandbox }) => {
  // Set before the page loads, as the test needs the one-click tab of the registration.
  sandbox.documents.settings.userAuthentication = { oneClickRegistration: { enabled: true } };
  const popup = {
    id: 7,
    title: 'Good to have you',
    content: 'Have a look around.',
    type: 'after_registration',
  };
  sandbox.control.get('setPopups')?.({ popups: [popup] });
  await page.goto('/#/RegistrationPage');
  await page.getByRole('tab', { name: 'In one click' }).tap();
  await page.getByRole('button', { name: 'Create account' }).tap();
  // The dialog about the new account comes first; the welcome is looked for only after it has been
  // left.
  await page
    .getByRole('dialog', { name: 'Your account is ready' })
    .getByRole('button', { name: 'Continue' })
    .tap();
  const welcome = page.getByRole('dialog', { name: 'Good to have you' });
  await expect(welcome.getByRole('checkbox')).toBeHidden();
  await welcome.getByRole('button', { name: 'Got it' }).tap();
  await expect(welcome).toBeHidden();
});

test('a page with two sides has pop-ups for the one that was open', async ({ page, sandbox }) => {
  await logIn(page, sandbox);
  // Names the esports side and not the page as a whole, so the pop-up depends on the tab tapped
  // below.
  const popup = { id: 8, title: 'New cups', content: 'Have a look.', show_on_pages: ['pinnacle_esports'] };
  sandbox.control.get('setPopups')?.({ popups: [popup] });
  await page.goto('/#/PinnaclePage');
  await page.getByRole('tab', { name: 'Esports' }).tap();
  await page.goBack();
  await expect(page.getByRole('dialog', { name: 'New cups' })).toBeVisible();
});

test('a pop-up for live matches waits for them, when the player has gone on to the casino', async ({
  page,
  sandbox,
}) => {
  merge(sandbox.documents.edition, { options: { main_tabs: ['home', 'sport', 'casino', 'menu'] } });
  const popup = { id: 1, title: 'Live week', content: '90 matches', show_on_pages: ['live'] };
  // Gives the casino a pop-up of its own, so that the test sees one appear there while the other
  // is still waiting.
  const next = { id: 2, title: 'New games', content: 'Ten of them', show_on_pages: ['casino'] };
  sandbox.control.get('setPopups')?.({ popups: [popup, next] });
  await page.goto('/');
  // The exact name keeps a tab from being confused with buttons whose names merely contain it.
  const tab = (name: string) => page.getByRole('navigation').getByRole('button', { name, exact: true });
  await tab('Sports').tap();
  // Leaves at once, without waiting for 'Live week' to appear.
  await tab('Casino').tap();
  await page.getByRole('dialog', { name: 'New games' }).getByRole('button', { name: 'Got it' }).tap();
  await tab('Sports').tap();
  // It has no repeat_time and so is shown once in a visit. Seeing it now proves that the short
  // first stay didn't use it up.
  await expect(page.getByRole('dialog', { name: 'Live week' })).toBeVisible();
});
