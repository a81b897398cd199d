import type { Orbel } from '@/core/orbel/orbel_hub';
import type { GameHeadModel } from '@/line/game_card_model';
import { forLatest } from '@/line/keep_equal';
import type { LineStatus } from '@/line/line_feed';
import { getLiveSportsTab, type SportsTabModel } from '@/line/sport_tabs';
import type { PinnedSports } from '../domain/pinned_sports';
import { GamesProvider } from './games_provider';

type Games = readonly GameHeadModel[];

/** Games of several sports, of which the player looks at one at a time: what `<GamesOfSports>` shows. */
export interface SportsProvider extends GamesProvider {
  readonly tabs: readonly SportsTabModel[];
  /** Of the tabs. */
  readonly sportsStatus: LineStatus;
  readonly selectedSportId: number | undefined;
  readonly pinned?: PinnedSports;
  changeSport(sportId: number): void;
}

/** Games of several sports that come all together. Classes that extend this one ask for them. */
export class GamesBySportProvider extends GamesProvider implements SportsProvider {
  private wantedSportId: number | undefined;
  /**
   * False where the player also chooses which games come, as by their time: with others, the chosen sport is there
   * again.
   */
  protected isSteady = true;
  private readonly toTabs = forLatest((all: Games) => getLiveSportsTab(all, { showPin: false }));
  private readonly ofSport = forLatest((all: Games) =>
    forLatest(
      (id: number | undefined): Games => all.filter(({ sportId }) => sportId === id).slice(0, this.limit),
    ),
  );

  constructor(
    orbel: Orbel,
    private readonly limit = Number.POSITIVE_INFINITY,
  ) {
    super(orbel);
  }

  get allGames(): Games {
    return this.feed.games;
  }

  get tabs(): readonly SportsTabModel[] {
    return this.toTabs(this.allGames);
  }

  get sportsStatus(): LineStatus {
    return this.status;
  }

  /** The first sport stands in for one without games. */
  get selectedSportId(): number | undefined {
    const wanted = this.tabs.find(({ sportId }) => sportId === this.wantedSportId);
    return (wanted ?? this.tabs[0])?.sportId;
  }

  override get games(): Games {
    return this.ofSport(this.allGames)(this.selectedSportId);
  }

  readonly changeSport = (sportId: number): void => {
    this.wantedSportId = sportId;
    this.notifyListeners();
  };

  override notifyListeners(): void {
    // A player who has seen another sport in place of the chosen one reads on there.
    if (this.isSteady && this.isHeard) this.wantedSportId = this.selectedSportId ?? this.wantedSportId;
    // Also when another sport stands in for the one that was chosen.
    this.headMarket.toggleMarketForSport(this.selectedSportId ?? null);
    super.notifyListeners();
  }
}
