import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon, type IconName } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import styles from './side_button_widget.module.css';

interface SideButtonWidgetProps {
  icon: IconName;
  /** Says what the button opens. */
  label: string;
  /** 0 shows no number. */
  count?: number;
  /** The rounded corners; the other side lies against the edge of the screen. */
  side?: 'all' | 'left' | 'right' | 'top' | 'bottom';
  /** In the colours of a slip with something on it. */
  isActive?: boolean;
  onTap?: () => unknown;
  'data-testid'?: string;
}

const cornerText = (count: number): string => (count < 100 ? String(count) : '99+');

/** A square button at the edge of a page. */
export const SideButtonWidget = ({
  icon,
  label,
  count = 0,
  side = 'all',
  isActive = false,
  onTap,
  ...rest
}: SideButtonWidgetProps) => (
  <BlinkWell
    {...rest}
    className={`${styles.button} ${styles[side]}`}
    data-active={isActive}
    label={count ? `${label}, ${count}` : label}
    isEnabled={onTap !== undefined}
    onTap={onTap}
  >
    <Icon name={icon} size={20} />
    {count > 0 && (
      // A new number comes in anew, so that it is noticed.
      <Text key={count} style="btnBTabActive11_16" className={styles.count} dir="ltr">
        {cornerText(count)}
      </Text>
    )}
  </BlinkWell>
);
