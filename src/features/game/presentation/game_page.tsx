/*
 * Draws the page of one game and keeps what the player has opened or picked on it for the next
 * load. Game builds a GameViewProvider from the kept choice and puts it around two siblings:
 * Choice draws nothing and hands changes back through keep, GameView draws. Both read the provider
 * through selectors, and a retry after an error goes back to the provider. Its status picks
 * between skeleton, error, notice and markets, and the sport picks between the racing widget and
 * the board with statistics and markets.
 */
import { type CSSProperties, useEffect, useRef } from 'react';
import { AfterFrame } from '@/components/after_frame';
import { Provide, useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { SportError } from '@/features/sportsbook/shared/games_list/sport_error';
import type { GameCardModel } from '@/line/game_card_model';
import { isRacingSport, nameOfGame } from '@/line/game_facts';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { BetInsightsSection } from '../insights/bet_insights_section';
import { NO_PICKS } from '../racing/forecast/forecast_picks';
import type { RacingForecastProvider } from '../racing/forecast/racing_forecast_provider';
import { RacingMarketWidget } from '../racing/racing_market_widget';
import { GameEdition } from '../settings';
import { GameNotFound } from './game_not_found';
import styles from './game_page.module.css';
import { GameSkeleton } from './game_skeleton';
import { type GameChoice, GameViewProvider, NO_CHOICE, newGameView } from './game_view_provider';
import { GameTitle } from './header/game_title';
import { GameViewScoreboard } from './header/game_view_scoreboard';
import { GameViewUtilityBar } from './header/game_view_utility_bar';
import { useHasStatistics, utilityHeight } from './header/utility_bar_facts';
import { MarketWidget } from './markets/market_widget';
import { GameLiveScore } from './scores/game_live_score';
import { GameStatistics } from './statistics/game_statistics';

interface GameProps {
  gameId: number;
  openInBetBuilder?: boolean;
}

/** Everything about one game: how it stands, and all that can be bet on. */
export function Game({ gameId, openInBetBuilder = false }: GameProps) {
  // The spread leaves the statistics tab closed and both forecasts empty; isBuilding alone comes
  // from the caller.
  const first = { ...NO_CHOICE, isBuilding: openInBetBuilder };
  // The key carries the game's number: what is kept for game 7 under `game.7` doesn't turn up on
  // the page of game 8.
  const [choice, keep] = useReloaded<GameChoice>(`game.${gameId}`, first);
  return (
    <Provide type={GameViewProvider} create={() => newGameView(gameId, choice)}>
      <Choice keep={keep} />
      <GameView />
    </Provide>
  );
}

/** Without the builder, the next outcome of what was to be one bet would be a bet of its own after a reload. */
function Choice({ keep }: { keep: (choice: GameChoice) => void }) {
  // Both forecasts are notifiers of their own, so picks are listened for there and not through a
  // selector on the view.
  const { forecasts } = useProviderItself(GameViewProvider);
  // True also while the builder still waits for the game, so a reload during loading doesn't lose
  // it.
  const isBuilding = useProvider(GameViewProvider, (view) => view.isBuilding);
  const isCentreOpen = useProvider(GameViewProvider, (view) => view.isGameStatisticsTabOpen);
  // Compared by reference: once picks is the very object that was sent, the shared NO_PICKS is
  // kept instead, and the forecast starts empty after a reload.
  const forecast = useNotifier(forecasts.forecast, picksToKeep);
  const tricast = useNotifier(forecasts.tricast, picksToKeep);
  // Depends on the single values, because the object handed to keep is new at each run and would
  // be no use for comparing.
  useEffect(
    () => keep({ isBuilding, isCentreOpen, picks: { forecast, tricast } }),
    [keep, isBuilding, isCentreOpen, forecast, tricast],
  );
  return null;
}

/** A forecast that may have been placed isn't offered once more. */
const picksToKeep = ({ sent, picks }: RacingForecastProvider) => (picks === sent ? NO_PICKS : picks);

/**
 * A game can be there under more than one status: after it has left the line, board and statistics
 * stay above the notice, while the markets need 'loaded'.
 */
function GameView() {
  const view = useProviderItself(GameViewProvider);
  const status = useProvider(GameViewProvider, (own) => own.status);
  const game = useProvider(GameViewProvider, (own) => own.game);
  const isForecastOpen = useProvider(GameViewProvider, (own) => own.isForecastOpen);
  const isBuilderInUse = useProvider(GameViewProvider, (own) => own.isBuilderInUse);
  // False also while no game is known, which is why the parts below test game as well.
  const isRace = game !== undefined && isRacingSport(game.sportId);
  const isOver = useProvider(GameViewProvider, (own) => own.isOver);
  // Shared by the board and the title in the app bar. A race draws no board, so the ref stays null
  // there.
  const board = useRef<HTMLDivElement>(null);
  return (
    <Page
      appBar={
        <MainAppBar
          pageName={game && nameOfGame(game)}
          titleWidget={
            (game || status === 'loading') && <GameTitle game={game} board={board} isOver={isOver} />
          }
          showBalance
        />
      }
      floating={
        !isForecastOpen && (
          <AfterFrame>
            <FloatingCoupon isBuilderInUse={isBuilderInUse} />
          </AfterFrame>
        )
      }
    >
      <SportBlocker>
        {game && isRace && <RacingMarketWidget game={game} />}
        {game && !isRace && (
          <div ref={board} className={styles.board}>
            <GameViewScoreboard game={game} isOver={isOver} />
            {game.isLive && !isOver && <GameLiveScore game={game} />}
          </div>
        )}
        {game && !isRace && <GameStatistics game={game} isGone={status !== 'loaded'} />}
        {status === 'error' && <SportError onRetry={view.retry} />}
        {status === 'gameNotFound' && <GameNotFound />}
        {status === 'loading' && <GameSkeleton />}
        {status === 'loaded' && game && !isRace && <GameBody game={game} />}
      </SportBlocker>
    </Page>
  );
}

function GameBody({ game }: { game: GameCardModel }) {
  // Calls a hook that needs a game, which is why this is a component of its own, drawn once there
  // is one. The stylesheet gets the height as a custom property, which CSSProperties doesn't know,
  // hence the cast.
  const height = `${utilityHeight(game, useHasStatistics(game))}px`;
  return (
    <div className={styles.body} style={{ '--utility-height': height } as CSSProperties}>
      <GameViewUtilityBar game={game} />
      {GameEdition.isBetInsightsEnabled && <BetInsightsSection game={game} />}
      <MarketWidget game={game} />
    </div>
  );
}
