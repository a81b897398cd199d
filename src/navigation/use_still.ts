import { type RefObject, useEffect } from 'react';

const movesForEver = ({ playState, effect }: Animation) =>
  playState === 'running' && effect?.getComputedTiming().endTime === Number.POSITIVE_INFINITY;

/**
 * Holds still what moves for ever in a box that is out of sight: it would have the page drawn sixty times a second. Not
 * by a style, which everything in the box would get just while another page waits to be drawn.
 */
export function useStill(box: RefObject<Element | null>, isStill: boolean): void {
  useEffect(() => {
    if (!isStill) return;
    const moving = box.current?.getAnimations?.({ subtree: true }).filter(movesForEver) ?? [];
    for (const animation of moving) animation.pause();
    return () => {
      // What has left the page meanwhile doesn't begin again.
      for (const animation of moving) if (animation.playState === 'paused') animation.play();
    };
  }, [box, isStill]);
}
