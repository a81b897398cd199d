/*
 * Reaches the two pages that need an item to show: each way opens the list first and taps its
 * first entry.
 */
import type { Ways } from '../../../e2e/kit_client';

export const ways: Ways = {
  async InboxMessageDetailsPage(page, open) {
    await open('MessagesPage');
    await page.getByRole('tab', { name: 'Inbox' }).tap();
    await page
      .getByRole('tabpanel', { name: 'Inbox' })
      .getByRole('article')
      .getByRole('button')
      .first()
      .tap();
  },
  async NotificationPage(page, open) {
    await open('WhatsNewNotificationsPage');
    // Open at the front, the pattern also fits a name with “New: ” before it.
    await page
      .getByRole('button', { name: /Stories on the first page$/ })
      .first()
      .tap();
  },
};
