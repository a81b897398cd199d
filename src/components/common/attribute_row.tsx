import type { ReactNode } from 'react';
import { AttributeValueValueSkeleton } from '../skeleton/skeleton_pieces';
import { Figures } from '../text/figures';
import { Text } from '../text/text';
import styles from './attribute_row.module.css';

interface AttributeRowProps {
  /** In the row's own text style, unless it brings another. */
  title: ReactNode;
  value?: ReactNode;
  isLoading?: boolean;
  trailing?: ReactNode;
  showDivider?: boolean;
  /** Without space above and below. */
  isCompact?: boolean;
}

const BEGINS_WITH_NUMBER = /^\W*\d/;

/** A name and its value, which runs by its own direction. */
export const AttributeRow = ({
  title,
  value,
  isLoading = false,
  trailing,
  showDivider = false,
  isCompact = false,
}: AttributeRowProps) => (
  <div className={styles.row} data-divided={showDivider} data-compact={isCompact}>
    <Text style="bodyR13_16" color="textSoft" className={styles.title}>
      {title}
    </Text>
    {value !== undefined &&
      (isLoading ? (
        <AttributeValueValueSkeleton />
      ) : (
        <Text style="bodyR13_16" color="textSoft" maxLines={3} className={styles.value}>
          {typeof value === 'string' && BEGINS_WITH_NUMBER.test(value) ? (
            <Figures>{value}</Figures>
          ) : (
            <bdi>{value}</bdi>
          )}
        </Text>
      ))}
    {trailing}
  </div>
);
