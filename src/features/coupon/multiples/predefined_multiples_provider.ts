import type { BetSlot } from '@/bets/bet_generation_functions';
import { locator } from '@/core/locator';
import type { ExpressBetModel } from '../express/express_bet';
import { type ReadyMadeBet, ReadyMadeBets } from '../express/ready_made_bets';

/** A multiple that can't be bet on is hidden. With a stake that was typed it stays, and says what is wrong. */
const isOnOffer = ({ bet: { selections, draft } }: ReadyMadeBet) =>
  selections.every(({ isLoading, broken }) => !isLoading && (!broken || draft.stake !== ''));

/** The ready-made multiples with live prices, for as long as a view shows them. */
export class PredefinedMultiplesProvider extends ReadyMadeBets {
  /** The multiples that can be bet on now. It is a new list only when it has others in it. */
  predefinedMultiples: readonly ExpressBetModel[] = [];

  constructor() {
    super();
    this.own(this.offered.addListener(() => this.takeAnswer()));
    this.takeAnswer();
    void this.offered.load();
  }

  get isLoading(): boolean {
    const { status } = this.offered;
    const isWaiting = this.bets.some(({ bet }) => bet.selections.some((selection) => selection.isLoading));
    return status === 'idle' || status === 'loading' || (isWaiting && !this.predefinedMultiples.length);
  }

  get hasFailed(): boolean {
    return this.offered.status === 'error';
  }

  readonly retry = (): Promise<void> => this.offered.load();

  getPredefinedMultipleById = (id: string): ReadyMadeBet | null =>
    this.bets.find(({ model }) => model.betId === id) ?? null;

  override notifyListeners(): void {
    const open = this.bets.filter(isOnOffer).map(({ model }) => model);
    const old = this.predefinedMultiples;
    if (open.length !== old.length || open.some((model, i) => model !== old[i])) {
      this.predefinedMultiples = open;
      // A match that begins early, or leaves the line, ends an offer before its time: there may be others by now.
      if (!open.length && this.offered.data?.length) this.offered.poll();
    }
    super.notifyListeners();
  }

  protected override onPlaced(slot: BetSlot): void {
    super.onPlaced(slot);
    // Its offer may have ended meanwhile: all pages that hold it let go of it then.
    void this.offered.load();
  }

  protected override lose(betId: string): void {
    const models = this.bets.map(({ model }) => model);
    const lost = this.getPredefinedMultipleById(betId)?.bet;
    super.lose(betId);
    // Of a bet that has been sent, the answer tells what has become.
    if (!lost || this.stateOf(lost.slot)) return;
    if (lost.draft.stake !== '') this.offered.losses.next();
    // With an outcome that the back-end knows, it is still on offer, if only as another bet: "Over 3.5" for "Over 2.5".
    if (lost.selections.every(({ title }) => title !== null)) this.hold(models);
  }

  private takeAnswer(): void {
    if (!this.offered.data) return this.notifyListeners();
    const typed = this.bets.filter(({ bet }) => bet.draft.stake !== '');
    // What is on its way stays in sight until there is an answer, also if its offer has ended meanwhile.
    const sent = this.bets.filter(({ bet }) => this.stateOf(bet.slot)).map(({ model }) => model);
    this.hold([...this.offered.data, ...sent]);
    if (!typed.every(({ model }) => this.getPredefinedMultipleById(model.betId))) this.offered.losses.next();
  }
}

locator.register(PredefinedMultiplesProvider, () => new PredefinedMultiplesProvider(), 'page');
