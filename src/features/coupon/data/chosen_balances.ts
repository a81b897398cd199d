import { asList } from '@/core/json';
import { accountId } from '@/core/player';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { EMPTY_DRAFT } from '../domain/bet_draft';
import type { Drafts } from '../domain/drafts';
import { isBalance } from '../domain/switcher_types';
import { payFrom } from '../domain/switchers';

const KEY = `${OF_PLAYER}chosen_balances`;

let saved: Drafts | undefined;

/** Keeps over a reload which balance pays which bet: stakes are typed anew, but no other balance pays unasked. */
export const ChosenBalances = {
  save(drafts: Drafts): void {
    // The slip is worked out anew with each price, and the player has mostly changed nothing.
    if (drafts === saved) return;
    saved = drafts;
    const chosen = [...drafts].flatMap(([slot, { balance }]) => (balance ? [[slot, balance]] : []));
    if (chosen.length) TabStore.set(KEY, [accountId.value, chosen]);
    else TabStore.delete(KEY);
  },

  load(): Drafts {
    const [account, chosen] = asList(TabStore.get(KEY, []));
    // These balances were chosen in another wallet.
    if (account !== accountId.value) return new Map();
    return new Map(
      asList(chosen).flatMap((kept) => {
        const [slot, balance] = asList(kept);
        if (typeof slot !== 'string' || !isBalance(balance)) return [];
        return [[slot, { ...EMPTY_DRAFT, balance, switchers: payFrom(balance) }] as const];
      }),
    );
  },
};
