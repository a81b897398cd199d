import { SMALLEST_SYSTEM } from '@/bets/bet_generation_functions';
import type { EachWayTerms } from '@/line/each_way';
import type { SelectionKey } from './bet_event_details';
import type { BalanceSwitcher, SwitcherTypeEnum } from './switcher_types';

/** What the player has set for one bet. Nothing but the player changes it. */
export interface BetDraft {
  /** The stake of each line, as typed. */
  stake: string;
  /** How often a stake was put in that the player hasn't typed: a tap right after that was meant for another one. */
  fillIns?: number;
  switchers: ReadonlySet<SwitcherTypeEnum>;
  /** The balance that the player has chosen, which waits while a bonus pays. Without one, whichever suffices pays. */
  balance?: BalanceSwitcher | undefined;
  /** The free bet or the profit boost that was picked. */
  bonusId: number | null;
  /** How many selections each line of a system has. */
  systemSize: number;
  /** The odds that the player asks for, as typed. */
  offers: ReadonlyMap<SelectionKey, string>;
  /** What each way paid when the player last agreed to it. */
  terms: ReadonlyMap<SelectionKey, EachWayTerms>;
}

export const EMPTY_DRAFT: BetDraft = {
  stake: '',
  switchers: new Set(),
  bonusId: null,
  systemSize: SMALLEST_SYSTEM,
  offers: new Map(),
  terms: new Map(),
};

/** 0 where the text is no number. */
export function numberOf(text: string): number {
  const number = Number(text);
  return Number.isFinite(number) ? number : 0;
}
