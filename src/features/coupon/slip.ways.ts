/*
 * Each entry of `ways` drives a Playwright page from a fresh start to one view of the coupon,
 * using taps and fills found by role, test id or attribute. The slip views share `openSlip`, which
 * puts a given number of prices on the slip and then opens it. `openTabs` and `book` build on it,
 * and a few entries first set up offers or answers through the kit.
 */
import type { Page } from '@playwright/test';
import { control, offer, type Ways } from '../../../e2e/kit_client';

/**
 * Narrows a selector to elements in sight, so counts and indexes skip hidden ones.
 */
const visible = (page: Page, selector: string) => page.locator(selector).filter({ visible: true });

/**
 * Leaves at least `count` prices pressed and the slip open. It has to find an unpressed price
 * first, otherwise the wait runs out.
 */
async function openSlip(page: Page, open: (name: string) => Promise<void>, count: number): Promise<void> {
  await open('LivePage');
  const prices = visible(page, 'article [data-id]:not([aria-pressed=true])');
  await prices.first().waitFor();
  // Prices that are pressed already count towards the goal. The locator is resolved again for each
  // tap and drops pressed prices: from none, a count of 2 taps index 0 and then index 3 of those
  // still unpressed.
  for (
    let taken = await visible(page, 'article [data-id][aria-pressed=true]').count();
    taken < count;
    taken++
  ) {
    await prices.nth(taken * 3).tap();
  }
  await page.getByTestId('slip_button').filter({ visible: true }).tap();
}

/** The slip of a partner whose slip has tabs. */
async function openTabs(page: Page, open: (name: string) => Promise<void>): Promise<void> {
  await control(page, 'offerEveryBet');
  await openSlip(page, open, 2);
}

/**
 * Ends on the view that shows the booking code and hands that code back.
 */
async function book(page: Page, open: (name: string) => Promise<void>): Promise<string | null> {
  await openTabs(page, open);
  await page.getByRole('textbox', { name: 'Stake' }).fill('2');
  await page.getByRole('button', { name: 'Get a booking code' }).tap();
  return page.getByTestId('booking_id').textContent();
}

export const ways: Ways = {
  ExpandedCouponPage: (page, open) => openSlip(page, open, 2),
  async ChangeCouponTypePage(page, open) {
    await openSlip(page, open, 3);
    await page.getByRole('button', { name: 'Multiple' }).first().tap();
  },
  async ChangeSystemSizePage(page, open) {
    // The button looked for at the end begins with "2/4", hence four selections on the slip.
    await openSlip(page, open, 4);
    await page.getByRole('button', { name: 'Multiple' }).first().tap();
    await page.getByRole('radio', { name: 'System' }).tap();
    await page.getByRole('button', { name: /^2\/4/ }).tap();
  },
  async BetBonusSelectorPage(page, open) {
    await openSlip(page, open, 1);
    await page.getByRole('switch', { name: 'Use a free bet' }).first().tap();
  },
  async QuickBetEditWidget(page, open) {
    await open('LivePage');
    await page.getByRole('switch', { name: 'Quick bet' }).filter({ visible: true }).first().tap();
  },
  ExpandedCouponWithTabsPage: openTabs,
  // `void` drops the code, as only the open view matters here.
  BookingIdDialog: async (page, open) => void (await book(page, open)),
  async BookingConfirmationDialog(page, open) {
    // The code is awaited while the address is being built, so the whole booking is done before
    // the page leaves for it.
    await page.goto(`/?bookingId=${await book(page, open)}`);
    await page.getByRole('dialog', { name: 'Booking code' }).waitFor();
  },
  async ExpandedSingleWidget(page, open) {
    // Has to come before the page opens: the single slip closes itself unless exactly one
    // selection is on it.
    await page.evaluate(() => sessionStorage.removeItem('coupon'));
    await offer(page, 'edition', {
      betting_options: { betting_modes: { expanded_single_enabled: { enabled: true } } },
    });
    await open('LivePage');
    await visible(page, 'article [data-id]').first().tap();
  },
  async QuickBetSheetLoadingView(page, open) {
    // Asks for an answer a minute late, to leave time for the last wait to see the text.
    await control(page, 'answerLate', { command: 'create_bets', ms: 60_000 });
    await open('LivePage');
    await page.getByRole('switch', { name: 'Quick bet' }).filter({ visible: true }).first().tap();
    await page.getByRole('textbox', { name: 'Stake, min' }).fill('5');
    await page.getByRole('button', { name: 'Save' }).tap();
    await page.getByRole('button', { name: 'OK', exact: true }).tap();
    // Right after a dialog has gone, prices take no taps.
    await open('LivePage');
    await visible(page, 'article [data-id]:not([aria-pressed=true])').first().tap();
    await page.getByText('Placing your bet').filter({ visible: true }).waitFor();
  },
};

/**
 * Every name in this list is also a key of `ways`.
 */
export const rare = [
  ...['ExpandedCouponWithTabsPage', 'BookingIdDialog', 'BookingConfirmationDialog', 'ExpandedSingleWidget'],
  'QuickBetSheetLoadingView',
];
