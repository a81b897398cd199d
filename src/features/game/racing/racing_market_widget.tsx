import { useRef, useState } from 'react';
import { EmptySection } from '@/components/common/empty_section';
import { useShiftMark } from '@/components/common/shift_mark';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { ExpansionItem } from '@/features/sportsbook/shared/widgets/expansion_item';
import type { EventModel } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import type { MarketModel } from '@/line/market_model';
import { GameViewProvider } from '../presentation/game_view_provider';
import { RacingForecast } from './forecast/racing_forecast';
import { getRaceTabs, keepOrder, runnersOf } from './race_markets';
import { RacingHeader } from './racing_header';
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
    return (
      <>
        <RacingHeader game={game} />
        {isWhole && (
          <EmptySection
            picture="no_results"
            title={tr('RACING.MARKET.EMPTY.TITLE')}
            description={tr('RACING.MARKET.EMPTY.DESCRIPTION')}
          />
        )}
      </>
    );
  }
  return (
    <>
      <div className={styles.top}>
        <RacingHeader game={game} />
        <TextTabBarButton
          isScrollable
          height={48}
          className={styles.tabs}
          tabs={tabs.map(({ key, name }) => name ?? tr(TITLES[key] ?? ''))}
          index={index}
          onTap={(next) => setSelected(tabs[next]?.key ?? '')}
        />
      </div>
      {(tab.key === 'forecast' || tab.key === 'tricast') && (
        <RacingForecast key={tab.key} game={game} events={tab.markets[0]?.events ?? []} type={tab.key} />
      )}
      {tab.name !== null &&
        tab.markets.map((market) => <Runners key={market.id} game={game} market={market} />)}
      {tab.key === 'duels' &&
        tab.markets.map((market) => (
          <ExpansionItem key={market.id} name={String(market.id)} header={market.name} initiallyExpanded>
            <Runners game={game} market={market} />
          </ExpansionItem>
        ))}
    </>
  );
}

function Runners({ game, market }: { game: GameCardModel; market: MarketModel }) {
  const last = useRef<readonly EventModel[]>([]);
  const runners = keepOrder(runnersOf(game, market), last.current);
  last.current = runners;
  const list = useShiftMark(runners.map(({ id }) => id).join());
  return (
    <div ref={list} className={styles.runners} data-testid="markets">
      {runners.map((runner) => (
        <RacingWinnerCell key={runner.id} runner={runner} sportId={game.sportId} isBlocked={game.isBlocked} />
      ))}
    </div>
  );
}
