/*
 * Follows links into the client: plain addresses, campaign parameters, pushed messages and those
 * that a service worker hands on. The tests look at the page that is reached, and several also at
 * the address that is left and at where going back leads. Accounts, games and documents come from
 * the test's own sandbox, and have to be set up before the address that needs them is opened.
 */
import { expect, test } from './fixture';
import { logIn } from './log_in';

test('a link to a match opens it in a fresh browser, and going back leads to the home page', async ({
  page,
  sandbox,
}) => {
  const game = [...sandbox.world.games.values()].find(({ data }) => data.type === 1);
  const home = String(game?.data.team1_name);
  // Soccer, England and 18 are written here whatever game was found, so the id at the end has to
  // be enough to find the match.
  await page.goto(`/en/sports/live/event-view/Soccer/England/18/${game?.data.id}`);
  await expect(page.getByText(home).first()).toBeVisible();
  await expect(page).toHaveURL(`${sandbox.origin}/#/Game?gameId=${game?.data.id}`);
  await page.reload();
  await expect(page.getByText(home).first()).toBeVisible();
  // The link was the first address opened, yet the client must have put the home page below the
  // match, and kept it there over the reload.
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Home' })).toHaveAttribute('aria-current', 'page');
});

test('a link to the wallet waits for the passcode, also over a reload', async ({ page, sandbox }) => {
  const enter = async () => {
    for (const digit of '1234') await page.getByRole('button', { name: digit, exact: true }).tap();
  };
  await logIn(page, sandbox);
  await page.goto('/#/PasscodePage');
  // The passcode is set only once it has been entered a second time.
  await enter();
  await enter();
  await expect(page.getByText('Passcode is on')).toBeVisible();
  // The client is still on its way back through its history after the passcode is set. Opening the
  // next address before it has arrived could cut that short.
  await page.waitForFunction(() => history.state.depth === 0);

  await page.goto('/en/account?page=deposit');
  await expect(page.getByRole('heading', { name: 'Enter your passcode' })).toBeVisible();
  // The reload comes while the question is open: it must neither let the player past it nor forget
  // that the link named the deposit.
  await page.reload();
  await enter();
  await expect(page.getByRole('tab', { name: 'Deposit' })).toHaveAttribute('aria-selected', 'true');
});

test('a guest whose phone reloads the client at the login is led on to what the link names', async ({
  page,
  sandbox,
}) => {
  sandbox.accounts.create({ username: 'carla' });
  await page.goto('/bonuses/promo-code?utm_source=mail');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Log in' }).tap();
  await page.getByLabel('Email or username').fill('carla');
  // Empties the form, so the name is filled in again below. What the link named has to outlast
  // this too.
  await page.reload();
  await page.getByLabel('Email or username').fill('carla');
  await page.getByLabel(/^Password/).fill('sandbox');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('textbox', { name: /promo code/i })).toBeVisible();
});

test('whoever is sent the address of a main page lands on that page', async ({ page, browser, sandbox }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Casino', exact: true }).tap();
  await expect(page).toHaveURL('/#/CasinoPage');
  // Opened from the browser and not from the context, so it shares no storage or history with the
  // first page.
  const friend = await browser.newPage();
  // Has one tracking parameter before the hash and one behind it. Both must be gone from the
  // address in the end.
  await friend.goto(`${sandbox.origin}/?fbclid=abc#/CasinoPage?utm_source=chat`);
  const tab = (name: string) => friend.getByRole('button', { name, exact: true });
  await expect(tab('Casino')).toHaveAttribute('aria-current', 'page');
  await expect(friend).toHaveURL(`${sandbox.origin}/#/CasinoPage`);
  await friend.goBack();
  await expect(tab('Home')).toHaveAttribute('aria-current', 'page');
  await expect(friend).toHaveURL(`${sandbox.origin}/`);
  await friend.close();
});

test('a link that names no page says so, and shows the home page', async ({ page }) => {
  await page.goto('/nowhere');
  await expect(page.getByText('There is no such page')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Home' })).toHaveAttribute('aria-current', 'page');
});

test('who has tapped something before the code of links has come stays there', async ({ page }) => {
  // The promise runs its function at once, so `release` is already the real one when it is called
  // below.
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  // Holds back the code of links until the player has tapped, which makes the order of the two
  // certain.
  await page.route(/follow_link/, (route) => isReleased.then(() => route.continue()));
  await page.goto('/?fbclid=abc');
  await page.getByRole('button', { name: 'Live', exact: true }).tap();
  // Starts to listen before the code is let go, or the response could come unnoticed and the test
  // would wait in vain.
  const isThere = page.waitForResponse(/follow_link/);
  release();
  await isThere;
  await expect(page).toHaveURL('/#/LivePage');
  await expect(page.getByRole('button', { name: 'Live', exact: true })).toHaveAttribute(
    'aria-current',
    'page',
  );
});

test('what opens links comes ahead: Safari opens no tab for a tap that has waited for code', async ({
  page,
}) => {
  // Begins before the page is opened, as the request may be over by the time `goto` returns.
  const isAskedFor = page.waitForRequest(/follow_link/);
  await page.goto('/');
  await isAskedFor;
});

test('a link opens no page of a stranger in the client, and puts no words of theirs above its pages', async ({
  page,
}) => {
  const params = { product_url: 'https://any.example/login', name: 'Log in again' };
  const product_params = [{ key: 'leagueCenterCompetitionId', value: '1' }];
  const campaign = (link: object) => `deep_link_value=${encodeURIComponent(JSON.stringify(link))}`;
  // The same address of a stranger comes in three forms: as a campaign, as a campaign that also
  // has product parameters, and as a message. Each must end at the notice, without a frame or a
  // second tab.
  for (const query of [
    campaign({ type: 'integration', params }),
    campaign({ type: 'integration', params: { ...params, product_params } }),
    `message=${encodeURIComponent(JSON.stringify({ href: params.product_url }))}`,
  ]) {
    await page.goto(`/?${query}`);
    await expect(page.getByText('There is no such page')).toBeVisible();
  }
  await expect(page.locator('iframe')).toHaveCount(0);
  expect(page.context().pages()).toHaveLength(1);

  // Each address has "Account blocked" where a name may stand. The heading must come from the
  // client or the partner's data instead: `TALLFO` gives "Tallfox", whatever follows it.
  for (const [address, seen] of [
    ['casino/slots/provider/TALLFO/Account%20blocked', /^Tallfox$/],
    ['information/1/Account%20blocked', /Terms|Rules|Privacy/i],
    ['sport/competition?id=99&region=Account%20blocked', /^No matches in this competition$/],
  ] as const) {
    await page.goto(`/${address}`);
    await expect(page.getByRole('heading', { name: seen }).first()).toBeVisible();
    await expect(page.getByText('Account blocked')).toHaveCount(0);
  }
});

test('a tapped message leads to what it names, with the client open and closed', {
  tag: '@notifications',
}, async ({ page, context, sandbox }) => {
  await context.grantPermissions(['notifications']);
  await logIn(page, sandbox);
  const devTools = await context.newCDPSession(page);
  // Listens before the domain is enabled, so that no update is missed. The push below needs the id
  // of the registration.
  const registered = new Promise<string>((resolve) =>
    devTools.on('ServiceWorker.workerRegistrationUpdated', ({ registrations: [first] }) => {
      if (first) resolve(first.registrationId);
    }),
  );
  await devTools.send('ServiceWorker.enable');
  await page.goto('/');
  const registrationId = await registered;
  // A push needs a worker that is active, and being registered isn't enough for that.
  await page.evaluate(() => navigator.serviceWorker.ready);
  await devTools.send('ServiceWorker.deliverPushMessage', {
    origin: `${sandbox.origin}/`,
    registrationId,
    data: JSON.stringify({
      notification: { title: 'Your bet has won', body: '25.00 €' },
      data: { notification_routes: 'balance_history' },
    }),
  });
  // Another page of the host, which the player has looked at last.
  await (await context.newPage()).goto('/control');
  const [worker] = context.serviceWorkers();
  const shown = () =>
    worker?.evaluate(async () => {
      const { registration } = self as unknown as { registration: ServiceWorkerRegistration };
      const [notification] = await registration.getNotifications();
      // The message may not be shown yet. With null the poll asks again, and nothing is clicked.
      if (!notification) return null;
      // The notification is outside the page, where Playwright can't tap it, so the worker gets an
      // event with the two things that a click brings: the notification and `waitUntil`.
      const click = Object.assign(new Event('notificationclick'), { notification, waitUntil: () => {} });
      self.dispatchEvent(click);
      return [notification.title, notification.body];
    });
  await expect.poll(shown).toEqual(['Your bet has won', '25.00 €']);
  const history = page.getByRole('tab', { name: 'History' });
  await expect(history).toHaveAttribute('aria-selected', 'true');

  // With the client closed, the message comes in the address that starts it.
  await page.goto(`/?message=${encodeURIComponent('{"notification_routes":"my_messages"}')}`);
  await expect(page.getByRole('heading', { name: 'Messages' })).toBeVisible();
});

test('a product that the partner doesn’t have can’t be reached', async ({ page, sandbox }) => {
  await logIn(page, sandbox);
  // Several such notices may be there at once, and a locator that is checked must stand for one
  // element.
  const nowhere = page.getByText('There is no such page').last();
  sandbox.documents.edition.sport = { enabled: false };
  // An address from outside, a page of the client and a single game: all three ways in have to be
  // shut.
  for (const address of ['/sport/live', '/#/PrematchPage', '/#/Game?gameId=10000']) {
    await page.goto(address);
    await expect(nowhere).toBeVisible();
  }
  await page.goto('/#/ProfilePage');
  // Shows that the profile has loaded. Otherwise the next check would pass on a page that has no
  // buttons yet.
  await expect(page.getByRole('button', { name: 'Wallet' }).first()).toBeVisible();
  await expect(page.getByRole('button', { name: 'My bets' })).toBeHidden();
});

test('whoever follows a link is asked first what becomes of what they were in the midst of', async ({
  page,
  sandbox,
}) => {
  const [game] = [...sandbox.world.games.values()].filter(({ data }) => data.type === 1);
  // Hands the page a message as its service worker would, so the link arrives while the client is
  // open and nothing is loaded anew.
  const tapMessage = () =>
    page.evaluate((href) => {
      const data = { message: { href } };
      navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data }));
    }, `sport/game/${game?.data.id}`);
  await logIn(page, sandbox);
  await page.goto('/#/MessagesPage');
  await page.getByRole('tab', { name: 'New' }).tap();
  const text = page.getByRole('textbox', { name: 'Message' });
  await text.fill('It was 50 euros, on Monday');
  const question = page.getByRole('alertdialog', { name: 'Leave without saving?' });
  await tapMessage();
  // Staying must keep the text and drop the link. The same message then has to bring up the
  // question again.
  await question.getByRole('button', { name: 'Stay' }).tap();
  await expect(text).toHaveValue('It was 50 euros, on Monday');
  await expect(question).toBeHidden();
  await tapMessage();
  await question.getByRole('button', { name: 'Leave' }).tap();
  await expect(page.getByText(String(game?.data.team1_name)).first()).toBeVisible();
  // Going back leads to the home page, and not to the form that the player chose to leave.
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Home' })).toHaveAttribute('aria-current', 'page');
});
