import { type PageEntries, reopened } from '@/navigation/pages';
import type { RacingForecastQuickBetProps } from './racing/forecast/racing_forecast_quick_bet_sheet';

declare module '@/navigation/pages' {
  interface Pages {
    Statistic: (args?: { id?: number }) => void;
    Game: (args: { gameId: number }) => void;
    RacingForecastQuickBetSheet: (args: RacingForecastQuickBetProps) => void;
  }
}

export const pages: PageEntries = {
  Statistic: reopened(() => import('./presentation/statistic')),
  Game: reopened(() => import('./presentation/game_page'), 'gameId'),
  RacingForecastQuickBetSheet: () => import('./racing/forecast/racing_forecast_quick_bet_sheet'),
};
