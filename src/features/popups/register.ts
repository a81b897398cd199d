import { addLoginStep } from '@/account/login_steps';
import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { pageStack } from '@/navigation/page_stack';

/** The first screen comes first. */
const PAUSE_MS = 1_000;

async function getPopups() {
  const { CMSPopupProvider } = await import('./shared/cms_popup_provider');
  return locator.get(CMSPopupProvider);
}

addLoginStep('popups', async () => (await getPopups()).welcome());
void pageStack.mounted
  .then(afterFirstPrice)
  .then(() => setTimeout(() => getPopups().catch(() => {}), PAUSE_MS));
