import { asList, asMap, type JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import { builderLegsByGame } from '../bet_builder_odds';
import { type BetSelection, currentPrice, nameToSend } from '../bet_selection';
import { BetTypeEnum } from '../bet_types';
import type { BonusItemModel } from '../bonus_items';

/** An outcome, and the odds that the player asks for instead of the offered ones. */
export interface SelectionToPlace {
  selection: BetSelection;
  offer: number | null;
}

/** What pays for a bet. */
export type Funds = 'balance' | 'bonusBalance' | 'bonusMoney';

/** One bet as it goes out. */
export interface BetDto {
  betType: BetTypeEnum;
  selections: readonly SelectionToPlace[];
  /** How many outcomes each line of a system has. */
  systemMinCount: number;
  eachWay: boolean;
  /** The stake of all lines together. */
  amount: number;
  /** Which changes of the odds the player accepts: 0 none, 1 higher ones, 2 any; -1 for a super bet. */
  acceptTypeId: number;
  /** The player's odds format. */
  oddType: number;
  /** A stake above the limits, for the bookmaker to look at. */
  isSuperBet: boolean;
  /** Null: the player hasn't chosen, and the back-end does. */
  funds: Funds | null;
  bonus: BonusItemModel | null;
  predefinedMultipleId: string | null;
  /** The placed bet that this one adds to, and its stake. */
  oldBet: { id: number; amount: number } | null;
  /** The legs of a bet builder, placed as one bet. */
  isBetBuilder: boolean;
}

const ACCEPT_COUNTER_OFFER = 3;

/** A bet-builder group has a number of its own here; the history gives it that of a bet builder. */
export const BUILDER_GROUP = 51;
const FROM_BET_BUILDER = 6;

/** `builders`: by game, the legs that are priced together. */
export function toEvent(
  { selection, offer }: SelectionToPlace,
  builders: ReadonlyMap<number, readonly BetSelection[]>,
): JsonMap {
  const { eventId, gameId } = selection;
  const price = offer ?? currentPrice(selection) ?? -1;
  if (!builders.get(gameId)?.includes(selection)) return { SelectionId: eventId, Coeficient: price };
  return {
    BetBuilderMatchId: gameId,
    Coeficient: selection.betBuilderCombinedCoefficient ?? price,
    SelectionId: eventId,
    SelectionName: nameToSend(selection),
  };
}

export function toOrbelQuery(bet: BetDto): JsonMap {
  const { betType, selections, funds, bonus, oldBet, predefinedMultipleId } = bet;
  const builders = builderLegsByGame(selections.map(({ selection }) => selection));
  const isCounterOffer = selections.some(({ offer }) => offer !== null);
  return {
    Type: bet.isBetBuilder ? BUILDER_GROUP : betType.type,
    AcceptTypeId: isCounterOffer ? ACCEPT_COUNTER_OFFER : bet.acceptTypeId,
    OddType: bet.oddType,
    EachWay: bet.eachWay,
    IsFreeBetMoney: funds === 'bonusMoney',
    Events: selections.map((selection) => toEvent(selection, builders)),
    IsVidazAzi: bet.isSuperBet,
    Amount: oldBet?.amount || bet.amount,
    ...(betType.type === BetTypeEnum.system.type && { SystemMinCount: bet.systemMinCount }),
    ...(bonus && { ClientBonusId: bonus.id }),
    ...(predefinedMultipleId !== null && { PredefinedMultipleId: predefinedMultipleId }),
    ...(funds === 'balance' && { IsBonusMoney: false }),
    ...(funds === 'bonusBalance' && { IsBonusMoney: true }),
    ...(oldBet?.amount && { AdditionalAmount: bet.amount }),
    ...(oldBet && { OldBetId: oldBet.id }),
    ...(builders.size && { Source: FROM_BET_BUILDER }),
  };
}

/** Whether the bookmaker looks at the bets before they count. The first one tells for all, as in their answer. */
export function isForReview({ params }: OrbelRequest): boolean {
  const { IsVidazAzi, AcceptTypeId } = asMap(asList(params.bets)[0]);
  return IsVidazAzi === true || AcceptTypeId === ACCEPT_COUNTER_OFFER;
}

export const createBetsOrbelQuery = (bets: readonly JsonMap[], rid: string): OrbelRequest => ({
  command: 'create_bets',
  params: { bets },
  rid,
});
