/*
 * Describes a booked slip to the service that draws its picture, and hands back the link and the
 * image. `shareBooking` first makes sure that a link can name the booking, then posts the texts,
 * the configs and the slip. `shareBetslip` chooses which bets stand in the picture and adds up
 * their figures, while their selections become events, with the bet builder legs of one game drawn
 * together. Amounts go out as text, and `false` takes the place of several figures that don't
 * apply.
 */
import { builderLegsByGame } from '@/bets/bet_builder_odds';
import { currentPrice } from '@/bets/bet_selection';
import { BetTypeEnum } from '@/bets/bet_types';
import { CMSConfig } from '@/core/config/cms_config';
import { PartnerBasics } from '@/core/config/partner_basics';
import { asText, type JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { now } from '@/core/time/now';
import {
  bookingConfigs,
  dateText,
  linkIn,
  linkToClient,
  postShare,
  sumText,
} from '@/features/my_bets/shared/share_service';
import type { BetEventDetailsModel } from '../domain/bet_event_details';
import type { BetItemModel } from '../domain/bet_item';
import type { Selections } from '../domain/selection_list';
import { spacedTitle } from '../domain/spaced_title';
import { builderPrice } from './booking_requests';
import { mainBet } from './booking_response';

/** The service's names of what stands in the picture, and the keys of their texts. */
const TEXTS = {
  'Booking ID': 'BOOKING_SHARE.BOOKING_ID',
  'Date/Time': 'BOOKING_SHARE.DATE',
  'Bet Type': 'BOOKING_SHARE.BET_TYPE',
  'ODD Type': 'BOOKING_SHARE.ODD_TYPE',
  Single: 'COUPON.BET_TYPE_NAME.SINGLE',
  Express: 'COUPON.BET_TYPE_NAME.MULTIPLE',
  System: 'COUPON.BET_TYPE_NAME.SYSTEM',
  Bonus: 'COUPON.BET_CARD.BONUS',
  Chain: 'COUPON.BET_TYPE_NAME.CHAIN',
  Odds: 'COUPON.BET_CARD.ODD',
  Selections: 'BOOKING_SHARE.SELECTIONS',
  Stake: 'BOOKING_SHARE.STAKE',
  Tax: 'COUPON.BET_CARD.TAX_AMOUNT',
  'Winning Bonus': 'BOOKING_SHARE.WINNING_BONUS',
  'Enjoy the game': 'BET_SHARE.ENJOY_THE_GAME',
  'Final payout': 'COUPON.BET_CARD.FINAL_PAYOUT',
  'Possible win': 'POTENTIAL_WINNINGS',
  'Accumulator bonus': 'BOOKING_SHARE.ACCUMULATOR_BONUS',
  'Total stake': 'BOOKING_SHARE.TOTAL_STAKE',
  'Net stake': 'BOOKING_SHARE.NET_STAKE',
  'Tax on stake': 'BOOKING_SHARE.TAX_ON_STAKE',
};

const sum = (amounts: readonly (number | null | undefined)[]): number =>
  amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);

/**
 * Zero, a negative and a missing amount all become `false`, so no text of a zero amount goes out
 * for them.
 */
const orFalse = (amount: number | null | undefined): string | false =>
  amount && amount > 0 ? sumText(amount) : false;

/** What is left of the stake where it is taxed: that alone can win. */
const netStake = ({ calculation: { stake, taxedStake, winResult } }: BetItemModel): number =>
  winResult?.taxOnStake ? taxedStake : stake;

/**
 * A single has one selection, so the figures of the bet are also those of the event. In any other
 * bet the payout and the tax belong to the whole, and go out as `false` here. The possible win is
 * then that of this selection alone: a net stake of 10 at 2.50 gives 25.
 */
function shareEvent(selection: BetEventDetailsModel, bet: BetItemModel): JsonMap {
  const { potentialWin, winResult } = bet.calculation;
  const stake = netStake(bet);
  const isSingle = bet.betType === BetTypeEnum.single;
  // A selection without a current price is written as 0.00, not left out.
  const price = currentPrice(selection) ?? 0;
  const finalPayout = isSingle && orFalse(winResult?.finalPayout);
  return {
    finalPayoutFormatted: finalPayout,
    isLive: Number(selection.isLive === true),
    price: price.toFixed(2),
    stake: sumText(stake),
    taxOnStake: false,
    totalStake: sumText(stake),
    taxOnProfitOrReturn: isSingle && orFalse(winResult?.taxAmount),
    showTotalStake: false,
    possibleWin: sumText(isSingle ? potentialWin : stake * price),
    finalPayout,
    startTime: selection.startTs ? dateText(selection.startTs) : '',
    team1Name: selection.team1Name ?? '',
    team2Name: selection.team2Name ?? '',
    eventName: spacedTitle(selection.title ?? ''),
    marketName: selection.marketName ?? '',
    regionName: selection.regionName ?? '',
    competitionName: selection.competitionName ?? '',
    incInSysCalc: false,
  };
}

/** Writes the legs of one game's bet builder as one event, which has them as its own. */
function shareLegs(legs: Selections, bet: BetItemModel): JsonMap {
  // The first leg lends its teams, start and competition to the whole event, so `legs` must not be
  // empty. The keys after the spread replace those of that leg: the price becomes that of all legs
  // together, and payout and tax are cleared. Each leg lives on in `childrenEvents` with its
  // market and name only.
  const events = legs.map((leg) => shareEvent(leg, bet));
  const price = builderPrice(legs);
  return {
    ...events[0],
    ...{ finalPayoutFormatted: false, finalPayout: false, taxOnProfitOrReturn: false },
    price: price.toFixed(2),
    possibleWin: sumText(netStake(bet) * price),
    betBuilderEvent: true,
    childrenEvents: events.map(({ marketName, eventName }) => ({ marketName, eventName, base: '' })),
  };
}

/**
 * Builder legs come after all other selections, so the order can differ from that of the slip.
 * `includes` compares objects by identity: the groups must hold the very selections of the bet, or
 * a leg would be written twice.
 */
function shareEvents(bet: BetItemModel): JsonMap[] {
  const games = [...builderLegsByGame(bet.selections).values()];
  const others = bet.selections.filter((selection) => !games.flat().includes(selection));
  return [
    ...others.map((selection) => shareEvent(selection, bet)),
    ...games.map((legs) => shareLegs(legs, bet)),
  ];
}

function shareBetslip(bets: readonly BetItemModel[]): JsonMap {
  // An empty list counts as singles too; its sums are then 0 and `main` is undefined.
  const isSingles = bets.every(({ betType }) => betType === BetTypeEnum.single);
  const main = mainBet(bets, ({ calculation }) => calculation.stake);
  // Singles are drawn and added up together. Any other slip is drawn as its main bet alone, so the
  // totals below leave out the stakes of its other bets.
  const used = isSingles || !main ? bets : [main];
  const figures = used.map(({ calculation }) => calculation);
  const results = figures.map(({ winResult }) => winResult);
  // Above 0 this also turns on `showTotalStake`, as the net stake then differs from what the
  // player paid.
  const taxOnStake = sum(results.map((result) => result?.taxOnStake));
  // Some of the bets may be untaxed: they pay all that they win.
  const isAnyTaxed = results.some((result) => result?.finalPayout);
  // A single that pays 28 after tax and an untaxed one that wins 30 make a payout of 58. Where no
  // bet has a final payout, `isAnyTaxed` keeps the sum out of the picture.
  const payouts = results.map((result) => result?.finalPayout ?? result?.possibleWin);
  const bonus = sum(figures.map(({ accumulatorBonus }) => accumulatorBonus));
  // The bonuses are added up, but percentages can't be: the first bet with a bonus gives the one
  // that is shown.
  const percent = figures.find(({ accumulatorBonus }) => accumulatorBonus > 0)?.bonusPercent;
  return {
    events: used.flatMap(shareEvents),
    betType: isSingles ? 1 : main?.betType.type,
    sysVal: isSingles ? 1 : main?.maxFold,
    totalOdds: !isSingles && (main?.odds.odds ?? 0).toFixed(PartnerBasics.priceDecimals),
    stake: sumText(sum(used.map(netStake))),
    taxOnStake: orFalse(taxOnStake),
    totalStake: sumText(sum(figures.map(({ stake }) => stake))),
    taxOnProfitOrReturn: orFalse(sum(results.map((result) => result?.taxAmount))),
    showTotalStake: taxOnStake > 0,
    possibleWin: sumText(sum(figures.map(({ potentialWin }) => potentialWin))),
    finalPayout: isAnyTaxed && orFalse(sum(payouts)),
    expressBonusPercent: bonus > 0 && String(Math.round(percent ?? 0)),
    expressBonus: orFalse(bonus),
  };
}

export interface SharedBooking {
  /** Shows the picture, and leads to the slip. */
  link: string;
  /** The picture as the source of an image; empty where there is none. */
  image: string;
}

/** Empty where the id is no number: links can't name such a booking. */
export const linkToBooking = (bookingId: string): string =>
  Number.isInteger(Number(bookingId)) ? linkToClient(`bookingId=${Number(bookingId)}`) : '';

/** Has a picture of the booked slip made. Null where that fails, or where no link can lead to it. */
export async function shareBooking(
  bookingId: string,
  bets: readonly BetItemModel[],
): Promise<SharedBooking | null> {
  const id = Number(bookingId);
  // Checked before anything is posted: "AB12" turns into NaN and gets no link, so no picture is
  // asked for.
  if (!linkToBooking(bookingId)) return null;
  // `TEXTS` holds keys and not words, so the translation happens at the time of sharing.
  const translations = Object.entries(TEXTS).map(([name, key]) => [name, tr(key)]);
  const { data } = await postShare('share-booking', {
    translations: {
      ...Object.fromEntries(translations),
      'Look at my bet at {1}!': tr('BET_SHARE.LOOK_AT_MY_BET').replaceAll('{1}', CMSConfig.siteName),
    },
    share: { bookingLink: linkToBooking(bookingId), bookId: id, date: dateText(now() / 1000) },
    configs: bookingConfigs(id),
    betslip: shareBetslip(bets),
  });
  const link = linkIn(data, 'shareTemplateLink');
  const image = asText(data?.imageLink);
  // The link decides: without it an image that did come is dropped as well. An empty image stays
  // an empty string instead of becoming a data address without content.
  return link ? { link, image: image && `data:${typeOf(image)};base64,${image}` } : null;
}

/** The picture comes without its type: the first letters tell it. */
const typeOf = (image: string): string =>
  image.startsWith('iVBOR') ? 'image/png' : image.startsWith('/9j/') ? 'image/jpeg' : 'image/svg+xml';
