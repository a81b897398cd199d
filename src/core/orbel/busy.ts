import { ChangeNotifier } from '../notifier';

/** What is under way at the back-end, by its id: its button turns, and a second tap sends nothing. */
export class Busy<Id> extends ChangeNotifier {
  private readonly ids = new Set<Id>();

  has = (id: Id): boolean => this.ids.has(id);

  /** The id of what is under way, where there is only one thing at a time. */
  get first(): Id | undefined {
    return [...this.ids][0];
  }

  /**
   * Null when `id` is under way already. `id` stays busy until `action` has ended, also when that throws.
   * With `until`, it stays busy until this has ended as well: a card that changes with its list must not
   * have its old button back before.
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
