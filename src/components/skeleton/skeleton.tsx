import type { CSSProperties, ReactNode } from 'react';
import styles from './skeleton.module.css';

interface SkeletonBlockProps {
  /** Without it the shape is as wide as there is room. */
  width?: CSSProperties['width'];
  height: CSSProperties['height'];
  radius?: number;
  className?: string;
}

/** One grey shape. By itself it shimmers alone; in an area the shine passes over all shapes at once. */
export const SkeletonBlock = ({ width, height, radius = 3, className = '' }: SkeletonBlockProps) => (
  <span
    className={`${styles.block} ${className}`}
    style={{ width, height, borderRadius: radius }}
    aria-hidden="true"
  />
);

interface SkeletonAreaProps {
  children: ReactNode;
  className?: string;
}

/** Stands in for what is being loaded, and never makes a page longer than the screen. */
export const SkeletonArea = ({ children, className = '' }: SkeletonAreaProps) => (
  <div className={`${styles.area} ${className}`} aria-hidden="true" data-testid="skeleton">
    {children}
  </div>
);
