import type { BetBonusesDto } from '@/bets/bet_bonuses';
import { displayedEventsCount, type PossibleBet } from '@/bets/bet_generation_functions';
import { isSample, legOf } from '@/bets/bet_selection';
import { BetTypeEnum } from '@/bets/bet_types';
import type { BonusItemModel } from '@/bets/bonus_items';
import { type BetOdds, betOdds } from '@/bets/figures/bet_odds';
import {
  type BetStake,
  type BetslipCouponCalculation,
  BetslipCouponCalculator,
} from '@/bets/figures/betslip_coupon_calculator';
import { leastStake } from '@/bets/least_stake';
import type { BetDto } from '@/bets/placing/bet_dto';
import { areWorse, type EachWayTerms, eachWayTermsOf } from '@/line/each_way';
import { type BetDraft, numberOf } from './bet_draft';
import {
  ACCEPT_ANY,
  type BetEventDetailsModel,
  hasMovedTogether,
  hasPriceMoved,
  selectionKey,
} from './bet_event_details';
import { type BettingParametersModel, getBalanceFromBetSwitchers } from './betting_parameters';
import { getEnabledCouponTabs } from './coupon_tabs';
import type { EditBetModel } from './edit_bet';
import { type Conflicts, isUncombinable, type Selections } from './selection_list';
import { checkOffer, checkStake, minimumOffer } from './stake_rules';
import type { SwitcherTypeEnum } from './switcher_types';
import {
  containsBonuses,
  fundsOf,
  type SwitchersOn,
  selectedBonus,
  switchersLeft,
  usesBonusFunds,
  visibleSwitchers,
} from './switchers';
import type { Verdict } from './verdict';

export const MATCHES_PAUSED = 'COUPON.MATCHES_PAUSED';

/** One bet that the slip could place, with all that follows from selections, draft, account and partner. */
export interface BetItemModel extends PossibleBet<BetEventDetailsModel> {
  draft: BetDraft;
  /** The switches that the slip shows for the bet, in their order, and those that are on. */
  switchers: readonly SwitcherTypeEnum[];
  on: SwitchersOn;
  bonus: BonusItemModel | null;
  odds: BetOdds;
  calculation: BetslipCouponCalculation;
  /** The bet is on the legs of one game's bet builder. */
  isBuilderGroup: boolean;
  /** It isn't known yet which selections count for a bonus, and so what the bet wins. */
  isBonusOpen: boolean;
  /** The player asks for other odds than those on offer. */
  isCounterOffer: boolean;
  /** The least that can be typed as its stake. */
  leastStake: number;
  /** Why these selections, or this stake, can't be placed. */
  selectionsVerdict: Verdict | null;
  stakeVerdict: Verdict | null;
  /** The bonus that should pay the bet has gone, or isn't known yet. Money must never stand in for it unasked. */
  lacksBonus: boolean;
  /** What the player has switched on, and the line has taken away since: better odds at kick-off, each way. */
  takenAway: readonly SwitcherTypeEnum[];
  /** Selections for which each way pays less now than when the player chose it. */
  worseTerms: readonly WorseTerms[];
  isValid: boolean;
  /** The player has to agree first: to other odds, or to a bet without what was taken away. */
  needsConsent: boolean;
  /** Null unless the bookmaker has put the multiple together. */
  predefined: PredefinedMultiple | null;
  editBet: EditBetModel | null;
}

interface WorseTerms {
  before: EachWayTerms;
  now: EachWayTerms;
}

export interface PredefinedMultiple {
  id: string;
  bonusPercent: number;
  bonusType: number | null;
  /** The percent that the player saw first, where the bonus has become smaller since. */
  promisedPercent?: number;
}

/** Whether a selection is offered at raised odds, which partners may leave out of their bonuses. */
export type IsBoosted = (selection: BetEventDetailsModel) => boolean;

/** All beside the bet itself that its figures depend on. */
export interface BetSurroundings {
  parameters: BettingParametersModel;
  bonuses: BetBonusesDto;
  conflicts: Conflicts;
  editBet: EditBetModel | null;
  /** Null while it isn't known yet which selections are boosted. */
  isBoosted: IsBoosted | null;
  /** The bet is a multiple that the bookmaker has put together. */
  predefined: PredefinedMultiple | null;
}

const LONGEST_SYSTEM = 16;

/** An edited bet stays one bet, and not every partner has a tab for singles. */
const canChooseSingles = (isEditing: boolean): boolean =>
  !isEditing && getEnabledCouponTabs().some(({ tabType }) => tabType === 'singleTab');

function findSelectionsVerdict(
  { betType, selections, minFold }: PossibleBet<BetEventDetailsModel>,
  conflicts: Conflicts,
  isEditing: boolean,
): Verdict | null {
  const count = displayedEventsCount(selections);
  const { single, multiple, chain, system } = BetTypeEnum;
  const least = betType === system ? 3 : betType === multiple || betType === chain ? 2 : 1;
  // A line of samples alone could win nothing.
  const shortestLine = betType === chain ? count : minFold;
  if (count < least || selections.filter(isSample).length >= shortestLine) {
    return { key: 'COUPON.OUTCOMES_LIST_TO_SHORT_WARNING' };
  }
  if (betType === system && selections.length > LONGEST_SYSTEM) {
    return { key: 'COUPON.OUTCOMES_LIST_TO_LONG_WARNING', count: LONGEST_SYSTEM };
  }
  const marked = betType === single ? [] : selections.filter((own) => isUncombinable(own, conflicts));
  const areSingles = marked.every(({ chainingNotAllowed }) => chainingNotAllowed);
  if (marked.length > 1 && !areSingles) return { key: 'COUPON.OUTCOMES_CANNOT_BE_COMBINED' };
  if (marked.length && !canChooseSingles(isEditing)) return { key: 'COUPON.MARKED_TO_REMOVE' };
  if (marked.length > 1) return { key: 'COUPON.MARKED_ARE_SINGLES' };
  if (marked.length) return { key: 'COUPON.MARKED_CANNOT_BE_COMBINED' };
  const broken = selections.filter((selection) => selection.broken);
  if (!broken.length) return null;
  // Paused matches come back by themselves.
  const isPaused = broken.every(({ isBlocked }) => isBlocked);
  if (!isPaused) return { key: 'COUPON.SELECTIONS_HAS_BROKEN_EVENTS' };
  return { key: MATCHES_PAUSED, count: new Set(broken.map(({ gameId }) => gameId)).size };
}

/** The odds that the player asks for in place of those on offer. */
export function offerOf(
  { on, draft }: { on: SwitchersOn; draft: Pick<BetDraft, 'offers'> },
  selection: BetEventDetailsModel,
): number | null {
  const typed = on.has('counterOfferSwitcher') ? draft.offers.get(selectionKey(selection)) : undefined;
  return typed && numberOf(typed) !== selection.newPrice ? numberOf(typed) : null;
}

const hasWrongOffer = ({ on, draft }: Pick<BetItemModel, 'on' | 'draft'>, selections: Selections): boolean =>
  on.has('counterOfferSwitcher') &&
  selections.some((selection) => {
    const typed = draft.offers.get(selectionKey(selection));
    return Boolean(typed && checkOffer(typed, selection.newPrice ?? 0));
  });

function findTakenAway(
  { selections }: PossibleBet<BetEventDetailsModel>,
  draft: Pick<BetDraft, 'switchers' | 'offers'>,
  on: SwitchersOn,
): SwitcherTypeEnum[] {
  if (selections.some(({ isLoading, broken }) => isLoading || broken)) return [];
  const isGone = (type: SwitcherTypeEnum) => draft.switchers.has(type) && !on.has(type);
  const hasOffer = () =>
    selections.some((selection) => offerOf({ on: draft.switchers, draft }, selection) !== null);
  return [
    ...(isGone('counterOfferSwitcher') && hasOffer() ? (['counterOfferSwitcher'] as const) : []),
    ...(isGone('eachWaySwitcher') ? (['eachWaySwitcher'] as const) : []),
  ];
}

const findWorseTerms = (selections: Selections, { terms }: Pick<BetDraft, 'terms'>): WorseTerms[] =>
  selections.flatMap((selection) => {
    const before = terms.get(selectionKey(selection));
    const now = eachWayTermsOf(selection.marketExtraInfoModel);
    return before && areWorse(now, before) ? { before, now } : [];
  });

/**
 * All of a bet that doesn't depend on its stake: worked out when a price moves or a switch is flipped, not at a key
 * press. `isForBonus`: the bonus balance pays, though the player hasn't chosen it.
 */
export function priceBet(
  bet: PossibleBet<BetEventDetailsModel>,
  draft: Pick<BetDraft, 'switchers' | 'balance' | 'bonusId' | 'offers' | 'terms'>,
  { parameters, bonuses, editBet, isBoosted, predefined }: BetSurroundings,
  isForBonus = false,
) {
  const { betType, selections, minFold, maxFold } = bet;
  const switched = { betType, selections, isEditing: editBet !== null, isReadyMade: predefined !== null };
  const switchers = visibleSwitchers(switched, parameters, bonuses);
  const set = switchersLeft(draft, switchers);
  const isOn = (type: SwitcherTypeEnum) => set.has(type) || (isForBonus && type === 'bonusBalanceSwitcher');
  const on: SwitchersOn = new Set(switchers.filter(isOn));
  const offers = selections.map((selection) => offerOf({ on, draft }, selection));
  const legs = selections.map((selection, index) => legOf(selection, offers[index], isBoosted?.(selection)));
  const hasSwitchers = parameters.isLoggedIn && editBet === null;
  return {
    switchers,
    on,
    takenAway: hasSwitchers ? findTakenAway(bet, draft, on) : [],
    worseTerms: on.has('eachWaySwitcher') ? findWorseTerms(selections, draft) : [],
    bonus: selectedBonus(on, draft.bonusId, bonuses),
    isCounterOffer: offers.some((offer) => offer !== null),
    isBonusOpen: isBoosted === null,
    odds: betOdds({ betType, legs, minFold, maxFold, isEachWay: on.has('eachWaySwitcher') }),
  };
}

export type PricedBet = ReturnType<typeof priceBet>;

/** The whole of a bet. Cheap enough for every key press. */
export function stakeBet(
  bet: PossibleBet<BetEventDetailsModel>,
  draft: BetDraft,
  priced: PricedBet,
  { parameters, conflicts, editBet, predefined }: BetSurroundings,
): BetItemModel {
  const { selections } = bet;
  const { on, bonus, odds, isCounterOffer } = priced;
  const oldBetAmount = editBet?.oldBetAmount ?? 0;
  const isBonusFunds = usesBonusFunds(on);
  const isFreeBet = bonus?.switcherType === 'freeBetSwitcher';
  const staked: BetStake = { stake: numberOf(draft.stake), oldBetAmount, bonus, isBonusFunds, predefined };
  const leastOffer = isCounterOffer ? minimumOffer(parameters) : 0;
  const rules = {
    stakesCount: odds.stakesCount,
    isEachWay: odds.isEachWay,
    balance: getBalanceFromBetSwitchers(parameters, on, editBet !== null),
    funds: fundsOf(on),
    leastOffer,
    bonus,
    oldBetAmount,
  };
  const isStaked = draft.stake !== '' || oldBetAmount > 0;
  const stakeVerdict = isStaked && !isFreeBet ? checkStake(draft.stake, rules) : null;
  const selectionsVerdict =
    findSelectionsVerdict(bet, conflicts, editBet !== null) ??
    (hasWrongOffer({ on, draft }, selections)
      ? { key: 'COUPON.SELECTIONS_HAS_INVALID_COUNTER_OFFER' }
      : null);
  const calculation = BetslipCouponCalculator.calculate(odds, staked, parameters.sportBonusRules);
  const isReady = selections.every(({ isLoading, lacksOdds }) => !isLoading && !lacksOdds);
  const hasStake = calculation.totalAmount + oldBetAmount > 0;
  const lacksBonus = containsBonuses(draft.switchers) && bonus === null && !isBonusFunds;
  return {
    ...bet,
    ...priced,
    draft,
    calculation,
    leastStake: leastStake(odds.stakesCount, leastOffer),
    stakeVerdict,
    selectionsVerdict,
    predefined,
    editBet,
    lacksBonus,
    isBuilderGroup: bet.slot.startsWith('builder:'),
    isValid: isReady && hasStake && !lacksBonus && !stakeVerdict && !selectionsVerdict,
    needsConsent:
      priced.takenAway.length > 0 ||
      priced.worseTerms.length > 0 ||
      (predefined?.promisedPercent !== undefined && parameters.oddsAcceptMode !== ACCEPT_ANY) ||
      selections.some(
        (own) =>
          hasPriceMoved(own, parameters.oddsAcceptMode) || hasMovedTogether(own, parameters.oddsAcceptMode),
      ),
  };
}

/**
 * Whether a price of the bet is still that of a lost session, or of other legs: the bet waits until the back-end tells
 * the new one.
 */
export const hasOldPrice = ({ selections }: Pick<BetItemModel, 'selections'>): boolean =>
  selections.some(({ isOld, isPriceOpen }) => isOld || isPriceOpen);

export const toBetDto = (
  bet: BetItemModel,
  { oddsAcceptMode, oddsFormatCode }: BettingParametersModel,
  isSuperBet = false,
): BetDto => ({
  betType: bet.betType,
  selections: bet.selections.map((selection) => ({ selection, offer: offerOf(bet, selection) })),
  systemMinCount: bet.maxFold,
  eachWay: bet.on.has('eachWaySwitcher'),
  amount: bet.calculation.totalAmount,
  acceptTypeId: isSuperBet ? -1 : oddsAcceptMode,
  oddType: oddsFormatCode,
  isSuperBet,
  funds: fundsOf(bet.on),
  bonus: bet.bonus,
  predefinedMultipleId: bet.predefined?.id ?? null,
  oldBet: bet.editBet && { id: bet.editBet.oldBetId, amount: bet.editBet.oldBetAmount },
  isBetBuilder: bet.isBuilderGroup,
});
