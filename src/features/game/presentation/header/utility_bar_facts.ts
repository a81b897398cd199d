/*
 * Answers, for one game, what the utility bar holds, whether the arrow to the statistics is there
 * and how high both are together. The bar counts for 40 and the arrow for 14, so a game with both
 * takes 54 and one with neither takes 0. Football in play gets the arrow even without an animation
 * or a stream; other sports need one of these.
 */
import { useProvider } from '@/components/use_provider';
import { CMSConfig } from '@/core/config/cms_config';
import { showChat } from '@/features/chat/shared/show_chat';
import { isSportcastBetBuilderAvailable } from '@/line/bet_builder_games';
import { type GameCardModel, GameTypeEnum } from '@/line/game_card_model';
import { isNotStarted, isOutright } from '@/line/game_facts';
import { isScore } from '@/line/live_game';
import { getSportOptionFromId } from '@/line/tables/sports';
import { canFollowMatches } from '@/platform/notification_support';
import { FOOTBALL } from '@/values/sport_ids';
import { BroadcastProvider } from '../../broadcast/broadcast_provider';
import { animationSettings } from '../statistics/animation_settings';

const canShowGameAnimation = ({ sportId, type }: GameCardModel): boolean =>
  type === GameTypeEnum.live && getSportOptionFromId(sportId).animationAvailable;

export const canAnimate = (game: GameCardModel): boolean =>
  canShowGameAnimation(game) && !isOutright(game) && animationSettings().apiUrl !== '';

/** Of a game in play: whether there is anything to see of it beside its score. */
export const useHasStatistics = (game: GameCardModel): boolean =>
  useProvider(
    BroadcastProvider,
    ({ getStreamConfig }) =>
      game.isLive &&
      !isNotStarted(game) &&
      (game.sportId === FOOTBALL || canAnimate(game) || getStreamConfig(game.id) !== undefined),
  );

/**
 * Both have to agree: the game's own flag and the switch for the whole app.
 */
export const hasStatisticsPage = ({ isStatAvailable }: GameCardModel): boolean =>
  isStatAvailable && CMSConfig.statisticsEnable;

/** "Interrupted: rain · Matchday 34". The score stands above already. */
export const utilityText = ({ addInfoName, textInfo }: GameCardModel): string =>
  [textInfo && !isScore(textInfo) && textInfo, addInfoName].filter(Boolean).join(' · ');

/**
 * True as soon as one thing can stand in the bar. A `textInfo` that is just a score is dropped by
 * `utilityText`, so with no `addInfoName` it doesn't bring up the bar by itself.
 */
export const hasUtilityBar = (game: GameCardModel): boolean =>
  utilityText(game) !== '' ||
  canFollowMatches() ||
  showChat() ||
  hasStatisticsPage(game) ||
  isSportcastBetBuilderAvailable(game);

/** The height of the bar: what lies below it comes to rest under it. */
export const utilityHeight = (game: GameCardModel, hasArrow: boolean): number =>
  (hasUtilityBar(game) ? 40 : 0) + (hasArrow ? 14 : 0);
