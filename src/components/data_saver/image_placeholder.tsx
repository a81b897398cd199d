/*
 * Shows one of a fixed set of line drawings, followed by a title if there is one. The drawing is
 * hidden from screen readers, so the title is all they get.
 */
import { Text } from '../text/text';
import styles from './image_placeholder.module.css';

/**
 * The `drawing` prop takes its type from these keys. The paths count in the 24 by 24 units of the
 * `viewBox`.
 */
const drawings = {
  banner: 'M3 6h18v12H3zM3 15l5-5 4 4 3-3 6 5M15.500 9.500h.01',
  slots: 'M4 5h16v14H4zM9.300 5v14M14.700 5v14M4 12h16',
  tournament: 'M8 4h8v6a4 4 0 0 1-8 0zM8 6H5a3 3 0 0 0 3 4M16 6h3a3 3 0 0 1-3 4M12 14v4M8 20h8',
};

interface ImagePlaceholderProps {
  drawing: keyof typeof drawings;
  title?: string;
  /** The drawing is no larger than this. */
  size?: number;
}

/** Fills its box. */
export const ImagePlaceholder = ({ drawing, title, size = 100 }: ImagePlaceholderProps) => (
  <span className={styles.box}>
    <svg viewBox="0 0 24 24" className={styles.drawing} style={{ maxBlockSize: size }} aria-hidden="true">
      <path d={drawings[drawing]} />
    </svg>
    {title && (
      <Text style="bodyM12_16" maxLines={2} className={styles.title} dir="auto">
        {title}
      </Text>
    )}
  </span>
);
