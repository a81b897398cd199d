import type { UserEvent } from '@/account/login/login_events';
import { UserProvider } from '@/account/user_provider';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import { afterFirstPrice } from '@/core/first_price';
import { asInt, asList, asMap, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import type { Disposer } from '@/core/notifier';
import { playerNumber } from '@/core/player';
import { isSameTab } from '@/core/storage/same_tab';
import { hasPathBehind } from '@/values/meant_address';
import { pause } from '@/values/pause';
import {
  browserDepth,
  browserPlace,
  correctDepth,
  isForgotten,
  isSameEntry,
  noteEntry,
  travelTo,
} from './browser_entries';
import { entryStore } from './entry_store';
import { isUpdateForced } from './forced_update';
import { addressBase, hasStartLink, openStartLink } from './links/start_link';
import { MAIN_TABS, type MainTab, MainTabsService } from './main_tabs';
import { NavigationValueNotifier } from './navigation_value_notifier';
import { fromAddress, survivesReload, toAddress } from './page_address';
import { canReopen, hasPages, loadPages, needsOf } from './page_registry';
import { isPage, pageStack, type Route } from './page_stack';

/*
 * The browser has one entry for each thing that its back button closes: a tab other than home, then every page with
 * its steps, every sheet and dialog. What is open is the truth, and the entries follow it as soon as the browser lets
 * them.
 */

/** Between two tries for the table of pages. */
const RETRY_MS = 3_000;
/**
 * After one of these events, browsers take new entries for the player's own. Screen readers may send a click alone.
 */
const TOUCHES = ['pointerup', 'keydown', 'click'] as const;
const PASSING = { capture: true, passive: true };
/** How long the client waits for a step back: it can land in the history of a foreign frame, without a word. */
const TRAVEL_MS = 500;

const { appIndex } = NavigationValueNotifier;
/** The deepest entry that going forward leads to. */
let deepest = 0;
let isTravelling = false;
/** The page of an address is on its way: until it stands, its entry must not be taken back. */
let isOpening = false;
/** The tab on which the client waits for the table of pages, to open what the address names. */
let waitingOn: MainTab | null = null;
/**
 * Whether the player has touched anything since they last went back. The browser's back button skips entries that
 * were made without a touch, and with them the whole client: until a touch, what opens by itself takes the entries
 * that the player has come back from.
 */
let isTouched = true;
let timer: ReturnType<typeof setTimeout> | undefined;

const tabDepth = () => Number(appIndex.value !== MainTabsService.homeTab);
const depthOf = (routes: readonly Route[]) => routes.reduce((sum, { steps = 0 }) => sum + 1 + steps, 0);
const openDepth = () => tabDepth() + depthOf(pageStack.routes);

/**
 * What a reload at `depth` comes back to: the pages up to the first that holds what only this run knows. Sheets and dialogs
 * are left out, but not the pages above them: who joins or pays from the slip looks into other apps for codes, and phones
 * reload the client meanwhile.
 */
function stateAt(depth: number) {
  const pages = pageStack.routes
    .filter((_, index, all) => depthOf(all.slice(0, index)) < depth - tabDepth())
    .filter(isPage);
  const lost = pages.findIndex(({ args }) => !survivesReload(args));
  return {
    tab: depth < tabDepth() ? MainTabsService.homeTab : appIndex.value,
    pages: (lost < 0 ? pages : pages.slice(0, lost))
      .filter(({ name, args }) => canReopen(name, args))
      .map(({ kind, name, args }) => ({ kind, name, args })),
  };
}

/** Home is the bare address. */
const addressOfTab = (tab: MainTab) =>
  tab === MainTabsService.homeTab ? '' : toAddress(MAIN_TABS[tab].page, {});

function write(change: 'pushState' | 'replaceState', depth: number): void {
  const state = stateAt(depth);
  // A page without an address, like a game, has that of the one beneath.
  const named = state.pages
    .map(({ name, args }) => toAddress(name, args, needsOf(name) ?? []))
    .findLast(Boolean);
  const address = addressBase() + (named || addressOfTab(state.tab));
  const id = change === 'replaceState' ? asMap(history.state).id : undefined;
  if (typeof id === 'number') {
    const { id: _, ...known } = entryStore.read(id);
    const { pathname, search, hash } = location;
    const isWritten =
      depth === browserDepth() &&
      address === pathname + search + hash &&
      JSON.stringify(state) === JSON.stringify(known);
    // Browsers refuse more than some hundred changes a minute.
    if (isWritten) return;
  }
  history[change](
    {
      depth,
      place: browserPlace() + Number(change === 'pushState'),
      id: entryStore.write(state, typeof id === 'number' ? id : undefined),
    },
    '',
    address,
  );
}

/** Whether the address stays as it is, until the table of pages has come or the player opens something. */
const isWaiting = (): boolean => appIndex.value === waitingOn && !pageStack.routes.some(isPage);

/**
 * Going forward leads nowhere any more: the player has gone on within a foreign frame, whose entry has taken the place of
 * those ahead. Nothing else tells of that touch.
 */
function giveUpForward(): void {
  if (browserDepth() >= deepest) return;
  deepest = browserDepth();
  isTouched = true;
}

/** Brings the browser's entries in line with what is open: first back, where they lead too far, then on. */
function updateEntries(): void {
  if (isTravelling || isOpening || isWaiting()) return;
  waitingOn = null;
  noteEntry(browserDepth());
  if (isForgotten(deepest)) giveUpForward();
  const depth = openDepth();
  const reachable = Math.min(depth, deepest);
  if (reachable !== browserDepth() && !isForgotten(reachable)) {
    isTravelling = true;
    // The way back ends at this entry, also when a page opens meanwhile: a foreign frame may have made those beyond.
    deepest = reachable;
    travelTo(reachable);
    timer = setTimeout(() => {
      // Some browsers don't tell which entries are gone. There, it shows by a way forward that never ends.
      if (browserPlace() < 0) giveUpForward();
      arrive();
    }, TRAVEL_MS);
    return;
  }
  write('replaceState', reachable);
  noteEntry(reachable);
  if (!isTouched) return;
  for (let next = reachable + 1; next <= depth; next++) {
    write('pushState', next);
    noteEntry(next);
  }
  deepest = depth;
}

function arrive(): void {
  clearTimeout(timer);
  isTravelling = false;
  updateEntries();
}

/** Closing one thing often opens another: the browser hears of both at once. */
function updateEntriesSoon(): void {
  if (isTravelling) return;
  clearTimeout(timer);
  timer = setTimeout(updateEntries);
}

/** One step back for the player. What is on top may refuse. */
async function goBack(isInstant = false): Promise<boolean> {
  if (AppSecurityState.isLocked) return false;
  if (pageStack.top) return pageStack.leave(undefined, isInstant);
  return tabDepth() > 0 && MainTabsService.leaveFor(MainTabsService.homeTab);
}

function reopenEntry({ id }: JsonMap): void {
  const state = entryStore.read(id);
  const tab = state.tab as MainTab;
  if (MainTabsService.existsInBottomNav(tab)) appIndex.value = tab;
  const { length } = pageStack.routes.filter(isPage);
  for (const { kind, name, args } of asList(state.pages).slice(length).map(asMap)) {
    reopenPage({ kind: kind === 'fullscreen' ? kind : 'page', isBack: true }, asText(name), asMap(args));
  }
}

function reopenPage(
  look: { kind: 'page' | 'fullscreen'; isBack?: boolean },
  name: string,
  args: JsonMap,
): boolean {
  // Another version of the client may have known other pages, and anyone can write an address.
  if (!canReopen(name, args)) return false;
  pageStack.reopen({ ...look, name, args });
  return true;
}

/** Anybody can write an address. */
const openAsLink = (hash: string) =>
  import('./links/open_address').then(({ openAddress }) =>
    openAddress(hash, { isForeign: true, isStart: true }),
  );

function openNamedPage(): void {
  const { hash } = location;
  if (hasPathBehind(location)) return void openAsLink(hash);
  const page = fromAddress(hash);
  const isBare = page && !pageStack.top && !Object.keys(page.args).length;
  const tab = isBare && MainTabsService.tabs.find((each) => MAIN_TABS[each].page === page.name);
  if (tab) return void MainTabsService.leaveFor(tab);
  if (!hash || (page && reopenPage({ kind: 'page' }, page.name, page.args)) || !hasPages()) return;
  // Links may need to be put right first. One that leads nowhere says so.
  void pageStack.mounted.then(() => openAsLink(hash));
}

function openLast(): void {
  // A phone that ends the browser leaves only the address. After a login, the tab has stored its pages anew.
  if (history.state && (isSameTab || playerNumber.value > 0)) reopenEntry(asMap(history.state));
  else openNamedPage();
}

/**
 * A login that turns out to have ended, at a start or after a sleep, closes all pages: that of the address opens again for
 * guests, and is there for the next login.
 */
function openNamedForGuest(event: UserEvent): void {
  const hasMerelyEnded = event.type === 'loggedOut' && ['expired', 'expiredInUse'].includes(event.reason);
  if (hasMerelyEnded && !pageStack.top) openNamedPage();
}

/** On a weak line the table of pages comes long after the home page. */
async function openOnceKnown(): Promise<void> {
  // The shell may have to choose another tab first.
  await null;
  waitingOn = appIndex.value;
  while (!hasPages()) await loadPages().catch(() => pause(RETRY_MS));
  if (isWaiting()) openLast();
  waitingOn = null;
  updateEntriesSoon();
}

/** An address typed by hand makes an entry of its own, above all others. The one that stands there already makes none. */
async function openTypedAddress(): Promise<void> {
  clearTimeout(timer);
  isTravelling = false;
  const isSame = isSameEntry();
  deepest = openDepth() + Number(!isSame);
  history.replaceState({ depth: deepest }, '');
  isOpening = true;
  await loadPages().catch(() => {});
  isOpening = false;
  const isOpen = isSame && pageStack.top && isPage(pageStack.top);
  if (!isOpen && !isUpdateForced()) openNamedPage();
}

async function onPopState({ state, hasUAVisualTransition }: PopStateEvent): Promise<void> {
  // After steps back through a foreign frame, `history.state` in Safari's engine is still that of the entry left: by its
  // depth, the client would step back out of itself.
  if (state && asInt(asMap(state).depth) !== browserDepth()) history.replaceState(state, '');
  if (isTravelling && state) {
    arrive();
    return;
  }
  if (state) isTouched = false;
  else await openTypedAddress();
  deepest = Math.max(deepest, browserDepth());
  // A page can be open without an entry of its own. A step back closes that one alone, not what lies beneath it.
  const away = Math.min(openDepth(), deepest) - browserDepth();
  for (let steps = away; steps > 0 && openDepth() > browserDepth(); steps--) {
    if (!(await goBack(hasUAVisualTransition))) break;
  }
  // A page that has closed may have taken the one beneath with it: that one isn't opened again.
  if (away < 0 && !isUpdateForced()) reopenEntry(asMap(state));
  updateEntriesSoon();
}

function onTouch(): void {
  if (isTouched) return;
  isTouched = true;
  if (!isTravelling) deepest = browserDepth();
  updateEntriesSoon();
}

function onKeyDown(event: KeyboardEvent): void {
  if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing || !pageStack.top) return;
  event.preventDefault();
  // Held down, the key would close everything.
  if (!event.repeat) void goBack();
}

export const browserHistory = {
  /** Opening something again needs the table of pages. A bare address in a new tab opens nothing. */
  async prepare(): Promise<void> {
    const opensMore = history.state || location.pathname + location.hash !== '/';
    // Without the table, the home page is better than no client.
    if (opensMore) await loadPages().catch(() => {});
  },

  /** Opens what was open before a reload, or what the address names. */
  restore(): void {
    correctDepth();
    deepest = browserDepth();
    noteEntry(deepest);
    if (hasStartLink()) void openStartLink();
    else {
      openLast();
      if (!hasPages() && (history.state || location.hash)) void openOnceKnown();
    }
  },

  follow(): Disposer {
    const expiring = locator.get(UserProvider).events.subscribe(openNamedForGuest);
    const stops = [
      appIndex.addListener(updateEntriesSoon),
      pageStack.addListener(updateEntriesSoon),
      () => expiring.unsubscribe(),
    ];
    addEventListener('popstate', onPopState);
    addEventListener('keydown', onKeyDown);
    for (const touch of TOUCHES) addEventListener(touch, onTouch, PASSING);
    updateEntriesSoon();
    let isOver = false;
    // Until the table of pages is here, nobody knows to which of the open pages a reload comes back.
    void afterFirstPrice()
      .then(loadPages)
      .then(
        () => isOver || updateEntriesSoon(),
        () => {},
      );
    return () => {
      isOver = true;
      clearTimeout(timer);
      for (const stop of stops) stop();
      removeEventListener('popstate', onPopState);
      removeEventListener('keydown', onKeyDown);
      for (const touch of TOUCHES) removeEventListener(touch, onTouch, PASSING);
    };
  },
};
