import { type RefObject, useEffect } from 'react';

/** By then a box that is being covered is out of sight, and its transitions are over. */
const COVERED_MS = 1_000;

const movesForEver = ({ playState, effect }: Animation) =>
  playState === 'running' && effect?.getComputedTiming().endTime === Number.POSITIVE_INFINITY;

/**
 * A transition that waits for longer than anyone looks keeps off the colour of fields that the browser has filled in.
 */
const endsSoon = (animation: Animation) =>
  'transitionProperty' in animation && Number(animation.effect?.getTiming().delay) <= COVERED_MS;

/**
 * Holds still what moves for ever in a box that is out of sight: it would have the page drawn sixty times a second. Not
 * by a style, which everything in the box would get just while another page waits to be drawn.
 */
export function useStill(box: RefObject<Element | null>, isStill: boolean): void {
  useEffect(() => {
    if (!isStill) return;
    const moving = () => box.current?.getAnimations?.({ subtree: true }) ?? [];
    const held = moving().filter(movesForEver);
    for (const animation of held) animation.pause();
    // A transition that begins out of sight never ends by itself, and keeps the page drawing.
    const timer = setTimeout(() => {
      for (const animation of moving()) if (endsSoon(animation)) animation.finish();
    }, COVERED_MS);
    return () => {
      clearTimeout(timer);
      // What has left the page meanwhile doesn't begin again.
      for (const animation of held) if (animation.playState === 'paused') animation.play();
    };
  }, [box, isStill]);
}
