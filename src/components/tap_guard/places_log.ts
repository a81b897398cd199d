import { afterFrame } from '../after_frame';
import { countScrolled, isMeant, LATE_TAP_MS, type Note, type Place, type Places } from './places';
import { actOf, GUARDED, guardedAt, type Spot } from './what_stands_there';

const PERIOD_MS = 100;
/** Not all that moves a page is heard of, like a picture that has come. */
const CALM_MS = 500;
/** More than enough for as long as a tap can be late. */
const NOTES = 12;
/** What a player does shows by then, at least its beginning. */
const ANSWER_MS = 200;
/** Whatever a tap closes has let go of the page beneath by then, also on a slow phone. */
const CLOSED_MS = 1_000;

const PAGE_IN_FRONT = 'main > [data-front], [role=main][data-front]';
/** Without what is folded away. */
const IN_SIGHT = `[data-front] ${GUARDED}:not([data-front] [inert] *)`;

/** What the player can touch: the page, or what lies over it. A layer without anything to tap, like a spinner, is none. */
const inFront = (page: Element | null) =>
  [...document.querySelectorAll('[data-front]')].findLast(
    (front) => front === page || front.querySelector('button, a, input, select, textarea, iframe'),
  );

const uncover = ({ name, box }: Place): Place => ({ name, box });

const options = { capture: true, passive: true };

/**
 * Where the guarded buttons have stood in the last second. What players move themselves, like a list or a page that they
 * open, doesn't count as moved.
 */
export class PlacesLog {
  private notes: Note[] = [];
  private latest: Places = [];
  /** The page that the latest places are of. Another one begins anew, also for whoever goes back by the device's own button. */
  private page: Element | null = null;
  /** The player has set something in motion that hasn't come to rest. */
  private isMoving = false;
  private answeredBy = 0;
  private closedBy = 0;
  private isDue = false;
  private notedAt = 0;
  private readonly tops = new WeakMap<Element, number>();

  start(): void {
    new MutationObserver((changes) => {
      // A price that only changes moves nothing.
      if (!this.isDue && changes.some(({ target }) => !guardedAt(target)?.dataset.id)) this.noteSoon();
    }).observe(document.body, { subtree: true, childList: true, attributes: true });
    setInterval(() => this.isDue || document.hidden || this.note(), CALM_MS);

    // A dialog takes taps from now on: where its buttons were while it rose doesn't matter. Counters out of sight rest, too.
    new MutationObserver((changes) => {
      if (!changes.some(({ target }) => target instanceof HTMLDialogElement)) return;
      const since = performance.now() - LATE_TAP_MS;
      this.notes = this.notes.filter(({ at }) => at > since);
    }).observe(document.body, { subtree: true, attributeFilter: ['data-resting'] });

    for (const news of ['scroll', 'transitionend', 'animationend'])
      addEventListener(news, this.noteSoon, options);
    // Typed, or else dictated, pasted, completed by the browser, chosen from the phone.
    for (const news of ['keydown', 'input', 'change']) addEventListener(news, this.beginAnew, options);
    // The phone is turned, or its keyboard comes up.
    visualViewport?.addEventListener('resize', this.beginAnew);
    // Cards that are pulled, by the client or by the browser itself.
    addEventListener('wheel', ({ deltaX }) => deltaX && this.beginAnew(), options);
    addEventListener('pointercancel', this.beginAnew, options);
  }

  /** The player has just set something in motion. */
  readonly beginAnew = (): void => {
    this.notes = [];
    this.isMoving = true;
    this.answeredBy = performance.now() + ANSWER_MS;
    this.closedBy = performance.now() + CLOSED_MS;
    this.noteSoon();
  };

  /** Whether a finger that comes down there can have been meant for this button. */
  isMeant(button: HTMLElement, spot: Spot & { at: number }): boolean {
    const tap = { ...spot, name: actOf(button), box: () => button.getBoundingClientRect() };
    if (isMeant(tap, this.notes)) return true;
    // The page may have been scrolled this moment, or left for another.
    this.note();
    return isMeant(tap, this.notes);
  }

  /** In the frame that shows what has changed, once the page is laid out: one of its own would cost as much as all else. */
  private readonly noteSoon = (): void => {
    if (this.isDue) return;
    this.isDue = true;
    const note = () => this.note();
    const wait = this.notedAt + PERIOD_MS - performance.now();
    if (wait > 0) setTimeout(() => afterFrame(note), wait);
    else afterFrame(note);
  };

  private note(): void {
    const at = performance.now();
    const page = document.querySelector(PAGE_IN_FRONT);
    const buttons = [...document.querySelectorAll<HTMLElement>(IN_SIGHT)];
    // Layers are inert for a moment longer than they are covered, all else isn't.
    const reached = inFront(page);
    const isShut = Boolean(reached?.closest('[inert]:not([data-state])'));
    const places = buttons.map((button) => ({
      name: actOf(button),
      box: button.getBoundingClientRect(),
      isCovered: isShut || !reached?.contains(button),
    }));
    const inReach = buttons.filter((_, i) => !places[i]?.isCovered);
    // Most of them stand in one list, so the middle one does.
    const scrolled = this.scrolledAround(inReach[inReach.length >> 1]);
    if (page !== this.page) this.answeredBy = at + ANSWER_MS;
    if (this.isMoving || scrolled) {
      const { along, all } = countScrolled(this.latest, places, scrolled);
      this.isMoving &&= along < all;
      // Where a list scrolls to keep its prices in place, they don't go along.
      if (scrolled && along * 2 > all) this.notes = [];
    }
    this.isMoving ||= at < this.answeredBy;
    if (this.isMoving) this.notes = [];
    else {
      const now = { at, places: at < this.closedBy ? places.map(uncover) : places };
      this.notes = [...this.notes.slice(1 - NOTES), now];
    }
    this.latest = places;
    this.page = page;
    this.notedAt = at;
    this.isDue = false;
    if (this.isMoving) this.noteSoon();
  }

  /** How far the page has been scrolled since it was last asked. */
  private scrolledAround(button: Element | undefined): number {
    let scrolled = 0;
    for (let box = button?.parentElement; box; box = box.parentElement) {
      const { scrollTop } = box;
      scrolled += scrollTop - (this.tops.get(box) ?? scrollTop);
      this.tops.set(box, scrollTop);
    }
    return scrolled;
  }
}
