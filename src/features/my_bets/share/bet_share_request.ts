/*
 * Turns a bet into the body of the request that has its picture drawn: keys, configuration,
 * translated labels, a link and the ticket with its legs. Sums leave as finished text in the bet's
 * own currency, and several ticket fields are null when there is nothing to show. shareBetRequest
 * only assembles the object; posting it is up to the caller.
 */
import { BetTypeEnum } from '@/bets/bet_types';
import type { BetHistoryEventModel, BetHistoryModel } from '@/bets/record/bet_history_model';
import { BetOutcomesEnum, EventOutcomesEnum, isOpen } from '@/bets/record/bet_outcomes';
import { CMSConfig } from '@/core/config/cms_config';
import type { JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { isBonusShown } from '../domain/bet_bonus';
import { figuresOf, outcomeTexts, paidOdds, possibleTaxOf, typeLabel } from '../domain/bet_figures';
import { marketIn, pickOf } from '../domain/bet_name';
import { betConfigs, dateText, linkToClient, securityKeys, sumText } from '../shared/share_service';

/**
 * A function rather than a constant, so that the texts are looked up for each request and not once
 * when the module loads.
 */
const translations = (): JsonMap => ({
  'Possible win': tr('COUPON.BET_CARD.POSSIBLE_WINNINGS'),
  'Final payout': tr('COUPON.BET_CARD.FINAL_PAYOUT'),
  Bonus: tr('COUPON.BET_CARD.BONUS'),
  Outcome: tr('COUPON.BET_CARD.OUTCOME'),
  Tax: tr('COUPON.BET_CARD.TAX_AMOUNT'),
  EW: tr('COUPON.BET_CARD.EACH_WAY'),
  Id: tr('COUPON.BET_CARD.ID'),
  'Total odds': tr('COUPON.BET_CARD.ODD'),
  'Bet amount': tr('COUPON.BET_CARD.BET'),
  events: tr('COUPON.BET_CARD.EVENTS'),
  'Enjoy the game': tr('BET_SHARE.ENJOY_THE_GAME'),
  'Look at my bet at {1}!': tr('BET_SHARE.LOOK_AT_MY_BET').replaceAll('{1}', CMSConfig.siteName),
});

const { alphabet, permedYankee, permedPatent, betBuilder } = BetTypeEnum;
const UNKNOWN_TO_SERVICE = [alphabet, permedYankee, permedPatent, betBuilder].map(({ type }) => type);

/** The service's word for a type of bet: "superyankee", and "single" for those that it doesn't know. */
function typeText(typeId: number): string {
  // A number without a member, such as 50, leaves this undefined, which also ends as 'single'.
  const type = BetTypeEnum.values.find((member) => member.type === typeId);
  const isKnown = type && !UNKNOWN_TO_SERVICE.includes(typeId);
  return isKnown ? type.name.toLowerCase() : 'single';
}

/**
 * The odds of a leg have three decimals, the ticket's total only two: 1.5 becomes '1.500' here and
 * '1.50' there.
 */
const shareEvent = (bet: BetHistoryModel, leg: BetHistoryEventModel): JsonMap => ({
  coefficient: leg.odds.toFixed(3),
  isLive: leg.isLive,
  outcome: EventOutcomesEnum[leg.outcome],
  regionName: leg.regionName,
  competitionName: leg.competitionName,
  sportAlias: leg.sportName,
  gameStartDate: dateText(leg.gameStartDate),
  eventName: pickOf(leg),
  team1Name: leg.team1,
  team2Name: leg.team2,
  marketName: marketIn(bet, leg, tr),
});

export function shareBetRequest(bet: BetHistoryModel): JsonMap {
  // Zero means no tax to name: net win and tax are then both null. With a possible win of 20 and a
  // tax of 2.4, the net win is 17.6, written '18'.
  const tax = possibleTaxOf(bet);
  const sum = (amount: number | null) => sumText(amount, bet.currency);
  // The picture names what the card does.
  const { rows, main } = figuresOf(bet, isBonusShown(bet));
  // Rows are labelled with translation keys, so this finds the bonus in whatever language is set.
  // Without such a row the amount falls back to 0 and is sent as null.
  const bonus = rows.find(({ label }) => label === 'COUPON.BET_CARD.BONUS');
  // Tests the amount before rounding: 0 gives null, but 0.4 in a currency with two decimals still
  // gives '0'.
  const sumOrNull = (amount: number | null) => (amount && amount > 0 ? sum(amount) : null);
  // An open bet sends its own payout; a settled one sends the card's main figure, or 0 if it has
  // none.
  return {
    ...securityKeys(bet.id, BetOutcomesEnum[bet.outcome]),
    configs: betConfigs(bet.currency),
    translations: translations(),
    share: { link: linkToClient(`sharedBetId=${bet.id}`) },
    ticket: {
      id: bet.id,
      type: typeText(bet.typeId),
      betTypeName: typeLabel(bet, tr),
      dateTimeStamp: bet.dateTime,
      dateTime: dateText(bet.dateTime),
      payout: sum(isOpen(bet.outcome) ? bet.payout : (main?.amount ?? 0)),
      possibleWinDisplay: sum(bet.possibleWin),
      outcome: BetOutcomesEnum[bet.outcome],
      outcomeName: tr(outcomeTexts[bet.outcome]),
      totalOdds: (paidOdds(bet) ?? 0).toFixed(2),
      netWinDisplay: tax > 0 && bet.possibleWin !== null ? sum(bet.possibleWin - tax) : null,
      taxAmountDisplay: sumOrNull(tax),
      amount: sum(bet.amount),
      bonusDisplay: sumOrNull(bonus?.amount ?? 0),
      events: bet.events.map((leg) => shareEvent(bet, leg)),
      isFreeBetMoney: bet.isFreeBetMoney || null,
      ew: bet.eachWay,
    },
  };
}
