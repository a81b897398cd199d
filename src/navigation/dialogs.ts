import { log } from '@/core/log';
import { leaveFullscreen } from '@/platform/leave_fullscreen';
import type { AlertSystemAction, AlertSystemProps } from './dialog/alert_system';
import type { PopupWidgetProps } from './dialog/popup_widget';
import { NavigationDialogHelper } from './dialog_queue';
import { isTyping, keysRest } from './is_typing';
import { type NewRoute, pageStack } from './page_stack';
import type { PageName, PageProps, PageResult } from './pages';
import { type Toast, toasts } from './toasts';

interface DialogLook {
  /** The dialog closes by a tap outside, Escape or the back button, not only by its own buttons. */
  isDismissible?: boolean;
  /** The dialog brings its own background, and stands where it wants to. */
  isBare?: boolean;
}

const OK: AlertSystemAction = { title: 'OK', style: 'ok' };

const showNext = (
  route: Omit<NewRoute, 'kind'>,
  { lapsed, timer }: Partial<AlertSystemProps> = {},
): Promise<unknown> =>
  NavigationDialogHelper.addToQue(async () => {
    if (lapsed?.aborted) return;
    // A game that fills the screen would hide the dialog, and some wait for an answer only for seconds.
    leaveFullscreen();
    return pageStack.open({ kind: 'dialog', ...route });
  }, timer !== undefined);

/**
 * Opens what a feature has entered as a dialog, over all that is open: unlike alerts and pop-ups it doesn't wait for
 * others to close. Its view stands in a `<DialogFrame>`.
 */
async function showDialog<N extends PageName>(
  name: N,
  args: PageProps<N>,
  { isDismissible = true, isBare = false }: DialogLook = {},
): Promise<PageResult<N> | undefined> {
  if (!pageStack.isMounted) throw new Error('There is nothing to show a dialog over.');
  const guard = isDismissible ? undefined : () => false;
  return (await pageStack.open({ kind: 'dialog', name, args, isDismissible, isBare, guard })) as
    | PageResult<N>
    | undefined;
}

/** The dialogs and toasts of `MainNavigator`. Each promise ends when its dialog has closed. */
export const dialogs = {
  showDialog,

  /** An alert closes by its buttons only, or by a link that closes all. One that counts down doesn't wait for others. */
  async showAlert(title: string, options: Partial<AlertSystemProps> = {}): Promise<void> {
    if (options.isUnasked && !options.timer && isTyping()) await keysRest();
    await showNext(
      { name: 'AlertSystem', args: { confirmButton: OK, ...options, title }, guard: (isAway) => isAway },
      options,
    );
  },

  async showPopup({ onClose, ...popup }: PopupWidgetProps): Promise<void> {
    const closedBy = await showNext({ name: 'PopupWidget', args: popup });
    if (closedBy !== 'button') onClose?.();
  },

  showToast(message: string, { gravity = 'top', type = 'informing', ...rest }: Partial<Toast> = {}): void {
    if (!pageStack.isMounted) {
      log('MainNavigator', 'Context is null, cannot show toast');
      return;
    }
    toasts.show({ ...rest, message, type, gravity: gravity === 'bottom' && isTyping() ? 'center' : gravity });
  },

  /** Gives the day that was chosen, if any. */
  async showAppDatePicker(firstDate: Date, initialDate: Date, lastDate: Date): Promise<Date | undefined> {
    if (!pageStack.isMounted) throw new Error('Date picker context is not available.');
    const args = { firstDate, initialDate, lastDate };
    return (await pageStack.open({ kind: 'dialog', name: 'AppDatePicker', args })) as Date | undefined;
  },
};
