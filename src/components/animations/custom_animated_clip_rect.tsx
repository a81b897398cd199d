/*
 * Keeps its content mounted whether open or folded. The stylesheet can go by data-open, while
 * inert keeps the focus and taps out of what is folded away.
 */
import type { ReactNode } from 'react';
import styles from './custom_animated_clip_rect.module.css';

interface CustomAnimatedClipRectProps {
  isOpen: boolean;
  children: ReactNode;
  className?: string;
}

/** Unfolds a block, and folds it away. */
export const CustomAnimatedClipRect = ({ isOpen, children, className = '' }: CustomAnimatedClipRectProps) => (
  <div className={`${styles.clip} ${className}`} data-open={isOpen} inert={!isOpen}>
    <div>{children}</div>
  </div>
);
