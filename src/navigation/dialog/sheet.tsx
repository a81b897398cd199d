import { type ReactNode, type TouchEvent, type UIEvent, useRef } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { useTr } from '@/components/use_tr';
import { glide } from '@/platform/motion';
import type { SheetLook } from '../page_stack';
import { rise } from './come_up';
import { Outside } from './outside';
import styles from './sheet.module.css';

interface SheetProps {
  children: ReactNode;
  look: SheetLook;
  /** Asks to close; answers whether it did. */
  onClose: () => Promise<boolean>;
}

/**
 * A sheet follows the finger as the browser scrolls: the sheet is the lower end of a scroller, and its upper end, where
 * the sheet is out of sight, is the other place to come to rest.
 */
export function Sheet({ children, look, onClose }: SheetProps) {
  const tr = useTr();
  const scrim = useRef<HTMLDivElement>(null);
  const isSwiped = useRef(false);
  /** Whoever stays isn't asked again on the sheet's way back. */
  const isAsked = useRef(false);
  const {
    isDismissible = true,
    isDraggable = true,
    isFullHeight = false,
    ground = 'background',
    label,
  } = look;

  const onScroll = async ({ target, currentTarget: scroller }: UIEvent<HTMLDivElement>) => {
    const sheet = scroller.firstElementChild;
    // Scrolling inside the sheet is heard here, too.
    if (target !== scroller || !sheet || !scrim.current) return;
    // What is brought into view, by a screen reader or for the on-screen keyboard, must not take the sheet away.
    if (!isSwiped.current) {
      scroller.scrollTop = 0;
      return;
    }
    const shown = 1 + scroller.scrollTop / sheet.clientHeight;
    scrim.current.style.opacity = shown > 0.99 ? '' : String(shown);
    if (shown >= 0.01) isAsked.current = false;
    else if (!isAsked.current) {
      isAsked.current = true;
      if (!(await onClose())) scroller.scrollTo({ top: 0, behavior: glide() });
    }
  };

  const swipe = () => {
    isSwiped.current = true;
  };
  const touch = ({ currentTarget }: TouchEvent<HTMLDivElement>) => {
    // Another finger can come down while the sheet still follows the last one.
    if (currentTarget.scrollTop > -1) isSwiped.current = false;
  };

  return (
    <>
      <div ref={scrim} className={styles.scrim} />
      <div
        className={styles.scroller}
        data-draggable={isDraggable}
        onScroll={onScroll}
        onTouchStart={touch}
        onTouchMove={swipe}
        onWheel={swipe}
      >
        <dialog
          open
          ref={rise}
          tabIndex={-1}
          aria-modal
          aria-label={label ?? tr('NAVIGATION.SHEET')}
          className={`${styles.sheet} ${styles[ground]}`}
          data-full={isFullHeight}
        >
          {/* The only way out for who can't swipe, where a sheet has no other and the phone no back button. */}
          {isDraggable && (
            <BlinkWell className={styles.grip} label={tr('NAVIGATION.CLOSE')} onTap={onClose} />
          )}
          <div className={styles.content}>{children}</div>
        </dialog>
        <Outside className={styles.outside} onTap={isDismissible ? onClose : undefined} />
      </div>
    </>
  );
}
