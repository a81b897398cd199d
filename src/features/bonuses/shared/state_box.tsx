import { Icon, type IconName } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import type { ColorRole } from '@/theme/custom_colors';
import styles from './reward.module.css';

interface StateBoxProps {
  text: string;
  /** The colour of the text. The background is a thin veil of it. */
  color: ColorRole;
  icon?: IconName;
}

/** How far something has come: a bonus, a request, an order. */
export const StateBox = ({ text, color, icon }: StateBoxProps) => (
  <Text style="bodyS12_16" color={color} className={styles.state}>
    {icon && <Icon name={icon} size={14} />}
    <span>{text}</span>
  </Text>
);
