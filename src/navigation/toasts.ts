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
}

/** Three seconds between its fades, which the style sheet times. */
const TOAST_MS = 3_700;

/** One toast is on screen, and one at most waits for it: the newest. */
export class Toasts extends ChangeNotifier {
  current: Toast | null = null;
  private next: Toast | null = null;
  private timer: ReturnType<typeof setTimeout> | undefined;

  show(toast: Toast): void {
    if (this.current) this.next = toast;
    else this.put(toast);
  }

  /** Ends the one on screen. */
  readonly dismiss = (): void => {
    this.put(this.next);
    this.next = null;
  };

  private put(toast: Toast | null): void {
    clearTimeout(this.timer);
    this.current = toast;
    if (toast) this.timer = setTimeout(this.dismiss, TOAST_MS);
    this.notifyListeners();
  }
}

export const toasts = new Toasts();
// The one on screen, then the one that has waited: neither is for the next player.
playerNumber.addListener(() => {
  toasts.dismiss();
  toasts.dismiss();
});
