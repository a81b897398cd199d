import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { BetOutcomesEnum } from '@/bets/record/bet_outcomes';
import { asList, asMap, asNumber, asText, isMap, type JsonMap, parseDate } from '@/core/json';
import { MapParsingHelper } from '@/core/map_parsing';
import { SessionUserData } from '@/core/session/session_user_data';

interface DrawRange {
  minAmount: number;
  /** The key of its text; empty for a range without one. */
  tooltip: string;
  currency: string;
}

/** A prize draw among the bets of some time, by their stake. */
export interface SportDrawRuleModel {
  /** Milliseconds since the epoch. */
  startTime: number;
  endTime: number;
  outcomeInclude: readonly number[];
  minTotalOddDecimal: number;
  ranges: readonly DrawRange[];
}

const TOOLTIP = /^draw_range_([123])$/;

const timeOf = (map: JsonMap, ...keys: string[]): number =>
  parseDate(MapParsingHelper.getValue(map, ...keys));

/** Null where the settings have no draw, or one without its times. */
export function readSportDrawRule(settings: JsonMap): SportDrawRuleModel | null {
  const rule = asMap(asMap(asMap(settings.sportsbook).betHistory).sportDraw);
  const startTime = timeOf(rule, 'startTime', 'start_time');
  const endTime = timeOf(rule, 'endTime', 'end_time');
  if (Number.isNaN(startTime + endTime) || !isMap(rule.ranges)) return null;
  return {
    startTime,
    endTime,
    outcomeInclude: MapParsingHelper.parseIntList(
      MapParsingHelper.getValue(rule, 'outcomeInclude', 'outcome_include'),
    ),
    minTotalOddDecimal: asNumber(
      MapParsingHelper.getValue(rule, 'minTotalOddDecimal', 'min_total_odd_decimal'),
    ),
    ranges: Object.entries(rule.ranges).flatMap(([currency, ranges]) =>
      asList(ranges)
        .map(asMap)
        .map((range) => {
          const number = TOOLTIP.exec(asText(range.tooltip))?.[1];
          return {
            currency,
            minAmount: MapParsingHelper.parseInt(MapParsingHelper.getValue(range, 'minAmount', 'min_amount')),
            tooltip: number ? `BET_HISTORY.SPORT_DRAW.TOOLTIP_${number}` : '',
          };
        }),
    ),
  };
}

/** The key of the text that tells which prizes this bet is in for; empty where it is in for none. */
export function drawTooltip(rule: SportDrawRuleModel, bet: BetHistoryModel): string {
  const placed = bet.dateTime * 1000;
  const isIn =
    placed > rule.startTime &&
    placed < rule.endTime &&
    rule.outcomeInclude.includes(BetOutcomesEnum[bet.outcome]) &&
    bet.k !== null &&
    bet.k >= rule.minTotalOddDecimal &&
    !bet.isBonusBet;
  const range = rule.ranges.find(
    ({ currency, minAmount }) =>
      currency === (bet.currency ?? SessionUserData.currency) && minAmount <= bet.amount,
  );
  return (isIn && range?.tooltip) || '';
}
