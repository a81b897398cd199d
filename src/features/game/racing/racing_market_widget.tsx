/*
 * Shows a whole race: the header, a bar of tabs, and below it the runners, a forecast or the
 * reason why there are none. The tabs are worked out from the game in each render, and the chosen
 * one is found again by its key. Two refs carry memory between renders: one knows which tabs have
 * had runners, which decides the text for an empty tab, and one in each list of runners holds the
 * order last shown.
 */
import { useRef } from 'react';
import { EmptySection } from '@/components/common/empty_section';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { useProvider } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { useListTop } from '@/features/sportsbook/shared/games_list/games_of_sports';
import { ExpansionItem } from '@/features/sportsbook/shared/widgets/expansion_item';
import type { EventModel } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import type { MarketModel } from '@/line/market_model';
import { isOff } from '@/line/open_races';
import { GameViewProvider } from '../presentation/game_view_provider';
import { useKeptPlace } from '../presentation/markets/use_kept_place';
import { RacingForecast } from './forecast/racing_forecast';
import { getRaceTabs, keepOrder, type RaceTab, runnersOf } from './race_markets';
import { RacingHeader } from './racing_header';
import styles from './racing_market_widget.module.css';
import { RacingWinnerCell } from './racing_winner_cell';

/**
 * The keys are those which `getRaceTabs` gives to tabs without a name; a new tab of that kind
 * needs its title here.
 */
const TITLES: Readonly<Record<string, string>> = {
  duels: 'SPORT.GAME.MARKETS.MATCHBET.TITLE',
  forecast: 'SPORT.GAME.MARKETS.FORECAST.TITLE',
  tricast: 'SPORT.GAME.MARKETS.TRICAST.TITLE',
};

/** Title and text in the place of the runners. */
function whyEmpty(game: GameCardModel, hadRunners: boolean): readonly [string, string] {
  // Goes first: a race that is off reads as closed even if it had runners a moment ago.
  if (isOff(game)) return ['RACING.MARKET.CLOSED.TITLE', 'RACING.MARKET.CLOSED.DESCRIPTION'];
  // The odds are made anew when a runner is withdrawn: until then, there are none for a moment.
  if (hadRunners) return ['GAME_VIEW.BETS_SUSPENDED_TITLE', 'GAME_VIEW.BETS_SUSPENDED_TEXT'];
  // Left for a race that isn't off and whose tab has shown no runners since the widget was
  // mounted.
  return ['RACING.MARKET.EMPTY.TITLE', 'RACING.MARKET.EMPTY.DESCRIPTION'];
}

/**
 * A race, with its runners one below the other and all that speaks for them. Whatever becomes of its markets, the top
 * stays as it is: the race may be playing there.
 */
export function RacingMarketWidget({ game }: { game: GameCardModel }) {
  const tr = useTr();
  const isThere = useProvider(GameViewProvider, ({ status }) => status === 'loaded');
  // Until the game is whole, a lack of runners proves nothing, so the empty section waits for
  // this.
  const isWhole = useProvider(GameViewProvider, (view) => view.isWhole);
  // Keeps the key of a tab, not its index, because tabs come and go with the markets. The empty
  // text at the start matches no tab.
  const [selected, setSelected] = useReloaded(`markets.${game.id}`, '');
  const tabs = isThere ? getRaceTabs(game) : [];
  // A key that isn't found gives -1, which becomes 0, the first tab. `selected` itself stays, so
  // the chosen tab is shown again if its market returns.
  const index = Math.max(
    0,
    tabs.findIndex(({ key }) => key === selected),
  );
  const tab = tabs[index];
  const start = useListTop(tab?.key);
  useKeptPlace(tabs.length === 0, start);
  const hasRunners = tab?.markets.some(({ events }) => events.length > 0);
  // A ref, since it is filled during render and must not cause another. Keys are added and never
  // taken out: once tab "1" has had runners, losing them reads as suspended bets, while a tab "2"
  // that never had any reads as empty.
  const hadRunners = useRef(new Set<string | undefined>());
  // Undefined stands for the race as a whole: without any market it has no tabs.
  if (tab && hasRunners) hadRunners.current.add(tab.key).add(undefined);
  const [title, description] = whyEmpty(game, hadRunners.current.has(tab?.key));
  return (
    <>
      <div ref={start} className={styles.start} />
      <div className={styles.top}>
        <RacingHeader game={game} />
        {tabs.length > 0 && (
          <TextTabBarButton
            isScrollable
            height={48}
            className={styles.tabs}
            tabs={tabs.map(({ key, name }) => name ?? tr(TITLES[key] ?? ''))}
            index={index}
            onTap={(next) => setSelected(tabs[next]?.key ?? '')}
          />
        )}
      </div>
      {isThere && isWhole && !hasRunners && (
        <EmptySection picture="no_results" title={tr(title)} description={tr(description)} />
      )}
      {tab && hasRunners && <RaceTabView game={game} tab={tab} />}
    </>
  );
}

function RaceTabView({ game, tab: { key, name, markets } }: { game: GameCardModel; tab: RaceTab }) {
  // The key differs between the two types, so switching mounts a new `RacingForecast` and no state
  // passes from one to the other.
  if (key === 'forecast' || key === 'tricast')
    return <RacingForecast key={key} game={game} events={markets[0]?.events ?? []} type={key} />;
  // With forecast and tricast handled above, a tab without a name holds the duels. Each of them
  // needs its own heading, while a single market has its name on the tab.
  if (name !== null) return markets.map((market) => <Runners key={market.id} game={game} market={market} />);
  return markets.map((market) => (
    <ExpansionItem key={market.id} name={String(market.id)} header={market.name} initiallyExpanded>
      <Runners game={game} market={market} />
    </ExpansionItem>
  ));
}

function Runners({ game, market }: { game: GameCardModel; market: MarketModel }) {
  // Each market has its own `Runners`, keyed by its id, and so its own remembered order. At first
  // it is empty, and `keepOrder` returns the sorted runners as they are.
  const last = useRef<readonly EventModel[]>([]);
  const runners = keepOrder(runnersOf(game, market), last.current);
  // Stores the order as shown, not as sorted; otherwise the next change of price would move the
  // runners after all.
  last.current = runners;
  return (
    <div data-testid="markets">
      {runners.map((runner) => (
        <RacingWinnerCell key={runner.id} runner={runner} sportId={game.sportId} isBlocked={game.isBlocked} />
      ))}
    </div>
  );
}
