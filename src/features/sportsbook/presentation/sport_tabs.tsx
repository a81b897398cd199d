import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { lazyView } from '@/components/common/lazy_view';
import { Shown } from '@/components/shown';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MenuSportEnum } from '@/features/menu/shared/sport_menu';
import { usePopupsOfTab } from '@/features/popups/shared/use_popups_of_tab';
import { ScrollHideWrapper } from '@/navigation/bars/scroll_hide_wrapper';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { TABS_OF_SIDES } from '../shared/tabs_of_sides';
import styles from './sport_tabs.module.css';

interface View {
  View: ComponentType;
  /** Has lists of its own that scroll. */
  isFilled?: boolean;
}

const tournaments: View = {
  View: lazyView(
    async () => (await import('@/features/tournaments/shared/sport_tournaments')).SportTournaments,
  ),
};

/** The views that a partner can put beside the matches. */
const VIEWS: { [tab in MenuSportEnum]?: View } = {
  tournaments,
  sport_tournaments: tournaments,
  'pre-match_sport_tournaments': tournaments,
  pre_match_sport_tournaments: tournaments,
  live_sport_tournaments: tournaments,
  live_calendar: {
    View: lazyView(async () => (await import('./calendar/live_calendar')).LiveCalendar),
  },
  results: {
    View: lazyView(async () => (await import('@/features/results/shared/results_matches')).ResultsMatches),
    isFilled: true,
  },
};

/** The tabs with pop-ups. Results have tabs of their own, which ask for theirs. */
const WITH_POPUPS: readonly string[] = ['live', 'pre_match', 'live_calendar'];

const HIDE_MS = 120;

interface SportTabsProps {
  side: 'live' | 'pre_match';
  /** Esports have none of the partner's pop-ups. */
  hasPopups: boolean;
  /** Of the partner's menu. */
  tabs: readonly MenuSportEnum[];
  /** The menu is on its way: the matches would slide down with its tabs. */
  isWaiting: boolean;
  /** The matches. */
  children: ReactNode;
}

/** One side of the line: its matches, and in further tabs what the partner puts beside them. */
export function SportTabs({ side, hasPopups, tabs, isWaiting, children }: SportTabsProps) {
  const tr = useTr();
  const type = TABS_OF_SIDES[side];
  const wanted = useNotifier(NavigationValueNotifier[type], ({ value }) => value.key);
  const shown = tabs.filter((tab) => tab === side || VIEWS[tab]);
  const hasOthers = shown.length > 1;
  // A player who comes back later begins with the matches. Esports, which have no other tabs, lie over those of sports.
  useEffect(() => {
    if (hasOthers) return () => NavigationValueNotifier.setValue(type);
  }, [type, hasOthers]);

  const index = Math.max(0, shown.indexOf(wanted as MenuSportEnum));
  const current = shown[index] ?? side;
  usePopupsOfTab(hasPopups && WITH_POPUPS.includes(current) ? current : null);
  return (
    <div className={styles.tabbed}>
      {isWaiting && (
        <SkeletonArea className={styles.waiting}>
          <SkeletonBlock width={72} height={14} />
          <SkeletonBlock width={72} height={14} />
        </SkeletonArea>
      )}
      {hasOthers && (
        <ScrollHideWrapper duration={HIDE_MS} isDisabled={side !== 'live'}>
          <TextTabBarButton
            tabs={shown.map((tab) => tr(MenuSportEnum[tab]))}
            index={index}
            isScrollable={shown.length > 3}
            onTap={(next) => {
              const tab = shown[next];
              if (tab) NavigationValueNotifier.setValue(type, { key: tab });
            }}
          />
        </ScrollHideWrapper>
      )}
      <Sides>
        {shown.map((tab, position) => {
          const { View, isFilled } = VIEWS[tab] ?? {};
          return (
            <Side key={tab} isOpen={position === index} isFilled={isFilled}>
              {View ? <View /> : children}
            </Side>
          );
        })}
      </Sides>
    </div>
  );
}

/** Views that lie one over the other, of which one is open. `isRaised`: the slip's bar stands below them. */
export const Sides = ({ isRaised, children }: { isRaised?: boolean; children: ReactNode }) => (
  <div className={styles.sides} data-raised={isRaised}>
    {children}
  </div>
);

interface SideProps {
  isOpen: boolean;
  /** The content scrolls, not the side. */
  isFilled?: boolean;
  children: ReactNode;
}

/** One of the views in `<Sides>`: built when it is first opened, and kept as it is while another is shown. */
export function Side({ isOpen, isFilled = false, children }: SideProps) {
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen && !wasOpen) setWasOpen(true);
  return (
    <div className={styles.side} data-open={isOpen} data-filled={isFilled} inert={!isOpen}>
      {wasOpen && <Shown isShown={isOpen}>{children}</Shown>}
    </div>
  );
}
