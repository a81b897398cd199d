import { unmeant } from '../buttons/show_press';
import { currentTap } from './current_tap';
import { FEW_PX } from './places';
import { PlacesLog } from './places_log';
import { type Found, guardedAt, isSame, type Spot, whatIsAt } from './what_stands_there';

/** How long a new button takes no taps, as in the style sheet of `BlinkWell`. By then the log knows the button. */
const REST_MS = 600;
/** No phone is busy for longer between a finger and its click. */
const CLICK_MS = 3_000;
/** Within this time, a second tap on one spot was meant for what the first has found there. */
const TWO_TAPS_MS = 500;
const ONE_SPOT_PX = 24;

interface Tap extends Found, Spot {
  at: number;
}

const isOneSpot = (one: Spot, other: Spot) =>
  Math.abs(one.x - other.x) <= ONE_SPOT_PX && Math.abs(one.y - other.y) <= ONE_SPOT_PX;

/**
 * Whether the second of two quick taps on one spot goes to what only the first has brought there. "Back" and "Next" may be
 * tapped again on the next page, and a neighbour while the first button stands in its place.
 */
function isLeftOver(tap: Tap, last: Tap | undefined, leftAt: number): boolean {
  if (!last || !tap.control || tap.at - Math.max(last.at, leftAt) > TWO_TAPS_MS) return false;
  if (!isOneSpot(tap, last) || isSame(tap, last)) return false;
  return !isSame(whatIsAt(document.elementFromPoint(last.x, last.y)), last);
}

/** A page can be tapped for a moment yet while the next one moves in over it: what it did there is done already. */
const isUnderNext = (target: EventTarget | null) =>
  target instanceof Element && target.closest('[data-state^="under-"]') !== null;

const isField = (target: EventTarget | null) =>
  target instanceof Element && target.closest('input, textarea, select, label') !== null;

/**
 * A tap counts only for what the player has looked at. Of two quick taps on one spot, the second isn't meant for what the
 * first has opened or uncovered, whatever that is. Prices, and buttons that spend or throw away, also move, come and go by
 * themselves while a finger is on its way to one. Keys and screen readers name what they mean.
 */
export function guardTaps(): void {
  const log = new PlacesLog();
  log.start();

  // A button that does something else from now on takes no taps for a moment, as a new one does.
  new MutationObserver((changes) => {
    for (const { target } of changes)
      (target as Element).animate?.({ pointerEvents: ['none', 'none'] }, REST_MS);
  }).observe(document.body, { subtree: true, attributeFilter: ['data-act'] });

  /** Fingers that wait for their click, which some never get. A busy phone may tell of the next finger first. */
  let fingers: (Tap & { isMeant: boolean })[] = [];
  let lastTap: Tap | undefined;
  // A slip or a form leaves only once its order is answered. Whoever taps again meanwhile still means its button.
  let leftAt = 0;
  new MutationObserver((changes) => {
    if (changes.some(({ target }) => (target as HTMLElement).dataset.state === 'leaving'))
      leftAt = performance.now();
  }).observe(document.body, { subtree: true, attributeFilter: ['data-state'] });
  let down = { clientX: 0, clientY: 0 };
  const pull = ({ clientX, clientY }: typeof down) => {
    const across = Math.abs(clientX - down.clientX);
    if (across >= FEW_PX && across > Math.abs(clientY - down.clientY)) log.beginAnew();
  };
  // Who types has seen what the last tap did: the next one is no second tap.
  const type = (event: Event) => {
    if (event instanceof UIEvent) lastTap = undefined;
  };
  const options = { capture: true, passive: true };
  for (const news of ['keydown', 'input']) addEventListener(news, type, options);
  addEventListener('pointercancel', () => fingers.pop(), options);
  addEventListener('pointermove', (event) => event.buttons && pull(event), options);
  // A card that a finger has held still for a while moves on to its place once the finger lets go.
  addEventListener('touchend', ({ changedTouches: [touch] }) => touch && pull(touch), options);
  addEventListener(
    'pointerdown',
    (event) => {
      const { target, timeStamp: at, x, y } = event;
      const button = guardedAt(target);
      const tap = { ...whatIsAt(target), at, x, y };
      const isMeant =
        !isUnderNext(target) && !isLeftOver(tap, lastTap, leftAt) && (!button || log.isMeant(button, tap));
      fingers = [...fingers.filter((other) => at - other.at < CLICK_MS), { ...tap, isMeant }];
      down = event;
      if (!isMeant) unmeant.add(event);
    },
    options,
  );
  // It is the last finger there that has clicked: the others were held, have slid off, or found the button disabled.
  const fingerOf = (event: MouseEvent) =>
    fingers.findLast((other) => isOneSpot(other, event)) ?? fingers.at(-1);
  // A field would bring up the on-screen keyboard before it hears of any click.
  addEventListener(
    'mousedown',
    (event) => {
      const isLost = fingerOf(event)?.isMeant === false && isField(event.target);
      if (isLost || isUnderNext(event.target)) event.preventDefault();
    },
    { capture: true },
  );
  const takeFinger = (click: MouseEvent) => {
    const finger = fingerOf(click);
    fingers = fingers.filter((other) => other !== finger);
    return finger;
  };
  addEventListener(
    'click',
    (event) => {
      const button = guardedAt(event.target);
      currentTap.at = event.timeStamp;
      // Without `detail`, a click comes from a key, a voice or a screen reader, and not from the last finger.
      const finger = event.detail ? takeFinger(event) : undefined;
      if (finger) {
        // On a busy phone the last tap may only just have done its work.
        const tap = { ...finger, ...whatIsAt(event.target) };
        const hasChanged = button ? tap.name !== finger.name : isLeftOver(tap, lastTap, leftAt);
        if (!finger.isMeant || hasChanged || isUnderNext(event.target)) {
          event.stopPropagation();
          event.preventDefault();
          return;
        }
        if (tap.control) lastTap = tap;
        currentTap.at = tap.at;
      }
      if (!button?.dataset.id) log.beginAnew();
    },
    { capture: true },
  );
}
