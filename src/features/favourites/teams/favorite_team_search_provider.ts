/*
 * Keeps an unsaved draft of the player's favourite teams and runs the search that finds new ones.
 * The draft is no copy: it is worked out from the stored list and the player's own additions and
 * removals, so changes from elsewhere show through. Typing goes from `search` through a pause to
 * `send`, which publishes the answer unless a newer text has aborted it. `save` hands only the
 * differences to the personalization provider.
 */
import type { ApiResult } from '@/core/http/api_result';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { ActOutcome } from '@/core/orbel/act';
import type { LoadStatus } from '@/core/orbel/kept_answer';
import { forLatest } from '@/line/keep_equal';
import { toastOutcome } from '@/navigation/tell_outcome';
import { Debounce } from '@/values/debounce';
import { readTeams, type SportFavoriteTeamItem } from '../shared/user_personalization';
import { UserPersonalizationProvider } from '../shared/user_personalization_provider';
import { type FoundTeam, searchTeamsByName } from './favorite_team_repository';

const PAUSE_MS = 400;
const MOST_TEAMS = 10;

type Search = (name: string, signal: AbortSignal) => Promise<ApiResult<FoundTeam[]>>;
type Teams = ReadonlyMap<string, SportFavoriteTeamItem>;

const NOTHING_FOUND: readonly FoundTeam[] = [];

/** Chooses the player's teams. Nothing is stored before the player says so. */
export class FavoriteTeamSearchProvider extends ChangeNotifier {
  query = '';
  /** `idle`: nothing is searched for, and the teams themselves are shown. */
  status: LoadStatus = 'idle';
  results = NOTHING_FOUND;
  /** Only what the player has changed: the stored list may still come, or change elsewhere. */
  private added: Teams = new Map();
  private removed: readonly string[] = [];
  /**
   * Until the first change the draft is the stored list itself.
   */
  private toDraft = (stored: Teams): Teams => stored;
  private readonly toTeams = forLatest(readTeams);
  private readonly pause = this.own(new Debounce(PAUSE_MS));
  private request = new AbortController();

  constructor(
    private readonly kept: Pick<
      UserPersonalizationProvider,
      'state' | 'status' | 'addListener' | 'load' | 'updateSportFavoriteTeams'
    >,
    private readonly find: Search = searchTeamsByName,
  ) {
    super();
    this.own(kept.addListener(() => this.notifyListeners()));
    // Reads the field only on disposal, since `send` puts a new controller there for each search.
    this.own(() => this.request.abort());
  }

  /** The status of the player's list: without it nothing can be changed. */
  get teamsStatus(): LoadStatus {
    return this.kept.status;
  }

  get draftTeams(): Teams {
    return this.toDraft(this.stored);
  }

  get canAddMore(): boolean {
    return this.draftTeams.size < MOST_TEAMS;
  }

  /**
   * Compares with the list as it is now. An added team that is stored already, or a removed one
   * that isn't stored, counts as no change.
   */
  get hasChanges(): boolean {
    const { stored, added, removed } = this;
    return [...added.keys()].some((id) => !stored.has(id)) || removed.some((id) => stored.has(id));
  }

  isFavorite = ({ teamId }: SportFavoriteTeamItem): boolean => this.draftTeams.has(String(teamId));

  toggleFavorite(team: SportFavoriteTeamItem): void {
    const id = String(team.teamId);
    if (this.isFavorite(team)) this.removeFromDraft(team.teamId);
    else if (this.canAddMore) {
      // The id must leave `removed`, because the draft applies removals last and would drop the
      // team again.
      const removed = this.removed.filter((other) => other !== id);
      this.change(new Map(this.added).set(id, team), removed);
    }
  }

  removeFromDraft(teamId: number): void {
    const added = new Map(this.added);
    added.delete(String(teamId));
    // The id is noted even if the team was only in the draft. For a team that isn't stored this
    // has no effect on `hasChanges`.
    this.change(added, [...this.removed, String(teamId)]);
  }

  readonly search = (text: string): void => {
    this.query = text;
    // Drops the answer to a search under way, and the next line one that still waits for its
    // pause. Otherwise an old result could appear under a new or emptied text.
    this.request.abort();
    this.pause.dispose();
    const name = text.trim();
    this.status = name ? 'loading' : 'idle';
    this.results = NOTHING_FOUND;
    if (name) this.pause.start(() => this.send(name));
    this.notifyListeners();
  };

  async save(): Promise<ActOutcome> {
    // The draft is kept after saving. The list shows a change while it is on its way, so
    // `hasChanges` turns false at once, and true again if the change is refused.
    const outcome = await this.kept.updateSportFavoriteTeams(this.added, this.removed);
    toastOutcome(outcome);
    return outcome;
  }

  readonly retry = (): void => {
    // A failed search is repeated with the same text, after the usual pause. In other cases it is
    // the player's list that is loaded again.
    if (this.status === 'error') this.search(this.query);
    else void this.kept.load();
  };

  private get stored(): Teams {
    return this.toTeams(this.kept.state.sportFavoriteTeams?.configs);
  }

  private change(added: Teams, removed: readonly string[]): void {
    this.added = added;
    this.removed = removed;
    // Additions come first and removals after them, so an id in both would be missing from the
    // draft.
    this.toDraft = forLatest((stored) => {
      const all = new Map([...stored, ...added]);
      for (const id of removed) all.delete(id);
      return all;
    });
    this.notifyListeners();
  }

  private async send(name: string): Promise<void> {
    // An aborted controller can't be used again, so each search gets its own.
    const request = new AbortController();
    this.request = request;
    const { data, error } = await this.find(name, request.signal);
    // Another word is searched for by now.
    if (request.signal.aborted) return;
    this.status = error ? 'error' : 'loaded';
    this.results = data ?? NOTHING_FOUND;
    this.notifyListeners();
  }
}

locator.register(
  FavoriteTeamSearchProvider,
  () => new FavoriteTeamSearchProvider(locator.get(UserPersonalizationProvider)),
  'page',
);
