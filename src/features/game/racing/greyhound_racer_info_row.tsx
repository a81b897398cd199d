/*
 * Draws one row for a runner: its badge, its name cut to one line, and its earlier odds. They are
 * asked for with `isHorseRace` false, so a last history entry equal to the present price stays in.
 */
import { Text } from '@/components/text/text';
import type { EventModel } from '@/line/event_model';
import { GREYHOUNDS } from '@/line/game_facts';
import styles from './greyhound_racer_info_row.module.css';
import { RacingPreviousOddsLabel } from './racing_previous_odds_label';
import { RunnerBadge } from './runner_badge';

/** A greyhound is known by its trap and the coat that belongs to it. */
export function GreyhoundRacerInfoRow({ runner }: { runner: EventModel }) {
  return (
    <div className={styles.row}>
      <RunnerBadge runner={runner} sportId={GREYHOUNDS} />
      <Text as="h4" style="bodyM14_24" maxLines={1} dir="auto" className={styles.name}>
        {runner.name}
      </Text>
      <RacingPreviousOddsLabel runner={runner} isHorseRace={false} />
    </div>
  );
}
