import { noteWallet } from '@/core/in_this_wallet';
import { asMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { ChangeNotifier } from '@/core/notifier';
import type { ActOutcome } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { SavedAnswer } from '@/core/orbel/saved_answer';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import {
  type AvailabilitySchedule,
  fromApiMap,
  isRunning,
  toApiMap,
  type Weekday,
} from './availability_schedule';
import { keepClock } from './kept_clock';

const getClientSelfExclusionSchedules: OrbelRequest = {
  command: 'get_client_self_exclusion_schedules',
  params: { schedules: [{ schedule_type: 1 }] },
  rid: 'GET_CLIENT_SELF_EXCLUSION_SCHEDULES',
};

/** Replaces all hours off that the back-end has. */
const setClientAvailabilityPeriod = (
  password: string,
  periods: readonly AvailabilitySchedule[],
  code: JsonMap,
): OrbelRequest => ({
  command: 'set_client_self_exclusion',
  params: {
    exc_type: 8,
    days: '7',
    schedules: periods.map(toApiMap),
    password,
    reason: 1,
    reason_text: 'Availability Period',
    ...code,
  },
  rid: 'SET_CLIENT_SELF_EXCLUSION_SCHEDULES',
});

const isSame = (one?: AvailabilitySchedule, other?: AvailabilitySchedule) =>
  one?.from === other?.from && one?.to === other?.to;
const written = (periods: readonly AvailabilitySchedule[]) =>
  periods
    .map((period) => JSON.stringify(toApiMap(period)))
    .sort()
    .join();
const isAmong = (all: readonly AvailabilitySchedule[], schedule: AvailabilitySchedule) =>
  all.some((one) => written([one]) === written([schedule]));

type Changes = ReadonlyMap<Weekday, AvailabilitySchedule | undefined>;

/** JSON has no `undefined`. */
const readChanges = (name: string): Changes =>
  new Map(
    TabStore.get<[Weekday, AvailabilitySchedule | null][]>(name, []).map(([day, hours]) => [
      day,
      hours ?? undefined,
    ]),
  );

/** The hours of the week in which the player neither bets nor plays: those in force, and what they are changing. */
export class AvailabilityPeriodsProvider extends ChangeNotifier {
  readonly saved: SavedAnswer<readonly AvailabilitySchedule[]>;
  /** The new hours of each changed day; undefined where the player has deleted them. */
  private changes: Changes;
  /** Those that are being saved. */
  private underWay: Changes | undefined;

  /** `draft`: the name under which a reload finds the changes again. */
  constructor(
    orbel: Orbel,
    private readonly draft = '',
  ) {
    super();
    this.changes = readChanges(draft);
    this.own(() => TabStore.delete(draft));
    this.saved = this.handOn(
      this.own(
        new SavedAnswer(orbel, getClientSelfExclusionSchedules, ({ details }) =>
          readEach('schedules', asMap(details).Schedules, fromApiMap),
        ),
      ),
    );
  }

  /**
   * The saved hours of a day. The back-end may have several entries for one day: the last one is shown, and the
   * others stay as they are.
   */
  getOriginalScheduleForDay(day: Weekday): AvailabilitySchedule | undefined {
    return this.saved.data?.findLast((schedule) => schedule.day === day);
  }

  getScheduleForDay(day: Weekday): AvailabilitySchedule | undefined {
    return this.changes.has(day) ? this.changes.get(day) : this.getOriginalScheduleForDay(day);
  }

  hasChangesForDay(day: Weekday): boolean {
    return !isSame(this.getScheduleForDay(day), this.getOriginalScheduleForDay(day));
  }

  get canSave(): boolean {
    return [...this.changes.keys()].some((day) => this.hasChangesForDay(day));
  }

  /** Whether the player would lose anything by leaving. What is being saved isn't lost. */
  get hasUnsent(): boolean {
    return this.canSave && this.changes !== this.underWay;
  }

  setSchedule(schedule: AvailabilitySchedule): void {
    this.change((changes) => changes.set(schedule.day, schedule));
  }

  deleteSchedule(day: Weekday): void {
    this.change((changes) => changes.set(day, undefined));
  }

  resetScheduleForDay(day: Weekday): void {
    this.change((changes) => changes.delete(day));
  }

  /** Hours that run now, and that the player is about to take off or to move: they may go on to their end. */
  get givenUp(): AvailabilitySchedule | undefined {
    return [...this.changes]
      .filter(([, schedule]) => !schedule || !isRunning(schedule))
      .map(([day]) => this.getOriginalScheduleForDay(day))
      .find((saved) => saved && isRunning(saved));
  }

  /** The whole week goes out at once. Changes stay until it is saved. */
  async saveSchedules(password: string, code: JsonMap = {}): Promise<ActOutcome> {
    this.underWay = this.changes;
    const outcome = await this.send(this.changes, password, code);
    this.underWay = undefined;
    return outcome;
  }

  private async send(changes: Changes, password: string, code: JsonMap): Promise<ActOutcome> {
    const isSameWallet = noteWallet();
    // Saving replaces the whole week. It is read again first, or hours added on another device would be lost.
    const saved = await this.saved.look((schedules) => schedules);
    if (!saved || !isSameWallet()) return this.saved.whyNot;
    const added = [...changes.values()].filter((schedule) => schedule !== undefined);
    const replaced = [...changes.keys()].flatMap((day) => this.getOriginalScheduleForDay(day) ?? []);
    // Hours that the back-end has already stay as it gives them.
    const change = (all: typeof saved) => {
      const kept = all.filter((schedule) => isAmong(added, schedule) || !isAmong(replaced, schedule));
      return [...kept, ...added.filter((schedule) => !isAmong(kept, schedule))];
    };
    const week = change(saved);
    const outcome = await this.saved.carryOut(setClientAvailabilityPeriod(password, week, code), change, {
      look: () => this.saved.look((now) => written(now) === written(week)),
    });
    if (outcome.is !== 'done') return outcome;
    keepClock();
    this.keep(new Map([...this.changes].filter(([day, schedule]) => changes.get(day) !== schedule)));
    return outcome;
  }

  private change(make: (changes: Map<Weekday, AvailabilitySchedule | undefined>) => unknown): void {
    const changes = new Map(this.changes);
    make(changes);
    this.keep(changes);
    this.notifyListeners();
  }

  private keep(changes: Changes): void {
    this.changes = changes;
    if (this.draft && !this.isDisposed) TabStore.set(this.draft, [...changes]);
  }
}

locator.register(
  AvailabilityPeriodsProvider,
  () => new AvailabilityPeriodsProvider(OrbelSocket, `${OF_PLAYER}time_off_draft`),
  'page',
);
