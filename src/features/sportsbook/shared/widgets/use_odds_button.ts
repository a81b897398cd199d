import { useEffect, useState } from 'react';
import { frameOrLeave } from '@/components/after_frame';
import { currentTap } from '@/components/tap_guard/current_tap';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useReadPrice } from '@/components/use_read_price';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { firstPriceStands } from '@/core/first_price';
import { asText } from '@/core/json';
import { EventMarketingDataModel } from '@/features/coupon/shared/event_marketing_data';
import { SlipFront } from '@/features/coupon/shared/slip_front';
import type { EventModel } from '@/line/event_model';
import { type EventSelectionStatusEnum, getEventType } from '@/line/tables/event_type';
import { usePlace } from '@/navigation/route_context';

interface OddsButtonOptions {
  isBlocked: boolean;
  spokenName?: string;
  marketingData?: EventMarketingDataModel;
  /** A runner's price and its starting price have a button each: this one stands for its own kind alone. */
  isKindFixed?: boolean;
  /** The selection becomes part of a bet of several, which the player goes on with. */
  isBuilderInUse?: boolean;
  /** Runs before the selection goes to the bet slip. */
  onTap?: (event: EventModel) => void;
}

const wait = () => {};

/** What every odds button knows of the bet slip, and does with it. */
export function useOddsButton(
  event: EventModel,
  {
    isBlocked,
    spokenName,
    marketingData = EventMarketingDataModel.empty,
    isKindFixed = false,
    isBuilderInUse = false,
    onTap,
  }: OddsButtonOptions,
) {
  useEffect(firstPriceStands, []);
  const { id, price } = event;
  const offered = getEventType(event);
  const place = usePlace();
  const type = useProvider(SlipFront, (slip) =>
    isKindFixed ? offered : slip.kindOnSlip(id, offered, place),
  );
  const status = useProvider(SlipFront, (slip) => slip.determineEventStatus(id, type, place));
  const slip = useProviderItself(SlipFront);
  // A selection counts as on the slip from the tap on, though the slip still waits for the line.
  const isOnSlip = status !== 'unselected';
  const isOld = useProvider(AppStateProvider, ({ isUpToDate }) => !isUpToDate);
  // What is on the slip can always be taken off it. Without any price there is nothing to take.
  const isLocked = (isBlocked || isOld || (offered === 'regular' && price <= 0)) && !isOnSlip;
  // What the slip said when the price was tapped: the tap shows until it says something else.
  const [tappedAt, setTappedAt] = useState<EventSelectionStatusEnum>();
  const isTapped = tappedAt === status;
  const readPrice = useReadPrice(event);
  const tap = async () => {
    const { at } = currentTap;
    setTappedAt(status);
    // The slip shows the price once more, a quick bet doesn't.
    const isQuick = slip.isQuickIn(place);
    const meant = readPrice();
    // The slip, and all that follows from it, would hold up the frame that shows the tap.
    await frameOrLeave();
    setTappedAt(undefined);
    onTap?.(event);
    const oddTap = {
      eventId: id,
      eventTypeEnum: type,
      gameId: event.gameId,
      marketId: event.marketId,
      regionId: event.regionId,
      price: isQuick ? meant.price : price,
      base: asText(meant.base, null),
      eventMarketingDataModel: marketingData,
      team1RegName: event.team1RegName,
      team2RegName: event.team2RegName,
      isBetBuilderEvent: event.availableForBetbuilder,
      isQuick,
      at,
      staysClosed: isBuilderInUse,
    };
    slip.onOddTap(oddTap, spokenName || event.name);
  };
  return { offered, status, isTapped, isOnSlip, isOld, isLocked, tap: isLocked ? wait : tap };
}
