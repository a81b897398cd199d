/*
 * Lists the selections for a bet that holds them all together, one entry for a plain selection and
 * one card for several builder legs of the same game. The coupon's selections are grouped first,
 * then the groups are split into those of the bet being edited and those added since, with a
 * divider when both exist. If some bet has the counter-offer switch on, plain rows also get a
 * field for the odds asked for.
 */
import { isBuilderLeg } from '@/bets/bet_selection';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { groupBy } from '@/values/group_by';
import { selectionKey } from '../domain/bet_event_details';
import type { Selections } from '../domain/selection_list';
import { CouponProvider } from '../shared/coupon_provider';
import { OfferField } from '../stakes/stake_field';
import { StakesProvider } from '../stakes/stakes_provider';
import { BetBuilderSelectionsCard } from './bet_builder_selections_card';
import { SelectionRow } from './selection_row';
import styles from './selections_list.module.css';
import { SlipItem } from './slip_item';

/** The legs of each game's bet builder together, then all others. */
function grouped(selections: Selections): Selections[] {
  // Legs 1 and 2 of game 7 with a plain selection 3 between them come out as [[1, 2], [3]]:
  // builder groups move to the front, whatever their place on the slip.
  const legs = groupBy(selections.filter(isBuilderLeg), ({ gameId }) => gameId);
  const rest = selections.filter((selection) => !isBuilderLeg(selection)).map((selection) => [selection]);
  return [...legs.values(), ...rest];
}

/** The selections of a bet that holds them all. Those of a placed bet that is being edited come first. */
export function EventSelectionsList() {
  const tr = useTr();
  const selections = useProvider(CouponProvider, ({ selectedEvents }) => selectedEvents);
  // The bet for which the player asks for other odds, if there is one.
  const bet = useProvider(StakesProvider, ({ bets }) =>
    bets.find(({ on }) => on.has('counterOfferSwitcher')),
  );
  // Undefined when no bet is being edited. Then no group passes the test below, and all of them
  // land in `added`, without a divider.
  const oldIds = useProvider(CouponProvider, ({ editBet }) => editBet?.eventIds);
  const groups = grouped(selections);
  // One new leg is enough to make a builder group count as added, since its card can't be split
  // across the divider.
  const old = groups.filter((group) => group.every(({ eventId }) => oldIds?.includes(eventId)));
  const added = groups.filter((group) => !old.includes(group));
  // `following` reaches plain rows only. Builder cards and the old groups keep 0, so `SlipItem`
  // draws their content at once.
  const entry = (group: Selections, following = 0) => {
    const [first] = group;
    if (!first) return null;
    if (group.length > 1) {
      return (
        <SlipItem key={`game:${first.gameId}`}>
          <BetBuilderSelectionsCard selections={group} isCombined />
        </SlipItem>
      );
    }
    return (
      <SlipItem key={selectionKey(first)} id={first.eventId} following={following}>
        <SelectionRow selection={first} isCombined>
          {bet && (
            <div className={styles.offer}>
              <OfferField bet={bet} selection={first} />
            </div>
          )}
        </SelectionRow>
      </SlipItem>
    );
  };
  // Counted from the end of the added groups: of 15, the first gets 14 and starts empty, the last
  // gets 0 and is drawn straight away.
  return (
    <>
      {old.map((group) => entry(group))}
      {old.length > 0 && added.length > 0 && (
        <li className={styles.divider}>
          <Text style="bodyM14" color="warning">
            {tr('COUPON.NEW_EVENTS_DIVIDER.TITLE')}
          </Text>
        </li>
      )}
      {added.map((group, index) => entry(group, added.length - 1 - index))}
    </>
  );
}
