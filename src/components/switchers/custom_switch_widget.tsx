import type { ReactNode } from 'react';
import { BlinkWell } from '../buttons/blink_well';
import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import styles from './custom_switch_widget.module.css';

interface CustomSwitchWidgetProps {
  value: boolean;
  /** The switch moves once its owner has changed the value. */
  onChanged: (value: boolean) => unknown;
  title: string;
  /** The title is only said: something beside the switch shows it. */
  isTitleHidden?: boolean;
  isEnabled?: boolean;
  leading?: ReactNode;
  trailing?: ReactNode;
  /** The thumb carries a check mark or a cross. */
  showIcon?: boolean;
}

export const CustomSwitchWidget = ({
  value,
  onChanged,
  title,
  isTitleHidden = false,
  isEnabled = true,
  leading,
  trailing,
  showIcon = false,
}: CustomSwitchWidgetProps) => (
  <BlinkWell
    isSmall
    className={styles.row}
    role="switch"
    aria-checked={value}
    label={isTitleHidden ? title : undefined}
    isEnabled={isEnabled}
    onTap={() => onChanged(!value)}
    data-testid={`CustomSwitchWidget_${title}_(isEnabled=${value})`}
  >
    {leading}
    {!isTitleHidden && (
      <Text style="bodyR14" className={styles.title}>
        {title}
      </Text>
    )}
    <span className={styles.track}>
      <span className={styles.thumb}>{showIcon && <Icon name={value ? 'check' : 'close'} size={14} />}</span>
    </span>
    {trailing}
  </BlinkWell>
);
