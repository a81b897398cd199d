import { anInt, asList, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import type { Disposer } from '@/core/notifier';
import { onChangeOf } from '@/core/on_change_of';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { asWords } from '@/core/words';
import { PREMATCH_GAMES } from '@/line/coming_games';
import type { GameHeadModel } from '@/line/game_card_model';
import type { LineFeed } from '@/line/line_feed';
import { lineQuery, MAIN_MARKETS } from '@/line/line_query';
import { Debounce } from '@/values/debounce';
import { spread } from '@/values/growing_pause';
import { GamesBySportProvider } from '../../shared/games_by_sport_provider';
import { GamesProvider } from '../../shared/games_provider';

/** Games that the partner has put together under a name. */
export interface NationalEventsModel {
  name: string;
  matches: readonly number[];
}

/** Many matches begin in one moment, for all players. */
const RENEW_MS = 10_000;
const NONE: readonly NationalEventsModel[] = [];

const gamesSubscription = (ids: readonly number[]): OrbelRequest =>
  lineQuery('SUBS_GAMES_LIST', PREMATCH_GAMES, () => ({
    game: { id: { '@in': ids } },
    market: MAIN_MARKETS,
  }));

const readGroups = ({ details }: JsonMap): readonly NationalEventsModel[] =>
  readEach('national events', details, ({ Name, Matches }) => {
    const name = asWords(Name);
    return name ? { name, matches: asList(Matches).flatMap((id) => anInt(id) ?? []) } : null;
  });

const request = { command: 'get_coupons', params: {}, rid: 'GET_NATIONAL_EVENTS' };

/** Asks for the groups again whenever a match has begun: the partner may have another one in its place. */
function renewWhenFewer(groups: KeptAnswer<unknown>, feed: LineFeed): Disposer {
  const pause = new Debounce(spread(RENEW_MS));
  const renew = () => pause.start(() => groups.poll());
  const stop = onChangeOf(
    feed,
    () => feed.games.length,
    (now, before) => now < before && renew(),
  );
  return () => {
    stop();
    pause.dispose();
  };
}

/** The groups, and the games of all of them. */
export class NationalEventsProvider extends GamesProvider {
  readonly groups: KeptAnswer<readonly NationalEventsModel[]>;

  constructor(orbel: Orbel) {
    super(orbel);
    this.groups = this.own(new KeptAnswer(orbel, request, readGroups, 'everybody'));
    this.handOn(this.groups);
    this.feed.changeWith(
      this.groups,
      () => [...new Set(this.nationalEvents.flatMap(({ matches }) => matches))],
      gamesSubscription,
    );
    this.own(renewWhenFewer(this.groups, this.feed));
    void this.groups.load();
  }

  get nationalEvents(): readonly NationalEventsModel[] {
    return this.groups.data ?? NONE;
  }

  /** The games with these ids, in their order, without those that have ended. */
  getMatches(ids: readonly number[]): GameHeadModel[] {
    return ids.flatMap((id) => this.games.find((game) => game.id === id) ?? []);
  }
}

locator.register(NationalEventsProvider, () => new NationalEventsProvider(OrbelSocket), 'client');

/** The games of one group, for a page of their own. */
export class NationalEventsGroupProvider extends GamesBySportProvider {
  /** `group`: as it was when its page was opened. */
  constructor(
    orbel: Orbel,
    national: NationalEventsProvider,
    public group: NationalEventsModel,
  ) {
    super(orbel);
    this.feed.changeWith(
      national.groups,
      () => {
        const group = findGroup(national.nationalEvents, this.group);
        if (group) this.group = group;
        return group?.matches ?? [];
      },
      gamesSubscription,
    );
    this.own(renewWhenFewer(national.groups, this.feed));
    // Another language changes only the name of the group, and none of its games.
    this.handOn(national.groups);
  }
}

/**
 * Finds a group again. Its name is another one in each language, so it is known by its matches, of which some may
 * have ended since.
 */
function findGroup(groups: readonly NationalEventsModel[], { name, matches }: NationalEventsModel) {
  const inCommon = (group: NationalEventsModel) => group.matches.filter((id) => matches.includes(id)).length;
  const [closest] = [...groups].sort((a, b) => inCommon(b) - inCommon(a));
  return groups.find((group) => group.name === name) ?? (closest && inCommon(closest) ? closest : undefined);
}

export const newNationalEventsGroup = (group: NationalEventsModel): NationalEventsGroupProvider =>
  new NationalEventsGroupProvider(OrbelSocket, locator.get(NationalEventsProvider), group);
