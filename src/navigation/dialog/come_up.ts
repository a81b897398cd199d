import { pageStack } from '../page_stack';
import { takeFocus } from './take_focus';

/** A finger that was on its way needs this long to stop. */
const REST_MS = 500;
/** For a sheet, while it rises: players know what stands in it, and go for that at once. */
const SHEET_REST_MS = 200;
/** What comes up by itself is noticed later. */
const UNASKED_REST_MS = 1_000;
/** What comes up later than this after a touch isn't its answer: the finger has gone elsewhere. */
const ANSWER_MS = 300;

const FINGER_PX = 24;

let touchedAt = Number.NEGATIVE_INFINITY;
/** Where the last tap was; null after a key. */
let spot: { x: number; y: number } | null = null;
const noteTouch = (event: Event) => {
  touchedAt = performance.now();
  spot = event instanceof MouseEvent && event.detail ? { x: event.clientX, y: event.clientY } : null;
};
for (const touch of ['click', 'keydown'])
  addEventListener(touch, noteTouch, { capture: true, passive: true });

/** Whether what opens or closes now answers a touch. Judged at once: a slow phone may take longer to show it. */
let isAnswer = false;
pageStack.events.subscribe(() => {
  isAnswer = performance.now() - touchedAt < ANSWER_MS;
});

/**
 * For the `ref` of whatever lies over the page: it takes the focus, and for a moment no taps, which were meant for
 * what stood there before. Keys, screen readers and voices work at once. `data-unasked`: the dialog comes up by
 * itself, whatever the player has touched just then.
 */
export function comeUp(dialog: HTMLElement | null, restMs = REST_MS): void {
  if (!dialog) return;
  takeFocus(dialog);
  const isUnasked = dialog.dataset.unasked || !isAnswer;
  dialog.dataset.resting = 'true';
  const wake = () => delete dialog.dataset.resting;
  // The dialog begins to move with the next frame.
  requestAnimationFrame(() => setTimeout(wake, isUnasked ? UNASKED_REST_MS : restMs));
}

/** `comeUp` for a sheet. Its buttons that spend or throw away something rest longer: see `guardTaps`. */
export const rise = (sheet: HTMLElement | null): void => comeUp(sheet, SHEET_REST_MS);

/** The second tap on what has closed a dialog mustn't go to what lay beneath: while the dialog leaves, that spot is held. */
export function holdSpot(layer: HTMLElement | null): void {
  if (!layer || !spot || !isAnswer) return;
  const held = layer.appendChild(document.createElement('div'));
  Object.assign(held.style, {
    position: 'absolute',
    left: `${spot.x}px`,
    top: `${spot.y}px`,
    margin: `-${FINGER_PX}px`,
    padding: `${FINGER_PX}px`,
    pointerEvents: 'auto',
  });
}
