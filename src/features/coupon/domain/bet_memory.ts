import {
  BetGenerationFunctions,
  type BetSlot,
  displayedEventsCount,
  type PossibleBet,
} from '@/bets/bet_generation_functions';
import type { BetTypeEnum } from '@/bets/bet_types';
import { type BetDraft, EMPTY_DRAFT } from './bet_draft';
import { type BetEventDetailsModel, selectionKey } from './bet_event_details';
import { type BetItemModel, type BetSurroundings, type PricedBet, priceBet, stakeBet } from './bet_item';
import { Purse } from './purse';
import type { Selections } from './selection_list';

interface Remembered<T> {
  inputs: readonly unknown[];
  value: T;
}

/** Keeps what was worked out until one of its inputs is another. */
class Memory<T> {
  private old = new Map<BetSlot, Remembered<T>>();
  private next = new Map<BetSlot, Remembered<T>>();

  of(slot: BetSlot, inputs: readonly unknown[], make: () => T): T {
    const old = this.old.get(slot);
    const isSame =
      old?.inputs.length === inputs.length && inputs.every((input, i) => input === old.inputs[i]);
    const own = old && isSame ? old : { inputs, value: make() };
    this.next.set(slot, own);
    return own.value;
  }

  /** Forgets what nobody has asked for since the last time. */
  turn(): void {
    this.old = this.next;
    this.next = new Map();
  }
}

/** The bets of the open tab. A bet that nothing has changed for is the same object as before. */
export class BetMemory {
  private readonly priced = new Memory<PricedBet>();
  private readonly staked = new Memory<BetItemModel>();

  getBets(
    betTypes: readonly BetTypeEnum[],
    selections: Selections,
    drafts: ReadonlyMap<BetSlot, BetDraft>,
    around: BetSurroundings,
  ): BetItemModel[] {
    const possible = BetGenerationFunctions.getBetsFromSelections(betTypes, selections, {
      keyOf: selectionKey,
      isCombinable: around.conflicts.size === 0 && !selections.some((own) => own.chainingNotAllowed),
      systemSize: Math.min(
        drafts.get('system')?.systemSize ?? EMPTY_DRAFT.systemSize,
        Math.max(EMPTY_DRAFT.systemSize, displayedEventsCount(selections) - 1),
      ),
    });
    const purse = new Purse(around.parameters);
    const bets = possible.map((bet) => this.getBet(bet, drafts.get(bet.slot) ?? EMPTY_DRAFT, around, purse));
    this.turn();
    return bets;
  }

  /** Called once all bets have been asked for: forgets what is known of any others. */
  turn(): void {
    this.priced.turn();
    this.staked.turn();
  }

  /** `purse`: what the bets before this one have left. */
  getBet(
    bet: PossibleBet<BetEventDetailsModel>,
    draft: BetDraft,
    around: BetSurroundings,
    purse = new Purse(around.parameters),
  ): BetItemModel {
    const asSet = this.recall(bet, draft, around, false);
    const own = purse.isForBonus(asSet) ? this.recall(bet, draft, around, true) : asSet;
    purse.pay(own);
    return own;
  }

  private recall(
    bet: PossibleBet<BetEventDetailsModel>,
    draft: BetDraft,
    around: BetSurroundings,
    isForBonus: boolean,
  ): BetItemModel {
    const { parameters, bonuses, conflicts, editBet, isBoosted, predefined } = around;
    const { selections, maxFold, minFold } = bet;
    const slot = isForBonus ? `${bet.slot} from the bonus` : bet.slot;
    const { switchers, balance, bonusId, offers, terms, stake } = draft;
    const inputs = [
      ...selections,
      ...[minFold, maxFold, switchers, balance, bonusId, offers, terms],
      ...[parameters, bonuses, editBet, isBoosted, predefined],
    ];
    const priced = this.priced.of(slot, inputs, () => priceBet(bet, draft, around, isForBonus));
    // A single can't conflict with anything.
    const against = selections.length > 1 ? conflicts : null;
    return this.staked.of(slot, [priced, stake, against], () => stakeBet(bet, draft, priced, around));
  }
}
