import { ChangeNotifier, ValueNotifier } from '@/core/notifier';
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

/** How long the fades take, which the style sheet times: one at each end. */
export const FADE_MS = 350;
/** Between its fades a toast stands for three seconds, or for as long as its words take to be read. */
const LEAST_MS = 3_000;
const LETTER_MS = 50;

const readingTime = ({ title = '', message }: Toast): number => (title.length + message.length) * LETTER_MS;

export const lengthOf = (toast: Toast): number => 2 * FADE_MS + Math.max(LEAST_MS, readingTime(toast));

/** One toast is on screen. Of those that wait for it the newest is kept, and every outcome. */
export class Toasts extends ChangeNotifier {
  current: Toast | null = null;
  private waiting: readonly Toast[] = [];
  private timer: ReturnType<typeof setTimeout> | undefined;
  private shownAt = 0;
  private isInSight = true;

  /**
   * Whether the player can read toasts, or looks into another app, or at what covers them. One that may have come and
   * gone unread begins anew once they are back. Who has copied something and goes to paste it has read that.
   */
  look(isInSight: boolean): void {
    if (isInSight === this.isInSight) return;
    this.isInSight = isInSight;
    clearTimeout(this.timer);
    const { current } = this;
    if (!current) return;
    // As a copy: the same one wouldn't be drawn again.
    if (isInSight) this.put({ ...current });
    else if (!current.isOutcome && performance.now() - this.shownAt >= FADE_MS + readingTime(current))
      this.dismiss();
  }

  show(toast: Toast): void {
    if (!this.current) return this.put(toast);
    const { title, message } = this.current;
    // Said again later, "Confirm again" would be untrue: by then, the player has.
    if (!toast.isOutcome && toast.title === title && toast.message === message) return;
    this.waiting = [...this.waiting.filter(({ isOutcome }) => isOutcome), toast];
    if (toast.isOutcome) this.endInTime();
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
    this.endInTime();
    this.notifyListeners();
  }

  /** Quick bets can come faster than toasts go, and how a bet has ended is awaited: with others waiting, half must do. */
  private endInTime(): void {
    clearTimeout(this.timer);
    if (!this.current || !this.isInSight) return;
    const ms = lengthOf(this.current) / (this.waiting.length ? 2 : 1);
    this.timer = setTimeout(this.dismiss, this.shownAt + ms - performance.now());
  }
}

/** Whether a dialog lies over everything, toasts too: see `showOverEverything`. */
export const areToastsCovered = new ValueNotifier(false);

export const toasts = new Toasts();
// Neither the toast on screen nor those that wait are for the next player.
playerNumber.addListener(() => toasts.clear());
