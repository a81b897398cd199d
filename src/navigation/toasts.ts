import { ChangeNotifier } from '@/core/notifier';
import { playerNumber } from '@/core/player';

export type ToastType = 'success' | 'error' | 'informing' | 'warning' | 'base';
export type ToastGravity = 'top' | 'center' | 'bottom';

export interface Toast {
  message: string;
  title?: string;
  type: ToastType;
  gravity: ToastGravity;
  /** A way on: "My bets". */
  action?: { text: string; onTap: () => unknown };
  /** The toast says how a bet or another step with money has ended: it waits its turn, whatever comes after it. */
  isOutcome?: boolean;
}

/** Three seconds between its fades, which the style sheet times. */
const TOAST_MS = 3_700;
/** While outcomes are waiting: quick bets can come faster than `TOAST_MS`, and how a bet has ended is awaited. */
const SHORT_MS = 1_800;

/** One toast is on screen. Of those that wait for it the newest is kept, and every outcome. */
export class Toasts extends ChangeNotifier {
  current: Toast | null = null;
  private waiting: readonly Toast[] = [];
  private timer: ReturnType<typeof setTimeout> | undefined;
  private shownAt = 0;
  private isInSight = true;

  /**
   * Whether the player can read toasts, or looks into another app, or at the lock. One that may have come and gone
   * unread begins anew once they are back.
   */
  look(isInSight: boolean): void {
    if (isInSight === this.isInSight) return;
    this.isInSight = isInSight;
    clearTimeout(this.timer);
    // As a copy: the same one wouldn't be drawn again.
    if (isInSight && this.current) this.put({ ...this.current });
  }

  show(toast: Toast): void {
    if (!this.current) return this.put(toast);
    this.waiting = [...this.waiting.filter(({ isOutcome }) => isOutcome), toast];
    if (toast.isOutcome) this.endAfter(SHORT_MS);
  }

  /** Ends the toast on screen. */
  readonly dismiss = (): void => {
    const [next = null, ...rest] = this.waiting;
    this.waiting = rest;
    this.put(next);
  };

  clear(): void {
    this.waiting = [];
    this.dismiss();
  }

  private put(toast: Toast | null): void {
    this.current = toast;
    this.shownAt = performance.now();
    this.endAfter(this.waiting.length ? SHORT_MS : TOAST_MS);
    this.notifyListeners();
  }

  private endAfter(ms: number): void {
    clearTimeout(this.timer);
    if (this.current && this.isInSight)
      this.timer = setTimeout(this.dismiss, this.shownAt + ms - performance.now());
  }
}

export const toasts = new Toasts();
// Neither the toast on screen nor those that wait are for the next player.
playerNumber.addListener(() => toasts.clear());
