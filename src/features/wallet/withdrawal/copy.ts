import { tr } from '@/core/language/tr';
import { MainNavigator } from '@/navigation/main_navigator';

/** Puts a text where the player can paste it from, and says so. */
export async function copy(text: string, message: string): Promise<void> {
  await navigator.clipboard.writeText(text);
  MainNavigator.showToast(tr(message), { type: 'success' });
}
