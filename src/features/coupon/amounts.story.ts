/*
 * Types, pastes and deletes in the stake field, in each of the browser engines, and checks the
 * text that the field ends up with. `CASES` writes the deeds as short phrases; the test splits
 * each into a method of `fingers` and its text and runs them in order. All cases share one open
 * bet slip, so the field is emptied between them.
 */
import { expect } from '@playwright/test';
import { logIn } from '../../../e2e/log_in';
import { engines, type Phone } from '../../../e2e/phone';

const FIELD = 'input[aria-label="Stake"]';

/** Edits the field as keys do that an engine's driver can't press, at the cursor or at the start of the text. */
const edit = (phone: Phone, command: string, text = '', isAtStart = false) =>
  phone.evaluate(
    ([name = '', value, start]) => {
      // Edits whatever has the focus, so a `tap` must come first.
      const field = document.activeElement as HTMLInputElement;
      if (start) field.setSelectionRange(0, 0);
      // Unlike setting `value` by script, this edits at the cursor and fires input events, so the
      // field's own handling runs.
      document.execCommand(name, false, value);
    },
    [command, text, isAtStart ? 'start' : ''],
  );

/** What fingers do at the field. */
const fingers = {
  // Waits for the focus, since the next deed goes to the focused element.
  async tap(phone: Phone) {
    await phone.tap(FIELD);
    await phone.see(`${FIELD}:focus`);
  },
  leave: (phone: Phone) => phone.evaluate((name) => document.querySelector<HTMLElement>(name)?.blur(), FIELD),
  // The anchors keep `25` from matching a button with `250`. The wait lets the amount arrive
  // before the next key.
  async quick(phone: Phone, amount: string) {
    await phone.tap('button', new RegExp(`^${amount}$`));
    await phone.see(`${FIELD}[value="${amount}"]`);
  },
  type: (phone: Phone, text: string) => phone.type(text),
  paste: (phone: Phone, text: string) => edit(phone, 'insertText', text),
  deleteFirst: (phone: Phone) => edit(phone, 'forwardDelete', '', true),
  typeFirst: (phone: Phone, text: string) => edit(phone, 'insertText', text, true),
};
/**
 * A method's name, alone or with a space and its text, so a misspelt name fails the type check.
 */
type Deed = keyof typeof fingers | `${keyof typeof fingers} ${string}`;

/**
 * After a quick amount a key is appended, 25 and 5 giving 255, while a new tap lets the next key
 * replace it all. Surplus decimals are cut and not rounded: 2.999 stands as 2.99.
 */
const CASES: [deeds: Deed[], stands: string][] = [
  [['tap', 'quick 25', 'type 5'], '255'],
  [['tap', 'quick 25', 'tap', 'type 5'], '5'],
  [['tap', 'type 2', 'leave'], '2.00'],
  [['tap', 'type 2', 'leave', 'tap', 'type 5'], '5'],
  [['tap', 'type .5'], '0.5'],
  [['tap', 'type ,5', 'leave'], '0.50'],
  [['tap', 'type 05'], '5'],
  [['tap', 'type 2.999'], '2.99'],
  [['tap', 'type 1.50', 'deleteFirst'], '0.50'],
  [['tap', 'type 1.50', 'deleteFirst', 'type 2'], '2.50'],
  [['tap', 'type 1000', 'deleteFirst', 'type 2'], '2000'],
  [['tap', 'type 250.50', 'typeFirst 1', 'type ,', 'type 3'], '13250.50'],
  [['tap', 'paste 1,234.56'], '1234.56'],
  [['tap', 'paste 1.234,56', 'type 7'], '1234.56'],
  [['tap', 'paste 1,234'], '1.23'],
  [['tap', 'type 7', 'leave', 'tap', 'paste 12'], '12'],
];

for (const [engine, test] of Object.entries(engines)) {
  test(`what is typed as a stake is what the player means, in the engine of ${engine}`, async ({
    phone,
    sandbox,
  }) => {
    sandbox.world.freeze(true);
    await logIn(phone, sandbox, { balance: 100 });
    await phone.goto(sandbox.origin);
    await phone.tap('nav button', /^Live$/);
    await phone.tap('article [data-id]', /\d\.\d\d$/);
    await phone.tap('button', /^Bet slip, 1$/);
    const value = () =>
      phone.evaluate((name) => document.querySelector<HTMLInputElement>(name)?.value, FIELD);
    for (const [deeds, stands] of CASES) {
      for (const deed of deeds) {
        // Only the first two parts count, so a deed's text can't contain a space.
        const [finger = '', text = ''] = deed.split(' ');
        await fingers[finger as keyof typeof fingers](phone, text);
      }
      // Soft, so that one failed case doesn't stop the others; the joined deeds name it in the
      // report.
      await expect.soft.poll(value, deeds.join(', ')).toBe(stands);
      // The next case relies on an empty field without focus.
      await edit(phone, 'selectAll');
      await edit(phone, 'delete');
      await fingers.leave(phone);
    }

    // Max puts in what the player has: the back-end would take far more.
    await phone.tap('button', /^Max$/);
    // This is the balance of 100 given at login.
    await expect.poll(value).toBe('100.00');
  });
}
