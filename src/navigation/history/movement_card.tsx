import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Figures } from '@/components/text/figures';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { TimeSystem } from '@/core/time/time_system';
import { copy } from '../copy';
import styles from './movement_card.module.css';

interface MovementCardProps {
  title: string;
  note?: string;
  amount: number;
  /** In seconds since the epoch. */
  at: number;
  /** Left out where there is no more to see of the movement. */
  onTap?: () => unknown;
  /** Each a `<Fact>` or a `<CopiedFact>`. */
  children: ReactNode;
}

/** What has happened to a balance, be it of money, bonuses or points. */
export const MovementCard = ({ title, note, amount, at, onTap, children }: MovementCardProps) => (
  <article className={styles.item}>
    {onTap && <BlinkWell isCover label={note || title} onTap={onTap} />}
    <div className={styles.head}>
      <div>
        <span className={styles.kind}>
          <Text as="h3" style="headingS16_20" maxLines={3}>
            {title}
          </Text>
          {onTap && <Icon name="next" size={18} />}
        </span>
        {note && (
          <Text style="bodyR12_16" color="textSoft" maxLines={3} dir="auto">
            {note}
          </Text>
        )}
      </div>
      <div className={styles.sum}>
        <Text style="headingS16_20" color={amount > 0 ? 'success' : undefined}>
          <OwnMoney amount={amount} />
        </Text>
        <Text style="bodyR12_16" color="textSoft">
          <Figures>{TimeSystem.toTime(at)}</Figures>
        </Text>
      </div>
    </div>
    <dl className={styles.facts}>{children}</dl>
  </article>
);

export const Fact = ({ name, children }: { name: string; children: ReactNode }) => (
  <div className={styles.fact}>
    <Text as="dt" style="bodyR12_16" color="textSoft">
      {name}
    </Text>
    <dd>{children}</dd>
  </div>
);

interface CopiedFactProps {
  name: string;
  id: number | string;
  /** The key of what is said once it is copied. */
  said: string;
}

export const CopiedFact = ({ name, id, said }: CopiedFactProps) => (
  <Fact name={name}>
    <BlinkWell className={styles.copy} onTap={() => copy(String(id), said)}>
      <Icon name="copy" size={14} />
      <Text style="bodyR12_16">{id}</Text>
    </BlinkWell>
  </Fact>
);
