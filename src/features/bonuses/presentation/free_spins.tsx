/*
 * Splits free spins into two tabs, those to claim and those already activated, each a RewardList
 * of FreeSpinCard. Titles, badge counts and lists are all given in the same order, new ones first,
 * and have to stay so.
 */
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { BonusesProvider } from '../domain/bonuses_provider';
import { TwoTabs } from '../shared/two_tabs';
import { RewardList } from './bonus_list';
import { FreeSpinCard } from './free_spin_card';

/**
 * Estimated height of a card, shared by both tabs. It is well above that of a bonus card because
 * the game is drawn over the rows.
 */
const HEIGHT = 480;

/** Free spins to claim, and those that can be played. */
export function FreeSpins() {
  const tr = useTr();
  const fresh = useProvider(BonusesProvider, ({ newFreeSpins }) => newFreeSpins);
  const activated = useProvider(BonusesProvider, ({ activatedFreeSpins }) => activatedFreeSpins);
  // Counts 0 while there is no data yet. Only the new spins get a count, as the activated ones
  // have nothing left to claim.
  const count = useProvider(BonusesProvider, ({ newFreeSpins }) => newFreeSpins.data?.length ?? 0);
  return (
    <TwoTabs
      name="free_spins.tab"
      titles={[tr('BONUSES.FILTERS_PAGE.NEW'), tr('BONUSES.FILTERS_PAGE.ACTIVATED')]}
      badgeCounts={[count, 0]}
    >
      <RewardList answer={fresh} height={HEIGHT}>
        {(spins) => <FreeSpinCard spins={spins} />}
      </RewardList>
      <RewardList answer={activated} height={HEIGHT}>
        {(spins) => <FreeSpinCard spins={spins} />}
      </RewardList>
    </TwoTabs>
  );
}
