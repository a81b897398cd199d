import { asFlag, asInt, asList, asMap, asNumber, asText, type JsonMap, parseJson } from '@/core/json';
import { person } from '@/core/player';
import { OF_PLAYER } from '@/core/storage/of_player';
import { wasEnded } from '@/core/storage/same_tab';
import { Store } from '@/core/storage/store';
import { TabStore } from '@/core/storage/tab_store';
import { now } from '@/core/time/now';
import type { EventTypeEnum } from '@/line/tables/event_type';
import type { BetEventDetailsModel, SeenTogether } from '../domain/bet_event_details';
import type { EditBetModel } from '../domain/edit_bet';
import type { Selections } from '../domain/selection_list';
import { EventMarketingDataModel } from '../shared/event_marketing_data';
import { SLIP_KEY } from '../shared/slip_front';
import type { KeptSelection } from './held_selections';

const KINDS: readonly EventTypeEnum[] = ['regular', 'favourite', 'startingPrice'];

/** Enough to name a selection that the line has dropped meanwhile, and to tell that its price has moved. */
const KEPT: (keyof BetEventDetailsModel)[] = [
  ...(['eventId', 'eventTypeEnum', 'isBetBuilderEvent', 'gameId', 'marketId', 'sportId'] as const),
  ...(['title', 'base', 'marketName', 'team1Name', 'team2Name', 'isOfLine'] as const),
  ...(['price', 'seenTogether'] as const),
];

export interface KeptSlip {
  selections: readonly KeptSelection[];
  tab: string;
  editBet: EditBetModel | null;
  /** The player whose slip it is, also after they have logged out; empty for a guest's own. */
  owner: string;
}

const EMPTY: KeptSlip = { selections: [], tab: '', editBet: null, owner: '' };

/** Unlike the selections, an edited bet goes with the player. */
const EDITED_KEY = `${OF_PLAYER}edited_bet`;

const readSeen = ({ odds, ids }: JsonMap): SeenTogether | undefined =>
  asNumber(odds) > 0 ? { odds: asNumber(odds), ids: asText(ids) } : undefined;

function readSelection(kept: JsonMap): KeptSelection[] {
  const eventTypeEnum = KINDS.find((kind) => kind === kept.eventTypeEnum);
  const [eventId, gameId] = [asInt(kept.eventId), asInt(kept.gameId)];
  if (!eventTypeEnum || !eventId || !gameId) return [];
  return [
    {
      taken: {
        eventId,
        gameId,
        eventTypeEnum,
        eventMarketingDataModel: EventMarketingDataModel.empty,
        price: asNumber(kept.price, null),
        seenTogether: readSeen(asMap(kept.seenTogether)),
      },
      known: {
        marketId: asInt(kept.marketId, null),
        sportId: asInt(kept.sportId, null),
        isBetBuilderEvent: asFlag(kept.isBetBuilderEvent),
        title: asText(kept.title, null),
        base: asText(kept.base, null),
        marketName: asText(kept.marketName, null),
        team1Name: asText(kept.team1Name, null),
        team2Name: asText(kept.team2Name, null),
        isOfLine: asFlag(kept.isOfLine),
      },
    },
  ];
}

function readEditBet(value: unknown): EditBetModel | null {
  const { oldBetId, oldBetAmount, eventIds } = asMap(value);
  const id = asInt(oldBetId);
  if (!id) return null;
  return {
    oldBetId: id,
    oldBetAmount: asNumber(oldBetAmount),
    eventIds: asList(eventIds).map((own) => asInt(own)),
  };
}

/**
 * A copy of the slip for the next start, as a phone that ends the client takes along what its tab has stored. Of a player's
 * slip there is one while they are logged in: others may use the phone after them.
 */
const COPY_KEY = `${OF_PLAYER}coupon_copy`;
/** Later, the copy may be that of another tab. */
let isCopyDue = wasEnded;
const HOUR_MS = 3_600_000;
/** After more hours than these, most of its matches are over. */
const MOST_HOURS = 6;
const thisHour = () => Math.floor(now() / HOUR_MS);

function readCopy(): JsonMap {
  if (!isCopyDue) return {};
  isCopyDue = false;
  const { hour, ...kept } = asMap(parseJson(Store.get(COPY_KEY, '{}')));
  const isTheirs = !kept.owner || kept.owner === person.value;
  return isTheirs && thisHour() - asInt(hour) <= MOST_HOURS ? kept : {};
}

/** Brings the slip back after a reload, but never its stakes. */
export const SlipStorage = {
  /** `isSent`: a bet is on its way. Whoever found its selections there at the next start would bet a second time. */
  save(
    selections: Selections,
    tab: string,
    editBet: EditBetModel | null,
    owner: string,
    isSent: boolean,
  ): void {
    const kept = selections.map((selection) => Object.fromEntries(KEPT.map((key) => [key, selection[key]])));
    const slip = { selections: kept, tab, owner, isEdited: editBet !== null };
    if (kept.length) TabStore.set(SLIP_KEY, slip);
    else TabStore.delete(SLIP_KEY);
    const hasCopy = kept.length > 0 && !isSent && owner === person.value;
    if (hasCopy) Store.set(COPY_KEY, JSON.stringify({ ...slip, hour: thisHour() }));
    else Store.delete(COPY_KEY);
    if (editBet) TabStore.set(EDITED_KEY, editBet);
    else TabStore.delete(EDITED_KEY);
  },

  load(): KeptSlip {
    const kept = asMap(TabStore.get<unknown>(SLIP_KEY, null) ?? readCopy());
    const owner = asText(kept.owner);
    // Another player has logged in since.
    if (owner && person.value && owner !== person.value) return EMPTY;
    const editBet = readEditBet(TabStore.get(EDITED_KEY, null));
    if (asFlag(kept.isEdited) && !editBet) {
      // The login has ended, and the edited bet has gone with it: what was to be added to that one would be
      // a second bet.
      TabStore.delete(SLIP_KEY);
      return EMPTY;
    }
    return {
      selections: asList(kept.selections).map(asMap).flatMap(readSelection),
      tab: asText(kept.tab),
      editBet,
      owner,
    };
  },
};
