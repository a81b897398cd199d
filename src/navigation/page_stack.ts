import type { ReactNode } from 'react';
import { ChangeNotifier, type Disposer } from '@/core/notifier';
import { playerNumber } from '@/core/player';
import { reload } from '@/core/storage/tab_store';
import { type Stream, Subject } from '@/core/subject';
import { type BackGuard, BackGuards } from './back_guards';
import type { PageName } from './pages';

export interface SheetLook {
  /** A tap outside closes it. */
  isDismissible?: boolean;
  /** A swipe down closes it. */
  isDraggable?: boolean;
  isFullHeight?: boolean;
  ground?: 'background' | 'none' | 'blurred';
  /** What the sheet is about, for those who can't see it. */
  label?: string;
  /** Stands in the sheet until its code has come. Without it the sheet opens only then. */
  wait?: ReactNode;
}

export interface NewRoute {
  kind: 'page' | 'fullscreen' | 'dialog' | 'sheet';
  name: PageName;
  args: object;
  sheet?: SheetLook;
  /** A tap outside closes the dialog. */
  isDismissible?: boolean;
  /** A dialog that brings its own ground, and stands where it wants to. */
  isBare?: boolean;
  /** The browser comes back to the page, by a reload or by its history. */
  isBack?: boolean;
  guard?: BackGuard;
}

export interface Route extends NewRoute {
  readonly id: number;
  readonly guards: BackGuards;
  /** How many times going back stays on the page: its guard leads to the step before. */
  steps?: number;
  readonly complete: (result?: unknown) => void;
}

export const isPage = ({ kind }: NewRoute): boolean => kind === 'page' || kind === 'fullscreen';

export interface NavigationEvent {
  type: 'push' | 'pop' | 'replace';
  /** The page that is now on top; none beneath a dialog or a sheet, and none on the main shell. */
  routeName: PageName | null;
}

/** What lies above the main shell, from bottom to top: pages, sheets and dialogs. */
export class PageStack extends ChangeNotifier {
  routes: readonly Route[] = [];
  /** Routes that have closed, but are still on screen while they move away. */
  leaving: readonly Route[] = [];
  /** The browser has shown the change itself, by a swipe or a reload: nothing moves again. */
  isInstant = false;
  /** Until the main shell stands, there is nothing to open a page over. */
  isMounted = false;
  readonly mounted: Promise<void>;
  readonly events = new Subject<NavigationEvent>();
  private resolveMounted = () => {};
  private lastId = 0;

  constructor() {
    super();
    this.mounted = new Promise((resolve) => {
      this.resolveMounted = resolve;
    });
  }

  mount(): Disposer {
    this.isMounted = true;
    this.resolveMounted();
    return () => {
      this.isMounted = false;
    };
  }

  get top(): Route | undefined {
    return this.routes.at(-1);
  }

  get currentRoute(): PageName | null {
    const { top } = this;
    return top && isPage(top) ? top.name : null;
  }

  /** Whether closing everything would lose something. The player isn't asked. */
  get hasUnsaved(): boolean {
    return this.routes.some(({ guards }) => guards.hasUnsaved);
  }

  open(route: NewRoute): Promise<unknown> {
    return new Promise((complete) => {
      this.show('push', [...this.routes, this.enter(route, complete)], []);
    });
  }

  /**
   * Opens a page that the browser comes back to, or that an address names. It moves in beneath an open alert, which
   * still holds up the next alerts there.
   */
  reopen(route: NewRoute): void {
    const { routes, top } = this;
    const page = this.enter(route, () => {});
    if (top?.kind !== 'dialog' || top.isBare) {
      this.show('push', [...routes, page], [], true);
      return;
    }
    // The ids say which route lies over which: this one goes between the alert and what was beneath.
    const id = ((routes.at(-2)?.id ?? 0) + top.id) / 2;
    this.show('push', [...routes.slice(0, -1), { ...page, id }, top], [], true);
  }

  replaceTop(route: NewRoute): Promise<unknown> {
    return new Promise((complete) => {
      const { top } = this;
      // The old page stays beneath the new one until that covers it.
      this.show('replace', [...this.routes.slice(0, -1), this.enter(route, complete)], top ? [top] : []);
      top?.complete();
    });
  }

  close(route: Route, result?: unknown, isInstant = false): void {
    if (!this.routes.includes(route)) return;
    const rest = this.routes.filter((other) => other !== route);
    this.show('pop', rest, isInstant ? [] : [route], isInstant);
    route.complete(result);
  }

  /** Goes back to the page that is meant, if it lies beneath the top one. False when there is none. */
  backTo(isMeant: (route: Route) => boolean): boolean {
    const place = this.routes.findLastIndex(isMeant);
    const above = this.routes.slice(place + 1);
    if (place < 0 || !above.length) return false;
    this.show('pop', this.routes.slice(0, place + 1), above.slice(-1));
    for (const route of [...above].reverse()) route.complete();
    return true;
  }

  closeAll(): void {
    const { routes, top } = this;
    if (!top) return;
    this.show('pop', [], [top]);
    for (const route of [...routes].reverse()) route.complete();
  }

  /** Asks the top route first. Answers whether it has closed. */
  async leave(result?: unknown, isInstant = false): Promise<boolean> {
    const { top } = this;
    if (!top || !(top.guards.isEmpty || (await top.guards.allow()))) return false;
    this.close(top, result, isInstant);
    return true;
  }

  /** Closes everything for a link that leads elsewhere, after asking each page. One that refuses keeps all open. */
  async leaveAll(): Promise<boolean> {
    for (const { guards } of [...this.routes].reverse()) {
      if (!guards.isEmpty && !(await guards.allow(true))) return false;
    }
    this.closeAll();
    return true;
  }

  /** The route has moved away. */
  forget(route: Route): void {
    this.leaving = this.leaving.filter((other) => other !== route);
    this.notifyListeners();
  }

  /** The player has gone on within the page: a reload and the next link to it find them there. */
  moveWithin(route: Route, args: object): void {
    route.args = { ...route.args, ...args };
    this.notifyListeners();
  }

  /** Gives the way to take the steps back. */
  addSteps(route: Route, steps: number): Disposer {
    const change = (by: number) => {
      route.steps = (route.steps ?? 0) + by;
      this.notifyListeners();
    };
    change(steps);
    return () => change(-steps);
  }

  private enter(route: NewRoute, complete: (result?: unknown) => void): Route {
    const guards = new BackGuards();
    if (route.guard) guards.add(route.guard);
    if (isPage(route) && !route.isBack) reload.isOver = true;
    return { ...route, id: ++this.lastId, guards, complete };
  }

  private show(
    type: NavigationEvent['type'],
    routes: readonly Route[],
    leaving: readonly Route[],
    isInstant = false,
  ): void {
    this.routes = routes;
    this.leaving = [...this.leaving, ...leaving];
    this.isInstant = isInstant;
    this.notifyListeners();
    this.events.next({ type, routeName: this.currentRoute });
  }
}

export const pageStack = new PageStack();
// What the last player had open is not for the next one.
playerNumber.addListener(() => pageStack.closeAll());

export const NavigationHistoryObserver: { stream: Stream<NavigationEvent> } = { stream: pageStack.events };
