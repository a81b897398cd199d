import type { BetSlot } from '@/bets/bet_generation_functions';
import { BetTypeEnum } from '@/bets/bet_types';
import type { BetDto } from '@/bets/placing/bet_dto';
import type { Bet } from '@/bets/placing/create_bets_response';
import { isSameSum } from '@/bets/placing/lost_bets';
import { asFlag, asInt, asList, asMap, asNumber, asText, isMap, type JsonMap } from '@/core/json';
import { OF_PLAYER_OPEN } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { type BetDraft, EMPTY_DRAFT } from '../domain/bet_draft';
import { type SelectionKey, selectionKey } from '../domain/bet_event_details';
import type { BetItemModel } from '../domain/bet_item';
import { isBalance, PAYS, SwitcherTypeEnum } from '../domain/switcher_types';

const KEY = `${OF_PLAYER_OPEN}sent_slip`;

/** A bet that has been sent, as the slip has to show it until there is an answer. */
export interface SentBet {
  slot: BetSlot;
  /** Its selections, and their ids as the back-end names them. */
  keys: readonly SelectionKey[];
  eventIds: readonly number[];
  draft: BetDraft;
  /** The bet takes the place of a placed one. */
  isEdited: boolean;
  /**
   * Type, size of a system and amount tell the bet from others on the same selections. Null isn't compared: the
   * history gives a bet builder another type.
   */
  type: number | null;
  systemMinCount: number | null;
  amount: number;
  /** The bookmaker looks at the bet before it counts. */
  isReviewed: boolean;
}

/**
 * What pays the bet, also where the player hasn't chosen it: after a reload its stake is gone from the balance, and
 * another one would seem to pay.
 */
const paysOf = ({ on }: BetItemModel): SwitcherTypeEnum[] => {
  const pays = [...on].filter((type) => PAYS.has(type));
  return pays.length ? pays : ['targetBalanceSwitcher'];
};

export const toSentBet = (bet: BetItemModel, sent: BetDto): SentBet => ({
  slot: bet.slot,
  draft: { ...bet.draft, switchers: new Set([...bet.draft.switchers, ...paysOf(bet)]) },
  keys: bet.selections.map(selectionKey),
  eventIds: bet.selections.map(({ eventId }) => eventId),
  type: sent.isBetBuilder ? null : sent.betType.type,
  systemMinCount: sent.betType.type === BetTypeEnum.system.type ? sent.systemMinCount : null,
  amount: sent.amount + (sent.oldBet?.amount ?? 0),
  isEdited: sent.oldBet !== null,
  isReviewed: sent.isSuperBet || sent.selections.some(({ offer }) => offer !== null),
});

const isAlike = ({ eventIds, type, systemMinCount }: SentBet, bet: Bet): boolean =>
  eventIds.length === bet.events.length &&
  eventIds.every((id) => bet.events.includes(id)) &&
  (type === null || type === bet.type) &&
  (systemMinCount === null || systemMinCount === bet.systemMinCount);

/** Which of the sent bets were placed: each of `placed` accounts for one. */
export function findPlaced(sent: readonly SentBet[], placed: readonly Bet[]): SentBet[] {
  if (placed.length >= sent.length) return [...sent];
  const left = new Set(sent);
  for (const bet of placed) {
    const alike = [...left].filter((own) => isAlike(own, bet));
    const found = alike.find(({ amount }) => isSameSum(amount, bet.amount)) ?? alike[0];
    if (found) left.delete(found);
  }
  return sent.filter((own) => !left.has(own));
}

const isSwitcher = (value: unknown): value is SwitcherTypeEnum =>
  typeof value === 'string' && value in SwitcherTypeEnum;

const readDraft = (map: JsonMap): BetDraft => ({
  stake: asText(map.stake),
  switchers: new Set(asList(map.switchers).filter(isSwitcher)),
  balance: isBalance(map.balance) ? map.balance : undefined,
  bonusId: asInt(map.bonusId, null),
  systemSize: asNumber(map.systemSize, EMPTY_DRAFT.systemSize),
  offers: new Map(asList(map.offers).map((offer) => [asText(asList(offer)[0]), asText(asList(offer)[1])])),
  terms: EMPTY_DRAFT.terms,
});

const readBet = (map: JsonMap): SentBet => ({
  slot: asText(map.slot),
  keys: asList(map.keys).map((key) => asText(key)),
  eventIds: asList(map.eventIds).map((id) => asInt(id)),
  draft: readDraft(asMap(map.draft)),
  isEdited: asFlag(map.isEdited),
  type: asInt(map.type, null),
  systemMinCount: asInt(map.systemMinCount, null),
  amount: asNumber(map.amount),
  isReviewed: asFlag(map.isReviewed),
});

/** Keeps the sent bets, should the page be reloaded before their answer is here. */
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
