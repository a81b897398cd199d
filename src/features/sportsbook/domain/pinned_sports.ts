import { ChangeNotifier } from '@/core/notifier';
import { HiveService } from '@/core/storage/hive_service';

const read = (key: string): number[] =>
  HiveService.getFromMain(key, [] as string[])
    .map(Number)
    .filter(Number.isSafeInteger);

/** The sports that the player keeps at the front, on this device, in the order in which they were pinned. */
export class PinnedSports extends ChangeNotifier {
  private known: readonly number[] | undefined;

  constructor(private readonly key: 'PINNED_LIVE_SPORTS' | 'PINNED_PREMATCH_SPORTS') {
    super();
    this.own(
      HiveService.onChangeElsewhere(key, () => {
        this.known = undefined;
        this.notifyListeners();
      }),
    );
  }

  get ids(): readonly number[] {
    // Read no earlier: the storage opens after this file has run.
    this.known ??= read(this.key);
    return this.known;
  }

  /** Pins a sport, or takes its pin away. */
  readonly setPinSport = (sportId: number): void => {
    const others = this.ids.filter((id) => id !== sportId);
    this.known = others.length < this.ids.length ? others : [...others, sportId];
    void HiveService.putToMain(this.key, this.known.map(String));
    this.notifyListeners();
  };

  /** `entries` with the pinned sports first, and otherwise in their order. */
  readonly first = <T>(entries: readonly T[], idOf: (entry: T) => number): T[] => {
    const isPinned = (entry: T) => this.ids.includes(idOf(entry));
    return [...entries.filter(isPinned), ...entries.filter((entry) => !isPinned(entry))];
  };
}

/** The same for all pages: a pin set on one of them shows on the others. */
export const pinnedLiveSports = new PinnedSports('PINNED_LIVE_SPORTS');
export const pinnedPrematchSports = new PinnedSports('PINNED_PREMATCH_SPORTS');
