import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { clockShift, midnightAfter, midnightBefore, now } from '@/core/time/now';
import type { GameHeadModel } from '@/line/game_card_model';
import { type SliversGameCardModel, sortByStart, sortListForSlivers } from '@/line/game_sections';
import { forLatest } from '@/line/keep_equal';
import { LineFeed, type LineStatus } from '@/line/line_feed';
import type { SportModel } from '@/line/sport_model';
import { getSportsTabFromSportModel, type SportsTabModel } from '@/line/sport_tabs';
import { LiveCalendarQuery } from '../../data/live_calendar_query';
import { pinnedPrematchSports } from '../../domain/pinned_sports';
import type { SportsProvider } from '../../shared/games_by_sport_provider';
import { GamesProvider } from '../../shared/games_provider';

const DAYS = 7;

/** By the calendar: not every day has 24 hours. */
function nextDays(): readonly number[] {
  const days = [midnightBefore(now())];
  while (days.length < DAYS) days.push(midnightAfter(days.at(-1) ?? 0));
  return days;
}

/** The games of one day: today, or one of the next six. */
export class LiveCalendarProvider extends GamesProvider implements SportsProvider {
  /** The midnights of the days to choose from. */
  days = nextDays();
  selectedDay = this.days[0] as number;
  selectedSportId: number | undefined;
  readonly pinned = pinnedPrematchSports;
  private readonly sportFeed: LineFeed;
  private readonly toTabs = forLatest((sports: readonly SportModel[]) =>
    getSportsTabFromSportModel([], sports),
  );

  /** `day`: one of the days to choose from, else today is open first. */
  constructor(orbel: Orbel, day = 0) {
    super(orbel);
    if (this.days.includes(day)) this.selectedDay = day;
    this.sportFeed = this.own(new LineFeed(orbel));
    this.whileHeard(this.sportFeed.use);
    this.own(this.pinned.addListener(() => this.notifyListeners()));
    this.own(this.sportFeed.addListener(() => this.onSports()));
    this.sportFeed.open(LiveCalendarQuery.sportsQueryByDay(this.selectedDay));
    // After midnight the week begins a day later.
    this.every(30_000, () => nextDays()[0] !== this.days[0] && this.setClock());
    this.own(clockShift.addListener(() => this.setClock()));
  }

  get tabs(): readonly SportsTabModel[] {
    return this.toTabs(this.sportFeed.sports);
  }

  get sportsStatus(): LineStatus {
    return this.sportFeed.status;
  }

  /** The status of the games. On a day without sports it is that of the sports, which says so. */
  override get status(): LineStatus {
    return this.tabs.length === 0 ? this.sportsStatus : super.status;
  }

  override get games(): readonly GameHeadModel[] {
    return this.tabs.length === 0 ? [] : super.games;
  }

  readonly setSelectedDay = (day: number): void => {
    if (day === this.selectedDay) return;
    this.selectedDay = day;
    this.sportFeed.change(LiveCalendarQuery.sportsQueryByDay(day));
    // Mostly the other day has games of the same sport. Else another sport is chosen as soon as the sports are here.
    if (this.selectedSportId !== undefined) {
      this.feed.change(LiveCalendarQuery.gamesQueryByDay(day, this.selectedSportId));
    }
    this.notifyListeners();
  };

  readonly changeSport = (id: number): void => {
    if (id === this.selectedSportId) return;
    this.selectedSportId = id;
    this.headMarket.toggleMarketForSport(id);
    this.feed.open(LiveCalendarQuery.gamesQueryByDay(this.selectedDay, id));
  };

  override readonly retry = (): void => {
    for (const feed of [this.sportFeed, this.feed]) if (feed.status === 'error') feed.retry();
  };

  protected override divide(games: readonly GameHeadModel[]): SliversGameCardModel[] {
    return sortListForSlivers(sortByStart(games));
  }

  private onSports(): void {
    const isKnown = this.tabs.some(({ sportId }) => sportId === this.selectedSportId);
    const [first] = this.pinned.first(this.tabs, ({ sportId }) => sportId);
    if (first && !isKnown) this.changeSport(first.sportId);
    else this.notifyListeners();
  }

  /**
   * The host tells the time only after the first price. Until then the days were those of the device's clock, which
   * may be wrong. Also called when a new day begins: then a date that the player has chosen stays the same, unless it
   * has passed.
   */
  private setClock(): void {
    const chosen = this.days.indexOf(this.selectedDay);
    this.days = nextDays();
    const [today = 0] = this.days;
    if (chosen > 0 && this.days.includes(this.selectedDay)) this.notifyListeners();
    else this.setSelectedDay((this.selectedDay > today && this.days[chosen]) || today);
  }
}

export const newLiveCalendar = (day?: number): LiveCalendarProvider =>
  new LiveCalendarProvider(OrbelSocket, day);
