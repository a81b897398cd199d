import type { BetSlot } from '@/bets/bet_generation_functions';
import { asFlag, asInt, asList, asMap, asNumber, asText, isMap, type JsonMap } from '@/core/json';
import { OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { type BetDraft, EMPTY_DRAFT } from '../domain/bet_draft';
import type { SelectionKey } from '../domain/bet_event_details';
import { SwitcherTypeEnum } from '../domain/switcher_types';

const KEY = `${OF_PLAYER_OPEN}sent_slip`;

/** A bet on its way, as the slip has to show it until it has arrived. */
export interface SentBet {
  slot: BetSlot;
  /** Its selections, and their ids as the back-end names them. */
  keys: readonly SelectionKey[];
  eventIds: readonly number[];
  draft: BetDraft;
  /** It takes the place of a placed bet. */
  isEdited: boolean;
}

const isSwitcher = (value: unknown): value is SwitcherTypeEnum =>
  typeof value === 'string' && value in SwitcherTypeEnum;

const readDraft = (map: JsonMap): BetDraft => ({
  stake: asText(map.stake),
  switchers: new Set(asList(map.switchers).filter(isSwitcher)),
  bonusId: asInt(map.bonusId, null),
  systemSize: asNumber(map.systemSize, EMPTY_DRAFT.systemSize),
  offers: new Map(asList(map.offers).map((offer) => [asText(asList(offer)[0]), asText(asList(offer)[1])])),
});

const readBet = (map: JsonMap): SentBet => ({
  slot: asText(map.slot),
  keys: asList(map.keys).map((key) => asText(key)),
  eventIds: asList(map.eventIds).map((id) => asInt(id)),
  draft: readDraft(asMap(map.draft)),
  isEdited: asFlag(map.isEdited),
});

/** Outlives a reload between sending and answer. */
export const SentSlip = {
  save(bets: readonly SentBet[]): void {
    const plain = bets.map(({ draft, ...bet }) => ({
      ...bet,
      draft: { ...draft, switchers: [...draft.switchers], offers: [...draft.offers] },
    }));
    if (bets.length) TabStore.set(KEY, plain);
    else TabStore.delete(KEY);
  },

  load: (): SentBet[] => TabStore.get<unknown[]>(KEY, []).filter(isMap).map(readBet),
};
