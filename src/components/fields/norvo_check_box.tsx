import type { ReactNode } from 'react';
import type { ColorRole } from '@/theme/custom_colors';
import { colorOf } from '@/theme/theme_gen';
import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import styles from './norvo_check_box.module.css';

interface CheckProps {
  value: boolean;
  onChanged: (value: boolean) => void;
  isEnabled?: boolean;
  /** Whether the choice is right: the box judges nothing itself. */
  isValid?: boolean;
}

const Box = ({
  value,
  onChanged,
  isEnabled = true,
  isValid = true,
  label,
}: CheckProps & { label?: string }) => (
  <span className={styles.box}>
    <input
      type="checkbox"
      checked={value}
      onChange={() => onChanged(!value)}
      disabled={!isEnabled}
      aria-invalid={!isValid}
      aria-label={label}
      data-testid={`CustomCheckBox_(isSelected=${value})`}
    />
    <Icon name="check" size={16} />
  </span>
);

/** A box by itself. `label` says what it chooses to those who can't see what stands around it. */
export const NorvoCheckBox = (props: CheckProps & { label: string }) => <Box {...props} />;

interface NorvoCheckboxListTileProps extends CheckProps {
  /** May hold links: they open, and don't tick the box. */
  text: ReactNode;
  color?: ColorRole;
}

/** A box with its text, which takes the tap as well. */
export const NorvoCheckboxListTile = ({ text, color, ...check }: NorvoCheckboxListTileProps) => (
  // biome-ignore lint/a11y/noLabelWithoutControl: the box holds one
  <label className={styles.tile} style={{ color: color && colorOf(color) }}>
    <Box {...check} />
    <Text style="bodyR14_20">{text}</Text>
  </label>
);
