/*
 * Draws the shell that holds the pages of all tabs side by side and marks one of them as current.
 * The current tab is read from `NavigationValueNotifier`, while the bottom bar only hands the
 * tapped index to `MainTabsService`. The shell's element is attached to the scroll handler, whose
 * state in turn tells the page area whether the bar is hidden. Each page sits in a `Deferred` and
 * gets its guards and its place through contexts.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { useAfterFrame } from '@/components/after_frame';
import { PlaceContext } from '@/components/place_context';
import { useNotifier, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainBottomNavigationTabBar } from './bars/main_bottom_navigation_tab_bar';
import { PrimaryScrollHandlerProvider } from './bars/primary_scroll_handler_provider';
import { ScrollHideWrapper } from './bars/scroll_hide_wrapper';
import { isCovered, type LayerState } from './layer';
import styles from './main_navigation.module.css';
import { MAIN_TABS, type MainTab, MainTabsService } from './main_tabs';
import { NavigationValueNotifier } from './navigation_value_notifier';
import layers from './navigator_view.module.css';
import { TabWait } from './page/page_wait';
import { Deferred, PageView } from './page_view';
import { GuardsContext } from './route_context';
import { useStill } from './use_still';

function TabPage({ tab }: { tab: MainTab }) {
  // Kept between renders, as is `place`: a new object would make every reader of the context
  // render again whenever the shell does.
  const guards = useMemo(() => MainTabsService.guardsOf(tab), [tab]);
  const place = useMemo(() => ({ name: tab }), [tab]);
  return (
    <GuardsContext value={guards}>
      <PlaceContext value={place}>
        <PageView name={MAIN_TABS[tab].page} />
      </PlaceContext>
    </GuardsContext>
  );
}

/** The main shell: a page for each tab, of which one is shown, and the bottom bar. */
export function MainNavigation({ state, isInert }: LayerState) {
  const shell = useRef<HTMLDivElement>(null);
  const current = useNotifier(NavigationValueNotifier.appIndex, ({ value }) => value);
  const tr = useTr();
  // Holds the tab of the first render for good. Later switches change `current` but not which tab
  // counts as `isFirst`.
  const [first] = useState(current);
  const scrollHandler = useProviderItself(PrimaryScrollHandlerProvider);
  // Runs after mounting, when the ref is filled. The cleanup detaches the element, so the handler
  // doesn't keep one that has left the document.
  useEffect(() => {
    scrollHandler.attachScrollController(shell.current);
    return () => scrollHandler.attachScrollController(null);
  }, [scrollHandler]);

  useStill(shell, isCovered(state));

  const pages = useRef<HTMLElement>(null);
  const { tabs } = MainTabsService;
  // Who has followed a link to another tab goes on there, with keys and screen readers too.
  useEffect(() => {
    // The children of `main` stand in the order of `tabs`, so the third tab is `children[2]`. A
    // tab that isn't in the list gives -1, finds no child, and nothing is focused.
    const page = pages.current?.children[tabs.indexOf(current)] as HTMLElement | undefined;
    // By now the tab just left already carries `data-current="false"`. Focus moves only if it was
    // inside such a tab, so a tap on the bottom bar keeps it there.
    if (document.activeElement?.closest('[data-current="false"]')) page?.focus({ preventScroll: true });
  }, [current]);

  const isBarHidden = useNotifier(scrollHandler, ({ hideVisibility }) => hideVisibility === 'hidden');

  return (
    <div
      ref={shell}
      className={`${layers.layer} ${layers.shell} ${styles.shell}`}
      data-state={state}
      inert={useAfterFrame(isInert)}
      aria-hidden={isCovered(state) || undefined}
    >
      {/* Keys reach the bottom bar before the pages and their long lists. It is drawn below them. */}
      {tabs.length > 1 && (
        <ScrollHideWrapper duration={120} transition="drop">
          <MainBottomNavigationTabBar
            tabs={tabs}
            currentIndex={tabs.indexOf(current)}
            onTap={MainTabsService.changeTabByIndex}
          />
        </ScrollHideWrapper>
      )}
      <main ref={pages} className={styles.tabs} data-alone={isBarHidden || tabs.length < 2}>
        {tabs.map((tab) => (
          <div
            key={tab}
            className={styles.tab}
            data-place={tab}
            data-current={tab === current}
            data-front={(tab === current && state === 'open') || undefined}
            data-still={tab !== current}
            {...(tab === current && { role: 'group', 'aria-label': tr(MAIN_TABS[tab].title) })}
            // Out of the Tab key's way: some browsers stop at whatever scrolls, also where nobody sees it.
            tabIndex={-1}
          >
            <Deferred
              isVisible={tab === current && state === 'open'}
              isFirst={tab === first}
              wait={<TabWait tab={tab} />}
            >
              <TabPage tab={tab} />
            </Deferred>
          </div>
        ))}
      </main>
    </div>
  );
}
