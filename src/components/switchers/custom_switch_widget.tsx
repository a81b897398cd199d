import { type ReactNode, useState } from 'react';
import { BlinkWell } from '../buttons/blink_well';
import { Spinner } from '../common/spinner';
import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import styles from './custom_switch_widget.module.css';

interface CustomSwitchWidgetProps {
  value: boolean;
  /** The switch moves once its owner has changed the value. While this function runs, the switch shows that it waits. */
  onChanged: (value: boolean) => unknown;
  title: string;
  /** The title is only read out: something beside the switch shows it. */
  isTitleHidden?: boolean;
  /** The switch is no wider than its title, for a line with other things. */
  isNarrow?: boolean;
  isEnabled?: boolean;
  leading?: ReactNode;
  trailing?: ReactNode;
  /** The thumb carries a check mark or a cross. */
  showIcon?: boolean;
}

export function CustomSwitchWidget({
  value,
  onChanged,
  title,
  isTitleHidden = false,
  isNarrow = false,
  isEnabled = true,
  leading,
  trailing,
  showIcon = false,
}: CustomSwitchWidgetProps) {
  const [isWaiting, setWaiting] = useState(false);
  const change = async () => {
    setWaiting(true);
    try {
      await onChanged(!value);
    } finally {
      setWaiting(false);
    }
  };
  return (
    <BlinkWell
      isSmall
      className={`${styles.row} ${isTitleHidden || isNarrow ? '' : styles.wide}`}
      role="switch"
      aria-checked={value}
      label={isTitleHidden ? title : undefined}
      isEnabled={isEnabled}
      onTap={change}
      data-testid={`CustomSwitchWidget_${title}_(isEnabled=${value})`}
    >
      {leading}
      {!isTitleHidden && (
        <Text style="bodyR14" className={styles.title}>
          {title}
        </Text>
      )}
      <span className={styles.track}>
        <span className={styles.thumb}>
          {isWaiting ? (
            <Spinner size={14} />
          ) : (
            showIcon && <Icon name={value ? 'check' : 'close'} size={14} />
          )}
        </span>
      </span>
      {trailing}
    </BlinkWell>
  );
}
