import { tr } from '@/core/language/tr';
import { copyText } from '@/platform/clipboard';
import { MainNavigator } from './main_navigator';

/** Copies a text and says so. `said` is the key of what is said. */
export async function copy(text: string, said: string): Promise<void> {
  try {
    await copyText(text);
    MainNavigator.showToast(tr(said), { type: 'success' });
  } catch {
    MainNavigator.showToast(tr('COMMON.COPY_FAILED'), { type: 'error' });
  }
}
