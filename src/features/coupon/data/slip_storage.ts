import { asFlag, asInt, asList, asMap, asNumber, asText } from '@/core/json';
import type { EventTypeEnum } from '@/line/tables/event_type';
import { type BetEventDetailsModel, loadingSelection } from '../domain/bet_event_details';
import type { Selections } from '../domain/selection_list';

const KEY = 'coupon';
const KINDS: readonly EventTypeEnum[] = ['regular', 'favourite', 'startingPrice'];

/** Enough to name a selection that the line has dropped meanwhile, and to tell that its price has moved. */
const KEPT: (keyof BetEventDetailsModel)[] = [
  ...(['eventId', 'eventTypeEnum', 'isBetBuilderEvent', 'gameId', 'marketId', 'sportId'] as const),
  ...(['title', 'marketName', 'team1Name', 'team2Name', 'price'] as const),
];

/** Brings the slip back after a reload: which selections, never whose or for how much. */
export const SlipStorage = {
  /** Called at every step of the prices: writes only where something that it keeps has changed. */
  save(selections: Selections): void {
    const text = JSON.stringify(selections, KEPT);
    try {
      if (sessionStorage.getItem(KEY) !== text) sessionStorage.setItem(KEY, text);
    } catch {
      // Refused or full: the slip doesn't outlive a reload, and nothing else is lost.
    }
  },

  load(): Selections {
    try {
      return asList(JSON.parse(sessionStorage.getItem(KEY) ?? '[]'))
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
    } catch {
      return [];
    }
  },
};
