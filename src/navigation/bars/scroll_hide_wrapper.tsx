import { type ReactNode, useEffect, useState } from 'react';
import { useProviderItself } from '@/components/use_provider';
import { pause } from '@/values/pause';
import { PrimaryScrollHandlerProvider } from './primary_scroll_handler_provider';
import styles from './scroll_hide_wrapper.module.css';

interface ScrollHideWrapperProps {
  children: ReactNode;
  /** Milliseconds. */
  duration: number;
  isDisabled?: boolean;
  /** `fold` shrinks the bar where it stands; `drop` slides one at the bottom of the screen down. */
  transition?: 'fold' | 'drop';
}

/** A bar that makes room while the player scrolls into the content. */
export function ScrollHideWrapper({
  children,
  duration,
  isDisabled = false,
  transition = 'fold',
}: ScrollHideWrapperProps) {
  const handler = useProviderItself(PrimaryScrollHandlerProvider);
  const [isShown, setShown] = useState(handler.hideVisibility !== 'hidden');

  useEffect(() => {
    if (isDisabled) return;
    const move = (next: boolean) => {
      setShown(next);
      return pause(duration);
    };
    setShown(handler.hideVisibility !== 'hidden');
    return handler.subscribe({ hide: () => move(false), show: () => move(true) });
  }, [handler, isDisabled, duration]);

  const isHidden = !isShown && !isDisabled;
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the box only hears of the focus inside it
    <div
      className={styles[transition]}
      style={{ transitionDuration: `${duration}ms` }}
      data-hidden={isHidden}
      // Keys and screen readers still find a hidden bar, and it comes back for them.
      onFocus={() => void handler.showIfHidden()}
    >
      <div>{children}</div>
    </div>
  );
}
