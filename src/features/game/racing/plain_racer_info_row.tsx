import { Text } from '@/components/text/text';
import type { EventModel } from '@/line/event_model';
import { isHorseRacingSport } from '@/line/game_facts';
import styles from './plain_racer_info_row.module.css';
import { RacingPreviousOddsLabel } from './racing_previous_odds_label';
import { RunnerBadge } from './runner_badge';

/** A greyhound is known by its trap and the coat that belongs to it, a trotter by its name alone. */
export function PlainRacerInfoRow({ runner, sportId }: { runner: EventModel; sportId: number }) {
  const isHorse = isHorseRacingSport(sportId);
  return (
    <div className={styles.row}>
      {!isHorse && <RunnerBadge runner={runner} sportId={sportId} />}
      <Text as="h4" style="bodyM14_24" maxLines={1} dir="auto" className={styles.name}>
        {runner.name}
      </Text>
      <RacingPreviousOddsLabel runner={runner} isHorseRace={isHorse} />
    </div>
  );
}
