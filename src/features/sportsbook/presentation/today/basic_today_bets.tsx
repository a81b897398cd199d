/*
 * Renders today's games by sport as one section of a page. The outer component creates the
 * provider with its limit, and the inner one takes that instance from the context and hands it to
 * the sport choice, the list and the header's link. All of them therefore work on the same
 * selected sport.
 */
import { SeeAllWidget } from '@/components/common/see_all_widget';
import { Provide, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { QuickBetRow } from '@/features/coupon/shared/quick_bet_row';
import { GameSections } from '../../shared/games_list/game_sections';
import { GamesOfSports } from '../../shared/games_list/games_of_sports';
import { openPrematch } from '../../shared/open_sport';
import { useSharedSport } from '../../shared/sport_tabs/use_shared_sport';
import { SportHeadMarketActionBar } from '../../shared/widgets/sport_head_market_action_bar';
import styles from '../blocks/blocks.module.css';
import { BasicTodayBetsProvider, isLastHour, newTodayBets } from './basic_today_bets_provider';

interface BasicTodayBetsProps {
  /**
   * Counted for each sport by itself: with 7, the eighth football game is left out while the first
   * tennis game still counts.
   */
  gamesLimitPerSport?: number;
  showHeader?: boolean;
}

/** The next games of each sport that start today. */
export const BasicTodayBets = ({ gamesLimitPerSport = 7, showHeader = true }: BasicTodayBetsProps) => (
  <Provide type={BasicTodayBetsProvider} create={() => newTodayBets(gamesLimitPerSport)}>
    <TodayBets showHeader={showHeader} />
  </Provide>
);

/**
 * A component of its own because the provider can be taken from the context only below `Provide`.
 */
function TodayBets({ showHeader }: { showHeader: boolean }) {
  const tr = useTr();
  const provider = useProviderItself(BasicTodayBetsProvider);
  const choose = useSharedSport(provider, 'todayIndex');
  // The header's target is worked out at the tap, not at the draw. At 22:59 it opens 'Today', from
  // 23:00 on '24 hours', in step with the list, which then takes in the next day's games too.
  return (
    <section>
      {showHeader && (
        <div className={styles.title}>
          <SeeAllWidget
            title={tr('TODAY_BETS.TITLE')}
            seeAllText={tr('SEE_ALL_WIDGET.VIEW_ALL')}
            onTap={() => openPrematch(isLastHour() ? '24 hours' : 'Today', provider.selectedSportId)}
          />
        </div>
      )}
      <QuickBetRow />
      <GamesOfSports
        provider={provider}
        onSport={choose}
        ActionBar={SportHeadMarketActionBar}
        skeletonCount={3}
        isBlock
      >
        <GameSections provider={provider} />
      </GamesOfSports>
    </section>
  );
}
