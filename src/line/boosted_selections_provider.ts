/*
 * Keeps the boosted selections and a subscription to just the games they belong to. The kept
 * answer comes first: its listener compares the game ids with those of the answer before, and
 * either subscribes anew or closes the feed when none are left. The answer tells what is boosted,
 * the feed which games there are and whether they are live. Both are joined only when somebody
 * asks, so a game drops out of the list or enters it as it goes live, without a new answer.
 */
import { asInt, asList, asMap, isMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { GameHeadModel } from './game_card_model';
import { hasSameItems } from './keep_equal';
import { LineFeed } from './line_feed';
import { ABOVE_GAME, CARD_EVENT, fields, MATCH_WINNER } from './line_query';

/** When an outcome is boosted. An unknown number means always. */
const BoostTypeEnum = { liveAndPreMatch: 0, liveOnly: 1, preMatchOnly: 2 } as const;

interface BoostedMarketModel {
  marketId: number;
  boostType: number;
}

const isBoostedNow = ({ boostType }: BoostedMarketModel, isLive: boolean): boolean =>
  boostType === BoostTypeEnum.liveOnly ? isLive : boostType !== BoostTypeEnum.preMatchOnly || !isLive;

/** The boosted selections, by game, then by their own id. */
type Boosted = ReadonlyMap<string, ReadonlyMap<number, BoostedMarketModel>>;

const NONE: Boosted = new Map();

type Games = readonly GameHeadModel[];

const GAME = fields(`
  id start_ts team1_name team2_name team1_id team2_id type info text_info stats markets_count sportcast_id
  is_blocked is_stat_available show_type is_live sport_alias #sport:id #sport:name #sport:order
  region_alias ${ABOVE_GAME}`);
const MARKET = fields('display_key group_name group_id group_order id market_type col_count name order');

/**
 * Ids arrive as object keys, so they are texts and are turned into numbers here; one that is no
 * number becomes -1.
 */
export const boostedMatchesQuery = (gameIds: readonly string[], market: JsonMap = MATCH_WINNER) => ({
  command: 'get',
  params: {
    source: 'betting',
    what: { game: [GAME], market: MARKET, event: CARD_EVENT },
    where: {
      game: { id: { '@in': gameIds.map((id) => asInt(Number(id), -1)) } },
      market,
    },
    subscribe: true,
  },
  rid: 'SUBS_BOOSTED_MATCHES',
});

/**
 * Entries that are no maps or have no readable Id are dropped, and of two with the same Id in a
 * game the later one stays. A game whose entries all fall away keeps an empty map: its id is still
 * subscribed to, but it does not count as boosted.
 */
function readBoosted(details: unknown): Boosted {
  const games = Object.entries(asMap(details)).map(([gameId, entries]) => {
    const markets = asList(entries)
      .filter(isMap)
      .flatMap(({ Id, MarketId, SportId, BoostType }): [number, BoostedMarketModel][] => {
        const id = asInt(Id, null);
        // Some answers have the market's id under "SportId".
        return id === null
          ? []
          : [[id, { marketId: asInt(MarketId ?? SportId), boostType: asInt(BoostType) }]];
      });
    return [gameId, new Map(markets)] as const;
  });
  return new Map(games);
}

/** The selections of a game that have raised odds now. */
export const boostedIds = (
  entries: ReadonlyMap<number, BoostedMarketModel> | undefined,
  isLive: boolean,
): ReadonlySet<number> =>
  new Set([...(entries ?? [])].flatMap(([id, entry]) => (isBoostedNow(entry, isLive) ? id : [])));

/** The outcomes that the bookmaker offers at raised odds, and the games they are in. */
export class BoostedSelectionsProvider extends LineFeed {
  private readonly answer: KeptAnswer<Boosted>;
  /**
   * The list handed out last, kept so that an unchanged result is the same array again.
   */
  private raised: Games = [];

  constructor(orbel: Orbel = OrbelSocket) {
    super(orbel);
    const request = {
      command: 'get_boosted_selections',
      params: { match_ids: [] },
      rid: 'GET_BOOSTED_SELECTIONS',
    };
    this.answer = this.own(
      new KeptAnswer(orbel, request, ({ details }) => readBoosted(details), 'everybody'),
    );
    // The game ids of the last answer, joined by commas. It starts as the text of an empty list,
    // so a first answer without games is no news and closes nothing.
    let known = '';
    this.own(
      this.answer.addListener(() => {
        const ids = [...this.boostedSelections.keys()];
        const isNews = String(ids) !== known;
        known = String(ids);
        if (isNews && ids.length) this.change(boostedMatchesQuery(ids));
        else if (isNews) this.close();
        // Also when the ids are the same: the boost types or markets under them may have changed.
        this.notifyListeners();
      }),
    );
    // Comes last, so that the listener is in place before the answer arrives.
    void this.answer.load();
  }

  readonly load = (): Promise<void> => this.answer.load();

  get boostedSelections(): Boosted {
    return this.answer.data ?? NONE;
  }

  /** Also true after a refusal: nothing counts as boosted then. */
  get isLoaded(): boolean {
    return this.answer.status === 'loaded' || this.answer.status === 'error';
  }

  get filteredBoostedMatches(): Games {
    this.raised = this.raisedOf(this, this.raised);
    return this.raised;
  }

  /** The games of a list that have raised odds now: some have them only before the start, or only live. */
  raisedOf({ games, game }: Pick<LineFeed, 'games' | 'game'>, known: Games): Games {
    // The boosted games are keyed by text, hence the String. A game that the feed cannot find
    // counts as not live.
    const raised = games.filter(({ id }) =>
      this.checkIfEventIsBoosted(String(id), game(id)?.isLive ?? false),
    );
    return hasSameItems(raised, known) ? known : raised;
  }

  checkIfEventIsBoosted = (gameId: string, isLive: boolean): boolean =>
    boostedIds(this.boostedSelections.get(gameId), isLive).size > 0;

  checkIfMarketIsBoosted({
    eventId,
    marketId,
    isLive,
    selectionEventId,
  }: {
    /** The game's id. */
    eventId: string;
    marketId: number;
    isLive: boolean;
    selectionEventId?: number;
  }): boolean {
    const entries = this.boostedSelections.get(eventId);
    // The selection's own entry goes first; -1 stands in when no selection is given. If that finds
    // nothing, the first entry of the market decides. With entries 5 and 6 in market 9, selection
    // 6 is judged by its own boost type, and a call without a selection by that of 5.
    const entry =
      entries?.get(selectionEventId ?? -1) ??
      [...(entries?.values() ?? [])].find((market) => market.marketId === marketId);
    return entry !== undefined && isBoostedNow(entry, isLive);
  }
}

locator.register(BoostedSelectionsProvider, () => new BoostedSelectionsProvider(), 'client');
