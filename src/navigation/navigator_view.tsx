/*
 * Draws the layers of `pageStack` above the main shell and ties the stack to the browser's
 * history. What was open is restored in the first render; the effect then mounts the stack and
 * follows the history, and undoes both on unmount. A change of the stack or the tab renders again.
 * The ids give both the order of the layers and what covers what, with the shell as 0.
 */
import { useEffect, useState } from 'react';
import { useNotifier } from '@/components/use_provider';
import { browserHistory } from './browser_history';
import { ToastOverlay } from './dialog/toast_overlay';
import { NavigationDialogHelper } from './dialog_queue';
import { Layer, type LayerState } from './layer';
import { MainNavigation } from './main_navigation';
import { MainTabsService } from './main_tabs';
import { NavigationValueNotifier } from './navigation_value_notifier';
import styles from './navigator_view.module.css';
import { DocumentTitle } from './page_name';
import { isPage, pageStack } from './page_stack';

/** All that is open: the main shell, and what lies above it. */
export function NavigatorView() {
  // Before anything is drawn: a reload would else show the home tab for a moment.
  useState(() => {
    MainTabsService.initPages();
    browserHistory.restore();
    // Checked after `restore()`, which may bring back a tab that the bar doesn't have now.
    if (MainTabsService.getCurrentTabIndex() < 0) MainTabsService.changeTab(MainTabsService.homeTab);
  });
  useEffect(() => {
    const stops = [pageStack.mount(), browserHistory.follow()];
    NavigationDialogHelper.emptyQue();
    return () => {
      for (const stop of stops) stop();
    };
  }, []);

  useNotifier(pageStack, ({ version }) => version);
  const { routes, leaving, top, isInstant } = pageStack;
  const stateOf = (id: number): LayerState => {
    // With a page 1 and a sheet 2, the shell is under a page, while page 1 is open but inert
    // beneath the sheet.
    const cover = routes.find((route) => route.id > id && isPage(route));
    if (cover) return { state: cover.kind === 'page' ? 'under-page' : 'under-fullscreen', isInert: false };
    return { state: 'open', isInert: top !== undefined && top.id > id };
  };
  const tab = useNotifier(NavigationValueNotifier.appIndex, ({ value }) => value);
  return (
    <div className={styles.navigator} data-instant={isInstant}>
      <DocumentTitle front={routes.findLast(isPage)} tab={tab} />
      <MainNavigation {...stateOf(0)} />
      {[...routes, ...leaving]
        .sort((one, other) => one.id - other.id)
        .map((route) => {
          // A closing layer is still drawn in its old place, and counts as leaving only where no
          // page covers it.
          const isGone = leaving.includes(route);
          const { state, isInert } = stateOf(route.id);
          return (
            <Layer
              key={route.id}
              route={route}
              state={isGone && state === 'open' ? 'leaving' : state}
              isInert={isInert}
              isGone={isGone}
            />
          );
        })}
      <ToastOverlay />
    </div>
  );
}
