import { CMSConfig } from '@/core/config/cms_config';
import type { GameCardModel } from '@/line/game_card_model';
import { canShowGameAnimation, isNotStarted, isOutright } from '@/line/game_facts';
import { hasAnimationPage } from '../statistics/animation_widget';

export const FOOTBALL = 1;

export const canAnimate = (game: GameCardModel): boolean =>
  canShowGameAnimation(game) && !isOutright(game) && hasAnimationPage();

export const hasStatistics = (game: GameCardModel): boolean =>
  game.isLive && !isNotStarted(game) && (game.sportId === FOOTBALL || canAnimate(game));

export const hasStatisticsPage = ({ isStatAvailable }: GameCardModel): boolean =>
  isStatAvailable && CMSConfig.statisticsEnable;

export const utilityText = ({ addInfoName, textInfo }: GameCardModel): string =>
  addInfoName || textInfo || '';

/** What lies below the bar comes to rest under it. */
export const utilityHeight = (game: GameCardModel): number =>
  (utilityText(game) || hasStatisticsPage(game) ? 40 : 0) + (hasStatistics(game) ? 14 : 0);
