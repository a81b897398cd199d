import { isBuilderLeg } from '@/bets/bet_selection';
import { BetTypeEnum } from '@/bets/bet_types';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { type BetEventDetailsModel, selectionKey } from '../domain/bet_event_details';
import type { BetItemModel } from '../domain/bet_item';
import { groupBy, type Selections } from '../domain/selection_list';
import { CouponProvider } from '../shared/coupon_provider';
import { OfferField } from '../stakes/stake_field';
import { StakesProvider } from '../stakes/stakes_provider';
import { BetBuilderSelectionsCard } from './bet_builder_selections_card';
import { SelectionRow } from './selection_row';
import styles from './selections_list.module.css';

/** Says why a selection keeps the others from making one bet; undefined where it doesn't. */
export function useConflict() {
  const tr = useTr();
  const conflicts = useProvider(StakesProvider, (own) => own.conflicts);
  return (selection: BetEventDetailsModel): string | undefined => {
    const against = conflicts.get(selectionKey(selection));
    if (against === undefined) return selection.chainingNotAllowed ? tr('COUPON.ONLY_SINGLES') : undefined;
    const name = against?.title ?? tr('COUPON.UNKNOWN_PLACEHOLDER');
    return `${tr('COUPON.OUTCOME_CONFLICT_ALERT_TITLE')} ${name}`;
  };
}

/** The legs of each game's bet builder together, then all others. */
function grouped(selections: Selections): Selections[] {
  const legs = groupBy(selections.filter(isBuilderLeg), ({ gameId }) => gameId);
  const rest = selections.filter((selection) => !isBuilderLeg(selection)).map((selection) => [selection]);
  return [...legs.values(), ...rest];
}

/** The selections of a bet that holds them all. Those of a placed bet that is being edited come first. */
export function EventSelectionsList({ bet }: { bet?: BetItemModel }) {
  const tr = useTr();
  const selections = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents);
  const oldIds = useProvider(CouponProvider, ({ editBet }) => editBet?.eventIds);
  const conflictOf = useConflict();
  const old = selections.filter(({ eventId }) => oldIds?.includes(eventId));
  const added = selections.filter((selection) => !old.includes(selection));
  const canOffer = bet?.on.has('counterOfferSwitcher') && bet.betType !== BetTypeEnum.single;
  const row = (selection: BetEventDetailsModel) => (
    <SelectionRow key={selectionKey(selection)} selection={selection} conflict={conflictOf(selection)}>
      {canOffer && bet && <OfferField bet={bet} selection={selection} />}
    </SelectionRow>
  );
  return (
    <>
      {old.map(row)}
      {old.length > 0 && added.length > 0 && (
        <li className={styles.divider}>
          <Text style="bodyM14" color="warning">
            {tr('COUPON.NEW_EVENTS_DIVIDER.TITLE')}
          </Text>
        </li>
      )}
      {grouped(added).map((group) => {
        const [first] = group;
        if (!first) return null;
        return group.length > 1 ? (
          <li key={`game:${first.gameId}`}>
            <BetBuilderSelectionsCard selections={group} />
          </li>
        ) : (
          row(first)
        );
      })}
    </>
  );
}
