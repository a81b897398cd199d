import { type BetSelection, isSample } from '@/bets/bet_selection';
import { PartnerBasics } from '@/core/config/partner_basics';
import { type MarketExtraInfoModel, NO_EXTRA_INFO } from '@/line/market_extra_info';
import type { EventTypeEnum } from '@/line/tables/event_type';
import { round } from '@/values/round';
import { EventMarketingDataModel } from '../shared/event_marketing_data';

/** What the line says of one outcome, whoever holds it. What it hasn't said yet is null. */
export interface LineFacts {
  /** True until the line has answered. */
  isLoading: boolean;
  /** The line has told of it, if only before a reload. */
  isOfLine: boolean;
  /** Its price is that of a lost session. */
  isOld: boolean;
  /** The outcome, its market or its game is gone, or the game is blocked. */
  isGone: boolean;
  /** Its game takes no bets for the moment. */
  isBlocked: boolean;
  /** A runner that has been withdrawn. */
  isNonRunner: boolean;

  marketId: number | null;
  sportId: number | null;
  regionId: number | null;
  teamId: number | null;
  typeId: number | null;
  homeValue: number | null;
  awayValue: number | null;
  startTs: number | null;
  isLive: boolean | null;

  title: string | null;
  /** Of a handicap or a total, like "2.5". */
  base: string | null;
  /** The outcome's name as the back-end writes it. */
  selectionRawName: string | null;
  marketName: string | null;
  team1Name: string | null;
  team2Name: string | null;
  team1RegName: string | null;
  team2RegName: string | null;
  regionName: string | null;
  competitionName: string | null;

  newPrice: number | null;
  ewAllowed: boolean;
  /** The outcome can be bet on at its starting price. */
  hasStartingPrice: boolean;
  marketExtraInfoModel: MarketExtraInfoModel;
  /** Outcomes of one game combine only where their express ids differ. */
  expressId: number | null;
  /** Only singles may be placed on its game. */
  chainingNotAllowed: boolean;
  /** Its market is one for bet builders. */
  isBetBuilderEvent: boolean;
}

export const NO_FACTS: LineFacts = {
  isLoading: true,
  isOfLine: false,
  isOld: false,
  isGone: false,
  isBlocked: false,
  isNonRunner: false,
  marketId: null,
  sportId: null,
  regionId: null,
  teamId: null,
  typeId: null,
  homeValue: null,
  awayValue: null,
  startTs: null,
  isLive: null,
  title: null,
  base: null,
  selectionRawName: null,
  marketName: null,
  team1Name: null,
  team2Name: null,
  team1RegName: null,
  team2RegName: null,
  regionName: null,
  competitionName: null,
  newPrice: null,
  ewAllowed: false,
  hasStartingPrice: false,
  marketExtraInfoModel: NO_EXTRA_INFO,
  expressId: null,
  chainingNotAllowed: false,
  isBetBuilderEvent: false,
};

/** One outcome may be on the slip as several kinds, each with a price of its own. */
export interface SelectionIdentity {
  eventId: number;
  eventTypeEnum: EventTypeEnum;
}

export type SelectionKey = string;

export const selectionKey = ({ eventId, eventTypeEnum }: SelectionIdentity): SelectionKey =>
  `${eventId}:${eventTypeEnum}`;

/** What the player took, and at which price. All else is the line's. */
export interface TakenSelection extends SelectionIdentity {
  gameId: number;
  eventMarketingDataModel: EventMarketingDataModel;
  price: number | null;
  seenTogether?: SeenTogether | undefined;
}

/** What the legs of a bet builder were worth as a whole when the player saw them elsewhere. */
export interface SeenTogether {
  odds: number;
  /** The legs as `idsOf` names them: for other legs the odds say nothing. */
  ids: string;
}

export const idsOf = (legs: readonly Pick<SelectionIdentity, 'eventId'>[]): string =>
  legs
    .map(({ eventId }) => eventId)
    .sort((a, b) => a - b)
    .join();

/** What the bet builder says of a leg. */
interface BuilderFields extends Pick<BetSelection, 'betBuilderRejected' | 'betBuilderCombinedCoefficient'> {
  /** The odds of all legs of its game together aren't known yet. */
  isPriceOpen: boolean;
  /** For the moment the back-end has no odds for the legs of its game together. */
  lacksOdds: boolean;
  /** The odds that the player saw for these very legs before they came onto the slip. */
  seenCombinedCoefficient: number | null;
}

/** One outcome on the bet slip. */
export interface BetEventDetailsModel extends TakenSelection, LineFacts, BuilderFields {
  /** The outcome can't be bet on, at least not now. */
  broken: boolean;
}

export const NO_BUILDER: BuilderFields = {
  betBuilderRejected: false,
  betBuilderCombinedCoefficient: null,
  isPriceOpen: false,
  lacksOdds: false,
  seenCombinedCoefficient: null,
};

/** A price of 0 is none: a bet that was sent with it would be placed on other terms. */
const lacksPrice = (
  { eventTypeEnum }: SelectionIdentity,
  { newPrice, hasStartingPrice }: LineFacts,
): boolean => (eventTypeEnum === 'regular' ? !(newPrice !== null && newPrice > 0) : !hasStartingPrice);

export function joinSelection(
  taken: TakenSelection,
  facts: LineFacts,
  builder = NO_BUILDER,
): BetEventDetailsModel {
  const broken = !isSample(taken) && !facts.isLoading && (facts.isGone || lacksPrice(taken, facts));
  return { broken, ...taken, ...facts, ...builder };
}

/** A selection of which nothing but `known` is known yet. */
export const loadingSelection = (
  known: Partial<BetEventDetailsModel> & Pick<BetEventDetailsModel, 'eventId' | 'gameId'>,
): BetEventDetailsModel => ({
  eventTypeEnum: 'regular',
  eventMarketingDataModel: EventMarketingDataModel.empty,
  price: null,
  broken: false,
  ...NO_FACTS,
  ...NO_BUILDER,
  ...known,
});

/** "Over 2.5" has become "Over 3.5", mostly at the same price. `before`: "±1.5" where nobody knows for which side. */
export function isOtherBase(before: string | null, now: string | null): boolean {
  if (before === null || now === null || now === before) return false;
  if (before.startsWith('±')) return Math.abs(Number(now)) !== Number(before.slice(1));
  return Number(now) !== Number(before);
}

const ACCEPT_HIGHER = 1;
export const ACCEPT_ANY = 2;

/** By what players can read: nobody can agree to a change from 4.46 to 4.46. */
const isOther = (before: number | null, now: number | null, acceptTypeId: number): boolean => {
  if (acceptTypeId === ACCEPT_ANY || before === null || now === null) return false;
  const change = round(now, PartnerBasics.priceDecimals) - round(before, PartnerBasics.priceDecimals);
  return acceptTypeId === ACCEPT_HIGHER ? change < 0 : change !== 0;
};

/** Whether the selection's own odds have moved in a way that the player must agree to first. */
export const hasPriceMoved = (
  { eventTypeEnum, price, newPrice, broken }: BetEventDetailsModel,
  acceptTypeId: number,
): boolean => eventTypeEnum === 'regular' && !broken && isOther(price, newPrice, acceptTypeId);

/** Whether the odds of all bet-builder legs of its game together have moved so that the player must agree first. */
export const hasMovedTogether = (
  { seenCombinedCoefficient, betBuilderCombinedCoefficient }: BetEventDetailsModel,
  acceptTypeId: number,
): boolean => isOther(seenCombinedCoefficient, betBuilderCombinedCoefficient, acceptTypeId);

/** The odds that count for a selection: for a leg of a bet builder, those of all legs together. */
const worthOf = ({ betBuilderCombinedCoefficient, newPrice }: BetEventDetailsModel) =>
  betBuilderCombinedCoefficient ?? newPrice;

/** Whether a selection that was read a while ago is still there, at odds that the player agrees to unasked. */
export const isStillOffered = (
  read: BetEventDetailsModel,
  now: BetEventDetailsModel,
  acceptTypeId: number,
): boolean =>
  !now.broken &&
  !now.isPriceOpen &&
  !hasPriceMoved({ ...now, price: worthOf(read), newPrice: worthOf(now) }, acceptTypeId);
