import { PartnerConfig } from '@/core/config/partner_config';
import { eachWayTermsOf } from '@/line/each_way';
import type { MarketExtraInfoModel } from '@/line/market_extra_info';
import type { EventTypeEnum } from '@/line/tables/event_type';
import { withoutMarks } from '@/values/typed_text';
import type { BetLeg } from './figures/bet_odds';

/** What the rules of bets must know of an outcome. An object that holds more can be passed as it is. */
export interface BetSelection {
  eventId: number;
  eventTypeEnum: EventTypeEnum;
  gameId: number;
  marketId: number | null;
  sportId: number | null;
  title: string | null;
  marketName: string | null;
  /** The price when it was taken, and the newest one. */
  price: number | null;
  newPrice: number | null;
  ewAllowed: boolean;
  marketExtraInfoModel: MarketExtraInfoModel;
  /** Whether the outcome can be a leg of a bet builder. */
  isBetBuilderEvent: boolean;
  betBuilderRejected: boolean;
  /** The price of all legs of its game together. */
  betBuilderCombinedCoefficient: number | null;
  /** Until the line has answered. */
  isLoading: boolean;
  /** Where the player has found the outcome, for the statistics: among recommended ones or rocket bets. */
  eventMarketingDataModel?: { isRecommended: number; rocketBetPlace: number };
}

/** Samples complete a slip, where a bet needs others beside it. They win nothing, and can't be lost. */
export const isSample = ({ eventTypeEnum }: Pick<BetSelection, 'eventTypeEnum'>): boolean =>
  eventTypeEnum === 'fake';

/** The outcome's name as requests carry it: without the marks that keep its order on pages from right to left. */
export const nameToSend = ({ title, marketName }: Pick<BetSelection, 'title' | 'marketName'>): string =>
  withoutMarks(title?.trim() ? title : (marketName ?? ''));

/** Null where the price is made only at the start of a race. */
export const currentPrice = ({ eventTypeEnum, newPrice, price }: BetSelection): number | null =>
  eventTypeEnum === 'regular' || eventTypeEnum === 'fake' ? (newPrice ?? price) : null;

/** Whether the partner's own bet builder takes the outcome as a leg: the legs of one game count as one outcome. */
export const isBuilderLeg = ({ isBetBuilderEvent, betBuilderRejected, sportId }: BetSelection): boolean =>
  isBetBuilderEvent && !betBuilderRejected && PartnerConfig.isInHouseBetBuilderAvailableFor(sportId ?? 0);

/** Terms without a K pay the place part whole. */
const eachWayK = ({ ewAllowed, marketExtraInfoModel: info }: BetSelection): number | null =>
  ewAllowed ? eachWayTermsOf(info).k || 1 : null;

/** `offer`: the odds that the player asks for instead. */
export const legOf = (selection: BetSelection, offer: number | null = null, isBoosted = false): BetLeg => ({
  gameId: selection.gameId,
  sportId: selection.sportId,
  odds: offer ?? currentPrice(selection),
  eachWayK: eachWayK(selection),
  isBuilderLeg: isBuilderLeg(selection),
  builderOdds: selection.betBuilderCombinedCoefficient,
  isFake: isSample(selection),
  isBoosted,
});
