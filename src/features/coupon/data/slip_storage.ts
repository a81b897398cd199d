import { asFlag, asInt, asList, asMap } from '@/core/json';
import { log } from '@/core/log';
import type { EventTypeEnum } from '@/line/tables/event_type';
import { loadingSelection } from '../domain/bet_event_details';
import type { Selections } from '../domain/selection_list';

const KEY = 'coupon';
const KINDS: readonly EventTypeEnum[] = ['regular', 'favourite', 'startingPrice'];

/** Brings the slip back after a reload: which selections, never whose or for how much. */
export const SlipStorage = {
  save(selections: Selections): void {
    const kept = selections.map(({ eventId, eventTypeEnum, isBetBuilderEvent, gameId, marketId }) => {
      return { eventId, eventTypeEnum, isBetBuilderEvent, gameId, marketId };
    });
    try {
      sessionStorage.setItem(KEY, JSON.stringify(kept));
    } catch (error) {
      log('SlipStorage', 'the slip will not outlive a reload', error);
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
          const isBetBuilderEvent = asFlag(kept.isBetBuilderEvent);
          const marketId = asInt(kept.marketId, null);
          return loadingSelection({ eventId, eventTypeEnum, isBetBuilderEvent, gameId, marketId });
        });
    } catch {
      return [];
    }
  },
};
