import { tr } from '@/core/language/tr';
import { copyText } from '@/platform/clipboard';
import { MainNavigator } from './main_navigator';

/** Copies a text, and says whether that went well. `said` is the key of what is said then. */
export async function copy(text: string, said: string): Promise<boolean> {
  try {
    await copyText(text);
    MainNavigator.showToast(tr(said), { type: 'success' });
    return true;
  } catch {
    MainNavigator.showToast(tr('COMMON.COPY_FAILED'), { type: 'error' });
    return false;
  }
}
