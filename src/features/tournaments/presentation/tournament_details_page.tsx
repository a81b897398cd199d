/*
 * Shows one tournament: a header and, beneath it, a bar of tabs with their views in a carousel.
 * The page first checks that the product is offered, then puts one TournamentDetailsProvider
 * around everything below it. Details waits for the provider's record and hands the tournament
 * down as a prop, while the views for games and prizes fetch the same provider again by its type.
 * The chosen tab is kept as an index into a list that depends on the product, so the bar and the
 * carousel must be built from that same list.
 */
import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { CustomDynamicCarousel } from '@/components/carousel/custom_dynamic_carousel';
import { EmptySection } from '@/components/common/empty_section';
import { ForeignText } from '@/components/common/foreign_text';
import { Kept } from '@/components/common/kept';
import { Icon, type IconName } from '@/components/icons/icon';
import { Shown } from '@/components/shown';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { NorvoTabBar } from '@/components/tab_bar/norvo_tab_bar';
import { Provide, useNotifier, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { PagedGames } from '@/features/casino/shared/casino_games_grid';
import { useKeptPlaces } from '@/features/casino/shared/use_kept_places';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { NotEnteredPage } from '@/navigation/not_entered_page';
import { Page } from '@/navigation/page/page';
import { TournamentDetailsProvider } from '../domain/tournament_details_provider';
import { ProductTypeId, productOf, type TournamentModel } from '../domain/tournament_model';
import { CasinoTournamentsProvider, SportTournamentsProvider } from '../domain/tournaments_provider';
import { TournamentDetailsInfoTab } from './tournament_details_info_tab';
import { TournamentDetailsLeaderboardTab } from './tournament_details_leaderboard_tab';
import styles from './tournament_details_page.module.css';
import { TournamentDetailsPrizesTab } from './tournament_details_prizes_tab';
import { TournamentHeader } from './tournament_header';

interface TournamentDetailsPageProps {
  id: number;
  product: ProductTypeId;
}

/**
 * Looks for the tournament in what the list provider of its product already holds and passes it on
 * to the new provider. `known` is undefined when that list has no data yet, as after opening the
 * page by its address, or doesn't contain the id. Any product but casino is looked up among the
 * sport tournaments.
 */
function createProvider({ id, product }: TournamentDetailsPageProps): TournamentDetailsProvider {
  const lists = product === ProductTypeId.casino ? CasinoTournamentsProvider : SportTournamentsProvider;
  const known = locator.get(lists).answer.data?.find((one) => one.id === id);
  return new TournamentDetailsProvider(OrbelSocket, id, product, known);
}

export function TournamentDetailsPage({ id, product }: TournamentDetailsPageProps) {
  // Each call of createProvider makes a new provider, so the function keeps its identity until the
  // id or the product changes. It stands above the early return because React needs the same hooks
  // in the same order at each render.
  const create = useCallback(() => createProvider({ id, product }), [id, product]);
  if (!Config.hasProduct(productOf(product))) return <NotEnteredPage name="TournamentDetailsPage" isOff />;
  return (
    <Provide type={TournamentDetailsProvider} create={create}>
      <Details product={product} />
    </Provide>
  );
}

/**
 * The record's data is a list of which just the first entry counts. Destructuring an empty list
 * gives undefined, hence the check of `tournament` before the header and the tabs are built. The
 * button of the empty section replaces this page instead of pushing another on top, and takes the
 * product along.
 */
function Details({ product }: Pick<TournamentDetailsPageProps, 'product'>) {
  const tr = useTr();
  const { record } = useProviderItself(TournamentDetailsProvider);
  // The app bar stands outside Kept and is drawn before the record is there, so the title is
  // picked separately and has a fallback.
  const name = useNotifier(record, ({ data }) => data?.[0]?.name ?? '');
  return (
    <Page appBar={<MainAppBar title={name} showBalance />}>
      <Kept
        answer={record}
        skeleton={<DetailsSkeleton />}
        empty={
          <EmptySection title={tr('TOURNAMENTS.GONE')} picture="no_results">
            <NorvoButton
              style="secondary"
              text={tr('TOURNAMENTS.TITLE')}
              onTap={() => MainNavigator.replace('TournamentsPage', { product })}
            />
          </EmptySection>
        }
      >
        {([tournament]) =>
          tournament && (
            <>
              <TournamentHeader tournament={tournament} />
              <Tabs tournament={tournament} />
            </>
          )
        }
      </Kept>
    </Page>
  );
}

const DetailsSkeleton = () => (
  <SkeletonArea className={styles.skeleton}>
    <SkeletonBlock height={180} />
    <SkeletonBlock height={236} />
    <SkeletonBlock height={67} radius={8} />
  </SkeletonArea>
);

/**
 * Each name is also the end of a translation key: 'info' becomes
 * TOURNAMENTS.TOURNAMENT_DETAILS.CHAPTERS.INFO. A renamed tab therefore needs a renamed text.
 */
type TournamentDetailsTabEnum = 'info' | 'games' | 'prizes' | 'leaderboard' | 'rules';

const ICONS: Readonly<Record<TournamentDetailsTabEnum, IconName>> = {
  info: 'info',
  games: 'games',
  prizes: 'trophyOutline',
  leaderboard: 'leaderboard',
  rules: 'rules',
};

function Tabs({ tournament }: { tournament: TournamentModel }) {
  const tr = useTr();
  const isOfCasino = tournament.product === ProductTypeId.casino;
  // Casino has five tabs, others four. Index 1 thus means games in a casino tournament but prizes
  // in one of sports.
  const tabs: TournamentDetailsTabEnum[] = [
    'info',
    ...(isOfCasino ? (['games'] as const) : []),
    'prizes',
    'leaderboard',
    'rules',
  ];
  // The key holds the tournament's id, so an index kept for one tournament isn't applied to
  // another with a different list of tabs.
  const [index, setIndex] = useReloaded(`tournament.${tournament.id}`);
  const current = tabs[index];
  // Places are kept under the tab's name, not its index.
  const start = useKeptPlaces(String(current));
  // State rather than a plain ref: the element exists only after the first commit, and setting it
  // renders the tabs again so that the leaderboard receives it.
  const [foot, setFoot] = useState<HTMLElement | null>(null);

  // Functions, not elements: a view is built when its tab is mapped below. Without a games tab,
  // TournamentGames is never mounted and asks for no games.
  const views: Readonly<Record<TournamentDetailsTabEnum, () => ReactNode>> = {
    info: () => <TournamentDetailsInfoTab tournament={tournament} />,
    games: () => <TournamentGames />,
    prizes: () => <TournamentDetailsPrizesTab />,
    // The carousel is given the views of all tabs at once. The leaderboard gets the foot only
    // while it is current, so it has none to draw into beneath another tab.
    leaderboard: () => <TournamentDetailsLeaderboardTab foot={current === 'leaderboard' ? foot : null} />,
    rules: () => (
      <ForeignText
        isPlain
        text={tournament.description}
        style="bodyR14_20"
        className={styles.rules}
        onLink={openAddress}
      />
    ),
  };
  return (
    <>
      <div ref={start} />
      <NorvoTabBar
        className={styles.tabs}
        // Four tabs fill the width of a phone.
        tabWidth={83.5}
        index={index}
        onTap={setIndex}
        items={tabs.map((tab) => ({
          title: tr(`TOURNAMENTS.TOURNAMENT_DETAILS.CHAPTERS.${tab.toUpperCase()}`),
          icon: <Icon name={ICONS[tab]} />,
        }))}
      />
      <CustomDynamicCarousel index={index} onPageChanged={setIndex}>
        {tabs.map((tab) => (
          <Shown key={tab} isShown={tab === current}>
            <div className={styles.view}>{views[tab]()}</div>
          </Shown>
        ))}
      </CustomDynamicCarousel>
      <div ref={setFoot} className={styles.foot} />
    </>
  );
}

/** The games in which the player can earn points. */
function TournamentGames() {
  const { games } = useProviderItself(TournamentDetailsProvider);
  // Asks for the games when this view mounts, and again if the provider's list object changes.
  // What `show` returns goes to React, which accepts nothing there but a cleanup function.
  useEffect(() => games.show({}), [games]);
  return <PagedGames list={games} origin="TOURNAMENT_DETAILS_PAGE" />;
}
