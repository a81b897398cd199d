import Big from 'big.js';
import type { BetTypeEnum } from '@/bets/bet_types';
import { type BetEventDetailsModel, getCounterOffer, getPrice } from './bet_event_details';
import { getPriceForSingleCombinationBet } from './combined_price';
import { EventSelectionsValue } from './event_selections_value';
import { type InputParameterModel, initialInput } from './input_parameter';
import { dedupeBetBuilderEvents, type Selections } from './selection_list';
import { isSwitcherOn, type SwitcherParameterModel, selectedBonus } from './switchers';

/** One bet that the slip would place. Changed by `copyBet` alone, which works out what follows from a change. */
export interface BetItemModel {
  betId: string;
  betType: BetTypeEnum;
  visible: boolean;
  selections: EventSelectionsValue;
  betAmountInput: InputParameterModel;
  /** In the order in which they are shown. */
  switcherParameters: readonly SwitcherParameterModel[];
  /** Which changes of the odds it accepts. */
  acceptTypeId: number;
  oddsFormatCode: number;
  isVidazAzi: boolean;

  /** How many selections its combinations have, at least and at most. A system has the latter. */
  minDimension: number;
  betDimension: number;
  possibleFoldsCount: number;

  /** The placed bet that this one changes, and its stake. */
  oldBetId: number | null;
  oldBetAmount: number;

  /** Of a predefined multiple. */
  predefinedMultipleId: string | null;
  order: number;
  name: string | null;
  bonusPercent: number;
  bonusType: number | null;
  /** As a text, which `TimeSystem` counts down. */
  expiresAt: string | null;

  /** The bets on the legs of one bet builder, which this one stands for. */
  groupedBets: readonly BetItemModel[];

  price: number;
  totalAmount: number;
  /** Also true while no stake has been typed. */
  isBetAmountValid: boolean;
  /** The player asks for other odds than those on offer. */
  counterOfferEnabled: boolean;
}

type Derived = 'price' | 'totalAmount' | 'isBetAmountValid' | 'counterOfferEnabled' | 'groupedBets';
type BetChanges = Partial<Omit<BetItemModel, Derived | 'betType' | 'selections'>> & {
  selections?: Selections;
};

let count = 0;

const newBetId = (): string => `bet-${++count}`;

const blank: Omit<BetItemModel, 'betId' | 'betType' | 'selections'> = {
  visible: true,
  betAmountInput: initialInput('betAmountInput'),
  switcherParameters: [],
  acceptTypeId: 0,
  oddsFormatCode: 0,
  isVidazAzi: false,
  minDimension: 1,
  betDimension: 1,
  possibleFoldsCount: 1,
  oldBetId: null,
  oldBetAmount: 0,
  predefinedMultipleId: null,
  order: 0,
  name: null,
  bonusPercent: 0,
  bonusType: null,
  expiresAt: null,
  groupedBets: [],
  price: 1,
  totalAmount: 0,
  isBetAmountValid: true,
  counterOfferEnabled: false,
};

export const createBet = (
  betType: BetTypeEnum,
  selections: Selections,
  fields: BetChanges = {},
): BetItemModel =>
  copyBet({ ...blank, betId: newBetId(), betType, selections: new EventSelectionsValue(selections) }, fields);

/** The only way to change a bet. A group passes the change on to its first one. */
export function copyBet(bet: BetItemModel, { selections, ...changes }: BetChanges): BetItemModel {
  const [first, ...others] = bet.groupedBets;
  if (first) return betBuilderGroup([copyBet(first, { selections, ...changes }), ...others], bet.betId);

  const next = { ...bet, ...changes };
  const { betId, betType, switcherParameters: switchers, betAmountInput: stake } = next;
  const canOffer = isSwitcherOn(switchers, 'counterOfferSwitcher');
  const held = (selections ?? bet.selections.getAny).map((selection) => heldBy(betId, canOffer, selection));
  const counterOfferEnabled = held.some(
    (selection) => selection.counterOfferInput.value && getCounterOffer(selection) !== getPrice(selection),
  );
  const bonus = selectedBonus(switchers);
  const freeBet = bonus?.switcherType === 'freeBetSwitcher' ? bonus : null;
  const linesCount = next.possibleFoldsCount * (isSwitcherOn(switchers, 'eachWaySwitcher') ? 2 : 1);
  return {
    ...next,
    selections: EventSelectionsValue.validateByBetType(betType, held),
    betAmountInput: { ...stake, counterOfferEnabled },
    price: getPriceForSingleCombinationBet(betType, counterOfferEnabled, held),
    totalAmount: freeBet?.amount ?? new Big(stake.value?.convertedDouble ?? 0).times(linesCount).toNumber(),
    isBetAmountValid: freeBet !== null || (stake.value?.isValid ?? true),
    counterOfferEnabled,
  };
}

/** Offers that can't be made any more are forgotten. */
function heldBy(betId: string, canOffer: boolean, selection: BetEventDetailsModel): BetEventDetailsModel {
  const { parentBetUid, counterOfferInput: input } = selection;
  const value = canOffer ? input.value : null;
  if (parentBetUid === betId && input.visible === canOffer && input.value === value) return selection;
  return { ...selection, parentBetUid: betId, counterOfferInput: { ...input, visible: canOffer, value } };
}

/** One bet in place of those on each leg of a bet builder. All but its selections and odds is the first one's. */
export function betBuilderGroup(
  bets: readonly [BetItemModel, ...BetItemModel[]],
  betId = newBetId(),
): BetItemModel {
  const [first] = bets;
  const legs = dedupeBetBuilderEvents(bets.flatMap(({ selections }) => selections.getAny));
  return {
    ...first,
    betId,
    selections: EventSelectionsValue.validateByBetType(first.betType, legs),
    price: getPriceForSingleCombinationBet(first.betType, first.counterOfferEnabled, legs),
    groupedBets: bets,
  };
}

const ACCEPT_HIGHER = 1;
const ACCEPT_ANY = 2;

/** Whether the odds have moved in a way that the player must agree to first. */
export const priceChanged = ({ acceptTypeId, selections }: BetItemModel): boolean =>
  acceptTypeId !== ACCEPT_ANY &&
  selections.getAny.some(({ eventTypeEnum, price, newPrice }) => {
    if (eventTypeEnum !== 'regular' || price === null || newPrice === null) return false;
    return acceptTypeId === ACCEPT_HIGHER ? newPrice < price : newPrice !== price;
  });
