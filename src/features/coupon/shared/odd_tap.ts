import type { EventTypeEnum } from '@/line/tables/event_type';
import type { KeptSelection } from '../data/held_selections';
import type { LineFacts, SeenTogether, TakenSelection } from '../domain/bet_event_details';
import { EventMarketingDataModel } from './event_marketing_data';

/** The price that was tapped, with what is known of it before the line tells more. */
export interface OddTap
  extends Partial<
    Pick<
      LineFacts,
      | 'regionId'
      | 'title'
      | 'base'
      | 'marketName'
      | 'team1Name'
      | 'team2Name'
      | 'team1RegName'
      | 'team2RegName'
      | 'regionName'
      | 'competitionName'
      | 'isBetBuilderEvent'
    >
  > {
  eventId: number;
  gameId: number;
  marketId: number | null;
  /** Null: the selection takes the first price that the line gives. */
  price: number | null;
  seenTogether?: SeenTogether | undefined;
  /** "regular" where nothing else is said. */
  eventTypeEnum?: EventTypeEnum;
  /** The page that was tapped says that quick bet is on. Everywhere else a price goes on the slip. */
  isQuick?: boolean;
  /** When the finger came down: see `currentTap`. */
  at?: number | undefined;
  /** Leaves the slip closed, also where a first selection opens it. */
  staysClosed?: boolean;
  /** Called when the tap was to be a quick bet, and there is none. */
  onNoBet?: () => void;
  eventMarketingDataModel?: EventMarketingDataModel;
}

export function readTap({
  eventId,
  gameId,
  price,
  seenTogether,
  eventTypeEnum = 'regular',
  isQuick: _,
  at: __,
  staysClosed: ___,
  onNoBet: ____,
  eventMarketingDataModel = EventMarketingDataModel.empty,
  ...known
}: OddTap): KeptSelection {
  // Other kinds have no price before the start.
  const hasPrice = eventTypeEnum === 'regular' || eventTypeEnum === 'fake';
  const taken: TakenSelection = {
    eventId,
    gameId,
    eventTypeEnum,
    eventMarketingDataModel,
    price: hasPrice ? price : -1,
    seenTogether,
  };
  return { taken, known };
}
