/*
 * Draws one runner's number: beside the silks in horse racing, and in other sports as a label that
 * carries the coat as a data attribute. The race selection found by the runner's name supplies
 * both the number and the silks.
 */
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import type { EventModel } from '@/line/event_model';
import { isHorseRacingSport } from '@/line/game_facts';
import { GreyhoundIconManager } from '@/line/tables/racing';
import { GameViewProvider } from '../presentation/game_view_provider';
import { numberOf } from './race_markets';
import styles from './runner_badge.module.css';
import { Silks } from './silks';

interface RunnerBadgeProps {
  runner: EventModel;
  sportId: number;
}

/** A runner's number, with the silks of a horse or in the coat of a greyhound's trap. */
export function RunnerBadge({ runner, sportId }: RunnerBadgeProps) {
  const details = useProvider(GameViewProvider, (view) => view.getRaceSelectionByName(runner.name));
  // With `||`, a `runnerNum` of 0 or an empty one falls through to `numberOf`, just as a missing
  // selection does. Before there is a game, `numberOf` gets an empty market.
  const number = useProvider(
    GameViewProvider,
    ({ game }) => details?.runnerNum || numberOf(runner, game?.market ?? []),
  );
  if (!isHorseRacingSport(sportId)) {
    const coat = GreyhoundIconManager.getIcon(number, runner.regionId) ?? undefined;
    return (
      <Text style="bodyS13_16" className={styles.trap} data-coat={coat}>
        {number}
      </Text>
    );
  }
  return (
    <>
      <Text style="bodyS13_16" className={styles.number}>
        {number}
      </Text>
      <Silks src={details?.jockeyColours} size={20} />
    </>
  );
}
