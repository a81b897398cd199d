/*
 * Starts the panel's counting in the background, after the page stack has mounted and
 * afterFirstPrice is done; failures are only logged.
 */
import { afterFirstPrice } from '@/core/first_price';
import { locator } from '@/core/locator';
import { log } from '@/core/log';
import { pageStack } from '@/navigation/page_stack';

void pageStack.mounted
  .then(afterFirstPrice)
  .then(() => import('./panel/smart_panel_provider'))
  .then(({ SmartPanelProvider }) => locator.get(SmartPanelProvider))
  .catch((error) => log('menu', 'nothing is counted', error));
