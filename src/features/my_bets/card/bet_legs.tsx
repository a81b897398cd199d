/*
 * Lists what a bet was placed on. A builder bet with details of its own is shown in those words;
 * otherwise the legs are grouped, and a group of one becomes a `LegRow`, a larger one a
 * `MatchBlock`.
 */
import { BetTypeEnum } from '@/bets/bet_types';
import type { BetHistoryEventModel, BetHistoryModel } from '@/bets/record/bet_history_model';
import { useTr } from '@/components/use_tr';
import { groupBy } from '@/values/group_by';
import { marketIn } from '../domain/bet_name';
import { DetailsBlock } from './details_block';
import { LegRow } from './leg_row';
import styles from './leg_row.module.css';
import { MatchBlock } from './match_block';

/** The legs of a bet builder stand together, game by game, also among others. */
function groupsOf({ events, isBetBuilder }: BetHistoryModel): BetHistoryEventModel[][] {
  // A leg without an `order` goes behind those that have one: 2, none, 1 becomes 1, 2, none.
  const place = ({ order }: BetHistoryEventModel) => order ?? Number.POSITIVE_INFINITY;
  // The prefix keeps the two kinds of key apart: game 12 can't fall together with a plain leg
  // whose selection is 12.
  const groupOf = ({ selectionId, gameId, betBuilderMatchId }: BetHistoryEventModel) =>
    isBetBuilder || betBuilderMatchId ? `game ${gameId}` : selectionId;
  return [...groupBy(events, groupOf).values()].map((legs) =>
    legs.sort((a, b) => (place(a) < place(b) ? -1 : 1)),
  );
}

export function BetLegs({ bet }: { bet: BetHistoryModel }) {
  const tr = useTr();
  if (bet.typeId === BetTypeEnum.betBuilder.type && bet.betDetails)
    return <DetailsBlock details={bet.betDetails} />;
  return (
    <ul className={styles.legs}>
      {groupsOf(bet).map(([leg, ...others]) => {
        // Narrows `leg`, so that `[leg, ...others]` fits the non-empty tuple that `MatchBlock`
        // asks for.
        if (!leg) return null;
        return others.length ? (
          <MatchBlock key={leg.gameId} bet={bet} legs={[leg, ...others]} />
        ) : (
          <LegRow key={leg.selectionId} bet={bet} leg={leg} market={marketIn(bet, leg, tr)} />
        );
      })}
    </ul>
  );
}
