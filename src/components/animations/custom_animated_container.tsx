import { Children, type ReactNode } from 'react';
import { CustomAnimatedClipRect } from './custom_animated_clip_rect';
import styles from './custom_animated_container.module.css';

interface CustomAnimatedContainerProps {
  children: ReactNode;
  /** Which of the blocks is shown. */
  index: number;
}

/** Folds one block away, then unfolds the next. */
export const CustomAnimatedContainer = ({ children, index }: CustomAnimatedContainerProps) =>
  Children.map(children, (child, i) => (
    <CustomAnimatedClipRect isOpen={i === index} className={styles.block}>
      {child}
    </CustomAnimatedClipRect>
  ));
