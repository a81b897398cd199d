/*
 * Draws one tappable line of a menu, with a divider above it and an optional count beside its
 * title. Props that MenuRow doesn't use itself go on to BlinkWell, which is how a row gets its
 * `onTap`.
 */
import type { ComponentProps } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { FadingDivider } from '@/components/common/divider_widget';
import { Icon, type IconName } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import styles from './account_menu.module.css';

interface MenuRowProps extends Omit<ComponentProps<typeof BlinkWell>, 'children' | 'title'> {
  icon: IconName;
  /** The key of a text. */
  title: string;
  /** How much is new; 0 shows nothing. */
  count?: number;
  end?: IconName;
}

/**
 * `className` follows the spread, so a class from the caller is replaced by the row's own.
 */
export const MenuRow = ({ icon, title, count, end, ...well }: MenuRowProps) => (
  <div className={styles.line}>
    <FadingDivider />
    <BlinkWell {...well} className={styles.row}>
      <Icon name={icon} />
      <Text style="bodyM14_16">{useTr()(title)}</Text>
      <Count of={count} />
      {end && <Icon name={end} size={20} />}
    </BlinkWell>
  </div>
);

/**
 * A missing count becomes 0, and 0 or less gives `false`, which React renders as nothing.
 */
export const Count = ({ of = 0 }: { of?: number }) =>
  of > 0 && (
    <Text style="bodyS12_16" className={styles.count}>
      {of}
    </Text>
  );
