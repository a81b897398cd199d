import { groupBy } from '@/values/group_by';
import { afterFrame } from '../after_frame';

/** A tap this soon after the prices have changed places was meant for what stood there before. */
const LATE_TAP_MS = 400;
const PERIOD_MS = 100;
/** Not all that moves a page is heard of, like a picture that has come. */
const CALM_MS = 500;
/** More than enough for as long as a tap can be late. */
const NOTES = 12;
/** Nobody misses a price by less. */
const FEW_PX = 8;
/** What a player does shows by then, at least its beginning. */
const ANSWER_MS = 200;

const PAGE_IN_FRONT = 'main > [data-front], [role=main][data-front]';
const PRICE = 'button[data-id]';
/** Without what is folded away. */
const PRICES = `[data-front] ${PRICE}:not([data-front] [inert] *)`;

interface Place {
  price: string;
  box: DOMRectReadOnly;
}

type Places = readonly Place[];

/** Where the prices stand, from one moment on. */
export interface PriceNote {
  at: number;
  places: Places;
}

interface Tap {
  price: string;
  box(): DOMRectReadOnly;
  at: number;
  x: number;
  y: number;
}

const holds = ({ left, right, top, bottom }: DOMRectReadOnly, x: number, y: number) =>
  x >= left && x < right && y >= top && y < bottom;

const isNear = (one: DOMRectReadOnly, other: DOMRectReadOnly, px: number, scrolled = 0) =>
  Math.abs(one.x - other.x) < px && Math.abs(one.y - scrolled - other.y) < px;

/** Whether the finger can have been meant for this price: no other one stood there a moment ago, nor this one elsewhere. */
export function isMeant({ price, at, x, y, box: ownBox }: Tap, notes: readonly PriceNote[]): boolean {
  const first = notes.findLastIndex((note) => note.at <= at - LATE_TAP_MS);
  return notes.slice(Math.max(first, 0)).every(({ places }) => {
    const under = places.filter(({ box }) => holds(box, x, y));
    if (under.length > 0) return under.some((place) => place.price === price);
    const own = places.filter((place) => place.price === price);
    return own.length === 0 || own.some(({ box }) => isNear(box, ownBox(), FEW_PX));
  });
}

/** How many of the prices there now have come from their last places by scrolling alone, and how many in some way. */
function countScrolled(last: Places, now: Places, scrolled: number) {
  // One can stand on a page twice.
  const before = groupBy(last, ({ price }) => price);
  const all = now.filter(({ price }) => before.has(price));
  const along = all.filter(({ price, box }) =>
    before.get(price)?.some((one) => isNear(one.box, box, 1, scrolled)),
  );
  return { along: along.length, all: all.length };
}

const priceAt = (target: EventTarget | null) =>
  target instanceof Element ? target.closest<HTMLElement>(PRICE) : null;

/** A runner's price and its starting price are two bets on one selection. */
const nameOf = ({ dataset }: HTMLElement) => `${dataset.id} ${dataset.sp ?? ''}`;

/**
 * Prices move, come and go by themselves, and a finger may be on its way to one. A tap counts only for the price that the
 * player has looked at, whatever has moved, and why. What they move themselves, like a list or a page that they open,
 * doesn't count as moved. Keys and screen readers name what they mean.
 */
export function guardPrices(): void {
  let notes: PriceNote[] = [];
  let last: Places = [];
  /** What they are of. Another page begins anew, also for whoever goes back with the device's own button. */
  let page: Element | null = null;
  /** The player has set something in motion that hasn't come to rest. */
  let isMoving = false;
  let answeredBy = 0;
  let isDue = false;
  let notedAt = 0;

  const tops = new WeakMap<Element, number>();
  /** How far the page has been scrolled since it was last asked. */
  const scrolledAround = (price: Element | undefined) => {
    let scrolled = 0;
    for (let box = price?.parentElement; box; box = box.parentElement) {
      const { scrollTop } = box;
      scrolled += scrollTop - (tops.get(box) ?? scrollTop);
      tops.set(box, scrollTop);
    }
    return scrolled;
  };
  const note = () => {
    const at = performance.now();
    const front = document.querySelector(PAGE_IN_FRONT);
    const prices = [...document.querySelectorAll<HTMLElement>(PRICES)];
    const places = prices.map((button) => ({ price: nameOf(button), box: button.getBoundingClientRect() }));
    const scrolled = scrolledAround(prices.at(-1));
    if (front !== page) answeredBy = at + ANSWER_MS;
    if (isMoving || scrolled) {
      const { along, all } = countScrolled(last, places, scrolled);
      isMoving &&= along < all;
      // Where a list scrolls to keep its prices in place, they don't go along.
      if (scrolled && along * 2 > all) notes = [];
    }
    isMoving ||= at < answeredBy;
    if (isMoving) notes = [];
    else notes = [...notes.slice(1 - NOTES), { at, places }];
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
    if (!isDue && changes.some(({ target }) => !priceAt(target))) noteSoon();
  }).observe(document.body, { subtree: true, childList: true, attributes: true });
  setInterval(() => isDue || document.hidden || note(), CALM_MS);

  const options = { capture: true, passive: true };
  for (const news of ['scroll', 'transitionend', 'animationend']) addEventListener(news, noteSoon, options);

  const beginAnew = () => {
    notes = [];
    isMoving = true;
    answeredBy = performance.now() + ANSWER_MS;
    noteSoon();
  };
  addEventListener('keydown', beginAnew, options);
  // The phone is turned, or its keyboard comes up.
  visualViewport?.addEventListener('resize', beginAnew);
  // Cards that are pulled, by the client or by the browser itself.
  addEventListener('wheel', ({ deltaX }) => deltaX && beginAnew(), options);
  addEventListener('pointercancel', beginAnew, options);

  let finger: { price: string; isMeant: boolean } | undefined;
  let down = { clientX: 0, clientY: 0 };
  const pull = ({ clientX, clientY }: typeof down) => {
    const across = Math.abs(clientX - down.clientX);
    if (across >= FEW_PX && across > Math.abs(clientY - down.clientY)) beginAnew();
  };
  const lift = () => {
    finger = undefined;
  };
  addEventListener('pointercancel', lift, options);
  addEventListener('pointermove', (event) => event.buttons && pull(event), options);
  // What a finger has held still for a while moves on to its place as it lets go.
  addEventListener('touchend', ({ changedTouches: [touch] }) => touch && pull(touch), options);
  const isMeantFor = (button: HTMLElement, { timeStamp: at, clientX: x, clientY: y }: PointerEvent) => {
    const tap = { price: nameOf(button), box: () => button.getBoundingClientRect(), at, x, y };
    if (isMeant(tap, notes)) return true;
    // The page may have been scrolled this moment, or left for another.
    note();
    return isMeant(tap, notes);
  };
  addEventListener(
    'pointerdown',
    (event) => {
      const button = priceAt(event.target);
      down = event;
      finger = {
        price: button ? nameOf(button) : '',
        isMeant: !button || isMeantFor(button, event),
      };
    },
    options,
  );
  addEventListener(
    'click',
    (event) => {
      const price = priceAt(event.target);
      const tap = finger;
      lift();
      if (!price) beginAnew();
      // Without `detail` it comes from a key, a voice or a screen reader, and the last finger may have pulled something.
      else if (event.detail && tap && !(tap.isMeant && tap.price === nameOf(price))) event.stopPropagation();
    },
    { capture: true },
  );
}
