import type { BetSlot } from '@/bets/bet_generation_functions';
import { type BetDraft, EMPTY_DRAFT } from './bet_draft';
import { selectionKey } from './bet_event_details';
import type { Selections } from './selection_list';
import { isBalance, type SwitcherTypeEnum } from './switcher_types';
import { flipSwitcher, payFrom } from './switchers';

/** What the player has set for each bet of the slip. */
export type Drafts = ReadonlyMap<BetSlot, BetDraft>;

/**
 * The player's settings for these bets stay when selections come or go. Others, as a treble, hold a fixed number of
 * selections, and would be other bets.
 */
const LASTING_SLOT = /^(single:|builder:|express:|(multiple|system|chain)$)/;

/**
 * The drafts that are left once the selections have changed to these. The size of a system begins anew. Odds that were asked
 * for go with their selection, which can come back with another line.
 */
export function draftsFor(selections: Selections, drafts: Drafts): Drafts {
  const keys = new Set(selections.map(selectionKey));
  const games = new Set(selections.map(({ gameId }) => `builder:${gameId}`));
  const { systemSize } = EMPTY_DRAFT;
  return new Map(
    [...drafts]
      .filter(([slot]) => LASTING_SLOT.test(slot))
      .filter(([slot]) => !slot.startsWith('single:') || keys.has(slot.slice('single:'.length)))
      .filter(([slot]) => !slot.startsWith('builder:') || games.has(slot))
      // An express bet has nothing to do with what else is on the slip.
      .filter(([slot]) => selections.length > 0 || slot.startsWith('express:'))
      .map(([slot, draft]) => {
        const offers = new Map([...draft.offers].filter(([key]) => keys.has(key)));
        return [slot, { ...draft, systemSize, offers }];
      }),
  );
}

/** The draft after the player has flipped a switch. */
export function switched(draft: BetDraft, type: SwitcherTypeEnum, value: boolean): BetDraft {
  // Turning the bonus balance off turns the main balance on: with neither, the slip would choose the bonus again.
  const isRefused = type === 'bonusBalanceSwitcher' && !value;
  const [changed, isOn] = isRefused ? (['targetBalanceSwitcher', true] as const) : [type, value];
  const kept = draft.balance === changed ? undefined : draft.balance;
  const balance = isOn && isBalance(changed) ? changed : kept;
  const switchers = payFrom(balance, flipSwitcher(draft.switchers, changed, isOn));
  const terms = type === 'eachWaySwitcher' ? EMPTY_DRAFT.terms : draft.terms;
  return { ...draft, switchers, balance, terms };
}

/** The drafts once no bet is on its way any more. What paid the sent ones says nothing about the next try. */
export const released = (drafts: Drafts): Drafts =>
  new Map(
    [...drafts].map(([slot, draft]) => {
      return [slot, { ...draft, switchers: payFrom(draft.balance, draft.switchers) }] as const;
    }),
  );

/** The draft without a stake and a bonus. The balance that the player has chosen goes on paying. */
export const emptied = (draft: BetDraft): BetDraft => ({
  ...draft,
  stake: EMPTY_DRAFT.stake,
  bonusId: EMPTY_DRAFT.bonusId,
  switchers: payFrom(draft.balance),
});

/** The drafts that are left once these bets are placed. Bets that were to use the same bonus are emptied. */
export function draftsWithout(placed: readonly BetSlot[], drafts: Drafts): Drafts {
  const used = new Set(placed.map((slot) => drafts.get(slot)?.bonusId ?? null));
  const isUsed = (draft: BetDraft) => draft.bonusId !== null && used.has(draft.bonusId);
  return new Map(
    [...drafts]
      .filter(([slot]) => !placed.includes(slot))
      .map(([slot, draft]) => [slot, isUsed(draft) ? emptied(draft) : draft]),
  );
}
