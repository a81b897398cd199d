/*
 * Checks where the entries of the partner's menu lead: to lobbies, content pages, groups, and
 * pages of the partner in a frame. Most of the setup goes through the sandbox, whose menu, banners
 * or settings a story replaces before it follows the entries as a player would. Pages on other
 * hosts are answered by page.route, so the messages between frame and app can be tested with no
 * outside server.
 */
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { merge } from '../../../sandbox/core/documents';

test('the menu is the one that the partner has written, and leads where it says', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Menu', exact: true }).tap();
  const menu = page.getByRole('navigation', { name: 'Menu' });
  await menu.getByRole('button', { name: 'Sport' }).and(page.locator('[aria-expanded]')).tap();
  await menu.getByRole('button', { name: 'Live', exact: true }).tap();
  await expect(page.getByRole('article').first()).toBeVisible();

  await page.getByRole('button', { name: 'Menu', exact: true }).tap();
  await menu.getByRole('button', { name: 'Tournaments New' }).tap();
  await expect(page.getByRole('heading', { name: 'Tournaments' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).tap();

  const entry = {
    title: 'House rules',
    type: 'content',
    deep_links: { href: { type: 'content', params: { id: 1 } } },
  };
  // The list mixes a plain entry, one with show_to 1 that this guest must not see, a group, and a
  // bare string that must not spoil the others.
  sandbox.control.get('setMenu')?.({
    slug: 'header_menu',
    entries: [
      entry,
      { ...entry, title: 'For players', show_to: 1 },
      {
        title: 'About us',
        type: 'group',
        children: [{ title: 'Blog', type: 'link', value: 'https://blog.example/' }],
      },
      'nonsense',
    ],
  });
  await page.getByRole('button', { name: 'Menu', exact: true }).tap();
  // The app starts again with the replaced menu. The steps below don't open the menu again, so it
  // must still be open after the reload.
  await page.reload();
  await expect(menu.getByText('For players')).toBeHidden();
  await menu.getByRole('button', { name: 'About us' }).first().tap();
  await expect(menu.getByRole('button', { name: 'Blog' })).toBeVisible();
  await menu.getByRole('button', { name: 'House rules' }).tap();
  await expect(page.getByRole('heading', { name: 'General terms and conditions' }).first()).toBeVisible();
});

test('a banner leads to an entry of the menu before the menu was ever opened', async ({ page, sandbox }) => {
  const link = (type: string, params: object) => ({ deep_links: { href: { type, params } } });
  // The banner's integration name 'rules' points to this value; through it the banner reaches the
  // content page with id 1, though no step opens the menu.
  const entry = { title: 'House rules', value: 'rules', ...link('content', { id: 1 }) };
  sandbox.control.get('setMenu')?.({ slug: 'header_menu', entries: [entry] });
  const banner = { id: 9, title: 'Play fair', src: 'logo.svg', ...link('integration', { name: 'rules' }) };
  sandbox.control.get('setBanners')?.({ banners: [banner] });
  await page.goto('/');
  await page.getByRole('button', { name: 'Play fair' }).tap();
  await expect(page.getByRole('heading', { name: 'General terms and conditions' }).first()).toBeVisible();
});

test('a lobby that is no tab of this edition has a way back', async ({ page, sandbox }) => {
  // Casino is left out of the tabs but remains in the menu, so its lobby has to offer a Back
  // button.
  merge(sandbox.documents.edition, { options: { main_tabs: ['home', 'menu'] } });
  await page.goto('/');
  await page.getByRole('button', { name: 'Menu', exact: true }).tap();
  const menu = page.getByRole('navigation', { name: 'Menu' });
  const casino = menu.getByRole('button', { name: 'Casino', exact: true });
  await casino.tap();
  await page.getByRole('button', { name: 'Back', exact: true }).tap();
  await expect(casino).toBeVisible();
});

test('pages of the partner on other hosts learn who is there, and ask for a deposit', async ({
  page,
  sandbox,
}) => {
  // Together with productUrlSubdomain this makes the host league.partner.example, and
  // productParams become the query: the route below answers only that exact address.
  merge(sandbox.documents.settings, { app: { partnerHost: 'partner.example' } });
  const params = {
    productUrlType: '2',
    productUrlSubdomain: 'league',
    productParams: [{ key: 'leagueCenterCompetitionId', value: '7' }],
  };
  sandbox.control.get('setMenu')?.({
    slug: 'header_menu',
    entries: [
      { title: 'Our league', deep_links: { href: { type: 'integration', params } } },
      {
        title: 'Our wheel',
        deep_links: { href: { type: 'integration', params: { productUrl: 'https://wheel.example/' } } },
      },
    ],
  });
  // The wheel asks for the deposit page by a link, the league below by a message of type
  // 'deposit'. Both must end on the Deposit tab.
  const ask = "parent.postMessage({ type: 'open', link: 'bet://app/wallet/deposit/' }, '*')";
  await page.route('https://wheel.example/', (route) =>
    route.fulfill({ contentType: 'text/html', body: `<button onclick="${ask}">Spin for 1 €</button>` }),
  );
  // The listener is set before appReady is posted, so the answer can't be missed. The app replies
  // with initialConfig, and the page prints the user_id from it for the test to compare.
  const site = `<!doctype html><p></p><button onclick="parent.postMessage({ type: 'deposit' }, '*')">Pay</button>
    <script>
      onmessage = ({ data: { action, data } }) => {
        if (action === 'initialConfig') document.querySelector('p').textContent = 'Player ' + data.authData.user_id;
      };
      parent.postMessage({ action: 'appReady' }, '*');
    </script>`;
  await page.route('https://league.partner.example/?leagueCenterCompetitionId=7', (route) =>
    route.fulfill({ contentType: 'text/html', body: site }),
  );
  const { id } = await logIn(page, sandbox);
  await page.goto('/#/');
  await page.getByRole('button', { name: 'Menu', exact: true }).tap();
  await page.getByRole('button', { name: 'Our league' }).tap();
  // A frame locator is resolved anew at each use, so it also finds the frame of the wheel later
  // on.
  const league = page.frameLocator('iframe');
  await expect(league.getByText(`Player ${id}`)).toBeVisible();
  await league.getByRole('button', { name: 'Pay' }).click();
  await expect(page.getByRole('tab', { name: 'Deposit' })).toBeVisible();
  await page.goBack();
  // Waits for the deposit page to be gone, so that the second goBack starts from the league and
  // not from a page that is still closing.
  await expect(page.getByRole('tab', { name: 'Deposit' })).toHaveCount(0);
  await page.goBack();
  await page.getByRole('button', { name: 'Our wheel' }).tap();
  await league.getByRole('button', { name: 'Spin' }).click();
  await expect(page.getByRole('tab', { name: 'Deposit' })).toBeVisible();
});

test("the partner's league opens by its address, asks a guest to log in, and hears of it whichever way they do", async ({
  page,
  sandbox,
}) => {
  sandbox.accounts.create({ username: 'anna', password: 'sandbox' });
  await page.goto('/competition/1855');
  const league = page.frameLocator('iframe');
  await expect(league.getByText(/^Season 12, partner \d+$/)).toBeVisible();
  await league.getByRole('button', { name: 'Take part' }).tap();
  await expect(page.getByRole('textbox', { name: 'Username' })).toBeVisible();
  // The guest leaves the form that the league has opened, and logs in by the app's own button
  // instead.
  await page.goBack();
  await expect(page.getByRole('textbox', { name: 'Username' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Log in' }).tap();
  await page.getByRole('textbox', { name: 'Username' }).fill('anna');
  await page.getByLabel('Password').first().fill('sandbox');
  await page.getByRole('button', { name: 'Log in' }).last().tap();
  // Nothing in the league is tapped after the login: the changed button shows that the frame has
  // learned of it.
  await expect(league.getByRole('button', { name: 'You take part' })).toBeVisible();
});
