import { MainNavigator } from './main_navigator';
import { toasts } from './toasts';

/** What the player was last asked to confirm again. */
let asked = '';

/**
 * For a tap on what moves all the time, like live odds. `take` gives nothing for one that was meant for what stood there
 * before: then `message` asks for another. Once that is taken, it would be untrue, and goes. Gives what `take` has given:
 * until that is over, a button takes no second tap.
 */
export function takeOrAsk(take: () => unknown, message: string, title?: string): unknown {
  const taken = take();
  if (taken) {
    if (toasts.current?.message === asked) toasts.dismiss();
  } else {
    asked = message;
    MainNavigator.showToast(message, { title });
  }
  return taken;
}
