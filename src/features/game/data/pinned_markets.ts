import { MainAnalytic } from '@/core/analytic/main_analytic';
import { isMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import { HiveService } from '@/core/storage/hive_service';
import type { MarketModel } from '@/line/market_model';

const KEY = 'PINNED_MARKETS';
type Types = Readonly<Record<string, readonly string[]>>;

const NONE: readonly string[] = [];

function read(): Types {
  const stored: Record<string, unknown> = HiveService.getFromMain(KEY, {} as Record<string, unknown>);
  return Object.fromEntries(
    Object.entries(isMap(stored) ? stored : {}).map(([sport, types]) => [
      sport,
      Array.isArray(types) ? types.filter((type) => typeof type === 'string') : [],
    ]),
  );
}

/** The types of markets that the player wants on top in each sport, on this device. */
class PinnedMarkets extends ChangeNotifier {
  private known: Types | undefined;

  constructor() {
    super();
    this.own(
      HiveService.onChangeElsewhere(KEY, () => {
        this.known = undefined;
        this.notifyListeners();
      }),
    );
  }

  readonly of = (sportId: number): readonly string[] => {
    // Read no earlier: the storage opens after this file has run.
    this.known ??= read();
    return this.known[sportId] ?? NONE;
  };

  /** Pins a market's type, or takes its pin away. */
  toggle(sportId: number, { marketType, type: name }: Pick<MarketModel, 'marketType' | 'type'>): void {
    const types = this.of(sportId);
    const others = types.filter((type) => type !== marketType);
    const isPinned = others.length < types.length;
    MainAnalytic[isPinned ? 'unpinMarket' : 'pinMarket'](name);
    const next = isPinned ? others : [...types, marketType];
    this.known = { ...this.known, [sportId]: next };
    void HiveService.putToMain(KEY, this.known);
    this.notifyListeners();
  }
}

/** The same for all pages: a pin set in one game shows in every other of its sport. */
export const pinnedMarkets = new PinnedMarkets();
