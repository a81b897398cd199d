/*
 * Lists the player's past logins as cards in a tab that names the chosen period. The outer
 * component provides SessionHistoryProvider; the body takes the provider itself, to call it and to
 * hand it to Kept, and separately its selected filter, to describe the period. A choice on the
 * filter page goes back through setSelectedFilter, and the sessions that Kept then passes down are
 * drawn one card each.
 */
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { HistoryTab } from '@/navigation/history/history_tab';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from '../reports.module.css';
import { type SessionFilter, sessionFilterTitles } from './session_filter';
import { SessionHistoryProvider, type UserSessionHistoryModel } from './session_history_provider';

const CARD = 'SESSION_HISTORY_PAGE.SESSION_CARD';
/**
 * LongList takes this one height for all its items, so a line added to the card, or other spacing
 * in its styles, has to be matched here.
 */
const HEIGHT = 117;

export const SessionHistoryPage = () => (
  <Provide type={SessionHistoryProvider}>
    <Body />
  </Provide>
);

function Body() {
  const tr = useTr();
  const provider = useProviderItself(SessionHistoryProvider);
  const filter = useProvider(SessionHistoryProvider, ({ selectedFilter }) => selectedFilter);
  const openFilter = async () => {
    // The current filter goes along, so that the filter page can start from it. Leaving that page
    // without a choice gives nothing, and the old filter stays.
    const chosen = await MainNavigator.push('SessionFilterPage', { filter });
    if (chosen) await provider.setSelectedFilter(chosen);
  };
  // Only the type counts as a filter in the tab. The period is described apart from it, from the
  // dates where both are there.
  return (
    <HistoryTab hasFilters={filter.type !== null} onFilter={openFilter} period={describe(filter, tr)}>
      <Kept
        answer={provider}
        errorTitle="USER.USER_PAGE.SESSION_HISTORY.ERROR.TITLE"
        skeleton={<SessionsSkeleton />}
        empty={<EmptySection picture="clock_rewind" title={tr('SESSION_HISTORY_PAGE.EMPTY')} />}
      >
        {(sessions) => (
          <LongList items={sessions} height={HEIGHT}>
            {(session) => <SessionCard session={session} />}
          </LongList>
        )}
      </Kept>
    </HistoryTab>
  );
}

/**
 * Two dates win over the type and are written as a range. One date alone isn't enough: the text
 * then falls back to the type's title.
 */
function describe({ type, start, end }: SessionFilter, tr: (key: string) => string): string {
  if (start && end)
    return [start, end]
      .map((day) => TimeSystem.toTimeFromDateTime(day, DateFormats.dayMonthShortYear))
      .join(' – ');
  // A null type has no entry among the titles and takes a fixed text instead.
  return tr(type ? sessionFilterTitles[type] : 'COUPON.MY_BETS_FILTER.PERIOD24');
}

function SessionCard({ session }: { session: UserSessionHistoryModel }) {
  const tr = useTr();
  // An empty text becomes a dash as well as a missing one, so no line of the card is left without
  // a value.
  const at = (seconds: number | undefined) => TimeSystem.toTime(seconds, DateFormats.withSeconds) || '-';
  // Each name is used three times: as the end of a translation key, as the React key of its line,
  // and to pick the bolder style of the start. The order here is the order on the card.
  const facts = {
    START_TIME: at(session.startTime),
    END_TIME: at(session.endTime),
    LOGIN_IP: session.loginIp || '-',
    SOURCE: session.sourceName || '-',
  };
  return (
    <article className={styles.session}>
      <dl>
        {Object.entries(facts).map(([name, value]) => (
          <div key={name} className={styles.line}>
            <Text as="dt" style="bodyR13_16" color="textSoft">
              {tr(`${CARD}.${name}`)}
            </Text>
            <Text as="dd" style={name === 'START_TIME' ? 'bodyS13_16' : 'bodyR13_16'}>
              <Figures>{value}</Figures>
            </Text>
          </div>
        ))}
      </dl>
    </article>
  );
}

/**
 * Shares the cards' classes and their four lines, so the list hardly moves when the sessions come.
 * The widths are React keys too and must differ within a card.
 */
const SessionsSkeleton = () => (
  <SkeletonArea>
    {[0, 1, 2, 3, 4].map((card) => (
      <div key={card} className={styles.session}>
        {[132, 130, 72, 64].map((width) => (
          <div key={width} className={styles.line}>
            <SkeletonBlock width={64} height={12} />
            <SkeletonBlock width={width} height={12} />
          </div>
        ))}
      </div>
    ))}
  </SkeletonArea>
);
