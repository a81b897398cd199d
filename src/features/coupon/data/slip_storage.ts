import { asFlag, asInt, asMap, asNumber, asText } from '@/core/json';
import { TabStore } from '@/core/storage/tab_store';
import type { EventTypeEnum } from '@/line/tables/event_type';
import { type BetEventDetailsModel, loadingSelection } from '../domain/bet_event_details';
import type { Selections } from '../domain/selection_list';

const KEY = 'player.coupon';
const KINDS: readonly EventTypeEnum[] = ['regular', 'favourite', 'startingPrice'];

/** Enough to name a selection that the line has dropped meanwhile, and to tell that its price has moved. */
const KEPT: (keyof BetEventDetailsModel)[] = [
  ...(['eventId', 'eventTypeEnum', 'isBetBuilderEvent', 'gameId', 'marketId', 'sportId'] as const),
  ...(['title', 'marketName', 'team1Name', 'team2Name', 'price'] as const),
];

/** Brings the slip back after a reload: which selections, never whose or for how much. */
export const SlipStorage = {
  save(selections: Selections): void {
    TabStore.set(
      KEY,
      selections.map((selection) => Object.fromEntries(KEPT.map((key) => [key, selection[key]]))),
    );
  },

  load(): Selections {
    return TabStore.get(KEY, [])
      .map(asMap)
      .flatMap((kept) => {
        const eventTypeEnum = KINDS.find((kind) => kind === kept.eventTypeEnum);
        const [eventId, gameId] = [asInt(kept.eventId), asInt(kept.gameId)];
        if (!eventTypeEnum || !eventId || !gameId) return [];
        return loadingSelection({
          eventId,
          eventTypeEnum,
          isBetBuilderEvent: asFlag(kept.isBetBuilderEvent),
          gameId,
          marketId: asInt(kept.marketId, null),
          sportId: asInt(kept.sportId, null),
          title: asText(kept.title, null),
          marketName: asText(kept.marketName, null),
          team1Name: asText(kept.team1Name, null),
          team2Name: asText(kept.team2Name, null),
          price: asNumber(kept.price, null),
        });
      });
  },
};
