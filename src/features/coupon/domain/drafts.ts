import type { BetSlot } from '@/bets/bet_generation_functions';
import { type BetDraft, EMPTY_DRAFT } from './bet_draft';
import { selectionKey } from './bet_event_details';
import type { Selections } from './selection_list';
import { isBalance, type SwitcherTypeEnum } from './switcher_types';
import { flipSwitcher, payFrom } from './switchers';

/** What the player has set for each bet of the slip. */
export type Drafts = ReadonlyMap<BetSlot, BetDraft>;

/** What was typed for these outlives another selection. The others hold a fixed number, and would be other bets. */
const LASTING_SLOT = /^(single:|builder:|express:|(multiple|system|chain)$)/;

/** What is left once these are the selections. The sizes of a system begin anew. */
export function draftsFor(selections: Selections, drafts: Drafts): Drafts {
  const singles = new Set(selections.map((own) => `single:${selectionKey(own)}`));
  const games = new Set(selections.map(({ gameId }) => `builder:${gameId}`));
  const { systemSize } = EMPTY_DRAFT;
  return new Map(
    [...drafts]
      .filter(([slot]) => LASTING_SLOT.test(slot))
      .filter(([slot]) => !slot.startsWith('single:') || singles.has(slot))
      .filter(([slot]) => !slot.startsWith('builder:') || games.has(slot))
      // An express bet has nothing to do with what else is on the slip.
      .filter(([slot]) => selections.length > 0 || slot.startsWith('express:'))
      .map(([slot, draft]) => [slot, { ...draft, systemSize }]),
  );
}

/** After the player has flipped a switch. */
export function switched(draft: BetDraft, type: SwitcherTypeEnum, value: boolean): BetDraft {
  // Whoever won't have it pays from the main balance: with neither, the slip would turn it on again by itself.
  const isRefused = type === 'bonusBalanceSwitcher' && !value;
  const [changed, isOn] = isRefused ? (['targetBalanceSwitcher', true] as const) : [type, value];
  const kept = draft.balance === changed ? undefined : draft.balance;
  const balance = isOn && isBalance(changed) ? changed : kept;
  const switchers = payFrom(balance, flipSwitcher(draft.switchers, changed, isOn));
  const terms = type === 'eachWaySwitcher' ? EMPTY_DRAFT.terms : draft.terms;
  return { ...draft, switchers, balance, terms };
}

/** After bets have come back: what has paid them was sent with them, and says nothing about the next try. */
export const released = (drafts: Drafts): Drafts =>
  new Map(
    [...drafts].map(([slot, draft]) => {
      return [slot, { ...draft, switchers: payFrom(draft.balance, draft.switchers) }] as const;
    }),
  );

/** Nothing is staked, and no bonus used. The balance that the player has chosen goes on paying. */
export const emptied = (draft: BetDraft): BetDraft => ({
  ...draft,
  stake: EMPTY_DRAFT.stake,
  bonusId: EMPTY_DRAFT.bonusId,
  switchers: payFrom(draft.balance),
});

/** What is left once these bets are placed. Their bonuses have gone, and the stakes that those should have paid. */
export function draftsWithout(placed: readonly BetSlot[], drafts: Drafts): Drafts {
  const used = new Set(placed.map((slot) => drafts.get(slot)?.bonusId ?? null));
  const isUsed = (draft: BetDraft) => draft.bonusId !== null && used.has(draft.bonusId);
  return new Map(
    [...drafts]
      .filter(([slot]) => !placed.includes(slot))
      .map(([slot, draft]) => [slot, isUsed(draft) ? emptied(draft) : draft]),
  );
}
