import { afterFrame } from '@/components/after_frame';
import { takeFocus } from './take_focus';

/** A finger that was on its way needs as long to stop. */
const REST_MS = 500;
/** Who has asked for nothing looks elsewhere. */
const UNASKED_REST_MS = 1_000;
/** What comes later than this after the last touch wasn't waited for with a finger above it. */
const ANSWER_MS = 300;

let touchedAt = Number.NEGATIVE_INFINITY;
for (const touch of ['click', 'keydown'])
  addEventListener(touch, () => (touchedAt = performance.now()), { capture: true, passive: true });

/**
 * As a `ref` of whatever lies over the page: it takes the focus, and for a moment no fingers, which were meant for what
 * stood there before. Keys, screen readers and voices answer at once. `data-unasked`: it comes up by itself, whatever the
 * player has touched just then.
 */
export function comeUp(dialog: HTMLElement | null): void {
  if (!dialog) return;
  takeFocus(dialog);
  const isUnasked = dialog.dataset.unasked || performance.now() - touchedAt > ANSWER_MS;
  dialog.dataset.resting = 'true';
  const wake = () => delete dialog.dataset.resting;
  // From when it can be seen.
  afterFrame(() => setTimeout(wake, isUnasked ? UNASKED_REST_MS : REST_MS));
}
