/*
 * Shows the horse races of one provider under tabs, or a skeleton, an error with a retry or an
 * empty list while there is nothing to put there. RacingTypePage reads the races, their status and
 * two further game lists from HorseRacingProvider, splits the races at midnight and keeps just the
 * tabs that have content. Two tabs draw cards that follow a GamesProvider; the other two get plain
 * arrays. Days groups its array by date and hands each day to Meetings, where a tap on a time
 * opens that game.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useLanguage, useTr } from '@/components/use_tr';
import { midnightAfter, now } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { EmptyGameList } from '@/features/sportsbook/shared/games_list/empty_game_list';
import { GameCardOf } from '@/features/sportsbook/shared/games_list/game_card_of';
import { GamesList } from '@/features/sportsbook/shared/games_list/games_list';
import { useListTop } from '@/features/sportsbook/shared/games_list/games_of_sports';
import { GamesSkeleton } from '@/features/sportsbook/shared/games_list/games_skeleton';
import { SportError } from '@/features/sportsbook/shared/games_list/sport_error';
import type { GamesProvider } from '@/features/sportsbook/shared/games_provider';
import { GameSliversHeader } from '@/features/sportsbook/shared/widgets/game_slivers_header';
import type { GameHeadModel } from '@/line/game_card_model';
import { sortListForSlivers } from '@/line/game_sections';
import { sortListForSliversByDate } from '@/line/more_game_sections';
import { keepInSight } from '@/navigation/blocks/keep_in_sight';
import { MainNavigator } from '@/navigation/main_navigator';
import { HorseRacingProvider } from './horse_racing_provider';
import styles from './racing_type_page.module.css';

type Races = readonly GameHeadModel[];

/** What starts next, the meetings of today, and those of the days after. */
export function RacingTypePage() {
  const tr = useTr();
  const provider = useProviderItself(HorseRacingProvider);
  const races = useProvider(HorseRacingProvider, (own) => own.races);
  const status = useProvider(HorseRacingProvider, (own) => own.status);
  const next = useProvider(HorseRacingProvider, (own) => own.next);
  const specials = useProvider(HorseRacingProvider, (own) => own.specials);
  // The list of specials is a notifier itself, so its games are followed separately from the field
  // that holds it. Like the other hooks, this has to run before the early returns below.
  const hasSpecials = useNotifier(specials, ({ games }) => games.length > 0);
  // The tab is kept by name, because indexes shift as tabs come and go. The type is part of the
  // key, so each type of racing has its own choice.
  const [chosen, setChosen] = useReloaded(`racing.${provider.type}`, 'nextOff');
  const top = useListTop(chosen);
  // The status matters only while there are no races: once some are there, a later error or reload
  // leaves them on screen. Specials alone get past the empty list, but not past loading or an
  // error.
  if (races.length === 0) {
    if (status === 'idle' || status === 'loading') return <GamesSkeleton count={5} />;
    if (status === 'error') return <SportError onRetry={provider.retry} />;
    if (!hasSpecials) return <EmptyGameList />;
  }

  // Start times are in seconds, hence the division of the milliseconds. A race at exactly midnight
  // counts as a later one.
  const midnight = midnightAfter(now()) / 1_000;
  const today = races.filter(({ startTs }) => startTs < midnight);
  const later = races.filter(({ startTs }) => startTs >= midnight);
  // Next off depends on the races, not on the games in its own list.
  const isThere: Readonly<Record<string, boolean>> = {
    nextOff: races.length > 0,
    racingDay: today.length > 0,
    futureRaces: later.length > 0,
    specials: hasSpecials,
  };
  const tabs = [
    {
      name: 'nextOff',
      title: tr('RACING.HORSE_RACING.TABS.NEXT_OFF.TITLE'),
      view: <Cards provider={next} />,
    },
    { name: 'racingDay', title: tr('PRE_MATCH.FILTER.TODAY'), view: <Meetings races={today} /> },
    {
      name: 'futureRaces',
      title: tr('RACING.HORSE_RACING.TABS.FUTURE_RACES.TITLE'),
      view: <Days races={later} />,
    },
    {
      name: 'specials',
      title: tr('RACING.HORSE_RACING.TABS.SPECIALS.TITLE'),
      view: <Cards provider={specials} />,
    },
  ].filter(({ name }) => isThere[name]);
  // A chosen tab that is missing gives -1, which becomes 0, the first tab. With specials alone,
  // 'nextOff' isn't found and the specials show; the stored choice stays, so next off is selected
  // again once races arrive.
  const index = Math.max(
    0,
    tabs.findIndex(({ name }) => name === chosen),
  );
  return (
    <>
      <TextTabBarButton
        isScrollable
        height={48}
        className={styles.tabs}
        tabs={tabs.map(({ title }) => title)}
        index={index}
        onTap={(next) => setChosen(tabs[next]?.name ?? '')}
      />
      <div ref={top} className={styles.races}>
        {tabs[index]?.view}
      </div>
    </>
  );
}

function Cards({ provider }: { provider: GamesProvider }) {
  // Headers and cards end up as siblings in one flat list. The prefix keeps their keys apart: a
  // group led by game 12 has a header "section_12" beside the card 12.
  const sections = useNotifier(provider, (own) => own.sections);
  return (
    <GamesList provider={provider} skeletonCount={5}>
      <div ref={keepInSight}>
        {sections.flatMap((group) => [
          <GameSliversHeader key={`section_${group.leadGame.id}`} group={group} />,
          ...group.games.map(({ id }) => (
            <GameCardOf key={id} id={id} provider={provider} withBottomBorder />
          )),
        ])}
      </div>
    </GamesList>
  );
}

/** The meetings, each with the times of its races. */
function Meetings({ races }: { races: Races }) {
  useLanguage();
  // Keyed by competition, so a meeting keeps its element when its first race drops out and another
  // one leads.
  return sortListForSlivers(races).map((group) => (
    <section key={group.leadGame.competitionId}>
      <GameSliversHeader group={group} />
      <div className={styles.times}>
        {group.games.map(({ id, startTs }) => (
          <BlinkWell
            key={id}
            className={styles.time}
            onTap={() => MainNavigator.pushFullscreen('Game', { gameId: id })}
          >
            <Text style="bodyS14_16">{TimeSystem.toTime(startTs, DateFormats.time)}</Text>
          </BlinkWell>
        ))}
      </div>
    </section>
  ));
}

/**
 * The heading takes its date from the leading race, which stands for the whole day.
 */
const Days = ({ races }: { races: Races }) =>
  sortListForSliversByDate(races).map(({ leadGame, games }) => (
    <section key={leadGame.id}>
      <Text as="h2" style="bodyS14" className={styles.day}>
        {TimeSystem.toTime(leadGame.startTs, DateFormats.dayMonthWeekday)}
      </Text>
      <Meetings races={games} />
    </section>
  ));
