/*
 * Frames the advice carousel for the event page and passes its props on unchanged; the fixed place
 * 'page' decides which marketing data goes with a selection taken here.
 */
import type { GameCardModel } from '@/line/game_card_model';
import type { ShownInsight } from './bet_insight';
import styles from './rocket_bet_game_view.module.css';
import { RocketBetCarouselWidget } from './rocket_bet_widget';

interface RocketBetGameViewProps {
  game: GameCardModel;
  advice: readonly ShownInsight[];
  isBlocked: boolean;
}

/** The advice under a market of the event page. */
export const RocketBetGameView = (props: RocketBetGameViewProps) => (
  <div className={styles.page}>
    <RocketBetCarouselWidget {...props} place="page" />
  </div>
);
