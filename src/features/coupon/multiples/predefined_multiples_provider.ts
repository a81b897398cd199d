import { asList, isMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { ExpressBetModel } from '../express/express_bet';
import { type ReadyMadeBet, ReadyMadeBets } from '../express/ready_made_bets';
import { readPredefinedBet } from './read_predefined_bet';

const request = { command: 'get_predefined_multiples', params: {}, rid: 'GET_PREDEFINED_MULTIPLES' };

const readMultiples = ({ details }: JsonMap): ExpressBetModel[] =>
  asList(details)
    .filter(isMap)
    .flatMap((map) => readPredefinedBet(map) ?? [])
    .sort((a, b) => a.order - b.order);

/** The multiples that the bookmaker has put together. They are asked for whenever somebody opens them. */
export class PredefinedMultiplesAnswer extends KeptAnswer<readonly ExpressBetModel[]> {
  constructor(orbel: Orbel = OrbelSocket) {
    super(orbel, request, readMultiples);
  }
}

locator.register(PredefinedMultiplesAnswer, () => new PredefinedMultiplesAnswer(), 'client');

/** A multiple that can't be bet on is hidden. With a stake that was typed it stays, and says what is wrong. */
const isOnOffer = ({ bet: { selections, draft } }: ReadyMadeBet) =>
  selections.every(({ isLoading, broken }) => !isLoading && (!broken || draft.stake !== ''));

/** The ready-made multiples with live prices, for as long as a view shows them. */
export class PredefinedMultiplesProvider extends ReadyMadeBets {
  /** The multiples that can be bet on now. It is a new list only when it has others in it. */
  predefinedMultiples: readonly ExpressBetModel[] = [];
  private readonly answer = locator.get(PredefinedMultiplesAnswer);

  constructor() {
    super();
    this.own(this.answer.addListener(() => this.takeAnswer()));
    this.takeAnswer();
    void this.answer.load();
  }

  get isLoading(): boolean {
    const { status } = this.answer;
    const isWaiting = this.bets.some(({ bet }) => bet.selections.some((selection) => selection.isLoading));
    return status === 'idle' || status === 'loading' || (isWaiting && !this.predefinedMultiples.length);
  }

  get hasFailed(): boolean {
    return this.answer.status === 'error';
  }

  readonly retry = (): Promise<void> => this.answer.load();

  getPredefinedMultipleById = (id: string): ReadyMadeBet | null =>
    this.bets.find(({ model }) => model.betId === id) ?? null;

  override notifyListeners(): void {
    const open = this.bets.filter(isOnOffer).map(({ model }) => model);
    const old = this.predefinedMultiples;
    if (open.length !== old.length || open.some((model, i) => model !== old[i]))
      this.predefinedMultiples = open;
    super.notifyListeners();
  }

  private takeAnswer(): void {
    if (this.answer.data) this.hold(this.answer.data);
    else this.notifyListeners();
  }
}

locator.register(PredefinedMultiplesProvider, () => new PredefinedMultiplesProvider(), 'page');
