import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { LineFeed } from '@/line/line_feed';
import { LiveSportGamesQuery } from '../data/live_sport_games_query';

/** The sports that are played now, and the live games of the one selected. */
export class LiveGamesProvider extends ChangeNotifier {
  selectedSportId: number | null = null;
  readonly sports: LineFeed;
  readonly games: LineFeed;

  constructor(orbel: Orbel) {
    super();
    this.sports = this.own(new LineFeed(orbel));
    this.games = this.own(new LineFeed(orbel));
    this.own(this.sports.addListener(() => this.onSports()));
    this.own(this.games.addListener(() => this.notifyListeners()));
    this.sports.open(LiveSportGamesQuery.liveSportQuery());
  }

  changeSport(id: number): void {
    this.selectedSportId = id;
    this.games.open(LiveSportGamesQuery.liveGamesBySportIDQuery(id));
  }

  private onSports(): void {
    const { sports } = this.sports;
    const [first] = sports;
    // The selected sport can end while the player looks at it.
    if (first && !sports.some(({ id }) => id === this.selectedSportId)) this.changeSport(first.id);
    else this.notifyListeners();
  }
}
