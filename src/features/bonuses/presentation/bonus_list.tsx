/*
 * Builds the lists of casino and sport bonuses, with what stands in for them while they load or
 * when there is nothing to show. CasinoBonuses and SportsBook each select one answer from
 * BonusesProvider and hand it to RewardList. RewardList passes it to KeptSums together with a
 * skeleton and an empty page, and lays out the items it gets back in a LongList. The free spin
 * tabs use the same RewardList with their own card.
 */
import type { ReactNode } from 'react';
import { UserProvider } from '@/account/user_provider';
import { EmptySection } from '@/components/common/empty_section';
import type { Loadable } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { KeptSums } from '@/features/profile/shared/kept_sums';
import { type BonusIds, bonusKey } from '../domain/bonus_model';
import { BonusesProvider } from '../domain/bonuses_provider';
import { RewardCard } from '../shared/reward_card';
import { BonusCard } from './bonus_card';
import styles from './bonuses.module.css';

/**
 * Has two meanings: a player who may have bonuses reads that there are none now, another that
 * bonuses aren't available to them. BonusesPage shows it directly for the second case.
 */
export function EmptyBonusesPage() {
  const tr = useTr();
  const isAllowed = useProvider(UserProvider, ({ userModel }) => userModel.isBonusAllowed);
  return isAllowed ? (
    <EmptySection
      picture="ticket"
      title={tr('BONUSES.EMPTY_PAGE.TITLE')}
      description={tr('BONUSES.EMPTY_PAGE.SUB_TITLE')}
    />
  ) : (
    <EmptySection picture="ticket" title={tr('DEEP_LINK_INFO.TITLE.BONUSES_NOT_AVAILABLE')} />
  );
}

/**
 * Widths in pixels of the grey blocks: `name` for the head, `rows` for the values beside the
 * labels. `name` is also the React key of the card, so no two entries may share it.
 */
const CARDS = [
  { name: 150, rows: [64, 110, 72, 76] },
  { name: 110, rows: [72, 96, 72, 76] },
  { name: 132, rows: [60, 104, 72, 76] },
];

/**
 * Copies the shape of a bonus card: a head, four rows with a label of 56 and a value, and a block
 * 40 high where the buttons go. Free spins load behind the same skeleton.
 */
export const CardsSkeleton = () => (
  <SkeletonArea>
    <div className={styles.cards}>
      {CARDS.map(({ name, rows }) => (
        <RewardCard key={name}>
          <div className={styles.head}>
            <SkeletonBlock width={name} height={16} />
          </div>
          {rows.map((width, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the rows never move
            <div key={i} className={styles.head}>
              <SkeletonBlock width={56} height={12} />
              <SkeletonBlock width={width} height={12} />
            </div>
          ))}
          <SkeletonBlock height={40} radius={8} />
        </RewardCard>
      ))}
    </div>
  </SkeletonArea>
);

interface RewardListProps<T> {
  /**
   * The whole loadable answer and not just its items, since KeptSums has to choose between
   * skeleton, empty page and list.
   */
  answer: Loadable<readonly T[]>;
  /** About how high a card is. */
  height: number;
  /**
   * Turns one item into its card. The list takes its keys from the ids through bonusKey, so the
   * card needs no key of its own.
   */
  children: (one: T) => ReactNode;
}

/** Bonuses or free spins of one kind. */
export const RewardList = <T extends BonusIds>({ answer, height, children }: RewardListProps<T>) => (
  <div className={styles.list}>
    <KeptSums answer={answer} skeleton={<CardsSkeleton />} empty={<EmptyBonusesPage />}>
      {(all) => (
        <LongList items={all} keyOf={bonusKey} height={height} gap={8}>
          {children}
        </LongList>
      )}
    </KeptSums>
  </div>
);

/**
 * The hook runs inside the JSX but on every render and without a condition, which keeps the order
 * of hooks stable.
 */
export const CasinoBonuses = () => (
  <RewardList answer={useProvider(BonusesProvider, ({ casinoBonuses }) => casinoBonuses)} height={280}>
    {(bonus) => <BonusCard bonus={bonus} />}
  </RewardList>
);

/**
 * The same card as for the casino, with a lower estimate of its height: 240 against 280.
 */
export const SportsBook = () => (
  <RewardList answer={useProvider(BonusesProvider, ({ sportBonuses }) => sportBonuses)} height={240}>
    {(bonus) => <BonusCard bonus={bonus} />}
  </RewardList>
);
