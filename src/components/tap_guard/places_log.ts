import { afterFrame } from '../after_frame';
import { LATE_TAP_MS } from './late_tap';
import { countScrolled, isMeant, type Note, type Place, type Places } from './places';
import { actOf, GUARDED, guardedAt, type Spot } from './what_stands_there';

const PERIOD_MS = 100;
/** The places are also noted at these intervals: no event tells of some moves, like that of a picture that has come. */
const CALM_MS = 500;
/** How many notes are kept: they reach further back than a tap can be late. */
const NOTES = 12;
/** How long a page takes, at most, until it begins to show what the player has done. */
const ANSWER_MS = 200;
/** Whatever a tap closes has let go of the page beneath by then, also on a slow phone. */
const CLOSED_MS = 1_000;

const PAGE_IN_FRONT = 'main > [data-front], [role=main][data-front]';
/** The guarded buttons in front, without those that are folded away. */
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
  /** The page of the latest places. With another one the notes begin anew, also after the device's own "Back". */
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

    // A dialog takes taps from now on: where its buttons were while it rose doesn't matter.
    new MutationObserver(() => {
      const since = performance.now() - LATE_TAP_MS;
      this.notes = this.notes.filter(({ at }) => at > since);
    }).observe(document.body, { subtree: true, attributeFilter: ['data-resting'] });

    for (const news of ['scroll', 'transitionend', 'animationend'])
      addEventListener(news, this.noteSoon, options);
    // A text is typed, dictated, pasted, completed by the browser or chosen from the phone.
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

  /** Whether a finger that comes down on `spot` can have been meant for this button. */
  isMeant(button: HTMLElement, spot: Spot & { at: number }): boolean {
    const tap = { ...spot, name: actOf(button), box: () => button.getBoundingClientRect() };
    if (isMeant(tap, this.notes)) return true;
    // The page may have been scrolled this moment, or left for another.
    this.note();
    return isMeant(tap, this.notes);
  }

  /** Notes the places after the frame that shows a change: the page is laid out then, not once more for the notes. */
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
    // A layer stays inert for a moment after nothing covers it any more. Anything else that is inert can't be tapped.
    const reached = inFront(page);
    const isShut = Boolean(reached?.closest('[inert]:not([data-state])'));
    const places = buttons.map((button) => ({
      name: actOf(button),
      box: button.getBoundingClientRect(),
      isCovered: isShut || !reached?.contains(button),
    }));
    const inReach = buttons.filter((_, i) => !places[i]?.isCovered);
    // Most buttons stand in one list: the middle one tells how far it has been scrolled.
    const scrolled = this.scrolledAround(inReach[inReach.length >> 1]);
    if (page !== this.page) this.answeredBy = at + ANSWER_MS;
    if (this.isMoving || scrolled) {
      const { along, all } = countScrolled(this.latest, places, scrolled);
      this.isMoving &&= along < all;
      // The player has scrolled. A list that scrolls to keep its prices in place doesn't take them along.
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

  /** How far the page has been scrolled since the last call. */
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
