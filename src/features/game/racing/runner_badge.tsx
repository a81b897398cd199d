import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { NetworkImage } from '@/features/sportsbook/shared/widgets/network_image';
import { isHorseRacingSport } from '@/line/game_facts';
import { GameViewProvider } from '../presentation/game_view_provider';
import styles from './runner_badge.module.css';

interface RunnerBadgeProps {
  name: string;
  /** In the list, from 1: stands in for a number that no card tells. */
  place: number;
  sportId: number;
}

/** A runner's number, with the silks of a horse or in the coat of a greyhound's trap. */
export function RunnerBadge({ name, place, sportId }: RunnerBadgeProps) {
  const details = useProvider(GameViewProvider, (view) => view.getRaceSelectionByName(name));
  const number = details?.runnerNum || place;
  if (!isHorseRacingSport(sportId)) {
    return (
      <Text style="bodyS13_16" className={styles.trap} data-trap={number}>
        {number}
      </Text>
    );
  }
  return (
    <>
      <Text style="bodyS13_16" className={styles.number}>
        {number}
      </Text>
      {details?.jockeyColours && (
        <span className={styles.silks}>
          <NetworkImage src={details.jockeyColours} fallback={null} />
        </span>
      )}
    </>
  );
}
