import { choosers } from './choosers/choosers';
import { NavigationDialogHelper } from './dialog_queue';
import { dialogs } from './dialogs';
import { push, pushFullscreen, replace } from './open_page';
import { pageStack } from './page_stack';
import type { PageName, PageProps } from './pages';
import { sheets } from './sheets';

/** Every change of screen goes through here. */
export const MainNavigator = {
  ...dialogs,
  ...sheets,
  ...choosers,

  push,
  pushFullscreen,
  replace,

  /** Closes what is on top, be it a page, a sheet or a dialog. */
  pop(result?: unknown): void {
    const { top } = pageStack;
    if (top) pageStack.close(top, result);
  },

  /** Closes what is on top, unless its guard refuses. */
  async maybePop(result?: unknown): Promise<void> {
    await pageStack.leave(result);
  },

  /** Back to a page that waits below, if it was opened for what is wanted now. False when none does. */
  backTo: <N extends PageName>(name: N, isMeant: (args: PageProps<N>) => boolean): boolean =>
    pageStack.backTo((route) => route.name === name && isMeant(route.args as PageProps<N>)),

  /** Back to the main shell. */
  popUntil: (): void => pageStack.closeAll(),

  /** Closes everything for a link, unless a page has something to lose. Answers whether all has closed. */
  leaveAll: (): Promise<boolean> => pageStack.leaveAll(),

  get isMainShellOnTop(): boolean {
    return pageStack.isMounted && !pageStack.top;
  },

  get currentRoute(): PageName | null {
    return pageStack.currentRoute;
  },

  /** Closes what the start has put before the main shell, and ends once that stands. */
  async mainNavigation(): Promise<void> {
    pageStack.closeAll();
    await pageStack.mounted;
    NavigationDialogHelper.emptyQue();
  },
};
