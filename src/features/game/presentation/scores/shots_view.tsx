import { Text } from '@/components/text/text';
import type { GameCardModel } from '@/line/game_card_model';
import { getAttempts } from '@/line/live_panels';
import { ScoreHead } from './score_head';
import styles from './shots_view.module.css';

/** Every attempt of one side, the ones to come too. */
export function ShotsView({ game }: { game: GameCardModel }) {
  return (
    <div className={styles.shots}>
      <ScoreHead game={game} labelKey="GAME_VIEW.POINTS" />
      <ol className={styles.attempts}>
        {getAttempts(game.liveEvents, game.info.totalAttempts).map(({ eventValue, isScored }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an attempt is its number
          <li key={index} className={styles.attempt}>
            <Text style="bodyS12_16" color="textSoft">
              {index + 1}
            </Text>
            {eventValue !== 0 && (
              <Text style="bodyS14_16" className={styles.value} data-scored={isScored}>
                {/* A miss is sent as 1. */}
                {eventValue === 1 ? 0 : eventValue}
              </Text>
            )}
          </li>
        ))}
      </ol>
    </div>
  );
}
