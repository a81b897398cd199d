import { UserProvider } from '@/account/user_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { asInt, asMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import type { ActOutcome } from '@/core/orbel/act';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { SavedAnswer } from '@/core/orbel/saved_answer';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { now } from '@/core/time/now';
import { onLineQuery, readOnLine } from './starred_on_line';
import {
  deleteQuery,
  getDataQuery,
  getResourcesQuery,
  readResources,
  readState,
  type SportFavoriteTeamItem,
  setDataQuery,
  type UserPersonalizationResource,
  type UserPersonalizationState,
  writeTeam,
} from './user_personalization';

interface Change {
  resource: UserPersonalizationResource;
  added: JsonMap;
  removed: readonly string[];
}

/** How long a new star waits to hear which matches have ended. */
const ENDED_MS = 2_000;
/** The line leaves out matches for a moment, as after a goal, or until the rain is over. So much later they have ended. */
const AWAY_MS = 86_400_000;
/** Since when the line has been found without which of the starred matches. */
const AWAY_KEY = `${OF_PLAYER}stars_away`;

const isMade = ({ added, removed }: Change, configs: JsonMap): boolean =>
  Object.keys(added).every((id) => id in configs) && !removed.some((id) => id in configs);

function make({ added, removed }: Change, configs: JsonMap): JsonMap {
  const next = { ...configs, ...added };
  for (const id of removed) delete next[id];
  return next;
}

function withChange(state: UserPersonalizationState, change: Change): UserPersonalizationState {
  const { id = '', configs = {} } = state[change.resource] ?? {};
  return { ...state, [change.resource]: { id, configs: make(change, configs) } };
}

/**
 * What players keep with their account: starred matches, competitions and casino games, their teams. A change shows at
 * once, and is gone again when it isn't stored.
 */
export class UserPersonalizationProvider extends SavedAnswer<UserPersonalizationState> {
  /** What is stored, with the changes that are on their way. */
  state: UserPersonalizationState = {};
  private readonly changes = new Set<Change>();
  private latest: Promise<unknown> = Promise.resolve();

  constructor(orbel: Orbel, user: Pick<UserProvider, 'isLoggedIn' | 'addListener'>) {
    super(orbel, () => (user.isLoggedIn ? getResourcesQuery() : null), readState);
    this.own(user.addListener(() => this.status === 'idle' && void this.load()));
    // The player may have changed something on another device.
    this.own(AppLifecycle.onResume(() => this.growOld()));
    void this.load();
  }

  readonly addSportFavoriteGame = (id: string) => this.change('sportFavoriteGames', { [id]: { id } });
  readonly removeSportFavoriteGame = (id: string) => this.change('sportFavoriteGames', {}, [id]);

  readonly addSportFavoriteCompetition = (id: string) =>
    this.change('sportFavoriteCompetition', { [id]: {} });
  readonly removeSportFavoriteCompetition = (id: string) => this.change('sportFavoriteCompetition', {}, [id]);

  readonly addCasinoFavorite = (id: string) =>
    this.change('casinoFavoriteGames', { [id]: { categoryId: '-1' } });
  readonly removeCasinoFavorite = (id: string) => this.change('casinoFavoriteGames', {}, [id]);

  /** `added`: by the teams' ids as text. Teams that were chosen elsewhere meanwhile stay. */
  updateSportFavoriteTeams(
    added: ReadonlyMap<string, SportFavoriteTeamItem>,
    removed: readonly string[],
  ): Promise<ActOutcome> {
    const teams = [...added].map(([id, team]) => [id, writeTeam(team)]);
    return this.change('sportFavoriteTeams', Object.fromEntries(teams), removed);
  }

  /** Removes all entries of the document that the player sees. */
  readonly deleteResource = (resource: UserPersonalizationResource): Promise<ActOutcome> =>
    this.change(resource, {}, this.idsOf(resource));

  override notifyListeners(): void {
    this.state = [...this.changes].reduce(withChange, { ...this.data });
    super.notifyListeners();
  }

  protected override forget(): void {
    // The changes were meant for the other account.
    this.changes.clear();
    super.forget();
  }

  /** Asks first which documents there are: the back-end refuses to read others. */
  protected override async fetch(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    const answer = await askOrbel(this.orbel, request);
    const resources = answer.error ? [] : readResources(answer.data);
    return resources.length ? askOrbel(this.orbel, getDataQuery(resources)) : answer;
  }

  private idsOf(resource: UserPersonalizationResource): string[] {
    return Object.keys(this.state[resource]?.configs ?? {});
  }

  private change(
    resource: UserPersonalizationResource,
    added: JsonMap,
    removed: readonly string[] = [],
  ): Promise<ActOutcome> {
    const change = { resource, added, removed };
    this.changes.add(change);
    this.notifyListeners();
    // Writes one change after the other: each write sends the whole document.
    const ending = this.latest.then(() => this.write(change));
    this.latest = ending.finally(() => {
      this.changes.delete(change);
      this.notifyListeners();
    });
    return ending;
  }

  /** Matches that have ended leave with the next star: nobody else removes them, and each write sends them all. */
  private async endedGames({ resource, added }: Change): Promise<string[]> {
    const stars = Object.keys(added);
    if (resource !== 'sportFavoriteGames' || !stars.length) return [];
    const ids = this.idsOf(resource);
    const { error, data } = await askOrbel(this.orbel, onLineQuery('game', ids), { timeoutMs: ENDED_MS });
    const known = readOnLine('game', data);
    // An answer without the match that the player has just seen says nothing of the others either.
    const isOfUse = !error && stars.every((id) => known.has(id));
    if (!isOfUse) return [];
    const before = asMap(Store.get(AWAY_KEY, {}));
    const since = ids.filter((id) => !known.has(id)).map((id) => [id, asInt(before[id], now())] as const);
    Store.set(AWAY_KEY, Object.fromEntries(since));
    return since.flatMap(([id, at]) => (now() - at >= AWAY_MS ? id : []));
  }

  private async write(change: Change): Promise<ActOutcome> {
    if (!this.orbel.inSession) return { is: 'notSent' };
    const ended = await this.endedGames(change);
    // Other tabs and devices may have stored something since.
    const state = await this.look((stored) => stored);
    if (!state) return this.whyNot;
    if (!this.changes.has(change)) return { is: 'notSent' };
    const { resource } = change;
    const { id = '', configs = {} } = state[resource] ?? {};
    if (isMade(change, configs)) return { is: 'done', data: {} };

    const whole = { ...change, removed: [...change.removed, ...ended] };
    const next = make(whole, configs);
    const request = id && !Object.keys(next).length ? deleteQuery(id) : setDataQuery(resource, next);
    return this.carryOut(request, (stored) => withChange(stored, whole), {
      look: () => this.look((stored) => isMade(change, stored[resource]?.configs ?? {})),
    });
  }
}

locator.register(
  UserPersonalizationProvider,
  () => new UserPersonalizationProvider(OrbelSocket, locator.get(UserProvider)),
  'player',
);
