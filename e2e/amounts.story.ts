/*
 * Plays a table of key and tap sequences on the stake field and compares what the field holds
 * afterwards. The test logs in with a balance of 100, puts one price on the slip and then runs
 * each row in the same open slip. The rows share that one field, so each ends by emptying it and
 * taking the focus away. A last step taps Max, where the balance is the bound.
 */
import type { Page } from '@playwright/test';
import { expect, odds, test } from './fixture';
import { logIn } from './log_in';

const stake = (page: Page) => page.getByRole('textbox', { name: 'Stake' });

/** What fingers do at the field. */
const fingers = {
  tap: (page: Page) => stake(page).tap(),
  leave: (page: Page) => stake(page).evaluate((field) => field.blur()),
  quick: (page: Page, amount: string) => page.getByTestId(`PredefinedItem_${amount}`).tap(),
  type: (page: Page, text: string) => page.keyboard.type(text),
  press: (page: Page, key: string) => page.keyboard.press(key),
  // Puts the whole text in with a single input event and no key events, unlike "type", which sends
  // the characters one by one.
  paste: (page: Page, text: string) => page.keyboard.insertText(text),
};
/**
 * The first word names an entry of "fingers", and the rest is its argument.
 */
type Deed = keyof typeof fingers | `${keyof typeof fingers} ${string}`;

/**
 * In the row that ends in 13250.50, the cursor stands behind the 1 of 1250.50. The comma is
 * dropped, because the amount has its decimal point already, and the 3 goes in at the cursor.
 */
const CASES: [deeds: Deed[], stands: string][] = [
  [['tap', 'quick 25', 'type 5'], '255'],
  [['tap', 'quick 25', 'tap', 'type 5'], '5'],
  [['tap', 'type 2', 'leave'], '2.00'],
  [['tap', 'type 2', 'leave', 'tap', 'type 5'], '5'],
  // A second tap sets the cursor.
  [['tap', 'type 2', 'leave', 'tap', 'tap', 'press End', 'press Backspace', 'type 5'], '2.05'],
  [['tap', 'type .5'], '0.5'],
  [['tap', 'type ,5', 'leave'], '0.50'],
  [['tap', 'type 05'], '5'],
  [['tap', 'type 2.999'], '2.99'],
  [['tap', 'type 1.50', 'press Home', 'press Delete'], '0.50'],
  [['tap', 'type 1.50', 'press Home', 'press Delete', 'type 2'], '2.50'],
  [['tap', 'type 1000', 'press Home', 'press Delete', 'type 2'], '2000'],
  [['tap', 'type 1250.50', 'press Home', 'press ArrowRight', 'type ,', 'type 3'], '13250.50'],
  [['tap', 'paste 1,234.56'], '1234.56'],
  [['tap', 'paste 1.234,56', 'type 7'], '1234.56'],
  [['tap', 'paste 1,234'], '1.23'],
  [['tap', 'type 7', 'leave', 'tap', 'paste 12'], '12'],
];

test('what is typed as a stake is what the player means', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  await logIn(page, sandbox, { balance: 100 });
  await page.goto('/');
  await odds(page).first().tap();
  await page.getByRole('button', { name: 'Bet slip, 1' }).tap();
  for (const [deeds, stands] of CASES) {
    for (const deed of deeds) {
      // "quick 25" becomes "quick" with "25"; a bare "tap" gets an empty text, which it ignores.
      const [finger = '', ...rest] = deed.split(' ');
      await fingers[finger as keyof typeof fingers](page, rest.join(' '));
    }
    // A soft check lets the remaining rows run after one has failed, and the deeds serve as its
    // message.
    await expect.soft(stake(page), deeds.join(', ')).toHaveValue(stands);
    await stake(page).fill('');
    // Without this the next row's first tap would meet a field that has the focus already.
    await fingers.leave(page);
  }

  // The back-end takes far more than the player has.
  await page.getByRole('button', { name: 'Max', exact: true }).tap();
  await expect(stake(page)).toHaveValue('100.00');
});
