/*
 * Keeps a live list of starred competitions, each with the alias and name of its sport. The
 * starred ids become a query for the line feed, the feed's tree is read through a menu into sports
 * and regions, and these are flattened into one list. Listeners are told after each reading, while
 * status and retry are passed on from the feed.
 */
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { keepEqual } from '@/line/keep_equal';
import { LineFeed, type LineStatus } from '@/line/line_feed';
import { LEVEL_FIELDS, lineQuery } from '@/line/line_query';
import { type CompetitionModel, PrematchMenu } from '@/line/prematch_menu';
import type { FavoritesProvider } from '../shared/favorites_provider';
import { toNumbers } from './to_numbers';

const WHAT = {
  sport: LEVEL_FIELDS,
  region: LEVEL_FIELDS,
  competition: ['id', 'order', 'name'],
  game: '@count',
};

/**
 * Only the starred ids are asked for, and for games just their count, not the games themselves.
 */
const favoriteCompetitionsQuery = (ids: readonly number[]): OrbelRequest =>
  lineQuery('SUBS_FAVORITE_COMPETITIONS', WHAT, () => ({ competition: { id: { '@in': ids } } }));

interface FavoriteCompetition extends CompetitionModel {
  sport: { alias: string; name: string };
}

const NONE: readonly FavoriteCompetition[] = [];

/** The starred competitions that have games, with their number. */
export class FavoriteCompetitionsProvider extends ChangeNotifier {
  competitions = NONE;
  private readonly feed: LineFeed;
  private readonly menu = new PrematchMenu();

  constructor(orbel: Orbel, favorites: FavoritesProvider) {
    super();
    this.feed = this.own(new LineFeed(orbel));
    this.whileHeard(this.feed.use);
    // The listener is in place before the ids are handed over below, so no change that they bring
    // goes unread.
    this.own(this.feed.addListener(() => this.read()));
    this.feed.changeWith(favorites, () => toNumbers(favorites.competitionIds), favoriteCompetitionsQuery);
  }

  get status(): LineStatus {
    return this.feed.status;
  }

  readonly retry = (): void => this.feed.retry();

  private read(): void {
    const sports = this.menu.read(this.feed.tree, this.feed.changedLevels);
    const all = sports.flatMap(({ alias, name, regionsList }) =>
      regionsList
        .flatMap(({ competitions }) => competitions)
        // Each region with several competitions has an entry for all of them.
        .filter(({ id }) => id !== 0)
        .map((competition) => ({ ...competition, sport: { alias, name } })),
    );
    // The mapping above makes new objects each time. Keeping the earlier list while the content is
    // equal spares those who compare by identity.
    this.competitions = keepEqual(this.competitions, all);
    this.notifyListeners();
  }
}

export const newFavoriteCompetitions = (favorites: FavoritesProvider): FavoriteCompetitionsProvider =>
  new FavoriteCompetitionsProvider(OrbelSocket, favorites);
