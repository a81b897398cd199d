import { type MarketExtraInfoModel, manualTermsForPartner, NO_EXTRA_INFO } from '@/line/market_extra_info';
import type { EventTypeEnum } from '@/line/tables/event_type';
import { EventMarketingDataModel } from '../shared/event_marketing_data';
import { type InputParameterModel, initialInput } from './input_parameter';

/** One outcome on the bet slip. What the line hasn't said yet is null. */
export interface BetEventDetailsModel {
  eventId: number;
  eventTypeEnum: EventTypeEnum;
  /** Taken as a leg of a bet builder. */
  isBetBuilderEvent: boolean;
  eventMarketingDataModel: EventMarketingDataModel;
  /** `betId` of the bet that holds it. */
  parentBetUid: string | null;
  /** Until the line has answered. */
  isLoading: boolean;
  /** It can't be bet on: the outcome, its market or its game is gone, or the game is blocked. */
  broken: boolean;
  /** Its game takes no bets for the moment. */
  isBlocked: boolean;

  gameId: number;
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
  /** The outcome's name as the back-end writes it. */
  selectionRawName: string | null;
  marketName: string | null;
  team1Name: string | null;
  team2Name: string | null;
  team1RegName: string | null;
  team2RegName: string | null;
  regionName: string | null;
  competitionName: string | null;

  /** The price when it was taken, and the newest one. */
  price: number | null;
  newPrice: number | null;
  counterOfferInput: InputParameterModel;
  ewAllowed: boolean;
  spEnabled: boolean;
  marketExtraInfoModel: MarketExtraInfoModel;

  /** Outcomes of one game combine only where these differ. */
  expressId: number | null;
  hasConflict: boolean;
  conflictWithEventSubTitle: string | null;
  /** Only singles may be placed on its game. */
  chainingNotAllowed: boolean;
  betBuilderRejected: boolean;
  /** The price of all legs of its game together. */
  betBuilderCombinedCoefficient: number | null;
}

/** One outcome may be on the slip as several kinds, each with a price of its own. */
export type SelectionIdentity = Pick<BetEventDetailsModel, 'eventId' | 'eventTypeEnum' | 'isBetBuilderEvent'>;

export const selectionKey = ({ eventId, eventTypeEnum, isBetBuilderEvent }: SelectionIdentity): string =>
  `${eventId}:${eventTypeEnum}:${isBetBuilderEvent}`;

const blank: Omit<BetEventDetailsModel, 'eventId' | 'gameId'> = {
  eventTypeEnum: 'regular',
  isBetBuilderEvent: false,
  eventMarketingDataModel: EventMarketingDataModel.empty,
  parentBetUid: null,
  isLoading: true,
  broken: false,
  isBlocked: false,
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
  selectionRawName: null,
  marketName: null,
  team1Name: null,
  team2Name: null,
  team1RegName: null,
  team2RegName: null,
  regionName: null,
  competitionName: null,
  price: null,
  newPrice: null,
  counterOfferInput: initialInput('counterOfferInput'),
  ewAllowed: false,
  spEnabled: false,
  marketExtraInfoModel: NO_EXTRA_INFO,
  expressId: null,
  hasConflict: false,
  conflictWithEventSubTitle: null,
  chainingNotAllowed: false,
  betBuilderRejected: false,
  betBuilderCombinedCoefficient: null,
};

/** A selection of which only this much is known. */
export const loadingSelection = (
  known: Partial<BetEventDetailsModel> & Pick<BetEventDetailsModel, 'eventId' | 'gameId'>,
): BetEventDetailsModel => ({ ...blank, ...known });

const newestPrice = ({ newPrice, price }: BetEventDetailsModel): number => newPrice ?? price ?? -1;

/** -1 where the price is only made at the start. */
export const getPrice = (selection: BetEventDetailsModel): number =>
  selection.eventTypeEnum === 'regular' || selection.eventTypeEnum === 'fake' ? newestPrice(selection) : -1;

/** The odds that the player asks for: the selection's own until others are typed. */
export function getCounterOffer(selection: BetEventDetailsModel): number {
  const { value } = selection.counterOfferInput;
  if (value) return value.convertedDouble;
  return selection.eventTypeEnum === 'regular' ? newestPrice(selection) : -1;
}

/** The place part of an each-way bet pays 1/K of the win odds. Without terms it pays them whole. */
function eachWayKWithManual(info: MarketExtraInfoModel): number {
  const terms = manualTermsForPartner(info);
  return (terms ? terms.manualEachWayK : info.eachWayK) || 1;
}

/** 0 where each way isn't allowed. */
export const getEachWayPrice = (selection: BetEventDetailsModel): number =>
  selection.ewAllowed
    ? (getPrice(selection) - 1) / eachWayKWithManual(selection.marketExtraInfoModel) + 1
    : 0;
