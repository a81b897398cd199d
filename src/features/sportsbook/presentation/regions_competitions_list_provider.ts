/*
 * Opens one line query for a single sport when built, and turns each change of its feed into a new
 * `sport` for the listeners. The feed holds the tree and the levels that changed, the menu reads
 * both into models, and `onMenu` takes the first model and notifies.
 */
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { keepEqual } from '@/line/keep_equal';
import { LineFeed, type LineStatus } from '@/line/line_feed';
import { LEVEL_FIELDS, lineQuery } from '@/line/line_query';
import { PrematchMenu, type PrematchSportModel } from '@/line/prematch_menu';

const WHAT = {
  sport: LEVEL_FIELDS,
  region: LEVEL_FIELDS,
  competition: ['id', 'name', 'order'],
  game: '@count',
};

/** All regions and competitions of one sport, live and coming. */
export class RegionsCompetitionsListProvider extends ChangeNotifier {
  sport: PrematchSportModel | undefined;
  private readonly feed: LineFeed;
  private readonly menu = new PrematchMenu();

  constructor(orbel: Orbel, sportId: number) {
    super();
    this.feed = this.own(new LineFeed(orbel));
    this.whileHeard(this.feed.use);
    this.own(this.feed.addListener(() => this.onMenu()));
    this.feed.open(lineQuery('REGION_COMPETITIONS', WHAT, () => ({ game: {}, sport: { id: sportId } })));
  }

  get status(): LineStatus {
    return this.feed.status;
  }

  readonly retry = (): void => this.feed.retry();

  private onMenu(): void {
    const [sport] = this.menu.read(this.feed.tree, this.feed.changedLevels);
    // On the first read there is no old sport, so the new one is compared with itself. When the
    // menu gives none, `sport` becomes undefined and the last one isn't kept.
    this.sport = sport && keepEqual(this.sport ?? sport, sport);
    this.notifyListeners();
  }
}

export const newRegionsCompetitions = (sportId: number): RegionsCompetitionsListProvider =>
  new RegionsCompetitionsListProvider(OrbelSocket, sportId);
