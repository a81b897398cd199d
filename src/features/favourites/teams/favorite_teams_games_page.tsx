/*
 * Shows the matches of the player's favourite teams, with a row of buttons to narrow them to one
 * team. The page creates one provider for its content, and `Games` and `TeamTabsBar` both read
 * from it. A tap on a team goes to that provider and also into the route. Without teams, the empty
 * list offers a button that opens the team editor.
 */
import { useEffect, useRef } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Icon } from '@/components/icons/icon';
import { TeamLogo } from '@/components/match/team_logo';
import { Text } from '@/components/text/text';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { reportTakenPrice } from '@/core/analytic/report_taken_price';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { PlayersPage } from '@/features/login/shared/login_first';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { GamesList } from '@/features/sportsbook/shared/games_list/games_list';
import { StickySections } from '@/features/sportsbook/shared/games_list/sticky_sections';
import { SportLabel } from '@/features/sportsbook/shared/sport_tabs/sport_label';
import { SportHeadMarketActionBar } from '@/features/sportsbook/shared/widgets/sport_head_market_action_bar';
import { useReloadedMarket } from '@/features/sportsbook/shared/widgets/use_reloaded_market';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { pageStack } from '@/navigation/page_stack';
import { useRoute } from '@/navigation/route_context';
import { glide } from '@/platform/motion';
import { FavoriteTeamsGamesPageProvider, newFavoriteTeamsGames } from './favorite_teams_games_provider';
import { openMyTeams } from './open_my_teams';
import styles from './teams.module.css';

/** What the player's teams play, live and soon. */
export function FavoriteTeamsGamesPage({ teamId }: { teamId?: number }) {
  const tr = useTr();
  const title = tr('FAVORITES.TABS.SPORT.FAVORITE_TEAM.TITLE');
  // PlayersPage has a bar of its own with only the title, while the edit button is in the bar of
  // the inner page. `Provide` has to enclose that page, because its content looks the provider up.
  // `teamId` is used only when the provider is created: nothing here passes a later value of the
  // prop on to `selectTeam`.
  return (
    <PlayersPage appBar={<MainAppBar title={title} />}>
      <Provide type={FavoriteTeamsGamesPageProvider} create={() => newFavoriteTeamsGames(teamId)}>
        <Page
          appBar={
            <MainAppBar
              title={title}
              actions={
                <BlinkWell isSmall className={styles.edit} onTap={openMyTeams}>
                  <Icon name="edit" size={16} />
                  <Text style="bodyS14_16">{tr('MY_TEAMS.EDIT_TEAMS')}</Text>
                </BlinkWell>
              }
            />
          }
          floating={<FloatingCoupon />}
        >
          <SportBlocker>
            <Games />
          </SportBlocker>
        </Page>
      </Provide>
    </PlayersPage>
  );
}

/**
 * Lays out the team buttons, the heading with the market choice, and the list. The provider itself
 * is handed on to the children, while `hasTeams`, `tabs` and `count` decide which parts are drawn.
 */
function Games() {
  const tr = useTr();
  const provider = useProviderItself(FavoriteTeamsGamesPageProvider);
  const hasTeams = useProvider(FavoriteTeamsGamesPageProvider, ({ teams }) => teams.length > 0);
  const tabs = useProvider(FavoriteTeamsGamesPageProvider, (own) => own.tabs);
  const count = useProvider(FavoriteTeamsGamesPageProvider, ({ games }) => games.length);
  useReloadedMarket(provider.headMarket, 'teams');
  // The heading depends on the number of sports. With none it is left out, with one it is that
  // sport's label, and with more it is the text for all with the number of matches, such as "(12)"
  // for twelve. The empty view differs too: a player with teams is only told that there is
  // nothing, one without teams can add some. Taken prices are reported in the capture phase, so
  // the report runs before the click handlers inside the sections.
  return (
    <>
      {hasTeams && <TeamTabsBar />}
      {tabs.length > 0 && (
        <SportHeadMarketActionBar headMarket={provider.headMarket}>
          {tabs.length === 1 ? (
            <SportLabel tab={tabs[0]} />
          ) : (
            <Text as="h2" style="bodyS16">
              {`${tr('FILTER_SPORT.ALL_CHECKBOX')} (${count})`}
            </Text>
          )}
        </SportHeadMarketActionBar>
      )}
      <GamesList
        provider={provider}
        empty={
          hasTeams ? (
            <EmptySection title={tr('FAVORITE_TEAM.EMPTY.TITLE')} picture="favorite" />
          ) : (
            <EmptySection title={tr('MY_TEAMS.TITLE')} picture="favorite">
              <NorvoButton text={tr('MY_TEAMS.ADD_FAVORITES')} onTap={openMyTeams} />
            </EmptySection>
          )
        }
      >
        <div onClickCapture={reportTakenPrice}>
          <StickySections provider={provider} />
        </div>
      </GamesList>
    </>
  );
}

/** A button for all teams, and one for each of them. */
function TeamTabsBar() {
  const tr = useTr();
  const route = useRoute();
  const provider = useProviderItself(FavoriteTeamsGamesPageProvider);
  const teams = useProvider(FavoriteTeamsGamesPageProvider, (own) => own.teams);
  // Undefined while no single team is chosen, which is what marks the button for all teams as
  // pressed.
  const selected = useProvider(FavoriteTeamsGamesPageProvider, ({ selectedTeam }) => selectedTeam?.teamId);
  // Called without an id for all teams: the provider takes null for that, the route undefined. The
  // route is updated as well so that it names the team on show. Where there is no route, only the
  // provider changes.
  const select = (teamId?: number) => {
    provider.selectTeam(teamId ?? null);
    if (route) pageStack.moveWithin(route, { teamId });
  };
  const bar = useRef<HTMLUListElement>(null);
  // Runs once, after the bar first appears, and brings the button that is pressed by then into
  // view, for instance when the page was opened for a team far along the row. Later taps don't
  // scroll, as the player has just seen the button.
  useEffect(() => {
    // Finds the button by its `aria-pressed` attribute, so that attribute serves this scroll as
    // well as screen readers. If it were renamed or moved, the scroll would silently stop working.
    const chip = bar.current?.querySelector('[aria-pressed=true]');
    chip?.scrollIntoView({ behavior: glide(), block: 'nearest', inline: 'center' });
  }, []);
  // The first button stands for all teams, the others follow the order of `teams`. A team without
  // a known sport passes 0 to its logo. Names can be in any script, so each sets its own text
  // direction.
  return (
    <ul ref={bar} className={styles.teams}>
      <li>
        <BlinkWell className={styles.team} aria-pressed={selected === undefined} onTap={() => select()}>
          <span className={styles.all}>
            <Icon name="star" size={20} />
          </span>
          <Text style="bodyR14">{tr('FILTER_SPORT.ALL_CHECKBOX')}</Text>
        </BlinkWell>
      </li>
      {teams.map(({ teamId, teamName, sportId }) => (
        <li key={teamId}>
          <BlinkWell className={styles.team} aria-pressed={selected === teamId} onTap={() => select(teamId)}>
            <TeamLogo teamId={teamId} sportId={sportId ?? 0} size={28} />
            <Text style="bodyR14" maxLines={2} dir="auto">
              {teamName}
            </Text>
          </BlinkWell>
        </li>
      ))}
    </ul>
  );
}
