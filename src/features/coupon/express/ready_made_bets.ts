import { NO_BONUSES } from '@/bets/bet_bonuses';
import { type BetSlot, displayedEventsCount } from '@/bets/bet_generation_functions';
import { BetPlacement, type Placement } from '@/bets/placing/bet_placement';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { asList, asMap, asNumber } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { HeldSelections } from '../data/held_selections';
import { selectionKey } from '../domain/bet_event_details';
import { type BetItemModel, hasOldPrice, type PredefinedMultiple, toBetDto } from '../domain/bet_item';
import { BetMemory } from '../domain/bet_memory';
import { type Conflicts, findConflicts } from '../domain/selection_list';
import { PredefinedMultiplesAnswer } from '../multiples/predefined_multiples_answer';
import { sayOutcome } from '../shared/say_outcome';
import { SelectionLine } from '../shared/selection_line';
import { StakesProvider } from '../stakes/stakes_provider';
import type { ExpressBetModel } from './express_bet';

interface Held {
  model: ExpressBetModel;
  selections: HeldSelections;
  conflicts: Conflicts;
}

export interface ReadyMadeBet {
  model: ExpressBetModel;
  /** With all that follows from its selections and its stake. */
  bet: BetItemModel;
}

const isBoosted = () => false;
const slotOf = ({ betId }: ExpressBetModel): BetSlot => `express:${betId}`;

/** Names the bet type and the selections whose prices the player has agreed to. */
const contentOf = ({ betType, selections }: ExpressBetModel): string =>
  [betType.name, ...selections.map(({ taken }) => selectionKey(taken))].join();

/** The multiple's bonus as it is now. If it has become smaller, the percent that the player has seen is kept with it. */
function withPromise({ predefined: next }: ExpressBetModel, old: ExpressBetModel): PredefinedMultiple | null {
  const promised = old.predefined?.promisedPercent ?? old.predefined?.bonusPercent ?? 0;
  return next && next.bonusPercent < promised ? { ...next, promisedPercent: promised } : next;
}

const ridOf = (slot: BetSlot): string => `CREATE_BETS_EXPRESS_${slot}`;

/** Called once the player has bet on the multiple: they have agreed to its prices and its bonus as they are now. */
function agree(own: Held): void {
  own.selections.agree();
  const { predefined } = own.model;
  if (predefined) own.model = { ...own.model, predefined: { ...predefined, promisedPercent: undefined } };
}

/** Bets that the bookmaker has put together. Each has a stake of its own, and is placed by itself. */
export class ReadyMadeBets extends ChangeNotifier {
  /** A bet is a new object only when something about it has changed. */
  bets: readonly ReadyMadeBet[] = [];
  protected readonly offered = locator.get(PredefinedMultiplesAnswer);
  private held: ReadonlyMap<string, Held> = new Map();
  private readonly memory = new BetMemory();
  private readonly line = locator.get(SelectionLine);
  private readonly stakes = locator.get(StakesProvider);
  private readonly placement = locator.get(BetPlacement);

  constructor() {
    super();
    this.own(this.line.addListener(() => this.takeNews()));
    this.own(this.stakes.addListener(() => this.held.size && this.renew()));
    this.own(this.placement.addListener(() => this.renew()));
    this.own(() => {
      for (const { selections } of this.held.values()) selections.dispose();
    });
  }

  /** "sent" while the bet is on its way, "unknown" once its answer has got lost; null for any other bet. */
  stateOf = (slot: BetSlot): Placement['state'] | null => {
    const { placement } = this.placement;
    return placement?.request.rid === ridOf(slot) ? placement.state : null;
  };

  async place(bet: BetItemModel): Promise<void> {
    if (!bet.isValid || hasOldPrice(bet) || this.stateOf(bet.slot)) return;
    this.stakes.noteOrder();
    const outcome = await this.placement.place([toBetDto(bet, this.stakes.parameters)], ridOf(bet.slot));
    if (outcome.result === 'placed') {
      for (const own of this.held.values()) if (slotOf(own.model) === bet.slot) agree(own);
      this.onPlaced(bet.slot);
    } else {
      // It may be on offer no more, and would go on being refused.
      void this.offered.load();
    }
    sayOutcome(outcome, tr('COUPON.BET_ACCEPTED'));
  }

  protected onPlaced(slot: BetSlot): void {
    this.stakes.drop(slot);
  }

  /**
   * Puts these multiples in place of those before. One that stays keeps the prices that the player has seen, also
   * when it has moved in the list.
   */
  protected hold(models: readonly ExpressBetModel[]): void {
    const next = new Map<string, Held>();
    for (const model of models) {
      // An id can come twice: the selections of the first would be lost, and go on being fed.
      if (!next.has(model.betId)) next.set(model.betId, this.renewed(model) ?? this.start(model));
    }
    const gone = [...this.held].filter(([id, { selections }]) => next.get(id)?.selections !== selections);
    this.held = next;
    for (const [id, { model, selections }] of gone) {
      selections.dispose();
      // The stake was typed for these selections, and for no others that bear the same id.
      if (!next.has(id) || !this.stateOf(slotOf(model))) this.stakes.drop(slotOf(model));
    }
    this.renew();
  }

  /** Called when one of its outcomes isn't what was offered: without it the multiple can't be bet on. */
  protected lose(betId: string): void {
    this.hold([...this.held.values()].map((own) => own.model).filter((model) => model.betId !== betId));
  }

  private renewed(model: ExpressBetModel): Held | null {
    const old = this.held.get(model.betId);
    if (!old || contentOf(old.model) !== contentOf(model)) return null;
    const next = { ...model, predefined: withPromise(model, old.model) };
    return JSON.stringify(next) === JSON.stringify(old.model) ? old : { ...old, model: next };
  }

  private start(model: ExpressBetModel): Held {
    const selections = new HeldSelections(this.line);
    for (const selection of model.selections) selections.add(selection, () => this.lose(model.betId));
    this.resume(slotOf(model));
    return { model, selections, conflicts: findConflicts(selections.list) };
  }

  /** The bet may have been sent before a reload: its stake is shown until there is an answer. */
  private resume(slot: BetSlot): void {
    if (!this.stateOf(slot)) return;
    const { placement, outcome } = this.placement;
    const [bet] = asList(placement?.request.params.bets);
    const stake = CurrenciesConfig.toPaid(asNumber(asMap(bet).Amount));
    if (!this.stakes.draftOf(slot).stake) this.stakes.updateBetInputValue(slot, stake);
    void outcome?.then(({ result }) => result === 'placed' && this.onPlaced(slot));
  }

  private takeNews(): void {
    let isNew = false;
    for (const own of this.held.values()) {
      if (!own.selections.renew()) continue;
      own.conflicts = findConflicts(own.selections.list);
      isNew = true;
    }
    if (isNew) this.renew();
  }

  private renew(): void {
    const old = new Map(this.bets.map((own) => [own.bet, own]));
    this.bets = [...this.held.values()].map(({ model, selections: { list }, conflicts }) => {
      const [slot, count] = [slotOf(model), displayedEventsCount(list)];
      const known = this.bets.find(({ bet }) => bet.slot === slot);
      // A sent bet is shown as it was then: its stake isn't on the balance any more.
      if (known?.bet.isValid && this.stateOf(slot)) return known;
      const possible = { slot, betType: model.betType, selections: list, linesCount: 1 };
      const bet = this.memory.getBet(
        { ...possible, minFold: count, maxFold: count },
        this.stakes.draftOf(slot),
        {
          parameters: this.stakes.parameters,
          bonuses: NO_BONUSES,
          conflicts,
          editBet: null,
          isBoosted,
          predefined: model.predefined,
        },
      );
      return old.get(bet) ?? { model, bet };
    });
    this.memory.turn();
    const atRest = this.bets.map(({ bet }) => bet).filter(({ slot }) => !this.stateOf(slot));
    if (this.stakes.dropLostBonuses(atRest)) return this.renew();
    this.notifyListeners();
  }
}
