import { ChangeNotifier } from '@/core/notifier';
import { HiveService } from '@/core/storage/hive_service';

const read = (key: string): number[] =>
  HiveService.getFromMain(key, [] as string[])
    .map(Number)
    .filter(Number.isSafeInteger);

/** The sports that the player keeps at the front, on this device, in the order in which they were pinned. */
export class PinnedSports extends ChangeNotifier {
  ids: readonly number[];

  constructor(private readonly key: 'PINNED_LIVE_SPORTS' | 'PINNED_PREMATCH_SPORTS') {
    super();
    this.ids = read(key);
  }

  /** Pins a sport, or takes its pin away. */
  readonly setPinSport = (sportId: number): void => {
    // Read again: another list of sports keeps the same pins.
    const others = read(this.key).filter((id) => id !== sportId);
    this.ids = this.ids.includes(sportId) ? others : [...others, sportId];
    void HiveService.putToMain(this.key, this.ids.map(String));
    this.notifyListeners();
  };

  /** The pinned ones first; otherwise as they are. */
  readonly first = <T>(entries: readonly T[], idOf: (entry: T) => number): T[] => {
    const isPinned = (entry: T) => this.ids.includes(idOf(entry));
    return [...entries.filter(isPinned), ...entries.filter((entry) => !isPinned(entry))];
  };
}
