// @vitest-environment jsdom
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Disposer } from '@/core/notifier';

// `TestPage` needs no real code: apart from `GonePage`, each page counts as one that can be opened
// from an address or after a reload.
vi.mock('./page_registry', () => ({
  canReopen: (name: string) => name !== 'GonePage',
  hasPages: () => true,
  needsOf: () => [],
  loadPages: async () => {},
}));

declare module './pages' {
  interface Pages {
    TestPage: (args?: { id?: number; model?: object; onPick?: () => void }) => string;
  }
}

let stop: Disposer = () => {};

/** The client as after loading the page: all of it new but the browser's history. */
async function load() {
  // The last client goes first: its listeners hang on the same window, and two clients would
  // answer one step back.
  stop();
  // What is imported from here on is made anew and shares its state. A static import at the top
  // would keep pointing to the modules of the first run.
  vi.resetModules();
  const { MainNavigator } = await import('./main_navigator');
  const { MainTabsService } = await import('./main_tabs');
  const { browserHistory } = await import('./browser_history');
  const { pageStack } = await import('./page_stack');
  MainTabsService.tabs = ['home', 'live', 'menu'];
  browserHistory.restore();
  pageStack.mount();
  const { locator } = await import('@/core/locator');
  const { UserProvider } = await import('@/account/user_provider');
  const leave = browserHistory.follow();
  stop = () => {
    leave();
    // The provider would go on looking for players in other tabs where there is no browser any more.
    locator.get(UserProvider).dispose();
  };
  const open = () => [
    MainTabsService.currentTab,
    ...pageStack.routes.map(({ name, args }) => ({ name, ...args })),
  ];
  /** Also waits until the browser has caught up. */
  const expectOpen = (...expected: unknown[]) =>
    vi.waitFor(() => {
      expect(open()).toEqual(expected);
      // The browser moves through its history later than the client. It has caught up when the
      // depth of its entry counts each layer, and one more for a tab other than home: `live` with
      // two pages is 3. Going back sooner would start from the wrong entry.
      expect(history.state?.depth).toBe(
        pageStack.routes.length + Number(MainTabsService.currentTab !== 'home'),
      );
    });
  return { MainNavigator, MainTabsService, pageStack, expectOpen };
}

beforeEach(() => history.pushState(null, '', '/'));
afterAll(() => stop());

const page = (id: number) => ({ name: 'TestPage', id });

describe('the back button', () => {
  it('closes one thing after the other, and a tab last', async () => {
    const { MainNavigator, MainTabsService, expectOpen } = await load();
    MainTabsService.changeTab('live');
    const result = MainNavigator.push('TestPage', { id: 1 });
    void MainNavigator.showSheet('TestPage', { id: 2 });
    await expectOpen('live', page(1), page(2));
    history.back();
    await expectOpen('live', page(1));
    history.back();
    await expectOpen('live');
    expect(await result).toBeUndefined();
    history.back();
    await expectOpen('home');
  });

  it('takes several steps at once, as far as everything agrees', async () => {
    const { MainNavigator, pageStack, expectOpen } = await load();
    for (const id of [1, 2, 3]) void MainNavigator.push('TestPage', { id });
    const [first] = pageStack.routes;
    const allow = first?.guards.add(() => false);
    await expectOpen('home', page(1), page(2), page(3));
    // Pages 3 and 2 agree and close, page 1 refuses and stays: a refusal further down doesn't
    // bring back what has already closed.
    history.go(-3);
    await expectOpen('home', page(1));
    allow?.();
    history.back();
    await expectOpen('home');
  });

  it('asks a page and its parts, and the tab too; what fails to answer lets go', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    const { MainNavigator, MainTabsService, pageStack, expectOpen } = await load();
    MainTabsService.changeTab('menu');
    void MainNavigator.push('TestPage', { id: 1 });
    const asked: string[] = [];
    // `push` answers the new length, at least 1: `> 0` notes the question and lets go, `< 0` notes
    // it and refuses. The guard added last is asked first and its refusal ends the asking, so the
    // first attempt notes only `form`.
    pageStack.top?.guards.add(() => asked.push('page') > 0);
    const save = pageStack.top?.guards.add(() => asked.push('form') < 0);
    await MainNavigator.maybePop();
    await expectOpen('menu', page(1));
    save?.();
    // A guard that fails counts as one that agrees, so `page` is still asked and the list ends as
    // `form`, `page`.
    pageStack.top?.guards.add(() => Promise.reject(new Error('no network')));
    history.back();
    await expectOpen('menu');
    expect(asked).toEqual(['form', 'page']);

    // Holds the tab `menu` only. Position 1 is `live`: the first change is refused, the second,
    // with the guard gone, goes through.
    const stopEditing = MainTabsService.guardsOf('menu').add(() => false);
    MainTabsService.changeTabByIndex(1);
    await expectOpen('menu');
    stopEditing();
    MainTabsService.changeTabByIndex(1);
    await expectOpen('live');
  });

  it('takes along the page beneath, when that closes with the one above', async () => {
    const { MainNavigator, pageStack, expectOpen } = await load();
    void MainNavigator.push('TestPage', { id: 1 });
    // Taken while it is the only layer. When page 2 closes, its promise settles and closes this
    // one too, so a single step back has to end at depth 0.
    const [form] = pageStack.routes;
    void MainNavigator.push('TestPage', { id: 2 }).then(() => form && pageStack.close(form));
    await expectOpen('home', page(1), page(2));
    history.back();
    await expectOpen('home');
  });

  it('leaves an alert open', async () => {
    const { MainNavigator, expectOpen } = await load();
    void MainNavigator.showAlert('Really?');
    const alert = expect.objectContaining({ name: 'AlertSystem' });
    await expectOpen('home', alert);
    // Nothing is to change here, so `expectOpen` would hold before the browser has moved at all.
    // The listener must stand before the step back, and the check wait for its event.
    const hasGoneBack = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
    history.back();
    await hasGoneBack;
    await expectOpen('home', alert);
  });

  it('leads to the page of an address that came while an alert was open, which still holds up no other', async () => {
    const { MainNavigator, expectOpen } = await load();
    const answered = MainNavigator.showAlert('Really?');
    const alert = expect.objectContaining({ name: 'AlertSystem' });
    await expectOpen('home', alert);
    // The page goes beneath the alert, which stays on top. So `pop()` closes the alert and settles
    // `answered`, and page 1 is left.
    location.hash = '#/TestPage?id=1';
    await expectOpen('home', page(1), alert);
    MainNavigator.pop();
    await answered;
    await expectOpen('home', page(1));
    history.back();
    await expectOpen('home');
  });

  it('closes what has opened by itself since the last one, though browsers skip entries made without a touch', async () => {
    const { MainNavigator, pageStack, expectOpen } = await load();
    void MainNavigator.push('TestPage', { id: 1 });
    await expectOpen('home', page(1));
    history.back();
    await expectOpen('home');
    const pushed = vi.spyOn(history, 'pushState');
    for (const id of [2, 3]) void MainNavigator.push('TestPage', { id });
    for (const rest of [[page(2)], []]) {
      // With two pages open the depth stays 1, so `expectOpen` can't be used: it would wait for 2.
      // Once page 3 has closed, the depth has to be 1 again before the next step back can close
      // page 2.
      await vi.waitFor(() => expect(history.state?.depth).toBe(1));
      history.back();
      await vi.waitFor(() =>
        expect(pageStack.routes.map(({ name, args }) => ({ name, ...args }))).toEqual(rest),
      );
    }
    for (const id of [4, 5]) void MainNavigator.push('TestPage', { id });
    await vi.waitFor(() => expect(history.state?.depth).toBe(1));
    expect(pushed).not.toHaveBeenCalled();
    // A touch lets the client add entries again: only now can the depth reach 2 for pages 4 and 5.
    dispatchEvent(new Event('pointerup'));
    await expectOpen('home', page(4), page(5));
  });

  it('opens nothing over a version that may not be used any more, nor does an address', async () => {
    const { MainNavigator, expectOpen } = await load();
    void MainNavigator.push('TestPage', { id: 1 });
    await expectOpen('home', page(1));
    void MainNavigator.replace('UpdatePageWrapper', { hasPop: false });
    const update = { name: 'UpdatePageWrapper', hasPop: false };
    await expectOpen('home', update);
    location.hash = '#/TestPage?id=2';
    await new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
    await expectOpen('home', update);
  });

  it('has a twin in Escape, which closes one thing however long it is held', async () => {
    const { MainNavigator, expectOpen } = await load();
    for (const id of [1, 2, 3]) void MainNavigator.push('TestPage', { id });
    // The first press closes page 3. The other two are what a held key sends, and close nothing.
    for (const repeat of [false, true, true]) {
      dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', repeat }));
    }
    await expectOpen('home', page(1), page(2));
  });

  it('finds no entry of what the client has closed itself', async () => {
    const { MainNavigator, expectOpen } = await load();
    void MainNavigator.push('TestPage', { id: 1 });
    void MainNavigator.push('TestPage', { id: 2 });
    await expectOpen('home', page(1), page(2));
    // Closed and opened in one go, before the browser has caught up: the depth has to be 2 again,
    // with page 3 in the place of page 2.
    MainNavigator.pop();
    void MainNavigator.push('TestPage', { id: 3 });
    await expectOpen('home', page(1), page(3));
    MainNavigator.popUntil();
    await expectOpen('home');
  });
});

it('gives what a page was closed with', async () => {
  const { MainNavigator } = await load();
  const result = MainNavigator.push('TestPage');
  MainNavigator.pop('chosen');
  expect(await result).toBe('chosen');
});

it('puts a page in the place of the top one', async () => {
  const { MainNavigator, expectOpen } = await load();
  const first = MainNavigator.push('TestPage', { id: 1 });
  void MainNavigator.replace('TestPage', { id: 2 });
  expect(await first).toBeUndefined();
  await expectOpen('home', page(2));
});

// The number is how many pages are open in the end: 1 when the second counts as the same and isn't
// opened again. Models are compared by content, and two different callbacks make no difference.
it.each([
  ['the same', { id: 1, model: { a: 1 } }, 1],
  ['the same with a new callback', { id: 1, model: { a: 1 }, onPick: () => {} }, 1],
  ['another game', { id: 2, model: { a: 1 } }, 2],
  ['another day', { id: 1, model: new Date(5) }, 2],
  ['another model', { id: 1, model: { a: 2 } }, 2],
])('opens %s over a page as one of %j: %i', async (_, args, count) => {
  const { MainNavigator, pageStack } = await load();
  const first = { id: 1, model: { a: 1 }, ...('onPick' in args && { onPick: () => {} }) };
  void MainNavigator.push('TestPage', first);
  void MainNavigator.push('TestPage', args);
  expect(pageStack.routes).toHaveLength(count);
});

it('compares arguments that refer to each other', async () => {
  const { MainNavigator, pageStack } = await load();
  // Each call makes a new model that leads back to itself through `next.model`. Comparing has to
  // stop at the loop and still find both equal.
  const ring = () => {
    const model: { next?: object } = {};
    model.next = { model };
    return { model };
  };
  void MainNavigator.push('TestPage', ring());
  void MainNavigator.push('TestPage', ring());
  expect(pageStack.routes).toHaveLength(1);
});

describe('a reload', () => {
  it('comes back to the tab and the pages, but not to what only the last run knew', async () => {
    const before = await load();
    before.MainTabsService.changeTab('menu');
    void before.MainNavigator.push('TestPage', { id: 1 });
    // A model lives only in the run that made it. Page 3 lies above this page and doesn't come
    // back either: a reload keeps what is below the first page that can't be restored.
    void before.MainNavigator.push('TestPage', { model: {} });
    void before.MainNavigator.push('TestPage', { id: 3 });
    await before.expectOpen('menu', page(1), { name: 'TestPage', model: {} }, page(3));
    const after = await load();
    await after.expectOpen('menu', page(1));
  });

  it('finds nothing of another player, also not further on in the history', async () => {
    const before = await load();
    void before.MainNavigator.push('TestPage', { id: 1 });
    await before.expectOpen('home', page(1));
    // Entries stay in the browser after the player has gone, so they may not name what was open.
    expect(JSON.stringify(history.state)).not.toContain('TestPage');
    history.back();
    await before.expectOpen('home');
    const { endPlayer } = await import('@/core/player');
    endPlayer();
    const after = await load();
    history.forward();
    await new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
    await after.expectOpen('home');
  });

  // `id` arrives as the number 7; one that is no number is left out, and the page opens without
  // it. `GonePage` fails `canReopen` and opens nothing.
  it.each([
    ['#/TestPage?id=7', [page(7)]],
    ['#/TestPage?id=javascript:alert(1)', [{ name: 'TestPage' }]],
    ['#/GonePage', []],
  ])('opens the address %s', async (address, pages) => {
    // `pushState` raises no event, so the address has to be there before the client loads.
    history.pushState(null, '', `/${address}`);
    const { expectOpen } = await load();
    await expectOpen('home', ...pages);
  });
});
