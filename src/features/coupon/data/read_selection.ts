import { aboveZero, anInt, asFlag, asInt, asMap, asText, aWholePart, isMap, type JsonMap } from '@/core/json';
import { asWords } from '@/core/words';
import { hasStartingPrice, readPrice } from '@/line/event_model';
import { isLiveNow } from '@/line/game_card_model';
import { isRacingSport } from '@/line/game_facts';
import { readMarketExtraInfo } from '@/line/market_extra_info';
import { teamNameReplacer, withoutStart } from '@/line/tables/event_type';
import type { LineFacts } from '../domain/bet_event_details';

const firstOf = (map: unknown): JsonMap | undefined => Object.values(asMap(map)).find(isMap);

const TEAM_FIELDS: Record<string, string> = { P1: 'team1_id', P2: 'team2_id' };

/**
 * An outcome as the line has it now. `tree` is all that is known of it, not a single update: an update with only a
 * price doesn't say that the game is blocked. What the line leaves out stays as it was.
 */
export function updateFromLine(known: LineFacts, tree: JsonMap): LineFacts {
  const sport = firstOf(tree.sport);
  const game = firstOf(sport?.game);
  const market = firstOf(game?.market);
  const event = firstOf(market?.event);
  const [region, competition] = [asMap(game?.region), asMap(game?.competition)];
  const isNonRunner = asFlag(event?.nonrunner);
  const sportId = asInt(sport?.id, known.sportId);
  const isLive = game?.is_live === undefined ? known.isLive : isLiveNow(game.is_live);
  // After a goal, all markets can leave the line for a moment.
  const isClosed = asFlag(game?.is_blocked) || (!event && anInt(game?.markets_count) === 0);
  // Matches are paused and come back. A race that runs takes no bets any more.
  const isBlocked = isClosed && !isNonRunner && !(isLive && isRacingSport(sportId ?? 0));
  return {
    isLoading: false,
    isOfLine: true,
    isOld: false,
    isGone: !event || isClosed || isNonRunner,
    isBlocked,
    isNonRunner,
    sportId,

    startTs: asInt(game?.start_ts, known.startTs),
    isLive,
    team1Name: withoutStart(asWords(game?.team1_name, known.team1Name)),
    team2Name: asWords(game?.team2_name, known.team2Name),
    team1RegName: asWords(game?.team1_reg_name, known.team1RegName),
    team2RegName: asWords(game?.team2_reg_name, known.team2RegName),
    teamId: asInt(game?.[TEAM_FIELDS[String(event?.type)] ?? ''], known.teamId),
    regionId: asInt(region.id, known.regionId),
    regionName: asWords(region.name ?? game?.region_name, known.regionName),
    competitionName: asWords(
      competition.name ?? game?.competition_name ?? game?.league_name,
      known.competitionName,
    ),
    chainingNotAllowed:
      game?.express_min_len === undefined ? known.chainingNotAllowed : anInt(game.express_min_len) === 1,
    isBetBuilderEvent: asFlag(market?.available_for_betbuilder, known.isBetBuilderEvent),

    marketId: known.marketId ?? aboveZero(market?.id) ?? null,
    marketName: withTeams(market?.name, game) ?? known.marketName,
    expressId: market?.express_id === undefined ? known.expressId : (aboveZero(market.express_id) ?? null),
    marketExtraInfoModel: isMap(market?.extra_info)
      ? readMarketExtraInfo(market.extra_info)
      : known.marketExtraInfoModel,

    title: readTitle(event, game) ?? known.title,
    base: asText(event?.base, known.base),
    selectionRawName: asWords(event?.name, known.selectionRawName),
    newPrice: event ? readNewPrice(event) : known.newPrice,
    ewAllowed: asFlag(event?.ew_allowed, known.ewAllowed),
    hasStartingPrice: hasStartingPrice({
      type: asText(event?.type),
      name: asText(event?.name),
      sportId: sportId ?? 0,
      spEnabled: asFlag(event?.sp_enabled),
      isNonRunner,
    }),
    typeId: aWholePart(event?.type_id) || known.typeId,
    homeValue: aWholePart(event?.home_value) ?? known.homeValue,
    awayValue: aWholePart(event?.away_value) ?? known.awayValue,
  };
}

/** A flag is the back-end's way to say that the price is only made at the start. */
const readNewPrice = ({ price }: JsonMap): number | null =>
  typeof price === 'boolean' ? -1 : readPrice(price) || null;

export function withTeams(name: unknown, game: JsonMap | undefined): string | null {
  const text = asWords(name, null);
  return text === null
    ? null
    : teamNameReplacer(text, asWords(game?.team1_name, null), asWords(game?.team2_name, null));
}

/** "Lions Win(1.5)" */
export function readTitle(event: JsonMap | undefined, game: JsonMap | undefined): string | null {
  const name = withTeams(event?.name, game);
  const base = asText(event?.base);
  return name && base ? `${name}(${base})` : name;
}
