/*
 * Ties the names of the sport pages to the modules that draw them and to the arguments they take.
 * Each module sits behind a dynamic import, so its code is loaded only when its loader is called.
 */
import { ofProduct, type PageEntries, reopened, withPopups } from '@/navigation/pages';
import type { RacingForecastQuickBetProps } from './racing/forecast/racing_forecast_quick_bet_sheet';
import type { BetBuilderProps } from './sport_cast/bet_builder_frame_page';

/**
 * Merges into the shared Pages interface, so the names and arguments here are checked at compile
 * time and leave nothing at run time.
 */
declare module '@/navigation/pages' {
  interface Pages {
    BetBuilderFramePage: (args: BetBuilderProps) => void;
    Statistic: (args?: { id?: number }) => void;
    Game: (args: { gameId: number; openInBetBuilder?: boolean }) => void;
    RacingForecastQuickBetSheet: (args: RacingForecastQuickBetProps) => void;
  }
}

export const pages: PageEntries = ofProduct('sport', {
  BetBuilderFramePage: reopened(
    () => import('./sport_cast/bet_builder_frame_page'),
    'sportcastId',
    'sportId',
  ),
  Statistic: reopened(() => import('./presentation/statistic')),
  Game: reopened(() => import('./presentation/game_page'), 'gameId'),
  RacingPage: withPopups(
    reopened(() => import('./racing/day/racing_page')),
    'horse_racing',
    'horse_racing_nv',
  ),
  RacingForecastQuickBetSheet: () => import('./racing/forecast/racing_forecast_quick_bet_sheet'),
});
