import { isCorrected } from '@/components/common/correct_scroll';
import { locator } from '@/core/locator';
import { ChangeNotifier, type Disposer } from '@/core/notifier';

export type ScrollHideVisibility = 'visible' | 'hidden' | 'animating';

/** A bar that can make room. Each promise ends with the movement. */
export interface ScrollHideable {
  hide(): Promise<void>;
  show(): Promise<void>;
}

/** Scrolling this far in one direction moves the bars. */
const DISTANCE = 112;
/** Pixels a second. A faster drag moves the bars at once. */
const VELOCITY = 30;
/** Without an event for this long, a list stands still. */
const REST_MS = 150;

const canScroll = ({ scrollHeight, clientHeight }: Element) => scrollHeight > clientHeight;

/** Moves the bars around scrolling content out of its way, and back. */
export class PrimaryScrollHandlerProvider extends ChangeNotifier {
  hideVisibility: ScrollHideVisibility = 'visible';
  private readonly subscribers = new Set<ScrollHideable>();
  private listening: AbortController | null = null;
  private movement: Promise<void> | undefined;
  /** How the bars should be. Who turns round while they move has them follow. */
  private wished: 'visible' | 'hidden' = 'visible';

  private activeScrollPosition: Element | null = null;
  private lastPixels = 0;
  private lastScrollAt = 0;
  private isTowardEnd = false;
  /** Pixels scrolled since the direction changed or the bars moved. */
  private scrollAmount = 0;
  private pointerDown: { x: number; y: number; at: number } | null = null;

  subscribe(bar: ScrollHideable): Disposer {
    this.subscribers.add(bar);
    return () => this.subscribers.delete(bar);
  }

  /** Follows whatever scrolls inside `root`. */
  attachScrollController(root: HTMLElement | null): void {
    this.listening?.abort();
    this.activeScrollPosition = this.pointerDown = this.listening = null;
    this.scrollAmount = 0;
    if (!root) {
      this.setHideVisibility('visible');
      return;
    }
    this.listening = new AbortController();
    const options = { capture: true, passive: true, signal: this.listening.signal };
    root.addEventListener('scroll', ({ target }) => this.onScroll(target as Element), options);
    // Pointer events end where the browser begins to scroll; touches go on.
    root.addEventListener('touchstart', ({ touches }) => this.onTouch(touches[0], true), options);
    root.addEventListener('touchmove', ({ touches }) => this.onTouch(touches[0]), options);
  }

  /** Shows the bars again: another tab has come up, or the focus has gone into a hidden bar. */
  async showIfHidden(): Promise<void> {
    // When a tab comes up, its list returns to its place: the browser scrolls it, not the player.
    this.activeScrollPosition = null;
    this.request('visible');
    await this.movement;
  }

  override dispose(): void {
    this.attachScrollController(null);
    super.dispose();
  }

  private onScroll(position: Element): void {
    if (position !== this.activeScrollPosition) {
      // Strips scroll too, but sideways.
      if (!canScroll(position)) return;
      this.activeScrollPosition = position;
      this.lastPixels = position.scrollTop;
      this.scrollAmount = 0;
    }
    this.lastScrollAt = performance.now();
    const pixels = position.scrollTop;
    const distance = pixels - this.lastPixels;
    this.lastPixels = pixels;
    // A match that ends above moves no bars.
    if (distance === 0 || (pixels > 0 && isCorrected(position))) return;
    if (distance > 0 !== this.isTowardEnd) this.scrollAmount = 0;
    this.isTowardEnd = distance > 0;
    this.scrollAmount += Math.abs(distance);

    const isFar = this.scrollAmount >= DISTANCE;
    if (this.isTowardEnd) {
      if (isFar && pixels >= DISTANCE) this.request('hidden');
    } else if (isFar || pixels <= 0) this.request('visible');
  }

  private onTouch(touch: Touch | undefined, isStart = false): void {
    if (!touch) return;
    const { clientX: x, clientY: y } = touch;
    const at = performance.now();
    if (isStart || !this.pointerDown) {
      this.pointerDown = { x, y, at };
      return;
    }
    const down = y - this.pointerDown.y;
    const velocity = (down / (at - this.pointerDown.at)) * 1000;
    if (Math.abs(x - this.pointerDown.x) > Math.abs(down) || !(Math.abs(velocity) > VELOCITY)) return;
    // A drag down brings the bars back also where nothing scrolls: another list may have come, a short one.
    if (down > 0) this.request('visible');
    else if (this.scrollAmount > 0 && at - this.lastScrollAt < REST_MS) this.request('hidden');
  }

  private request(next: 'visible' | 'hidden'): void {
    this.wished = next;
    if (this.hideVisibility !== 'animating' && this.hideVisibility !== next) this.movement = this.move();
  }

  private async move(): Promise<void> {
    const next = this.wished;
    this.hideVisibility = 'animating';
    this.scrollAmount = 0;
    await Promise.allSettled(
      [...this.subscribers].map((bar) => (next === 'hidden' ? bar.hide() : bar.show())),
    );
    if (this.wished !== next) return this.move();
    this.setHideVisibility(next);
  }

  private setHideVisibility(next: ScrollHideVisibility): void {
    if (this.hideVisibility === next) return;
    this.hideVisibility = next;
    this.notifyListeners();
  }
}

locator.register(PrimaryScrollHandlerProvider, () => new PrimaryScrollHandlerProvider(), 'client');
