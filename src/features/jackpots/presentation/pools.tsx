/*
 * Draws a jackpot's pools, the first one large and the others as cards, and asks the provider for
 * further data about them. That data decides whether a pool gets an info button, which opens a
 * sheet with the details. The order is that of `pools`; nothing is sorted here.
 */
import { useEffect } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import type { JackpotModel, Pool } from '../data/jackpot_model';
import { JackpotsProvider } from '../domain/jackpots_provider';
import { JackpotAmount } from './jackpot_amount';
import { JackpotPoolInfoWidget } from './pool_info';
import styles from './pools.module.css';

interface PoolProps {
  jackpot: JackpotModel;
  pool: Pool;
  /** Without it there is nothing more to tell. */
  onInfoTap?: (() => unknown) | undefined;
}

/**
 * The pool's name is part of the label, so that several such buttons on a page can be told apart
 * by a screen reader.
 */
function InfoButton({ pool, onInfoTap }: Pick<PoolProps, 'pool' | 'onInfoTap'>) {
  const tr = useTr();
  if (!onInfoTap) return null;
  return (
    <BlinkWell
      isSmall
      className={styles.info}
      label={`${tr('JACKPOT.POOL.INFO.TITLE')}: ${pool.displayName}`}
      onTap={onInfoTap}
    >
      <Icon name="info" size={20} />
    </BlinkWell>
  );
}

/** The pool that leads. */
const MegaJackpotAmount = ({ jackpot, pool, onInfoTap }: PoolProps) => (
  <div className={styles.mega}>
    {pool.displayName && (
      <span className={styles.megaName}>
        <Text as="h3" style="bodyS14" dir="auto">
          {pool.displayName}
        </Text>
        <InfoButton pool={pool} onInfoTap={onInfoTap} />
      </span>
    )}
    {pool.collectedAmount !== 0 && (
      <Text style="headingS32_40" className={styles.amount}>
        <JackpotAmount jackpot={jackpot} value={pool.collectedAmount} />
      </Text>
    )}
  </div>
);

/**
 * An amount of 0 is left out, as in the leading pool. Unlike there, the info button doesn't depend
 * on the pool having a name.
 */
const JackpotPoolCard = ({ jackpot, pool, onInfoTap }: PoolProps) => (
  <div className={styles.pool}>
    <Text as="h3" style="bodyM12_16" maxLines={3} dir="auto" className={styles.name}>
      {pool.displayName}
    </Text>
    {pool.collectedAmount !== 0 && (
      <Text style="bodyB16_24">
        <JackpotAmount jackpot={jackpot} value={pool.collectedAmount} />
      </Text>
    )}
    <InfoButton pool={pool} onInfoTap={onInfoTap} />
  </div>
);

/** All pools of a jackpot, the leading one first. */
export function Pools({ jackpot }: { jackpot: JackpotModel }) {
  // Taken whole, without a selector, because the render below asks `minBetOf` for each pool and
  // has to do so again when the provider changes.
  const provider = useProvider(JackpotsProvider);
  const { key, pools } = jackpot;
  // Depends on the object and not just its key, so a replaced jackpot is asked about again.
  // Whatever the call returns is handed to React as the cleanup.
  useEffect(() => provider.getJackpotPoolMetaData(jackpot), [provider, jackpot]);
  return pools.map((pool, i) => {
    // Chosen by position alone: with three pools, index 0 is the large one and 1 and 2 are cards.
    const View = i === 0 ? MegaJackpotAmount : JackpotPoolCard;
    const openInfo = () =>
      MainNavigator.showBlurredBottomSheet(<JackpotPoolInfoWidget jackpotKey={key} poolId={pool.id} />);
    // Only null withholds the button; a smallest bet of 0 is a known value and keeps it.
    return (
      <View
        key={pool.id}
        jackpot={jackpot}
        pool={pool}
        onInfoTap={provider.minBetOf(key, pool.id) === null ? undefined : openInfo}
      />
    );
  });
}
