/*
 * Shows the starred competitions, matches and casino games, with a segmented control between sport
 * and casino and two tabs within sport. The outer component creates one provider for each kind
 * over the shared FavoritesProvider; the bars take their counts from the same providers that fill
 * the lists, so the two agree. Which side and tab come first is derived from what is starred,
 * until the player chooses. Removing goes back through FavoritesProvider, which the three
 * providers are built on.
 */
import { useRef } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { useEachSight } from '@/components/shown';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { Text } from '@/components/text/text';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { reportTakenPrice } from '@/core/analytic/report_taken_price';
import { Config } from '@/core/config/config';
import { locator } from '@/core/locator';
import { CasinoGamesGrid } from '@/features/casino/shared/casino_games_grid';
import { openSlots } from '@/features/casino/shared/open_slots';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { PlayersPage } from '@/features/login/shared/login_first';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { CompetitionLink } from '@/features/sportsbook/shared/competition_link';
import { GamesOfSports } from '@/features/sportsbook/shared/games_list/games_of_sports';
import { SportError } from '@/features/sportsbook/shared/games_list/sport_error';
import { StickySections } from '@/features/sportsbook/shared/games_list/sticky_sections';
import { openPrematch } from '@/features/sportsbook/shared/open_sport';
import { useSharedSport } from '@/features/sportsbook/shared/sport_tabs/use_shared_sport';
import type { LineStatus } from '@/line/line_feed';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { ask } from '@/navigation/ask';
import { AppBarBottomSegmentedControl } from '@/navigation/bars/app_bar_bottom_segmented_control';
import { Page } from '@/navigation/page/page';
import {
  FavoriteCompetitionsProvider,
  newFavoriteCompetitions,
} from '../domain/favorite_competitions_provider';
import { FavoriteGamesProvider, newFavoriteGames } from '../domain/favorite_games_provider';
import { FavoriteCasinoProvider } from '../shared/favorite_casino_provider';
import { FavoriteSportCompetitionBtn } from '../shared/favorite_sport_competition_btn';
import { FavoritesProvider } from '../shared/favorites_provider';
import styles from './favorites.module.css';

/**
 * Looked up at each call, so that no instance is held at module level.
 */
const favorites = () => locator.get(FavoritesProvider);

/** Everything that the player has starred. */
export function FavoritesPage() {
  const title = useTr()('FAVORITES.PAGE_TITLE');
  // The providers stand around Favorites and not inside it, because its own hooks already read
  // them for the counts in the bars.
  return (
    <PlayersPage appBar={<MainAppBar title={title} />}>
      <Provide type={FavoriteGamesProvider} create={() => newFavoriteGames(favorites())}>
        <Provide type={FavoriteCompetitionsProvider} create={() => newFavoriteCompetitions(favorites())}>
          <Provide type={FavoriteCasinoProvider} create={() => new FavoriteCasinoProvider(favorites())}>
            <Favorites />
          </Provide>
        </Provide>
      </Provide>
    </PlayersPage>
  );
}

/** Null until the line has told what it has of them. */
const countOf = ({ length }: readonly unknown[], status: LineStatus): number | null =>
  length || status === 'loaded' || status === 'gameNotFound' ? length : null;

/**
 * Builds both bars and the body from one set of counts. With 2 competitions and 3 matches the
 * sport segment ends in " (5)"; while one of the two is unknown, it has no number at all.
 */
function Favorites() {
  const tr = useTr();
  // Other devices set stars, too.
  useEachSight(favorites().load);
  // The side matters only with isGambleEnabled on. With it off, isCasinoEnabled alone decides
  // below, whatever index was kept.
  const [side, setSide] = useSide();
  // A product may have been switched off since the player has chosen its side.
  const isCasino = Config.isGambleEnabled ? side === 1 : Config.isCasinoEnabled;
  // An empty list that is still loading or has failed gives null and not 0, so the tab doesn't
  // claim " (0)" before that is known.
  const competitions = useProvider(FavoriteCompetitionsProvider, (own) =>
    countOf(own.competitions, own.status),
  );
  const matches = useProvider(FavoriteGamesProvider, ({ allGames, status }) => countOf(allGames, status));
  // The provider keeps data at null while it has no games to show and isn't loaded, so null means
  // unknown here as well. An empty array gives 0.
  const games = useProvider(FavoriteCasinoProvider, ({ data }) => data?.length ?? null);
  // One known part must not pass for the total. The comparison is with null because 0 is a valid
  // count: 0 and 3 give 3.
  const all = competitions === null || matches === null ? null : competitions + matches;
  const counted = (key: string, count: number | null) => tr(key) + (count === null ? '' : ` (${count})`);
  const [tab, setTab] = useSportTab(competitions, matches);
  const sportTabs = [
    counted('FAVORITES.TABS.SPORT.COMPETITION.TITLE', competitions),
    counted('FAVORITES.TABS.SPORT.MATCH.TITLE', matches),
  ];
  return (
    <Page
      isFilled={!isCasino}
      appBar={
        <>
          <MainAppBar title={tr('FAVORITES.PAGE_TITLE')} showBalance />
          {Config.isGambleEnabled && (
            <AppBarBottomSegmentedControl
              titles={[counted('FAVORITES.TABS.SPORT', all), counted('FAVORITES.TABS.CASINO', games)]}
              selectedIndex={side}
              onChanged={({ index }) => setSide(index ?? 0)}
            />
          )}
          {!isCasino && <TextTabBarButton tabs={sportTabs} index={tab} onTap={setTab} />}
        </>
      }
      floating={!isCasino && <FloatingCoupon />}
    >
      {isCasino ? (
        <FavoritesCasino />
      ) : (
        <SportBlocker>
          <TabBarView tabs={sportTabs} index={tab} onChanged={setTab}>
            <FavoritesCompetitionsTab />
            <FavoritesMatchesTab />
          </TabBarView>
        </SportBlocker>
      )}
    </Page>
  );
}

/**
 * Lies outside the indexes 0 and 1, so that a deliberate choice of the first one can be told from
 * no choice at all.
 */
const NOT_CHOSEN = -1;

/** Who has starred nothing but casino games finds them in front. */
function useSide() {
  const [chosen, choose] = useReloaded('favorites.side', NOT_CHOSEN);
  // The sets may still be empty before the lists are loaded, and a default taken from them then
  // would settle on sport for good.
  const isKnown = useProvider(FavoritesProvider, ({ status }) => status === 'loaded');
  // A ref and not a state: the default is written and read within the same render, so it needs no
  // further one.
  const first = useRef<0 | 1>(undefined);
  if (isKnown) {
    const { casinoGameIds, competitionIds, sportGameIds } = favorites();
    // Settled once, on the first render with the lists known. Four casino games and no sport stars
    // give 1, and a match starred later doesn't move the player to the other side. With nothing
    // starred at all it is 0.
    first.current ??= casinoGameIds.size && !competitionIds.size && !sportGameIds.size ? 1 : 0;
  }
  // A choice goes before the default. Until the lists are known, 0 stands in without being written
  // to the ref, so the default can still become 1.
  return [chosen === NOT_CHOSEN ? (first.current ?? 0) : chosen, choose] as const;
}

/** The page opens on the tab that holds something, and then stays with it. */
function useSportTab(competitions: number | null, matches: number | null) {
  const [chosen, choose] = useReloaded('favorites.tab', NOT_CHOSEN);
  // Matches may arrive before competitions. Without waiting for this status, the page could settle
  // on the match tab although competitions are about to follow.
  const isKnown = useProvider(FavoriteCompetitionsProvider, ({ status }) => status === 'loaded');
  const first = useRef<0 | 1>(undefined);
  // Null and 0 both fail this test. Two competitions give tab 0 at once; none, once loaded, and 3
  // matches give tab 1. If both lists are empty the ref stays unset, so what appears later can
  // still decide.
  if (competitions) first.current ??= 0;
  else if (isKnown && matches) first.current ??= 1;
  return [chosen === NOT_CHOSEN ? (first.current ?? 0) : chosen, choose] as const;
}

interface RemoveAllFavoritesButtonProps {
  /** The key of the question that comes first, since nothing brings them back. */
  question: string;
  /**
   * Does the removal once the question has been confirmed. A promise that it returns is waited
   * for.
   */
  onTap: () => unknown;
}

/**
 * Asks first and calls onTap only on a confirmed answer, so that cancelling leaves the stars
 * untouched.
 */
function RemoveAllFavoritesButton({ question, onTap }: RemoveAllFavoritesButtonProps) {
  const tr = useTr();
  const remove = async () => {
    const isMeant = await ask(tr(question), {
      confirmButton: { title: tr('FAVORITES.ACTION.REMOVE_ALL'), style: 'destructive' },
      cancelButton: { title: tr('COMMON.CANCEL'), style: 'cancel' },
    });
    // Awaited, so that the promise handed to BlinkWell ends with the removal and not with the
    // answer to the question.
    if (isMeant) await onTap();
  };
  return (
    <div className={styles.right}>
      <BlinkWell onTap={remove}>
        <Text style="bodyM12_16" color="textSoft">
          {tr('FAVORITES.ACTION.REMOVE_ALL')}
        </Text>
      </BlinkWell>
    </div>
  );
}

/**
 * Ties each kind to the getter of FavoritesProvider that holds its stars, and to the title for
 * stars that aren't on offer. The keys are parts of text keys as well: CASINO leads to
 * FAVORITES.EMPTY.CASINO.TITLE, so renaming one changes which texts are looked up.
 */
const KINDS = {
  SPORT_COMPETITION: { ids: 'competitionIds', notOffered: 'SPORT.EMPTY_LIST_GAME.TITLE' },
  SPORT_MATCH: { ids: 'sportGameIds', notOffered: 'SPORT.EMPTY_LIST_GAME.TITLE' },
  CASINO: { ids: 'casinoGameIds', notOffered: 'FAVORITES.EMPTY.CASINO.NOT_OFFERED' },
} as const;

/** Nothing is starred, or nothing of it is on offer at the moment. */
function NoFavorites({ kind }: { kind: keyof typeof KINDS }) {
  const tr = useTr();
  const { ids, notOffered } = KINDS[kind];
  // Looks at the stars themselves, since the list of what is on offer is already empty where this
  // is shown. Two starred competitions that the line doesn't have give true, and with it the
  // notOffered title without a description.
  const hasStars = useProvider(FavoritesProvider, (own) => own[ids].size > 0);
  const texts = `FAVORITES.EMPTY.${kind}`;
  return (
    <EmptySection
      title={tr(hasStars ? notOffered : `${texts}.TITLE`)}
      description={hasStars ? undefined : tr(`${texts}.DESCRIPTION`)}
      picture="favorite"
    >
      {kind === 'CASINO' ? (
        <NorvoButton text={tr(`${texts}.BUTTON`)} onTap={() => openSlots()} />
      ) : (
        <NorvoButton text={tr('SPORT.EMPTY_LIST_GAME.BUTTON')} onTap={() => openPrematch('All')} />
      )}
    </EmptySection>
  );
}

/**
 * Shared by the skeletons of the competitions and the casino games; the numbers 0 to 9 serve as
 * their keys.
 */
const ROWS = Array.from({ length: 10 }, (_, row) => row);

/**
 * A list with items goes before the status: if a refresh fails while the provider still has
 * competitions, they stay on screen and no error takes their place.
 */
function FavoritesCompetitionsTab() {
  const provider = useProviderItself(FavoriteCompetitionsProvider);
  const competitions = useProvider(FavoriteCompetitionsProvider, (own) => own.competitions);
  const status = useProvider(FavoriteCompetitionsProvider, (own) => own.status);
  // 'gameNotFound' counts as an answer with nothing in it, just as in countOf, so that the 0 in
  // the tab's title and the empty view appear together.
  if (competitions.length === 0) {
    if (status === 'error') return <SportError onRetry={provider.retry} />;
    if (status === 'loaded' || status === 'gameNotFound') return <NoFavorites kind="SPORT_COMPETITION" />;
    // What remains is an empty list without an answer yet. The blocks have the height of the rows
    // to come, 44.
    return (
      <SkeletonArea className={styles.ghosts}>
        {ROWS.map((row) => (
          <SkeletonBlock key={row} height={44} radius={5} />
        ))}
      </SkeletonArea>
    );
  }
  // The removal is handed over as a bare function. That works because it is an arrow property of
  // FavoritesProvider; an ordinary method would lose its object here.
  return (
    <>
      <RemoveAllFavoritesButton
        question="FAVORITES.REMOVE_ALL.COMPETITIONS"
        onTap={favorites().removeAllSportCompetitionsFavorites}
      />
      <LongList
        items={competitions}
        keyOf={({ id }) => id}
        height={44}
        gap={2}
        endSpace={78}
        rowClassName={styles.row}
      >
        {(competition) => (
          <div className={styles.competition}>
            <FavoriteSportCompetitionBtn
              competitionId={competition.id}
              name={competition.name}
              size={20}
              className={styles.star}
            />
            <CompetitionLink
              competition={competition}
              among={competitions}
              className={styles.league}
              note={competition.game}
            />
          </div>
        )}
      </LongList>
    </>
  );
}

/**
 * Decides for itself only on the button and the class around the list. The empty view is passed on
 * to GamesOfSports together with the provider.
 */
function FavoritesMatchesTab() {
  const provider = useProviderItself(FavoriteGamesProvider);
  // Reduced to a yes or no in the selector, since this tab needs to know whether there are games
  // and not which ones.
  const hasGames = useProvider(FavoriteGamesProvider, ({ allGames }) => allGames.length > 0);
  const choose = useSharedSport(provider, 'favoriteIndex');
  // The price is reported in the capture phase, before the click reaches the handlers of the
  // elements inside.
  return (
    <>
      {hasGames && (
        <RemoveAllFavoritesButton
          question="FAVORITES.REMOVE_ALL.MATCHES"
          onTap={favorites().removeAllSportGamesFavorites}
        />
      )}
      <div onClickCapture={reportTakenPrice} className={hasGames ? styles.matches : styles.none}>
        <GamesOfSports provider={provider} onSport={choose} empty={<NoFavorites kind="SPORT_MATCH" />}>
          <StickySections provider={provider} />
        </GamesOfSports>
      </div>
    </>
  );
}

/**
 * Gives Kept the provider as a whole along with a skeleton and an empty view, where the
 * competitions tab reads the status itself. The games come back as the argument of the child
 * function, so the button and the grid are drawn from one list.
 */
function FavoritesCasino() {
  const provider = useProviderItself(FavoriteCasinoProvider);
  return (
    <Kept
      answer={provider}
      skeleton={
        <SkeletonArea className={styles.games}>
          {ROWS.map((row) => (
            <SkeletonBlock key={row} height={122} radius={8} />
          ))}
        </SkeletonArea>
      }
      empty={<NoFavorites kind="CASINO" />}
    >
      {(games) => (
        <>
          <RemoveAllFavoritesButton
            question="FAVORITES.REMOVE_ALL.GAMES"
            onTap={favorites().removeAllCasinoFavorites}
          />
          <CasinoGamesGrid games={games} origin="favorites" />
        </>
      )}
    </Kept>
  );
}
