import { type ReactNode, useRef } from 'react';
import type { SheetLook } from '@/navigation/page_stack';
import { useTr } from '../use_tr';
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
  const scroller = useRef<HTMLDivElement>(null);
  const {
    isDismissible = true,
    isDraggable = true,
    isFullHeight = false,
    ground = 'background',
    label,
  } = look;

  const onScroll = async () => {
    const { current } = scroller;
    const sheet = current?.firstElementChild;
    if (!current || !sheet) return;
    const shown = 1 + current.scrollTop / sheet.clientHeight;
    current.style.setProperty('--shown', String(shown));
    if (shown < 0.01 && !(await onClose())) current.scrollTo({ top: 0, behavior: 'smooth' });
  };

  return (
    <div
      ref={scroller}
      className={styles.scroller}
      data-draggable={isDraggable}
      onScroll={(event) => event.target === scroller.current && void onScroll()}
    >
      <dialog
        open
        aria-modal
        aria-label={label ?? tr('NAVIGATION.SHEET')}
        className={`${styles.sheet} ${styles[ground]}`}
        data-full={isFullHeight}
      >
        {isDraggable && <div className={styles.grip} />}
        <div className={styles.content}>{children}</div>
      </dialog>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: Escape does the same */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: Escape does the same */}
      <div className={styles.outside} onClick={isDismissible ? onClose : undefined} />
    </div>
  );
}
