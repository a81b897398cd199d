import { useState } from 'react';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { useProvider } from '../use_provider';
import { Frame, type FrameProps } from './frame';
import styles from './frame.module.css';
import { useAccount } from './use_account';
import { WaitingFrame } from './waiting_frame';

interface PlayerFrameProps extends Omit<FrameProps, 'url' | 'onAgain' | 'isReady' | 'asksHost'> {
  /**
   * Asked once for each account, and whenever the page is loaded again. A new token alone doesn't load it anew: the
   * player may be in the middle of a round.
   */
  address: () => string;
  /** False for a page that is the same for everybody. */
  isPersonal?: boolean;
}

/** A page of others that knows the player. It waits for the player's record, and begins anew with another wallet. */
export function PlayerFrame({ isPersonal = true, ...page }: PlayerFrameProps) {
  const account = useAccount();
  const player = isPersonal ? account : '';
  // Each new session can bring a new token, and end the one before.
  const isRestored = useProvider(AppStateProvider, ({ isConnected }) => isConnected);
  if (player !== null) return <Begun key={player} isReady={isRestored || !isPersonal} {...page} />;
  if (!page.cover) return <WaitingFrame />;
  return (
    <div className={styles.page}>
      <div className={styles.cover}>{page.cover(false)}</div>
    </div>
  );
}

function Begun({ address, ...page }: Omit<PlayerFrameProps, 'isPersonal'> & Pick<FrameProps, 'isReady'>) {
  const [url, setUrl] = useState(address);
  return <Frame url={url} onAgain={() => setUrl(address())} {...page} />;
}
