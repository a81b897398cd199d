/*
 * Shows the games of a competition or a region in sections, under an app bar that leads to the
 * other competitions of the sport. `LeaguePage` completes the props and opens a provider with
 * them, and `League` reads that provider. Titles come from the first game where there is one and
 * from the props until then, so the header needn't wait for the games. An empty list offers a
 * button that leads on to other games.
 */
import { useRef } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Icon } from '@/components/icons/icon';
import { CompetitionLogo } from '@/components/match/competition_logo';
import { Text } from '@/components/text/text';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { FavoriteSportCompetitionBtn } from '@/features/favourites/shared/favorite_sport_competition_btn';
import type { GameHeadModel } from '@/line/game_card_model';
import { isRacingSport } from '@/line/game_facts';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { type LeagueProps, WHOLE_COMPETITION } from '../domain/league_props';
import { GamesList } from '../shared/games_list/games_list';
import { StickySections } from '../shared/games_list/sticky_sections';
import { openCompetition, openPrematch } from '../shared/open_sport';
import { sportName } from '../shared/sport_tabs/sport_name';
import { SportHeadMarketActionBar } from '../shared/widgets/sport_head_market_action_bar';
import { useReloadedMarket } from '../shared/widgets/use_reloaded_market';
import styles from './league_page.module.css';
import { PrematchGamesProvider } from './prematch_games_provider';

/** The games of one competition, or of all competitions of a region. */
export function LeaguePage(given: LeagueProps) {
  // An address has the number of a competition, and no more.
  const props = { ...WHOLE_COMPETITION, ...given };
  // The provider is opened before it is handed to `Provide`, so its first reader finds the games
  // already asked for.
  const create = () => {
    const provider = locator.create(PrematchGamesProvider);
    provider.open(props);
    return provider;
  };
  return (
    <Provide type={PrematchGamesProvider} create={create}>
      <League {...props} />
    </Provide>
  );
}

/**
 * Apart from `LeaguePage`, because the provider can be read only beneath `Provide`.
 */
function League({ id, name, sport, region, regionAlias, sportId, subGames }: LeagueProps) {
  const tr = useTr();
  const provider = useProviderItself(PrematchGamesProvider);
  useReloadedMarket(provider.headMarket, 'league');
  // Undefined while the games are loading and again once the list is empty, so whatever is taken
  // from it needs a fallback.
  const first = useProvider(PrematchGamesProvider, ({ games }) => games[0]);
  // With 0 there is no sport to lead to: the title can't be tapped and has no arrow. The same id
  // decides about the market bar, which racing sports don't get.
  const ofSport = first?.sportId ?? sportId;
  // Only a finished answer counts as empty. While loading and after an error the market bar stays.
  const isEmpty = useProvider(
    PrematchGamesProvider,
    ({ games, status }) => games.length === 0 && status === 'loaded',
  );
  // With `||` an empty name is passed over like a missing one. The general title is used only when
  // the list is known to be empty. Before that, a page whose props bring no names has a blank
  // title until the first game tells its region, instead of words that would soon be replaced.
  const title =
    first?.regionName ||
    region ||
    name ||
    (isEmpty ? tr('COMPETITION.REGIONS_COMPETITIONS_LIST.APP_BAR.TITLE') : '');
  // The line's own name comes first: `name` may be in the language in which the page was opened.
  const league = id === 0 ? tr('SPORT.PRE_MATCH.LEAGUE.ALL_COUNTRY') : first?.leagueName || name;
  // Decides the title of the empty page. It is also a condition for `hasBegun`, since only from a
  // list of games to come does a game leave by beginning.
  const isComing = subGames === 'prematch';
  // The last game that was here has begun, and can still be bet on: the empty page leads to it.
  const last = useRef<GameHeadModel>(undefined);
  // Set while rendering, because `hasBegun` reads it right below, and not cleared when the list
  // runs empty. When `games` goes from one to none, `first` is undefined but `last.current` still
  // has that game. A page that had no games from the start has nothing here, and its button leads
  // to all prematch games instead.
  if (first) last.current = first;
  // An `id` of 0 means all competitions of a region, so there is no single one to open.
  const hasBegun = isComing && id !== 0 && last.current !== undefined;
  return (
    <Page
      appBar={
        <MainAppBar
          showBalance
          pageName={league}
          titleWidget={
            <div className={styles.title}>
              {ofSport !== 0 && (
                <BlinkWell
                  isCover
                  label={tr('COMPETITION.REGIONS_COMPETITIONS_LIST.APP_BAR.TITLE')}
                  onTap={() => MainNavigator.push('RegionsCompetitionsListPage', { sportId: ofSport })}
                />
              )}
              <Text style="bodyS12_16" color="textSoft" maxLines={1}>
                {first ? sportName(first) : sport}
              </Text>
              <Text as="h1" style="headingS16_20" maxLines={1} dir="auto">
                {title}
              </Text>
              {ofSport !== 0 && <Icon name="chevronDown" size={20} className={styles.more} />}
            </div>
          }
        />
      }
      floating={<FloatingCoupon />}
    >
      {!isEmpty && !isRacingSport(ofSport) && (
        <SportHeadMarketActionBar headMarket={provider.headMarket}>
          <div className={styles.league}>
            {id !== 0 && <FavoriteSportCompetitionBtn competitionId={id} size={20} />}
            <CompetitionLogo competitionId={id} regionAlias={regionAlias} size={24} />
            <Text as="h2" style="bodyS14" maxLines={6} dir="auto">
              {league}
            </Text>
          </div>
        </SportHeadMarketActionBar>
      )}
      <GamesList
        provider={provider}
        empty={
          <EmptySection
            title={tr(isComing ? 'SPORT.LEAGUE.EMPTY.COMING' : 'SPORT.LEAGUE.EMPTY.TITLE')}
            description={tr('SPORT.LEAGUE.EMPTY.DESCRIPTION')}
            picture="no_results"
          >
            {hasBegun ? (
              <NorvoButton
                text={tr('SPORT.LEAGUE.EMPTY.BEGUN')}
                onTap={() => openCompetition({ id, name, regionAlias })}
              />
            ) : (
              <NorvoButton text={tr('SPORT.EMPTY_LIST_GAME.BUTTON')} onTap={() => openPrematch('All')} />
            )}
          </EmptySection>
        }
      >
        <StickySections provider={provider} isPrematch groupByDate={id !== 0} />
      </GamesList>
    </Page>
  );
}
