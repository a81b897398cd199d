/*
 * Shows a block of today's games with a strip of sports, a market bar and a header that can be
 * left out and leads to the prematch side with the "Today" filter. The outer component creates the
 * provider, and the inner one reads it from the context, so it has to be drawn inside. The chosen
 * sport decides the marked tab, the label, the market and which sections are asked for.
 */
import { useEffect } from 'react';
import { SeeAllWidget } from '@/components/common/see_all_widget';
import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { BasicTodayBetsProvider, newTodayBets } from './basic_today_bets_provider';
import styles from './blocks.module.css';
import { GameSections } from './games_list/game_sections';
import { GamesList } from './games_list/games_list';
import { openPrematch } from './open_sport';
import { SportLabel } from './sport_tabs/sport_label';
import { SportTabStrip } from './sport_tabs/sport_tab_strip';
import { useChosenSport } from './sport_tabs/use_chosen_sport';
import { SportHeadMarketActionBar } from './widgets/sport_head_market_action_bar';

interface BasicTodayBetsProps {
  gamesLimitPerSport?: number;
  showHeader?: boolean;
}

/** The next games of each sport that start today. */
export const BasicTodayBets = ({ gamesLimitPerSport = 7, showHeader = true }: BasicTodayBetsProps) => (
  <Provide type={BasicTodayBetsProvider} create={() => newTodayBets(gamesLimitPerSport)}>
    <TodayBets showHeader={showHeader} />
  </Provide>
);

function TodayBets({ showHeader }: { showHeader: boolean }) {
  const tr = useTr();
  const provider = useProvider(BasicTodayBetsProvider, (today) => today);
  const tabs = useProvider(BasicTodayBetsProvider, (today) => today.tabs);
  const [chosenId, choose] = useChosenSport('todayIndex', tabs);
  // The market has to follow the chosen sport. This notifies listeners of the provider, so it
  // waits until after the render; without a chosen sport it passes null.
  useEffect(() => provider.headMarket.toggleMarketForSport(chosenId ?? null), [provider, chosenId]);
  // While no sport is chosen, the sections are asked for with 0 as the sport's id.
  const sections = useProvider(BasicTodayBetsProvider, ({ sectionsOf }) => sectionsOf(chosenId ?? 0));
  return (
    <section>
      {showHeader && (
        <div className={styles.title}>
          <SeeAllWidget
            title={tr('TODAY_BETS.TITLE')}
            seeAllText={tr('SEE_ALL_WIDGET.VIEW_ALL')}
            onTap={() => openPrematch('Today')}
          />
        </div>
      )}
      <GamesList provider={provider} skeletonCount={3} isBlock>
        <SportTabStrip tabs={tabs} selectedId={chosenId} onTap={choose} />
        <SportHeadMarketActionBar headMarket={provider.headMarket}>
          <SportLabel tab={tabs.find(({ sportId }) => sportId === chosenId)} />
        </SportHeadMarketActionBar>
        <GameSections provider={provider} sections={sections} isPrematch />
      </GamesList>
    </section>
  );
}
