/*
 * Shows one game with a pad for each outcome and one to skip it, and turns a swipe into a bet.
 * `useSwipe` owns the movement: a drag reports its side, a tap on a pad asks it to `leave`, and
 * `onLetGo` answers with null to refuse or with a function that finishes the job. Only that
 * function calls `take`, after it has told the parent that the card is gone. The slip decides
 * which pads are marked as on.
 */
import { mdiGestureTap } from '@mdi/js';
import { memo, type ReactNode, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon, Svg } from '@/components/icons/icon';
import { useOddText } from '@/components/odds/odd_text';
import { LATE_TAP_MS } from '@/components/tap_guard/late_tap';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useReadPrice } from '@/components/use_read_price';
import { useTr } from '@/components/use_tr';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { asText } from '@/core/json';
import { locator } from '@/core/locator';
import { EventMarketingDataModel } from '@/features/coupon/shared/event_marketing_data';
import { SlipFront } from '@/features/coupon/shared/slip_front';
import { EMPTY_EVENT, type EventModel, nameWithBase } from '@/line/event_model';
import type { GameCardModel } from '@/line/game_card_model';
import { getEventType, teamNameReplacer } from '@/line/tables/event_type';
import { usePlace } from '@/navigation/route_context';
import { CardFrame } from './card_frame';
import { buildSwipePadPath } from './pad_outline';
import styles from './swipe_bets.module.css';
import { type SwipeBetDirection, SwipePadOutcomes } from './swipe_outcomes';
import { useSwipe } from './use_swipe';

const [LONG, SHORT] = [155, 127.5];

/** The names of the outcomes, as in the lists. */
const LABELS: Record<SwipeBetDirection, string> = { up: '', left: '1', down: 'X', right: '2' };

/**
 * Every status but `unselected` counts as being on the slip, and it is asked for one `place`.
 */
const isOnSlip = (slip: SlipFront, event: EventModel, place: unknown) =>
  slip.determineEventStatus(event.id, getEventType(event), place) !== 'unselected';

/**
 * Puts the outcome on the slip, and never takes it off as an odds button would. A quick bet is at the price that was
 * read.
 */
function take(
  game: GameCardModel,
  event: EventModel,
  { read, place, onNoBet }: { read: Pick<EventModel, 'price' | 'base'>; place: unknown; onNoBet: () => void },
): void {
  const slip = locator.get(SlipFront);
  // `onNoBet` isn't called here, so the card of an outcome that is already on the slip stays gone.
  if (isOnSlip(slip, event, place)) return;
  const isQuick = slip.isQuickIn(place);
  // An ordinary tap carries the event's own price, while `base` is the one that was read in both
  // cases. If 1.85 was read and the event says 1.80, a quick bet goes in at 1.85 and an ordinary
  // one at 1.80. A game or region number of 0 on the event falls back to the game's.
  const tap = {
    eventId: event.id,
    eventTypeEnum: getEventType(event),
    gameId: event.gameId || game.id,
    marketId: event.marketId,
    regionId: event.regionId || game.regionId,
    price: isQuick ? read.price : event.price,
    base: asText(read.base, null),
    isQuick,
    eventMarketingDataModel: EventMarketingDataModel.recommended,
    team1RegName: event.team1RegName ?? game.team1Name,
    team2RegName: event.team2RegName ?? game.team2Name,
    team1Name: game.team1Name,
    team2Name: game.team2Name,
    regionName: game.regionAlias,
    competitionName: game.leagueName,
    // An open slip would lie over the next card.
    staysClosed: true,
    onNoBet,
  };
  slip.onOddTap(tap, teamNameReplacer(nameWithBase(event), game.team1Name, game.team2Name));
}

interface SwipeBetCardProps {
  game: GameCardModel;
  hasHint: boolean;
  /** The card before it has gone by itself. */
  isUnasked: boolean;
  /** The player has begun to swipe. */
  onDismissHint: () => void;
  onGone: (gameId: number) => void;
  /** No quick bet came of the swipe: the card comes back. */
  onBack: (gameId: number) => void;
}

/** One game, with an outcome at each side to swipe it to. */
export const SwipeBetCard = memo(function SwipeBetCard(props: SwipeBetCardProps) {
  const { game, hasHint, isUnasked, onDismissHint, onGone, onBack } = props;
  const tr = useTr();
  const place = usePlace();
  const outcomes = SwipePadOutcomes.fromGame(game);
  // With no outcome at any side, a text takes the place of the hint. The pad for skipping stays.
  const isPaused = Object.keys(outcomes).length === 0;
  // Set once for each mount: `isUnasked` can change while the card is in front, but what counts is
  // how it came up. This needs the parent to give each card a key of its own.
  const [cameUp] = useState(() => ({ isUnasked, at: performance.now() }));
  // A function, since the age has to be measured at the touch and not at the last render.
  const isNew = () => performance.now() - cameUp.at < LATE_TAP_MS;
  const [dragged, setDragged] = useState<SwipeBetDirection | null>(null);
  const isUpToDate = useProvider(AppStateProvider, (own) => own.isUpToDate);
  // Asked when the pads are drawn, for the lock, and again when the card is let go, since a drag
  // can end on a locked side.
  const canTake = (event: EventModel | undefined) =>
    event !== undefined && event.price > 0 && !game.isBlocked && isUpToDate;
  // Hooks must run in the same order at each render, so all three are called even where a side has
  // no outcome. What `EMPTY_EVENT` gives is not used: `onLetGo` returns before it reads a side
  // without an event.
  const readPrices = {
    left: useReadPrice(outcomes.left ?? EMPTY_EVENT),
    down: useReadPrice(outcomes.down ?? EMPTY_EVENT),
    right: useReadPrice(outcomes.right ?? EMPTY_EVENT),
  };
  const { card, handlers, leave } = useSwipe({
    onDrag(side) {
      if (side) onDismissHint();
      setDragged(side);
    },
    // If the card before left by itself, a finger meant for that one could drag this one. After
    // the player's own swipe there is no such wait.
    mayStart: () => !(cameUp.isUnasked && isNew()),
    onLetGo(side) {
      // Skipping needs no price, so it works on a blocked or paused game too. It also has to come
      // first because `readPrices` has no `up`.
      if (side === 'up') return () => onGone(game.id);
      const event = outcomes[side];
      // A card that leaves with a bet that can't be had would look like a bet.
      if (!event || !canTake(event)) return null;
      // Read when the card is let go and kept for the function below, so a price that changes
      // before that function runs doesn't alter the quick bet.
      const read = readPrices[side]();
      return () => {
        // The card goes first: a quick bet can be refused at once, which brings it back.
        onGone(game.id);
        take(game, event, { read, place, onNoBet: () => onBack(game.id) });
      };
    },
  });
  const isAdded = useProvider(SlipFront, (slip) =>
    Object.values(outcomes).some((event) => isOnSlip(slip, event, place)),
  );
  const swipe = (side: SwipeBetDirection) => {
    // A tap on an outcome is dropped while the card is new, whoever sent the last one away: a
    // double tap must not bet on the next game too. A tap on skip is dropped only if the card came
    // up unasked, so quick skips in a row get through.
    if ((side !== 'up' || cameUp.isUnasked) && isNew()) return;
    onDismissHint();
    leave(side);
  };
  // A side without an outcome has no pad, while one that can't be had now keeps its pad, with a
  // lock.
  const outcome = (side: SwipeBetDirection) => {
    const event = outcomes[side];
    if (!event) return null;
    return (
      <OutcomePad
        side={side}
        event={event}
        isLocked={!canTake(event)}
        isLit={dragged === side}
        onTap={() => swipe(side)}
      />
    );
  };
  return (
    <CardFrame game={game} ref={card} {...handlers}>
      <div className={styles.added} data-shown={isAdded} role="status">
        {isAdded && (
          <>
            <Icon name="check" size={18} />
            <Text style="bodyS13_16">{tr('SWIPE_BETS.ADDED_TO_BETSLIP')}</Text>
          </>
        )}
      </div>
      <div className={styles.zone}>
        <div className={styles.pads}>
          <Pad side="up" isLit={dragged === 'up'} onTap={() => swipe('up')}>
            <Text style="bodyS14_16">{tr('SWIPE_BETS.SKIP')}</Text>
          </Pad>
          {outcome('left')}
          {outcome('right')}
          {outcome('down')}
          {/* After a goal, the market can leave the line for a moment. */}
          {isPaused && (
            <Text as="p" style="bodyM14_16" color="textSoft" className={styles.paused} role="status">
              {tr(game.marketsCount ? 'COUPON.BROKEN_EVENT_TEXT' : 'SPORT.GAME_CARD.SUSPENDED_BETS')}
            </Text>
          )}
          {hasHint && !isPaused && (
            <Svg
              path={mdiGestureTap}
              size={40}
              className={styles.hand}
              data-down={outcomes.down !== undefined}
            />
          )}
        </div>
      </div>
    </CardFrame>
  );
});

interface PadProps {
  side: SwipeBetDirection;
  /** The card is being dragged towards this pad. */
  isLit: boolean;
  /**
   * Left out for the skip pad, which then has no `aria-pressed` and isn't announced as a toggle.
   */
  isOn?: boolean;
  isLocked?: boolean;
  onTap: () => void;
  children: ReactNode;
}

function Pad({ side, isLit, isOn, isLocked = false, onTap, children }: PadProps) {
  // Pads at the sides lie, 155 by 127.5, and those above and below stand, 127.5 by 155. The view
  // box adds one unit all round the outline.
  const [width, height] = side === 'left' || side === 'right' ? [LONG, SHORT] : [SHORT, LONG];
  return (
    <BlinkWell
      className={styles.pad}
      data-side={side}
      // Several cards can be skipped quickly.
      data-tap={side === 'up' ? 'skip' : undefined}
      data-lit={isLit && !isOn && !isLocked}
      aria-pressed={isOn}
      isEnabled={!isLocked}
      onTap={onTap}
    >
      <svg viewBox={`-1 -1 ${width + 2} ${height + 2}`} aria-hidden="true">
        <path d={buildSwipePadPath(side, width, height)} />
      </svg>
      <span className={styles.content}>{children}</span>
      <Icon name={isOn ? 'check' : 'chevronDown'} size={24} className={styles.arrow} />
    </BlinkWell>
  );
}

/**
 * A component and not part of `outcome`, because it needs hooks, and the number of outcomes can
 * change between renders.
 */
function OutcomePad({ event, ...pad }: Omit<PadProps, 'children'> & { event: EventModel }) {
  const tr = useTr();
  const place = usePlace();
  const isOn = useProvider(SlipFront, (slip) => isOnSlip(slip, event, place));
  // A price of 0 or less becomes null and isn't seen as a number: `canTake` has locked such a pad,
  // which draws the lock in its place.
  const odd = useOddText(event.price > 0 ? event.price : null);
  return (
    <Pad {...pad} isOn={isOn}>
      <Text style="bodyM14_16" maxLines={1} className={styles.label}>
        {LABELS[pad.side]}
      </Text>
      {pad.isLocked ? (
        <Icon name="lock" size={20} label={tr('SPORT.GAME_CARD.SUSPENDED_BETS')} />
      ) : (
        <b dir="ltr">{odd || '—'}</b>
      )}
    </Pad>
  );
}
