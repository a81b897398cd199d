import { BlinkWell } from '@/components/buttons/blink_well';
import { Spinner } from '@/components/common/spinner';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { GamePicture } from '../shared/game_picture';
import styles from './game_cover.module.css';

interface GameCoverProps {
  name: string;
  icon: string;
  onLeave: () => void;
  /** Only once it takes long. */
  onAgain: (() => void) | undefined;
}

/** Until the game's page is there. */
export function GameCover({ name, icon, onLeave, onAgain }: GameCoverProps) {
  const tr = useTr();
  return (
    <div className={styles.cover}>
      {icon && <span className={styles.haze} style={{ backgroundImage: `url("${CSS.escape(icon)}")` }} />}
      <span className={styles.poster}>
        <GamePicture game={{ icon, name }} />
      </span>
      {onAgain ? (
        <>
          <Text style="bodyM14" role="status">
            {tr('CASINO.FRAME.SLOW')}
          </Text>
          <div className={styles.ways}>
            <BlinkWell className={styles.way} onTap={onLeave}>
              <Text style="btnS16">{tr('CASINO.FRAME.LEAVE')}</Text>
            </BlinkWell>
            <BlinkWell className={styles.way} onTap={onAgain}>
              <Text style="btnS16">{tr('CASINO.FRAME.LOAD_AGAIN')}</Text>
            </BlinkWell>
          </div>
        </>
      ) : (
        <Spinner size={32} />
      )}
    </div>
  );
}
