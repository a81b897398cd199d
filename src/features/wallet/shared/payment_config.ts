import { CMSUrls } from '@/core/cms/cms_urls';
import { hasEntries, KeptContent } from '@/core/cms/kept_content';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { type PaymentSystemModel, readPaymentSystems } from './payment_system';

/** Every payment system of the partner. Which of them a player may use, the back-end says. */
export class PaymentConfig extends KeptContent<readonly PaymentSystemModel[]> {
  /** Loads the payment systems for a page that shows them, unless they are there already. */
  async want(): Promise<void> {
    if (this.status === 'idle' || this.status === 'error') await this.load();
  }
}

locator.register(
  PaymentConfig,
  () => new PaymentConfig(OrbelSocket, CMSUrls.payments, readPaymentSystems, { isWritten: hasEntries }),
  'client',
);
