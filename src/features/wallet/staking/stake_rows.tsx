/*
 * Holds the pieces that the staking views are put together from: rows of a title and a value, a
 * writer of token amounts, and a list with its skeleton and empty state. Amounts pass through
 * `useTokens`, which picks the wording for the kind of token and hides the number when asked to.
 * `StakeList` knows nothing of what its entries contain and leaves each card to the caller.
 */
import { Fragment, type ReactNode } from 'react';
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import type { KeptAnswer } from '@/core/orbel/kept_answer';
import { copy } from '@/navigation/copy';
import { spaceThousands, toMoney } from '@/values/money';
import styles from './stake.module.css';
import { StakeAndEarnProvider } from './stake_and_earn_provider';

interface StakeAndEarnRowProps {
  title: string;
  value: string;
  /** Beside the title: a percentage. */
  note?: string;
}

/**
 * The `bdi` elements keep the direction of numbers and units apart from the text around them, so a
 * right-to-left language doesn't reorder their signs. An empty `note` draws no span at all.
 */
export const StakeAndEarnRow = ({ title, value, note }: StakeAndEarnRowProps) => (
  <div className={styles.row}>
    <Text style="bodyR14" color="textSoft">
      {title}
      {note && (
        <span className={styles.note}>
          <bdi>{note}</bdi>
        </span>
      )}
    </Text>
    <Text style="bodyS14">
      <bdi>{value}</bdi>
    </Text>
  </div>
);

/** As many decimals as tokens have. What the back-end writes as a text, like a reward, may have more. */
const write = (amount: number | string): string =>
  spaceThousands(typeof amount === 'string' ? amount : toMoney(amount, CurrenciesConfig.shownDecimals()));

/** Writes amounts of tokens, with stars in their place while the player hides what they have. */
export function useTokens(): (amount: number | string, kind?: 'staked' | 'own') => string {
  const tr = useTr();
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  // Only the number gives way to stars; the unit from the translation stays. A number is first
  // brought to the shown decimals, while text goes to `spaceThousands` with the decimals it came
  // with. Without a `kind`, the amount is worded as staked tokens.
  return (amount, kind = 'staked') =>
    tr(kind === 'staked' ? 'STAKE_AND_EARN.STNVT_BALANCE.VALUE' : 'STAKE_AND_EARN.YOU_CAN_STAKE.VALUE', {
      balance: isIncognito ? '***' : write(amount),
    });
}

/** The number of the account, which a tap copies. */
export function ClientId({ id }: { id: string }) {
  // `id` is shown and copied as the same text; the second argument of `copy` is a translation key.
  const tr = useTr();
  return (
    <div className={styles.line}>
      <Text style="bodyR12_16" color="textSoft">
        {tr('STAKE_AND_EARN.HISTORY_CARD.CLIENT_ID')}
      </Text>
      <BlinkWell isSmall className={styles.copy} onTap={() => copy(id, 'STAKE_AND_EARN.COPY_FUNC')}>
        <Icon name="copy" size={14} />
        <Text style="bodyR12_16">{id}</Text>
      </BlinkWell>
    </div>
  );
}

export const Line = ({ title, value }: { title: string; value: string }) => (
  <div className={styles.line}>
    <Text style="bodyR12_16" color="textSoft">
      {title}
    </Text>
    <Text style="bodyR12_16">
      <bdi>{value}</bdi>
    </Text>
  </div>
);

interface StakeListProps<T> {
  answer: KeptAnswer<readonly T[]>;
  /**
   * Called from the button of the empty list, which is there only while nothing is staked.
   */
  onStake: () => void;
  /** The card of one entry. */
  children: (entry: T) => ReactNode;
}

/** What has been ordered or earned so far. */
export function StakeList<T>({ answer, onStake, children }: StakeListProps<T>) {
  const tr = useTr();
  // A balance that isn't known yet counts as 0. Until it is here, an empty list therefore invites
  // the player to stake; with 0.5 staked, it shows the 'STAKER' text and no button.
  const hasStaked = useProvider(StakeAndEarnProvider, ({ balance }) => (balance.data?.balance ?? 0) > 0);
  // Entries are keyed by their position. If a new one comes in at the top, each card is reused for
  // the entry that moved into its place, so cards should keep no state of their own: it would end
  // up beside another entry.
  return (
    <Kept
      answer={answer}
      skeleton={
        <SkeletonArea className={styles.skeleton}>
          <SkeletonBlock height={96} radius={12} />
          <SkeletonBlock height={96} radius={12} />
        </SkeletonArea>
      }
      empty={
        <EmptySection
          title={tr('STAKE_AND_EARN.EMPTY_LIST.TITLE')}
          description={tr(`STAKE_AND_EARN.EMPTY_LIST.${hasStaked ? 'STAKER' : 'SUB_TITLE'}`)}
        >
          {!hasStaked && <NorvoButton style="tinted" text={tr('STAKE_AND_EARN.STAKE_NOW')} onTap={onStake} />}
        </EmptySection>
      }
    >
      {(entries) =>
        entries.map((entry, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: entries have nothing of their own to be told apart by
          <Fragment key={i}>{children(entry)}</Fragment>
        ))
      }
    </Kept>
  );
}
