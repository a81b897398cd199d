import { GameTime } from '@/components/match/game_time';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { GameCardModel } from '@/line/game_card_model';
import styles from './score_head.module.css';

interface ScoreHeadProps {
  game: GameCardModel;
  labelKey: string;
}

/** How far a game is and what has been scored, where there is no other side to stand against. */
export function ScoreHead({ game, labelKey }: ScoreHeadProps) {
  const tr = useTr();
  if (game.team2Id !== 0) return null;
  return (
    <div className={styles.head}>
      <GameTime model={game} style="bodyM14_16" />
      {game.score1 && (
        <Text style="bodyS13_16" color="textSoft">
          {tr(labelKey)} <b>{game.score1}</b>
        </Text>
      )}
    </div>
  );
}
