import { useRef } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { ValueNotifier } from '@/core/notifier';
import { MainNavigator } from '../main_navigator';
import styles from './smart_panel_button.module.css';

/** How much is new for the player: messages, notifications, bonuses and favourites together. */
export const newsCount = new ValueNotifier(0);

/** Drops a column of short ways: to the player's bets, to what is new, to help. */
export function SmartPanelButton() {
  const tr = useTr();
  const place = useRef<HTMLSpanElement>(null);
  const count = useNotifier(newsCount, ({ value }) => value);
  const open = () => {
    const box = place.current?.getBoundingClientRect();
    return box && MainNavigator.showDialog('SmartPanel', { box }, { isBare: true });
  };
  return (
    <span ref={place} className={styles.place}>
      <BlinkWell
        isSmall
        className={styles.button}
        aria-haspopup="dialog"
        label={tr('SMART_PANEL.TITLE', { count })}
        onTap={open}
      >
        <Icon name="more" size={20} />
        {count > 0 && (
          <Text style="bodyS10_16" className={styles.count}>
            {count}
          </Text>
        )}
      </BlinkWell>
    </span>
  );
}
