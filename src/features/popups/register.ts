import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { pageStack } from '@/navigation/page_stack';

/** Pop-ups wait for so long after the first price: the first screen comes first. */
const PAUSE_MS = 1_000;

async function startPopups(): Promise<void> {
  const { CMSPopupProvider } = await import('./shared/cms_popup_provider');
  locator.get(CMSPopupProvider);
}

void pageStack.mounted
  .then(afterFirstPrice)
  .then(() => setTimeout(() => startPopups().catch(() => {}), PAUSE_MS));
