import { ChangeNotifier } from '../notifier';

/** What is under way at the back-end, by its id: its button turns, and a second tap sends nothing. */
export class Busy<Id> extends ChangeNotifier {
  private readonly ids = new Set<Id>();

  has = (id: Id): boolean => this.ids.has(id);

  /** For who does one thing at a time. */
  get first(): Id | undefined {
    return [...this.ids][0];
  }

  /**
   * Null when `id` is under way already. It ends with `action`, also when that throws; with `until`, only after this as
   * well: a card that changes with its list must not have its old button back before.
   */
  async run<T>(id: Id, action: () => Promise<T>, until?: (ended: T) => Promise<unknown>): Promise<T | null> {
    if (this.has(id)) return null;
    this.ids.add(id);
    this.notifyListeners();
    const end = () => {
      this.ids.delete(id);
      this.notifyListeners();
    };
    let rest: Promise<unknown> | undefined;
    try {
      const ended = await action();
      rest = until?.(ended).finally(end);
      return ended;
    } finally {
      if (!rest) end();
    }
  }
}
