import { useState } from 'react';
import { EmptySection } from '@/components/common/empty_section';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { GameCardModel } from '@/line/game_card_model';
import { GameViewProvider } from '../presentation/game_view_provider';
import { RacingForecast } from './forecast/racing_forecast';
import { getRaceTabs, runnersOf } from './race_markets';
import styles from './racing_market_widget.module.css';
import { RacingWinnerCell } from './racing_winner_cell';

const TITLES: Readonly<Record<string, string>> = {
  duels: 'SPORT.GAME.MARKETS.MATCHBET.TITLE',
  forecast: 'SPORT.GAME.MARKETS.FORECAST.TITLE',
  tricast: 'SPORT.GAME.MARKETS.TRICAST.TITLE',
};

/** The markets of a race: its runners one below the other, with all that speaks for them. */
export function RacingMarketWidget({ game }: { game: GameCardModel }) {
  const tr = useTr();
  const isWhole = useProvider(GameViewProvider, (view) => view.isWhole);
  const [selected, setSelected] = useState('');
  const tabs = getRaceTabs(game);
  const index = Math.max(
    0,
    tabs.findIndex(({ key }) => key === selected),
  );
  const tab = tabs[index];
  if (!tab || tab.markets.every(({ events }) => events.length === 0)) {
    if (!isWhole) return null;
    return (
      <EmptySection
        picture="no_results"
        title={tr('RACING.MARKET.EMPTY.TITLE')}
        description={tr('RACING.MARKET.EMPTY.DESCRIPTION')}
      />
    );
  }
  return (
    <>
      <TextTabBarButton
        isScrollable
        height={48}
        className={styles.tabs}
        tabs={tabs.map(({ key, name }) => name ?? tr(TITLES[key] ?? ''))}
        index={index}
        onTap={(next) => setSelected(tabs[next]?.key ?? '')}
      />
      {(tab.key === 'forecast' || tab.key === 'tricast') && (
        <RacingForecast key={tab.key} game={game} events={tab.markets[0]?.events ?? []} type={tab.key} />
      )}
      {(tab.name !== null || tab.key === 'duels') &&
        tab.markets.map((market) => (
          <section key={market.id} data-testid="markets">
            {tab.name === null && (
              <Text as="h3" style="bodyM14_24" className={styles.name} dir="auto">
                {market.name}
              </Text>
            )}
            {runnersOf(game, market).map((runner, place) => (
              <RacingWinnerCell
                key={runner.id}
                runner={runner}
                sportId={game.sportId}
                isBlocked={game.isBlocked}
                place={place + 1}
              />
            ))}
          </section>
        ))}
    </>
  );
}
