/*
 * Draws one row of a radio group and keeps no choice itself: the caller sets `isSelected` and
 * changes it on `onTap`. The shared input name makes the rows of one form a single group for the
 * browser.
 */
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import styles from './two_factor.module.css';

interface PeriodCheckLineWidgetProps {
  label: string;
  isSelected: boolean;
  onTap: () => void;
}

/** A radio button for one of several periods. */
export const PeriodCheckLineWidget = ({ label, isSelected, onTap }: PeriodCheckLineWidgetProps) => (
  <label className={styles.period}>
    <input type="radio" name="trusted-period" checked={isSelected} onChange={onTap} />
    <Text style="bodyR14">{label}</Text>
    {isSelected && <Icon name="check" size={20} />}
  </label>
);
