import { BetTypeEnum } from '@/bets/bet_types';
import type { BetHistoryEventModel, BetHistoryModel } from '@/bets/record/bet_history_model';
import type { BetToReuse } from '@/features/coupon/shared/edit_bet_actions';
import type { OddTap } from '@/features/coupon/shared/odd_tap';
import { getEventType } from '@/line/tables/event_type';
import { MyBetsEdition } from '../settings';
import { isForecast, marketOf, nameAndLineOf } from './bet_name';

const isOpenLeg = ({ outcome }: BetHistoryEventModel): boolean => outcome === 'notResulted';

const { single, multiple } = BetTypeEnum;

export const canBeRepeated = ({ typeId, events, outcome }: BetHistoryModel): boolean =>
  MyBetsEdition.isRepeatBetEnabled &&
  // The slip would make two winners of one race of it.
  !isForecast(typeId) &&
  outcome !== 'onHold' &&
  events.some(isOpenLeg) &&
  !events.some(({ isCalculated }) => isCalculated);

/** Only bets that the slip can keep as they are: while it edits one, it has neither systems nor each way. */
export const canBeEdited = ({ typeId, isBetBuilder, eachWay }: BetHistoryModel): boolean =>
  MyBetsEdition.isEditBetEnabled &&
  (typeId === single.type || typeId === multiple.type) &&
  !isBetBuilder &&
  !eachWay;

/** As the slip writes it, which has only this until the line answers: "Lions(-1.5)". */
function titleOf(leg: BetHistoryEventModel): string {
  const [name, line] = nameAndLineOf(leg);
  return name + (line && `(${line})`);
}

/** Tells the slip whether the outcome is still the same bet. A handicap can be recorded as that of the other side. */
function baseOf({ base }: BetHistoryEventModel): string | null {
  const size = Math.abs(Number(base || Number.NaN));
  return Number.isNaN(size) ? null : `±${size}`;
}

function toCouponEvent(leg: BetHistoryEventModel, isBetBuilderEvent: boolean): OddTap {
  return {
    eventId: leg.selectionId,
    gameId: (isBetBuilderEvent && leg.betBuilderMatchId) || leg.gameId,
    marketId: null,
    // The record of a bet builder gives each leg the odds of all legs together.
    price: isBetBuilderEvent ? null : leg.odds,
    eventTypeEnum: getEventType({ name: leg.eventName, spEnabled: leg.spEnabled, price: leg.odds }),
    isBetBuilderEvent,
    regionId: leg.regionId ?? 0,
    title: titleOf(leg),
    base: baseOf(leg),
    marketName: marketOf(leg),
    team1Name: leg.team1,
    team2Name: leg.team2,
    regionName: leg.regionName,
    competitionName: leg.competitionName,
  };
}

/** What the slip takes over of a placed bet: the outcomes that aren't decided, and what the bet is worth. */
export function toReuse(bet: BetHistoryModel, cashOut: number | null): BetToReuse {
  const legs = bet.events.filter(isOpenLeg);
  const games = legs.flatMap(({ betBuilderMatchId }) => betBuilderMatchId ?? []);
  const isShared = (game: number | null) => games.filter((other) => other === game).length > 1;
  return {
    id: bet.id,
    type: BetTypeEnum.values.find(({ type }) => type === bet.typeId),
    systemSize: bet.systemMinCount,
    isEachWay: bet.eachWay,
    cashOut: cashOut ?? 0,
    selections: legs.map((leg) => toCouponEvent(leg, isShared(leg.betBuilderMatchId))),
  };
}
