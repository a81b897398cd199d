import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { GameCardModel } from '@/line/game_card_model';
import { hasTwoSides } from '@/line/game_facts';
import styles from './score_head.module.css';

interface ScoreHeadProps {
  game: GameCardModel;
  labelKey: string;
}

/** What has been scored, where there is no other side to stand against. */
export function ScoreHead({ game, labelKey }: ScoreHeadProps) {
  const tr = useTr();
  if (hasTwoSides(game) || !game.score1) return null;
  return (
    <Text style="bodyS13_16" color="textSoft" className={styles.head}>
      {tr(labelKey)} <b>{game.score1}</b>
    </Text>
  );
}
