import { useState } from 'react';
import { Frame, type FrameProps } from './frame';
import styles from './frame.module.css';
import { useAccount } from './use_account';
import { WaitingFrame } from './waiting_frame';

interface PlayerFrameProps extends Omit<FrameProps, 'url'> {
  /** Asked once for each account: a new token of the same would load the page anew, in the middle of a round. */
  address: () => string;
  /** Without it the page is the same for everybody. */
  isPersonal?: boolean;
}

/** A page of others that knows who is there. It waits for the player's record, and begins anew with another wallet. */
export function PlayerFrame({ isPersonal = true, ...page }: PlayerFrameProps) {
  const account = useAccount();
  const player = isPersonal ? account : '';
  if (player !== null) return <Begun key={player} {...page} />;
  if (!page.cover) return <WaitingFrame />;
  return (
    <div className={styles.page}>
      <div className={styles.cover}>{page.cover(false)}</div>
    </div>
  );
}

function Begun({ address, ...page }: Omit<PlayerFrameProps, 'isPersonal'>) {
  const [url] = useState(address);
  return <Frame url={url} {...page} />;
}
