import { type PointerEvent, useRef } from 'react';
import { keepNextTap } from '@/components/keep_next_tap';
import { hasReducedMotion } from '@/platform/motion';
import { type Drag, isFarEnough, type SwipeBetDirection, sideOf } from './swipe_outcomes';

const LEAVE_MS = 200;
/** A finger that taps moves a little, too. */
const TAP_MOVES = 6;
const MOST_TILT = 30;

const AWAY: Record<SwipeBetDirection, Drag> = {
  up: { x: 0, y: -1 },
  down: { x: 0, y: 1 },
  left: { x: -1, y: 0 },
  right: { x: 1, y: 0 },
};

interface SwipeOptions {
  /** Told the side that the card is dragged to; null for none. */
  onDrag: (side: SwipeBetDirection | null) => void;
  mayStart: () => boolean;
  /** Gives what is to be done once the card has left. Null: it comes back. */
  onLetGo: (side: SwipeBetDirection) => (() => void) | null;
}

/**
 * A card that follows the finger, and leaves to the side that it was thrown to. It moves outside of any rendering; the
 * page hears of a direction only when that changes.
 */
export function useSwipe({ onDrag, mayStart, onLetGo }: SwipeOptions) {
  const card = useRef<HTMLElement>(null);
  const start = useRef<(Drag & { pointerId: number; isMoving: boolean }) | null>(null);
  const side = useRef<SwipeBetDirection | null>(null);
  const isLeaving = useRef(false);

  const tell = (next: SwipeBetDirection | null) => {
    if (next === side.current) return;
    side.current = next;
    onDrag(next);
  };
  const move = ({ x, y }: Drag, ms = 0) => {
    const { current } = card;
    if (!current) return;
    const tilt = hasReducedMotion() ? 0 : Math.max(-MOST_TILT, Math.min(MOST_TILT, x / 12));
    current.style.transition = ms ? `transform ${ms}ms ease-out` : 'none';
    current.style.transform = `translate3d(${x}px, ${y}px, 0) rotate(${tilt}deg)`;
  };

  const leave = (to: SwipeBetDirection) => {
    if (isLeaving.current) return;
    start.current = null;
    const onLeft = onLetGo(to);
    if (!onLeft) {
      tell(null);
      return move({ x: 0, y: 0 }, LEAVE_MS);
    }
    isLeaving.current = true;
    const { x, y } = AWAY[to];
    move({ x: x * innerWidth * 1.2, y: y * innerHeight }, LEAVE_MS);
    setTimeout(onLeft, LEAVE_MS);
  };

  /** Null for any other finger than the one that began. */
  const dragOf = ({ pointerId, clientX, clientY }: PointerEvent): Drag | null =>
    start.current?.pointerId === pointerId
      ? { x: clientX - start.current.x, y: clientY - start.current.y }
      : null;

  const handlers = {
    onPointerDown({ isPrimary, pointerId, clientX, clientY }: PointerEvent) {
      if (isPrimary && !isLeaving.current && mayStart())
        start.current = { pointerId, x: clientX, y: clientY, isMoving: false };
    },
    onPointerMove(event: PointerEvent) {
      const drag = dragOf(event);
      if (!drag || !start.current) return;
      if (!start.current.isMoving) {
        if (Math.hypot(drag.x, drag.y) < TAP_MOVES) return;
        start.current.isMoving = true;
        // From here on the finger swipes, and taps no pad.
        card.current?.setPointerCapture(event.pointerId);
      }
      move(drag);
      tell(sideOf(drag));
    },
    onPointerUp(event: PointerEvent) {
      const drag = dragOf(event);
      if (drag && start.current?.isMoving) keepNextTap();
      const to = drag && start.current?.isMoving && isFarEnough(drag) ? sideOf(drag) : null;
      if (to) return leave(to);
      handlers.onPointerCancel(event);
    },
    onPointerCancel(event: PointerEvent) {
      if (!dragOf(event)) return;
      if (start.current?.isMoving) move({ x: 0, y: 0 }, LEAVE_MS);
      start.current = null;
      tell(null);
    },
  };
  return { card, handlers, leave };
}
