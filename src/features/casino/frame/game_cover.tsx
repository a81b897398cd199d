import { type ReactNode, useEffect } from 'react';
import { Spinner } from '@/components/common/spinner';
import { GamePicture } from '../games/game_picture';
import styles from './game_cover.module.css';

interface GameCoverProps {
  name: string;
  icon: string;
  isWaiting: boolean;
  /** Hears when the wait begins, and when the game can be tapped. */
  onWait: (isWaiting: boolean) => void;
  /** Below the picture. */
  children?: ReactNode;
}

/** Covers a game until its page is there. */
export function GameCover({ name, icon, isWaiting, onWait, children }: GameCoverProps) {
  useEffect(() => {
    if (!isWaiting) return;
    onWait(true);
    return () => onWait(false);
  }, [isWaiting, onWait]);
  return (
    <div className={styles.cover}>
      {icon && <span className={styles.haze} style={{ backgroundImage: `url("${CSS.escape(icon)}")` }} />}
      <span className={styles.poster}>
        <GamePicture game={{ icon, name }} />
      </span>
      {isWaiting && <Spinner size={32} />}
      {children}
    </div>
  );
}
