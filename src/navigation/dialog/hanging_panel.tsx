import { type CSSProperties, type ReactNode, useEffect } from 'react';
import { useClose } from '../route_context';
import styles from './hanging_panel.module.css';
import { Outside } from './outside';
import { takeFocus } from './take_focus';

export interface HangingPanelProps {
  /** Where the button stands that has opened it. */
  box: Pick<DOMRect, 'top' | 'left' | 'width' | 'height'>;
}

/**
 * Stands in the place of the button that has opened it, with room to hang something below. The whole page lies under a
 * blur, so the button is drawn again above it.
 */
export function HangingPanel({
  box: { top, left, width, height },
  label,
  children,
}: HangingPanelProps & { label: string; children: ReactNode }) {
  const close = useClose();
  // The bar moves when the phone is turned.
  useEffect(() => {
    const turned = new AbortController();
    screen.orientation?.addEventListener('change', () => close(), { signal: turned.signal });
    return () => turned.abort();
  }, [close]);
  return (
    <>
      <div className={styles.barrier} onTouchMove={() => close()}>
        <Outside className={styles.barrier} onTap={close} />
      </div>
      <dialog
        open
        ref={takeFocus}
        tabIndex={-1}
        aria-modal
        aria-label={label}
        className={styles.place}
        style={{ top, left, width, height, '--left': `${left}px`, '--width': `${width}px` } as CSSProperties}
      >
        {children}
      </dialog>
    </>
  );
}
