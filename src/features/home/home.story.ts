/*
 * Drives the home page in a real browser against a sandbox that plays the partner, the content
 * service and the sports data. A test usually sets up the sandbox or the network first, then loads
 * or reloads the page and checks what is on screen by role, name and text. Routes hold back, drop
 * or ignore requests to show how the page behaves while something is late or lost. Several tests
 * compare positions before and after a change, so the page has to be at rest when the first one is
 * taken.
 */
import type { Page } from '@playwright/test';
import { expect, odds, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { promote } from '../../../e2e/promote';

test('the home page follows what the partner writes: its order, its stories and its offers', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  const offers = page.getByRole('region', { name: 'Offers' });
  await expect(offers.getByText('1/3')).toBeVisible();

  await page.getByRole('button', { name: 'Cup night' }).tap();
  await page.getByRole('button', { name: 'Next story' }).tap();
  await page.getByRole('button', { name: 'Previous story' }).tap();
  await page.getByRole('button', { name: 'Show more' }).tap();
  // The link of the story has led to the live tab, which now marks itself as the current page.
  await expect(page.getByRole('button', { name: 'Live', exact: true })).toHaveAttribute(
    'aria-current',
    'page',
  );

  // The two banners differ only in id and `show_to`. Since the counter below reads 1/1, just one
  // of them may be shown to this visitor.
  const banner = { id: 9, title: 'A new offer', src: 'logo.svg', show_to: 2 };
  sandbox.control.get('setBanners')?.({ banners: [banner, { ...banner, id: 10, show_to: 1 }] });
  // No feature offers a block called 'Unknown'; the page has to pass over it and still draw the
  // slider.
  const layout = [{ name: 'Slider', settings: { contentId: 'home_banners' } }, { name: 'Unknown' }];
  sandbox.control.get('setLayout')?.({ page: 'homepage', layout });
  // The story has left the live tab open, so the test returns to the home tab before it reloads.
  await page.getByRole('button', { name: 'Home', exact: true }).tap();
  await page.reload();
  await expect(offers.getByText('1/1')).toBeVisible();
  // A banner without a link is no button.
  await expect(page.getByRole('img', { name: 'A new offer' })).toBeVisible();
  // The new layout names no block for stories, so those of the old one must be gone.
  await expect(page.getByRole('button', { name: 'Cup night' })).toBeHidden();

  // The new page also replaces the copy of the last time, which stands until it comes.
  const products = { name: 'Slider', settings: { contentId: 'homepage_product_banners' } };
  // Another content id brings another number of banners: 1/1 is the stored page and 1/4 the new
  // one, so the two can't be confused.
  sandbox.control.get('setLayout')?.({ page: 'homepage', layout: [products] });
  // The request is let through only after the old counter has been seen, which proves that the
  // stored copy is drawn without waiting for the answer.
  await page.route('**/homepage*', async (route) => {
    await expect(offers.getByText('1/1')).toBeVisible();
    await route.continue();
  });
  await page.reload();
  await expect(offers.getByText('1/4')).toBeVisible();
});

test('a story leads to the page of its link each time, also when that is written as the address bar shows it', async ({
  page,
  sandbox,
}) => {
  // The route stands behind `#`, as in the address bar, and the origin is the sandbox's own, so
  // the link must open inside the client.
  const href = `${sandbox.origin}/#/InformationDetailPage?pageId=1`;
  const stories = [{ id: 1, title: 'Rules', src: 'home/story-0-0', href }];
  sandbox.content.set('stories', () => ({ data: [{ id: 1, title: 'News', src: 'home/cover-0', stories }] }));
  await page.goto('/');
  // Three rounds, because opening an address that was opened before must work just like the first
  // time.
  for (const _ of [1, 2, 3]) {
    await page.getByRole('button', { name: 'News' }).tap();
    await page.getByRole('button', { name: 'Show more' }).tap();
    // The words may occur more than once on that page, and an assertion on a locator with several
    // matches would fail without `first()`.
    await expect(page.getByText('General terms and conditions').first()).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('button', { name: 'Home' })).toBeVisible();
  }
});

test('a banner keeps all its words, whatever the shape of the first one', async ({ page, sandbox }) => {
  const banners = [
    { id: 1, title: 'Made for stories', src: 'high.svg' },
    { id: 2, title: 'Wide', src: 'wide.svg' },
  ];
  // An empty drawing is enough: only its width and height matter for the layout.
  const draw = (width: number, height: number) =>
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"/>`;
  sandbox.pictures.set('high.svg', draw(1080, 1920));
  sandbox.pictures.set('wide.svg', draw(1200, 400));
  // Tells whether a banner shows its picture without cutting off its top or bottom. It gives a
  // falsy value while the picture is on its way, so callers have to poll.
  const isWhole = (title: string) =>
    page.getByRole('img', { name: title, exact: true }).evaluate((banner) => {
      const picture = banner.querySelector('img');
      // `complete` is also true for a picture that failed, hence the look at `naturalWidth`. The
      // banner must also stay below 60% of the window's height, so that a tall picture can't fill
      // the screen.
      const isShown =
        picture?.complete && picture.naturalWidth > 0 && banner.clientHeight < innerHeight * 0.6;
      // The picture may be up to 5% higher than its frame: in a banner of 200 pixels, 209 passes
      // and 211 doesn't.
      return isShown && picture.clientHeight < banner.clientHeight * 1.05;
    });
  // `reverse()` works in place, so it gets a copy; otherwise both rounds would run through the
  // same array in the same order.
  for (const order of [banners, [...banners].reverse()]) {
    sandbox.control.get('setBanners')?.({ banners: order });
    await page.goto('/');
    for (const { title } of banners) await expect.poll(() => isWhole(title)).toBe(true);
  }
});

test('a picture that gets lost on its way comes later', async ({ page }) => {
  // Only the first two requests fail. The page has to ask again by itself, as the test never
  // reloads it.
  await page.context().route(/home\/cover-0/, (route) => route.abort(), { times: 2 });
  await page.goto('/');
  await expect(page.locator('img[src*="home/cover-0"]').first()).toBeVisible();
});

test('stories whose pictures can’t be had say so as they close', async ({ page }) => {
  // Without `times`, each request for a story's picture fails, so trying again can't help and the
  // dialog has to give up.
  await page.context().route(/home\/story/, (route) => route.abort());
  await page.goto('/');
  await page.getByRole('button', { name: 'Cup night' }).tap();
  await expect(page.getByText('We can’t reach this page right now')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Next story' })).toBeHidden();
});

test('the clock of a story waits for its picture, and one without a picture is passed over', async ({
  page,
  sandbox,
}) => {
  const group = { id: 1, title: 'News', src: 'home/cover-0' };
  // The titles follow the position, 'Story 1' to 'Story 3', so the name of the picture on screen
  // tells which story is open.
  const [first, lost, last] = ['home/story-0-0', 'home/lost', 'home/story-1-0'].map((src, i) => ({
    id: i + 1,
    title: `Story ${i + 1}`,
    src,
    // How a content service writes that there is no link.
    deep_links: { href: { type: '', params: {} } },
  }));
  sandbox.content.set('stories', () => ({ data: [{ ...group, stories: [first, lost, last] }] }));
  // The function given to a Promise runs at once, so `arrive` is already the real resolver when
  // the route or the test needs it.
  let arrive = () => {};
  const late = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // The service worker may be the one that asks for the picture.
  await page.context().route(/story-0-0/, async (route) => {
    await late;
    await route.continue();
  });
  await page.goto('/');
  await page.getByRole('button', { name: 'News' }).tap();
  const clock = page.locator('[class*=segments] b');
  // The dialog must be open first: a count of zero would also hold before anything is drawn.
  await expect(page.getByRole('button', { name: 'Next story' })).toBeVisible();
  await expect(clock).toHaveCount(0);
  arrive();
  await expect(clock).toHaveCount(1);
  // A finger that rests on the story holds it.
  const state = () => clock.evaluate((bar) => bar.getAnimations()[0]?.playState);
  const next = page.getByRole('button', { name: 'Next story' });
  // A tap would press and let go in one step; separate events keep the finger down while the clock
  // is looked at.
  await next.dispatchEvent('pointerdown');
  await expect.poll(state).toBe('paused');
  // Players whom no clock should hurry may look into another app meanwhile.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  expect(await state()).toBe('paused');
  await next.dispatchEvent('pointerup');
  await expect.poll(state).toBe('running');
  // The second story has no picture to show, so one tap has to lead from the first to the third.
  await next.tap();
  await expect(page.getByRole('img', { name: 'Story 3' })).toBeVisible();
  // The empty `deep_links` of this story must count as no link, and so offer no button.
  await expect(page.getByRole('button', { name: 'Show more' })).toBeHidden();
});

test('down the page are matches to bet on, competitions, and what every partner has to say', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  promote(sandbox);
  // With motion, the cards would move on under the finger.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto('/');
  // Prices are looked up within this region, as other blocks of the page have prices too.
  const recommended = page.getByRole('region', { name: 'Recommended matches' });
  await recommended.scrollIntoViewIfNeeded();
  await odds(recommended).first().tap();
  await expect(odds(recommended).first()).toHaveAttribute('aria-pressed', 'true');

  await recommended.getByRole('button', { name: 'View all' }).tap();
  // Level 1 asks for the title of the opened page, not a heading of the block on the home page.
  await expect(page.getByRole('heading', { name: 'Recommended matches', level: 1 })).toBeVisible();
  await expect(odds(page).first()).toBeVisible();
  await page.goBack();

  const later = page.getByRole('button', { name: '30–60 min' });
  await later.scrollIntoViewIfNeeded();
  await later.tap();
  await expect(later).toHaveAttribute('aria-pressed', 'true');

  // The same name can stand in several places on the page; the last one belongs to the block
  // further down.
  await page.getByRole('button', { name: 'Premier Division', exact: true }).last().tap();
  await expect(page.getByRole('heading', { name: 'England', level: 1 })).toBeVisible();
  await page.goBack();

  // The pattern ends at the dash, so whatever follows it is free to change.
  const foot = page.getByText(/^Copyright Sandbox © 2019 - /);
  await foot.scrollIntoViewIfNeeded();
  // Paying needs a login.
  await page.getByRole('button', { name: 'Bank card' }).tap();
  await expect(page.getByRole('alertdialog')).toBeVisible();
});

/**
 * Lists the keys of what the client has stored in the browser. The database and its store must
 * exist by then, so call it only after the page has loaded its data.
 */
const storedKeys = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<IDBValidKey[]>((resolve) => {
        // Opened without a version number, the database is taken at the version it has, and no
        // upgrade is started.
        const opening = indexedDB.open('app_main_box');
        opening.onsuccess = () => {
          const reading = opening.result.transaction('main').objectStore('main').getAllKeys();
          reading.onsuccess = () => resolve(reading.result);
        };
      }),
  );

test('what was there the last time is there at once, and nothing moves when it is renewed', async ({
  page,
}) => {
  // Runs before the page's own scripts on each load, so after the reload the list starts empty and
  // holds the shifts of the second visit only.
  await page.addInitScript(() => {
    // The callback runs later, never during this call, so it may use `shifts` although that is
    // declared further down.
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) shifts.push((entry as unknown as { value: number }).value);
    }).observe({ type: 'layout-shift', buffered: true });
    const shifts: number[] = [];
    Object.assign(window, { shifts });
  });
  const offers = page.getByRole('region', { name: 'Offers' });
  await page.goto('/');
  await expect(odds(page).first()).toBeVisible();
  await expect(offers).toBeVisible();
  // The list of banners is stored a moment after it has come.
  await expect.poll(() => storedKeys(page)).toContain('banners home_banners');
  // The content service says nothing more.
  await page.route('**/cms/**', () => {});
  // From here on, requests to the content service stay without an answer, so banners can only come
  // from what was stored.
  await page.reload();
  await expect(offers.getByText('1/3')).toBeVisible();
  await expect(odds(page).first()).toBeVisible();
  const moved = await page.evaluate(() =>
    (window as unknown as { shifts: number[] }).shifts.reduce((sum, shift) => sum + shift, 0),
  );
  // Shifts add up: 0.04 and 0.05 make 0.09 and pass, while a third of 0.02 would fail.
  expect(moved).toBeLessThan(0.1);
});

test('a banner that comes late moves nothing further down', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  sandbox.control.get('setBanners')?.({ banners: [] });
  await logIn(page, sandbox);
  await page.goto('/');
  const price = odds(page).nth(4);
  // A trial click scrolls the price into view and waits until it stands still and can be hit, but
  // doesn't press it.
  await price.click({ trial: true });
  // The wheel turns whatever lies under the pointer, so the pointer has to be over the page first.
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 300);
  await price.click({ trial: true });
  const before = await price.boundingBox();
  const entry = { type: 'banner', id: 50, platforms: { mobile: 1 }, component: { slug: 'home_banners' } };
  sandbox.control.get('pickFor')?.({ username: 'anna', entry });
  // Attached is enough: after scrolling, the region may lie above the visible part.
  await expect(page.getByRole('region', { name: 'Offers' })).toBeAttached();
  // With zero digits, the two positions may differ by less than half a pixel.
  expect((await price.boundingBox())?.y).toBeCloseTo(before?.y ?? 0, 0);
});

test('whoever reads further down stays there when the sport of the live matches ends', async ({
  page,
  sandbox,
}) => {
  const { world } = sandbox;
  await page.goto('/');
  // `pressed: true` makes the locator match Football only while it is the chosen sport; it stops
  // matching once another is chosen or the button goes.
  const [strip, isFootball] = [
    page.getByRole('list', { name: 'Sports' }).first(),
    { name: /^Football/, pressed: true },
  ];
  await expect(strip.getByRole('button', isFootball)).toBeVisible();
  const below = page.getByRole('button', { name: 'Bank card' });
  await page.mouse.move(200, 400);
  // Blocks come up one after another.
  await expect(async () => {
    await page.mouse.wheel(0, 2_000);
    await expect(below).toBeInViewport({ timeout: 300 });
  }).toPass();
  // Others begin in place of those that end.
  await expect(async () => {
    // Loops over a copy, since ending a game may change the collection itself.
    for (const [id, { competition, data }] of [...world.games])
      if (competition.region.sport.data.id === 1 && data.type === 1) world.endGame(id);
    await expect(strip.getByRole('button', isFootball)).not.toBeAttached({ timeout: 300 });
  }).toPass();
  // The list above has changed its sport, and the reader must still see what was in sight before.
  await expect(below).toBeInViewport();
});

test('prices stay where they are under what a partner has put above them', async ({ page, sandbox }) => {
  // The two widgets above the live games are the ones that could push the prices down when they
  // fill.
  const names = ['JackpotWidget', 'TournamentsWidget', 'LiveGamesWidget'];
  sandbox.control.get('setLayout')?.({ page: 'homepage', layout: names.map((name) => ({ name })) });
  sandbox.world.freeze(true);
  // Holds this code back for 1.5 seconds, so the prices are on screen and measured before what
  // depends on it arrives.
  await page.route('**/assets/next-*.js', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1_500));
    await route.continue();
  });
  await page.goto('/');
  const price = odds(page).first();
  await expect(price).toBeVisible();
  const before = await price.boundingBox();
  await expect(page.getByRole('heading', { name: 'Tournaments' })).toBeVisible();
  // The whole box is compared, position and size, without any tolerance.
  expect(await price.boundingBox()).toEqual(before);
});
