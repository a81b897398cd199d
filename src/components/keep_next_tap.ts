/** An invisible scroll lasts no longer. */
const SCROLL_MS = 3_000;
const LONG_PRESS_MS = 500;
const TAP_MOVES_PX = 10;
/** They do more with a finger than a click tells them. */
const FIELDS = 'input, textarea, select';

/**
 * After a quick swipe where `touch-action` forbids to scroll, Chromium scrolls on unseen for a second or two. The next tap,
 * wherever it is, only stops that, and no click comes of it. So it gets its click here, in place of the browser's own.
 */
export function keepNextTap(): void {
  // Only Chromium knows this value. Other engines lose no taps.
  if (!globalThis.CSS?.supports('touch-action', 'pan-left')) return;
  const swipedAt = performance.now();
  const click = (event: TouchEvent, start: TouchEvent) => {
    const [from, to] = [start.changedTouches[0], event.changedTouches[0]];
    const isAlone = start.touches.length === 1 && event.touches.length === 0;
    if (!from || !to || !isAlone || !event.cancelable || event.defaultPrevented) return;
    const { clientX, clientY } = to;
    const moved = Math.hypot(clientX - from.clientX, clientY - from.clientY);
    if (moved > TAP_MOVES_PX || event.timeStamp - start.timeStamp > LONG_PRESS_MS) return;
    const found = document.elementFromPoint(clientX, clientY);
    if (!found || found.closest(FIELDS)) return;
    event.preventDefault();
    const of = { bubbles: true, cancelable: true, composed: true, view: window, detail: 1 };
    found.dispatchEvent(new PointerEvent('click', { ...of, clientX, clientY, pointerType: 'touch' }));
  };
  addEventListener(
    'touchstart',
    (start) => {
      if (start.timeStamp - swipedAt > SCROLL_MS) return;
      addEventListener('touchend', (end) => click(end, start), { capture: true, once: true, passive: false });
    },
    { capture: true, once: true, passive: true },
  );
}
