/*
 * Draws a row of pills, one for each tab it is given, and below them the content of a single tab.
 * A tab's id picks its colour, icon, fallback label and content component from a fixed table. Two
 * selections run side by side: the wanted id marks its pill at once, while the opened id follows
 * after a short pause and decides which content is mounted. The order of the tabs prop is the
 * order on screen, and its first tab is used when the wanted one isn't among them.
 */
import {
  mdiAccessPoint,
  mdiCalendarToday,
  mdiChevronTripleUp,
  mdiFire,
  mdiTicketPercentOutline,
  mdiTimerOutline,
  mdiTrophyOutline,
} from '@mdi/js';
import { type CSSProperties, type ReactNode, useEffect, useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { StripEdges } from '@/components/common/strip_edges';
import { Svg } from '@/components/icons/icon';
import { IconFromJsonWidget } from '@/components/icons/icon_from_json';
import { Text } from '@/components/text/text';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { ExpressOfTheDay } from '@/features/coupon/shared/multiple_of_the_day';
import { glide } from '@/platform/motion';
import type { SportsbookMainTab, SportsbookMainTabsEnum } from '../../domain/sportsbook_main_settings';
import { BasicLiveGames } from '../../shared/basic_live_games';
import { SportHeadMarketActionBar } from '../../shared/widgets/sport_head_market_action_bar';
import { BoostedBets } from '../highlights/boosted_bets';
import { PopularCompetitionsSection } from '../highlights/popular_competitions';
import { PopularMatchesWidget } from '../highlights/popular_matches_widget';
import { UpcomingMatchesWidget } from '../highlights/upcoming_matches_widget';
import { BasicTodayBets } from '../today/basic_today_bets';
import styles from './sportsbook_main_widget.module.css';

interface TabLook {
  /** The colour of the tab's pill while it is selected. */
  color: string;
  /**
   * Translated only when the tab brings no label of its own.
   */
  labelKey: string;
  icon: string;
  /**
   * A component rather than a ready element, so nothing of a tab runs or loads until it is the
   * opened one.
   */
  Content: (props: { tab: SportsbookMainTab }) => ReactNode;
}

const HIGHLIGHTS = 'SPORT.PRE_MATCH.HIGHLIGHTS';

/**
 * The Record type asks for an entry for each id, so a new id in the enum won't compile until it
 * has a look here. The limits fall back with ??, so a limit of 0 is passed on as 0 and only an
 * absent one gets the default.
 */
const LOOKS: Record<SportsbookMainTabsEnum, TabLook> = {
  'multiple-of-the-day': {
    color: '#ff5f00',
    labelKey: 'TOP.MULTIPLE_OF_THE_DAY_TITLE',
    icon: mdiTicketPercentOutline,
    Content: ({ tab }) => <ExpressOfTheDay limit={tab.limit ?? 5} title={tab.label} showHeader={false} />,
  },
  'popular-competitions': {
    color: '#0648a3',
    labelKey: `${HIGHLIGHTS}.POPULAR_COMPETITIONS.TITLE`,
    icon: mdiTrophyOutline,
    Content: () => <PopularCompetitionsSection showHeader={false} />,
  },
  'popular-matches': {
    color: '#0648a3',
    labelKey: `${HIGHLIGHTS}.POPULAR_MATCHES.TITLE`,
    icon: mdiFire,
    Content: ({ tab }) => <PopularMatchesWidget limit={tab.limit ?? 5} showHeader={false} />,
  },
  'upcoming-matches': {
    color: '#026c90',
    labelKey: `${HIGHLIGHTS}.UPCOMING_EVENTS.TITLE`,
    icon: mdiTimerOutline,
    Content: ({ tab }) => (
      <UpcomingMatchesWidget limit={tab.limit ?? 15} periods={tab.timePeriods} showHeader={false} />
    ),
  },
  'today-bets': {
    color: '#ff5f00',
    labelKey: 'TODAY_BETS.TITLE',
    icon: mdiCalendarToday,
    Content: ({ tab }) => <BasicTodayBets gamesLimitPerSport={tab.limit ?? 7} showHeader={false} />,
  },
  'boosted-bets': {
    color: '#097f18',
    labelKey: `${HIGHLIGHTS}.BOOSTED_ODDS.TITLE`,
    icon: mdiChevronTripleUp,
    // No default here: without a limit in the tab, BoostedBets gets undefined, as it does on the
    // highlights page.
    Content: ({ tab }) => <BoostedBets limit={tab.limit} showHeader={false} />,
  },
  live: {
    color: '#ff3449',
    labelKey: 'LIVE_GAMES',
    icon: mdiAccessPoint,
    // The bar is handed over as a component, and only for a tab that asks for additional filters.
    Content: ({ tab }) => (
      <BasicLiveGames
        gamesLimit={tab.limit ?? 5}
        ActionBar={tab.showAdditionalFilters ? SportHeadMarketActionBar : undefined}
        showHeader={false}
      />
    ),
  },
};

/** Quick taps across several tabs load only the last. */
const SWITCH_MS = 300;

/** What the partner recommends of its sports, in a tab for each kind. */
export function SportsbookMainWidget({ tabs }: { tabs: readonly SportsbookMainTab[] }) {
  // The pairs are new on each render, but the looks in them are the constants above. So the
  // content component keeps its identity, and a redraw doesn't mount it anew.
  const shown = tabs.map((tab) => ({ tab, look: LOOKS[tab.id] }));
  const [wantedId, want] = useReloaded<SportsbookMainTabsEnum | ''>('sportsbook.tab', '');
  // Undefined only when there are no tabs at all.
  const selected = shown.find(({ tab }) => tab.id === wantedId) ?? shown[0];
  const selectedId = selected?.tab.id;
  // Starts with the selected tab, so the first content appears without the pause.
  const [openId, open] = useState(selectedId);
  // Each change of the selection cancels the timer before it. Taps on three tabs at 0, 100 and 200
  // ms leave one timer, which opens the third at about 500 ms.
  useEffect(() => {
    const timer = setTimeout(() => open(selectedId), SWITCH_MS);
    return () => clearTimeout(timer);
  }, [selectedId]);
  // The opened tab can vanish from the props before the timer has caught up. The selected one then
  // takes its place in the same render.
  const opened = shown.find(({ tab }) => tab.id === openId) ?? selected;
  // Reached only with an empty list. It stands below the hooks, which must run in the same order
  // on each render.
  if (!opened) return null;
  return (
    <section>
      <ul className={styles.tabs}>
        {shown.map(({ tab, look }) => (
          <li key={tab.id}>
            <TabPill tab={tab} look={look} isSelected={tab.id === selectedId} onTap={() => want(tab.id)} />
          </li>
        ))}
        <StripEdges as="li" />
      </ul>
      <opened.look.Content key={opened.tab.id} tab={opened.tab} />
    </section>
  );
}

interface TabPillProps {
  tab: SportsbookMainTab;
  look: TabLook;
  isSelected: boolean;
  onTap: () => void;
}

/** Only the selected pill has room for its name. */
function TabPill({ tab, look, isSelected, onTap }: TabPillProps) {
  const tr = useTr();
  // With || an empty label also falls back to the translation, which ?? would let through.
  const label = tab.label || tr(look.labelKey);
  const pill = useRef<HTMLSpanElement>(null);
  // Made once for two uses: as the icon itself, or as the fallback while the tab's own icon can't
  // be drawn.
  const icon = <Svg path={look.icon} size={18} />;
  // Brings the tapped pill to the middle of the row. With block 'nearest' the page doesn't move up
  // or down if the pill is already in view.
  const choose = () => {
    onTap();
    pill.current?.scrollIntoView({ inline: 'center', block: 'nearest', behavior: glide() });
  };
  return (
    <BlinkWell
      className={styles.pill}
      style={{ '--tab': look.color } as CSSProperties}
      label={label}
      aria-pressed={isSelected}
      onTap={choose}
    >
      <span ref={pill} className={styles.icon}>
        {tab.icon ? <IconFromJsonWidget icon={tab.icon} size={18} fallback={icon} /> : icon}
      </span>
      <span className={styles.label}>
        <Text style="bodyS14" maxLines={1}>
          {label}
        </Text>
      </span>
    </BlinkWell>
  );
}
