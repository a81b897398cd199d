import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { copy } from '@/navigation/copy';
import styles from './reward.module.css';

interface BonusRowProps {
  title: string;
  /** The value; "-" without one. Numbers and sums go into `<Figures>`. */
  children?: ReactNode;
  /** Whether this is the row that matters most: its value is larger. */
  isMain?: boolean;
}

/** What something is, and its value at the other end: on cards and pages of bonuses, orders and requests. */
export const BonusRow = ({ title, children, isMain = false }: BonusRowProps) => (
  <div className={styles.row}>
    <Text style="bodyR13_16" color="textSoft">
      {title}
    </Text>
    <Text style={isMain ? 'bodyB16_24' : 'bodyR13_16'} className={styles.value}>
      {children || children === 0 ? children : '-'}
    </Text>
  </div>
);

interface CopiedRowProps {
  title: string;
  id: number | string;
  /** The key of what is said once it is copied. */
  said?: string;
}

/** A row with a number that players tell support: a tap copies it. */
export const CopiedRow = ({ title, id, said = 'BONUSES.BONUS_PAGE.BONUS_ID_IN_BUFFER' }: CopiedRowProps) => (
  <BonusRow title={title}>
    <BlinkWell isSmall className={styles.copy} onTap={() => copy(String(id), said)}>
      <Icon name="copy" size={16} />
      <Text style="bodyR13_16">{id}</Text>
    </BlinkWell>
  </BonusRow>
);
