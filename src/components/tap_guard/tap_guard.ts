import { afterFrame } from '../after_frame';
import { unmeant } from '../buttons/show_press';
import {
  countScrolled,
  FEW_PX,
  isLeftOver,
  isMeant,
  isOneSpot,
  LATE_TAP_MS,
  type Note,
  type PastTap,
  type Place,
  type Places,
} from './places';

const PERIOD_MS = 100;
/** Not all that moves a page is heard of, like a picture that has come. */
const CALM_MS = 500;
/** More than enough for as long as a tap can be late. */
const NOTES = 12;
/** What a player does shows by then, at least its beginning. */
const ANSWER_MS = 200;
/** As in the style sheet of `BlinkWell`: by then a button is known here. */
const REST_MS = 600;
/** No phone is busy for longer between a finger and its click. */
const CLICK_MS = 3_000;
/** Whatever they close has let go of the page beneath, also on a slow phone. */
const CLOSED_MS = 1_000;

const PAGE_IN_FRONT = 'main > [data-front], [role=main][data-front]';
/** Prices, and what spends or throws away: `data-act` says what a tap does, and to what. */
const GUARDED = ':is(button[data-id], button[data-act])';
/** Without what is folded away. */
const IN_SIGHT = `[data-front] ${GUARDED}:not([data-front] [inert] *)`;

const guardedAt = (target: EventTarget | null) =>
  target instanceof Element ? target.closest<HTMLElement>(GUARDED) : null;

const isOverEverything = (target: EventTarget | null) =>
  target instanceof Element && target.closest('dialog:not([data-front] *)') !== null;

/** What the player can touch: the page, or what lies over it. Nobody reaches for what only asks for patience. */
const inFront = (page: Element | null) =>
  [...document.querySelectorAll('[data-front]')].findLast(
    (front) => front === page || front.querySelector('button, a, input, select, textarea, iframe'),
  );

/** A runner's price and its starting price are two bets on one selection. */
const nameOf = ({ dataset: { act, id, sp = '' } }: HTMLElement) => act ?? `${id} ${sp}`;

const uncover = ({ name, box }: Place): Place => ({ name, box });

/**
 * Prices, and buttons that spend or throw away, move, come and go by themselves, and a finger may be on its way to one. A
 * tap counts only for the one that the player has looked at, whatever has moved, and why. What they move themselves, like a
 * list or a page that they open, doesn't count as moved, but for the second of two taps on one spot. Keys and screen readers
 * name what they mean.
 */
export function guardTaps(): void {
  let notes: Note[] = [];
  let last: Places = [];
  /** What they are of. Another page begins anew, also for whoever goes back with the device's own button. */
  let page: Element | null = null;
  /** The player has set something in motion that hasn't come to rest. */
  let isMoving = false;
  let answeredBy = 0;
  let closedBy = 0;
  let isDue = false;
  let notedAt = 0;

  const tops = new WeakMap<Element, number>();
  /** How far the page has been scrolled since it was last asked. */
  const scrolledAround = (button: Element | undefined) => {
    let scrolled = 0;
    for (let box = button?.parentElement; box; box = box.parentElement) {
      const { scrollTop } = box;
      scrolled += scrollTop - (tops.get(box) ?? scrollTop);
      tops.set(box, scrollTop);
    }
    return scrolled;
  };
  const note = () => {
    const at = performance.now();
    const front = document.querySelector(PAGE_IN_FRONT);
    const buttons = [...document.querySelectorAll<HTMLElement>(IN_SIGHT)];
    // Layers are inert for a moment longer than they are covered, all else isn't.
    const reached = inFront(front);
    const isShut = Boolean(reached?.closest('[inert]:not([data-state])'));
    const places = buttons.map((button) => ({
      name: nameOf(button),
      box: button.getBoundingClientRect(),
      isCovered: isShut || !reached?.contains(button),
    }));
    const inReach = buttons.filter((_, i) => !places[i]?.isCovered);
    // Most of them stand in one list, so the middle one does.
    const scrolled = scrolledAround(inReach[inReach.length >> 1]);
    if (front !== page) answeredBy = at + ANSWER_MS;
    if (isMoving || scrolled) {
      const { along, all } = countScrolled(last, places, scrolled);
      isMoving &&= along < all;
      // Where a list scrolls to keep its prices in place, they don't go along.
      if (scrolled && along * 2 > all) notes = [];
    }
    isMoving ||= at < answeredBy;
    if (isMoving) notes = [];
    else notes = [...notes.slice(1 - NOTES), { at, places: at < closedBy ? places.map(uncover) : places }];
    last = places;
    page = front;
    notedAt = at;
    isDue = false;
    if (isMoving) noteSoon();
  };
  /** In the frame that shows what has changed, once the page is laid out: one of its own would cost as much as all else. */
  const noteSoon = () => {
    if (isDue) return;
    isDue = true;
    const wait = notedAt + PERIOD_MS - performance.now();
    if (wait > 0) setTimeout(() => afterFrame(note), wait);
    else afterFrame(note);
  };
  new MutationObserver((changes) => {
    // A price that only changes moves nothing.
    if (!isDue && changes.some(({ target }) => !guardedAt(target)?.dataset.id)) noteSoon();
  }).observe(document.body, { subtree: true, childList: true, attributes: true });
  setInterval(() => isDue || document.hidden || note(), CALM_MS);

  // One that does something else from now on is a new one, and rests as those do.
  new MutationObserver((changes) => {
    for (const { target } of changes)
      (target as Element).animate?.({ pointerEvents: ['none', 'none'] }, REST_MS);
  }).observe(document.body, { subtree: true, attributeFilter: ['data-act'] });

  // What has come up took no taps until now: how it has risen doesn't matter. Counters out of sight rest, too.
  new MutationObserver((changes) => {
    if (!changes.some(({ target }) => target instanceof HTMLDialogElement)) return;
    const since = performance.now() - LATE_TAP_MS;
    notes = notes.filter(({ at }) => at > since);
  }).observe(document.body, { subtree: true, attributeFilter: ['data-resting'] });

  const options = { capture: true, passive: true };
  for (const news of ['scroll', 'transitionend', 'animationend']) addEventListener(news, noteSoon, options);

  const beginAnew = () => {
    notes = [];
    isMoving = true;
    answeredBy = performance.now() + ANSWER_MS;
    closedBy = performance.now() + CLOSED_MS;
    noteSoon();
  };
  // Typed, or else dictated, pasted, completed by the browser, chosen from the phone.
  const change = (event: Event) => {
    // Who writes has taken note of what the last tap has done.
    if (event instanceof UIEvent) lastTap = undefined;
    beginAnew();
  };
  for (const news of ['keydown', 'input', 'change']) addEventListener(news, change, options);
  // The phone is turned, or its keyboard comes up.
  visualViewport?.addEventListener('resize', beginAnew);
  // Cards that are pulled, by the client or by the browser itself.
  addEventListener('wheel', ({ deltaX }) => deltaX && beginAnew(), options);
  addEventListener('pointercancel', beginAnew, options);

  /** Each waits for its click, which some never get. A busy phone tells of the next finger first. */
  let fingers: (PastTap & { isMeant: boolean })[] = [];
  let lastTap: PastTap | undefined;
  let down = { clientX: 0, clientY: 0 };
  const pull = ({ clientX, clientY }: typeof down) => {
    const across = Math.abs(clientX - down.clientX);
    if (across >= FEW_PX && across > Math.abs(clientY - down.clientY)) beginAnew();
  };
  addEventListener('pointercancel', () => fingers.pop(), options);
  addEventListener('pointermove', (event) => event.buttons && pull(event), options);
  // What a finger has held still for a while moves on to its place as it lets go.
  addEventListener('touchend', ({ changedTouches: [touch] }) => touch && pull(touch), options);
  const isMeantFor = (button: HTMLElement, { timeStamp: at, x, y }: PointerEvent) => {
    const tap = { name: nameOf(button), box: () => button.getBoundingClientRect(), at, x, y };
    if (isLeftOver(tap, lastTap)) return false;
    if (isMeant(tap, notes)) return true;
    // The page may have been scrolled this moment, or left for another.
    note();
    return isMeant(tap, notes);
  };
  addEventListener(
    'pointerdown',
    (event) => {
      const button = guardedAt(event.target);
      const { timeStamp: at, x, y } = event;
      const finger = {
        name: button ? nameOf(button) : '',
        isMeant: !button || isMeantFor(button, event),
        at,
        x,
        y,
        // What lies over everything stands in no page, and nobody saw what is beneath.
        places: isOverEverything(event.target) ? [] : last,
      };
      fingers = [...fingers.filter((other) => at - other.at < CLICK_MS), finger];
      down = event;
      if (!finger.isMeant) unmeant.add(event);
    },
    options,
  );
  addEventListener(
    'click',
    (event) => {
      const button = guardedAt(event.target);
      // The last one there: those before it were held, have slid off, or found the button disabled.
      const tap = fingers.findLast((finger) => isOneSpot(finger, event)) ?? fingers.at(-1);
      fingers = fingers.filter((finger) => finger !== tap);
      // Without `detail` it comes from a key, a voice or a screen reader, and the last finger may have pulled something.
      if (button && event.detail && tap && !(tap.isMeant && tap.name === nameOf(button))) {
        event.stopPropagation();
        event.preventDefault();
        return;
      }
      lastTap = tap;
      if (!button?.dataset.id) beginAnew();
    },
    { capture: true },
  );
}
