import { Spinner } from '@/components/common/spinner';
import { GamePicture } from '../games/game_picture';
import styles from './game_cover.module.css';

interface GameCoverProps {
  name: string;
  icon: string;
  isWaiting: boolean;
}

/** Covers a game until its page is there. */
export const GameCover = ({ name, icon, isWaiting }: GameCoverProps) => (
  <div className={styles.cover}>
    {icon && <span className={styles.haze} style={{ backgroundImage: `url("${CSS.escape(icon)}")` }} />}
    <span className={styles.poster}>
      <GamePicture game={{ icon, name }} />
    </span>
    {isWaiting && <Spinner size={32} />}
  </div>
);
