import { MainAppBar } from '@/components/app_bar/main_app_bar';
import { EmptySection } from '@/components/common/empty_section';
import { Text } from '@/components/text/text';
import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { FloatingCoupon } from '@/features/coupon/presentation/coupon_provider_widget';
import { locator } from '@/init/locator';
import { isRacingSport } from '@/line/game_facts';
import type { LeagueProps } from '../domain/league_props';
import { GamesList } from './games_list/games_list';
import { StickySections } from './games_list/sticky_sections';
import styles from './league_page.module.css';
import { PrematchGamesProvider } from './prematch_games_provider';
import page from './sport_page.module.css';
import { sportName } from './sport_tabs/sport_name';
import { CompetitionLogo } from './widgets/competition_logo';
import { SportHeadMarketActionBar } from './widgets/sport_head_market_action_bar';

/** The games of one competition, or of all competitions of a region. */
export function LeaguePage(props: LeagueProps) {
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

function League({ id, name, sport, region, regionAlias, sportId }: LeagueProps) {
  const tr = useTr();
  const provider = useProvider(PrematchGamesProvider, (games) => games);
  const first = useProvider(PrematchGamesProvider, ({ games }) => games[0]);
  const isEmpty = useProvider(
    PrematchGamesProvider,
    ({ games, status }) => games.length === 0 && status === 'loaded',
  );
  return (
    <div className={`${page.page} ${styles.page}`}>
      <MainAppBar
        titleWidget={
          <div className={styles.title}>
            <Text style="bodyS12_16" color="textSoft" maxLines={1}>
              {first ? sportName(first) : sport}
            </Text>
            <Text as="h1" style="headingS16_20" maxLines={1} dir="auto">
              {first?.regionName || region}
            </Text>
          </div>
        }
      />
      {!isEmpty && !isRacingSport(first?.sportId ?? sportId) && (
        <SportHeadMarketActionBar headMarket={provider.headMarket}>
          <div className={styles.league}>
            <CompetitionLogo competitionId={id} regionAlias={regionAlias} size={24} />
            <Text as="h2" style="bodyS14" maxLines={2} dir="auto">
              {name}
            </Text>
          </div>
        </SportHeadMarketActionBar>
      )}
      <GamesList
        provider={provider}
        empty={
          <EmptySection
            title={tr('SPORT.LEAGUE.EMPTY.TITLE')}
            description={tr('SPORT.LEAGUE.EMPTY.DESCRIPTION')}
            picture="no_results"
          />
        }
      >
        <StickySections provider={provider} isPrematch groupByDate={id !== 0} />
      </GamesList>
      <FloatingCoupon />
    </div>
  );
}
