import { isSample } from '@/bets/bet_selection';
import type { Disposer } from '@/core/notifier';
import {
  type BetEventDetailsModel,
  joinSelection,
  type LineFacts,
  NO_FACTS,
  type SelectionKey,
  selectionKey,
  type TakenSelection,
} from '../domain/bet_event_details';
import { type BuilderVerdict, builderFieldsOf } from '../domain/builder_verdict';
import type { SelectionLine } from '../shared/selection_line';

/** A selection as it was taken, and what was known of it then. */
export interface KeptSelection {
  taken: TakenSelection;
  known: Partial<LineFacts>;
}

/** A selection with all that its newest form was made from. */
interface Entry {
  taken: TakenSelection;
  /** Set once the line tells nothing more of it: it is a sample, or what stands there now is another bet. */
  last?: LineFacts;
  facts: LineFacts;
  builder: BuilderVerdict | undefined;
  selection: BetEventDetailsModel;
  release: Disposer;
}

type HeldEntry = Pick<Entry, 'taken' | 'last' | 'release'>;

/** Selections in the order in which they were added, each as the line has it now. */
export class HeldSelections {
  /** A selection is a new object only when something about it has changed. */
  list: readonly BetEventDetailsModel[] = [];
  builderVerdicts: ReadonlyMap<number, BuilderVerdict> = new Map();
  private entries: ReadonlyMap<SelectionKey, Entry> = new Map();

  /** `isForBuilder`: outcomes of one game can be legs of a bet builder. */
  constructor(
    private readonly line: SelectionLine,
    private readonly isForBuilder = false,
  ) {}

  /**
   * `onUnknown`: called when the back-end has never heard of the selection, or it is another bet now. If it has to stay for
   * a while, it stays as the player knows it.
   */
  add({ taken, known }: KeptSelection, onUnknown: () => void): void {
    const { eventId, gameId } = taken;
    const key = selectionKey(taken);
    const place = { eventId, gameId, marketId: known.marketId ?? null };
    const leave = () => {
      const own = this.entries.get(key);
      if (own) this.entries = new Map(this.entries).set(key, { ...own, last: own.facts });
      onUnknown();
    };
    const entry = isSample(taken)
      ? { taken, last: { ...NO_FACTS, ...known, isLoading: false }, release: () => {} }
      : { taken, release: this.line.hold(place, known, leave) };
    this.show(new Map(this.entries).set(key, this.joined(entry)));
  }

  remove(keys: ReadonlySet<SelectionKey>): void {
    this.show(new Map([...this.entries].filter(([key]) => !keys.has(key))));
  }

  /** Takes over what the line has said. Answers whether there is anything new. */
  renew(): boolean {
    const next = [...this.entries].map(([key, entry]) => [key, this.joined(entry, entry)] as const);
    const isNew = next.some(([key, entry]) => entry !== this.entries.get(key));
    if (isNew) this.show(new Map(next));
    return isNew;
  }

  /** Called when the player has agreed to the prices as they are now. */
  agree(): void {
    const next = [...this.entries].map(([key, entry]) => {
      return [key, this.joined({ ...entry, taken: { ...entry.taken, price: null } })] as const;
    });
    this.show(new Map(next));
  }

  dispose(): void {
    for (const { release } of this.entries.values()) release();
  }

  private joined({ taken, last, release }: HeldEntry, old?: Entry): Entry {
    const facts = last ?? this.line.factsOf(taken.eventId);
    const isBetBuilderEvent = this.isForBuilder && facts.isBetBuilderEvent;
    const builder = isBetBuilderEvent ? this.builderVerdicts.get(taken.gameId) : undefined;
    if (old && old.facts === facts && old.builder === builder) return old;
    // A selection that was taken without a price gets the first one that the line names.
    const price = taken.price ?? facts.newPrice;
    const own = price === taken.price ? taken : { ...taken, price };
    const joined = joinSelection(own, facts, builderFieldsOf(own, builder));
    const selection = { ...joined, isBetBuilderEvent };
    return { taken: own, last, facts, builder, selection, release };
  }

  private show(changed: ReadonlyMap<SelectionKey, Entry>): void {
    const entries = withoutDoubleLegs(changed);
    // Lets go also of a selection that was about to be added, and is a double leg.
    for (const [key, { release }] of new Map([...this.entries, ...changed])) if (!entries.has(key)) release();
    this.entries = entries;
    this.list = [...entries.values()].map(({ selection }) => selection);
  }
}

/** Leaves out legs that name an outcome of a market for the second time. */
function withoutDoubleLegs(entries: ReadonlyMap<SelectionKey, Entry>): ReadonlyMap<SelectionKey, Entry> {
  const seen = new Set<string>();
  const isNew = ({ selection }: Entry): boolean => {
    const { isBetBuilderEvent, gameId, marketId, title, eventTypeEnum } = selection;
    // Until the line has named market and outcome, nobody can tell: there is an "Over" in many markets.
    if (!isBetBuilderEvent || marketId === null || title === null) return true;
    // A runner can be on the slip twice: at its price, and at the starting price.
    const leg = `${gameId}:${marketId}:${eventTypeEnum}:${title}`;
    return !seen.has(leg) && Boolean(seen.add(leg));
  };
  return new Map([...entries].filter(([, entry]) => isNew(entry)));
}
