import { asFlag, asInt, asMap, asNumber, asText, isMap, type JsonMap } from '@/core/json';
import { readMarketExtraInfo } from '@/line/market_extra_info';
import { teamNameReplacer } from '@/line/tables/event_type';
import type { BetEventDetailsModel } from '../domain/bet_event_details';

const firstOf = (map: unknown): JsonMap | undefined => Object.values(asMap(map)).find(isMap);

/** Some partners' back-ends send whole numbers as texts. */
function readInt<F>(value: unknown, fallback: F): number | F {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? Math.trunc(number) : fallback;
}

const TEAM_FIELDS: Record<string, string> = { P1: 'team1_id', P2: 'team2_id' };

/**
 * A selection as the line has it now. `tree` is all that is known of it, not a single update: one that brings only a
 * price says nothing of a blocked game. What the line leaves out stays as it was.
 */
export function updateFromLine(selection: BetEventDetailsModel, tree: JsonMap): BetEventDetailsModel {
  const sport = firstOf(tree.sport);
  const game = firstOf(sport?.game);
  const market = firstOf(game?.market);
  const event = firstOf(market?.event);
  const [region, competition] = [asMap(game?.region), asMap(game?.competition)];
  // The back-end's way to say that the price is only made at the start.
  const newPrice = typeof event?.price === 'boolean' ? -1 : asNumber(event?.price, selection.newPrice);
  const isBlocked = (game?.is_blocked ?? 0) !== 0;
  return {
    ...selection,
    isLoading: false,
    broken: !event || isBlocked,
    isBlocked,
    sportId: asInt(sport?.id, selection.sportId),

    startTs: asInt(game?.start_ts, selection.startTs),
    isLive: game?.is_live === undefined ? selection.isLive : game.is_live === 1,
    team1Name: asText(game?.team1_name, selection.team1Name),
    team2Name: asText(game?.team2_name, selection.team2Name),
    team1RegName: asText(game?.team1_reg_name, selection.team1RegName),
    team2RegName: asText(game?.team2_reg_name, selection.team2RegName),
    teamId: asInt(game?.[TEAM_FIELDS[String(event?.type)] ?? ''], selection.teamId),
    regionId: asInt(region.id, selection.regionId),
    regionName: asText(region.name ?? game?.region_name, selection.regionName),
    competitionName: asText(
      competition.name ?? game?.competition_name ?? game?.league_name,
      selection.competitionName,
    ),
    chainingNotAllowed:
      game?.express_min_len === undefined ? selection.chainingNotAllowed : game.express_min_len === 1,

    marketId: selection.marketId ?? asInt(market?.id, null),
    marketName: asText(market?.name, selection.marketName),
    expressId: asInt(market?.express_id, selection.expressId),
    marketExtraInfoModel: isMap(market?.extra_info)
      ? readMarketExtraInfo(market.extra_info)
      : selection.marketExtraInfoModel,

    title: readTitle(event, game) ?? selection.title,
    selectionRawName: asText(event?.name, selection.selectionRawName),
    price: selection.price ?? newPrice,
    newPrice,
    ewAllowed: asFlag(event?.ew_allowed, selection.ewAllowed),
    spEnabled: event?.sp_enabled === undefined ? selection.spEnabled : event.sp_enabled === 1,
    typeId: readInt(event?.type_id, selection.typeId),
    homeValue: readInt(event?.home_value, selection.homeValue),
    awayValue: readInt(event?.away_value, selection.awayValue),
  };
}

/** "Lions Win(1.5)" */
function readTitle(event: JsonMap | undefined, game: JsonMap | undefined): string | null {
  if (typeof event?.name !== 'string') return null;
  const name = teamNameReplacer(event.name, asText(game?.team1_name, null), asText(game?.team2_name, null));
  return (event.base ?? null) === null ? name : `${name}(${event.base})`;
}
