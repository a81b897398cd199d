/*
 * Puts the controls of one single under what it is staked on. The same desk of switches, figures,
 * notes and stake is built once and handed as children either to a plain selection row or to the
 * card for builder legs. Bet and parameters come from the stakes side, while the coupon's tab
 * tells whether other bets combine the selection too.
 */
import { useProvider } from '@/components/use_provider';
import { sidesText } from '@/core/language/sides';
import { getBetParameters } from '../domain/bet_figures';
import type { BetItemModel } from '../domain/bet_item';
import { spacedTitle } from '../domain/spaced_title';
import { CouponProvider } from '../shared/coupon_provider';
import { BetFiguresList } from '../stakes/bet_figures_list';
import { BetSwitchers } from '../stakes/bet_switchers';
import { OfferField, StakeField } from '../stakes/stake_field';
import { StakeKeptNote } from '../stakes/stake_kept_note';
import { StakesProvider } from '../stakes/stakes_provider';
import { BetBuilderSelectionsCard } from './bet_builder_selections_card';
import { SelectionRow } from './selection_row';
import styles from './single_bet_item_widget.module.css';

export interface SingleBetItemWidgetProps {
  bet: BetItemModel;
  /** There are other singles, which can have the same stake. */
  canCopy: boolean;
}

/** One single: its selection, or the legs of a bet builder, with its own stake. In a `SlipItem`. */
export function SingleBetItemWidget({ bet, canCopy }: SingleBetItemWidgetProps) {
  const parameters = useProvider(StakesProvider, (own) => own.parameters);
  // There, doubles and trebles hold the selection as well.
  const isCombined = useProvider(
    CouponProvider,
    ({ selectedCouponTab }) => selectedCouponTab.tabType === 'complexTab',
  );
  // Undefined for a bet without selections. The hooks above have run by then, so the early `return
  // null` further down keeps their order intact.
  const [selection] = bet.selections;
  const titles = bet.selections.map(({ title }) => spacedTitle(title ?? ''));
  const teams = selection && sidesText(selection.team1Name, selection.team2Name);
  // The titles of all legs, then the teams of the first one, with blanks dropped: titles "Draw"
  // and "" with teams "A, B" give "Draw, A, B". It goes to the stake field only when the stake can
  // be copied to other singles.
  const name = [...titles, teams].filter(Boolean).join(', ');
  // A free bet takes away the stake field, while the switches stay so that it can be turned off
  // again. A verdict on the selections turns the figures off but leaves the stake open to editing.
  const desk = (
    <div className={styles.desk}>
      <BetSwitchers bet={bet} />
      <BetFiguresList
        isSmall
        figures={getBetParameters(bet, parameters)}
        isOff={bet.selectionsVerdict !== null}
      />
      <StakeKeptNote bet={bet} />
      {selection && bet.on.has('counterOfferSwitcher') && <OfferField bet={bet} selection={selection} />}
      {!bet.on.has('freeBetSwitcher') && (
        <StakeField bet={bet} name={canCopy ? name : undefined} canCopy={canCopy} />
      )}
    </div>
  );
  if (!selection) return null;
  // The flag decides, not the number of legs: a builder group with a single leg still gets the
  // card.
  if (!bet.isBuilderGroup) {
    return (
      <SelectionRow selection={selection} isCombined={isCombined}>
        {desk}
      </SelectionRow>
    );
  }
  return (
    <BetBuilderSelectionsCard selections={bet.selections} isCombined={isCombined}>
      <div className={styles.group}>{desk}</div>
    </BetBuilderSelectionsCard>
  );
}
