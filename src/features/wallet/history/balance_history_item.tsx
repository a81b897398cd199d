import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Figures } from '@/components/text/figures';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { TimeSystem } from '@/core/time/time_system';
import { copy } from '@/navigation/copy';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './balance_history.module.css';
import type { BalanceHistoryModel } from './balance_history_model';

const TEXTS = 'WALLET.BALANCE_HISTORY.BALANCE_HISTORY_ITEM';

/** One movement. What is the sum of several leads to them. */
export function BalanceHistoryItem({ movement }: { movement: BalanceHistoryModel }) {
  const tr = useTr();
  const { documentTypeName, game, amount, created, documentId, transactionId } = movement;
  const title = game || documentTypeName;
  return (
    <article className={styles.item}>
      {movement.hasChildren && (
        <BlinkWell
          isCover
          label={title}
          onTap={() => MainNavigator.push('BetHistoryInfo', { documentId, title })}
        />
      )}
      <div className={styles.head}>
        <div>
          <span className={styles.kind}>
            <Text as="h3" style="headingS16_20" maxLines={1}>
              {documentTypeName}
            </Text>
            {movement.hasChildren && <Icon name="next" size={18} />}
          </span>
          {game && (
            <Text style="bodyR12_16" color="textSoft" maxLines={1}>
              {game}
            </Text>
          )}
        </div>
        <div className={styles.sum}>
          <Text style="headingS16_20" color={amount > 0 ? 'success' : undefined}>
            <OwnMoney amount={amount} />
          </Text>
          <Text style="bodyR12_16" color="textSoft">
            <Figures>{TimeSystem.toTime(created)}</Figures>
          </Text>
        </div>
      </div>
      <dl className={styles.facts}>
        <Copied name={tr(`${TEXTS}.DOCUMENT`)} id={documentId} said={`${TEXTS}.ID_IN_BUFFER`} />
        <Copied
          name={tr(`${TEXTS}.TRANSACTION`)}
          id={transactionId}
          said={`${TEXTS}.TRANSACTION_ID_IN_BUFFER`}
        />
        {movement.paymentSystemName && (
          <Fact name={tr(`${TEXTS}.PAYMENT`)}>
            <Text style="bodyR12_16" color="textSoft" maxLines={1}>
              {movement.paymentSystemName}
            </Text>
          </Fact>
        )}
        <Fact name={tr(`${TEXTS}.REMAINDER`)}>
          <Text style="bodyS12_16">
            <OwnMoney amount={movement.balance} />
          </Text>
        </Fact>
      </dl>
    </article>
  );
}

const Fact = ({ name, children }: { name: string; children: ReactNode }) => (
  <div className={styles.fact}>
    <Text as="dt" style="bodyR12_16" color="textSoft">
      {name}
    </Text>
    <dd>{children}</dd>
  </div>
);

interface CopiedProps {
  name: string;
  id: number;
  /** The key of what is said once it is copied. */
  said: string;
}

function Copied({ name, id, said }: CopiedProps) {
  return (
    <Fact name={name}>
      <BlinkWell className={styles.copy} onTap={() => copy(String(id), said)}>
        <Icon name="copy" size={14} />
        <Text style="bodyR12_16">{id}</Text>
      </BlinkWell>
    </Fact>
  );
}
