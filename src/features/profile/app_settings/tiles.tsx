import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import styles from './tiles.module.css';

/** Settings that belong together. The title is a key. */
export const TilesSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={styles.section}>
    <Text as="h2" style="bodyS14" color="textSoft">
      {useTr()(title)}
    </Text>
    <div className={styles.tiles}>{children}</div>
  </section>
);

interface SettingsValueProps {
  /** The key of a text. */
  title: string;
  /** The value that holds now. */
  value?: string;
  /** What shows the value to who can't read it. */
  picture?: ReactNode;
  /** Undefined where there is nothing to choose. */
  onTap?: () => unknown;
}

/** One setting, and the way to change it. */
export const SettingsValue = ({ title, value, picture, onTap }: SettingsValueProps) => (
  <BlinkWell className={styles.tile} isEnabled={onTap !== undefined} onTap={onTap}>
    <Text style="bodyM14_16" color={onTap ? undefined : 'textSoft'}>
      {useTr()(title)}
    </Text>
    {picture}
    {value && (
      <Text style="bodyM14_16" color="textSoft">
        {value}
      </Text>
    )}
    {onTap && <Icon name="next" size={20} />}
  </BlinkWell>
);
