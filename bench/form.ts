/*
 * Measures how much of the main thread's time a key press takes in a long registration form whose
 * fields have rules that refer to each other. The form is put into the sandbox's content before
 * the page opens, then one field is focused and typed into on a slowed-down phone, and the total
 * is divided by the number of keys.
 */
import { startWithClient } from '../sandbox/core/start';
import { field, required } from '../sandbox/documents/forms/fields';
import { mainThreadDuring, openBrowser, openPhone, slowDown } from './browser';

const NAMES = 'city address province nickname iban zip_code branch subject bsn product'.split(' ');
const TYPES = ['text', 'number', 'password', 'email', 'textarea', 'phone'];
const KEYS = 40;

/** Sixty fields, and the rules of each depend on another. */
const fields = TYPES.flatMap((type) =>
  NAMES.map((name, index) => {
    // Each field watches the one before it: `address` watches `city`, `province` watches
    // `address`. The first has none before it and falls back to `city`, its own name.
    const watched = { related_field_name: NAMES[index - 1] ?? 'city', related_field_values: ['x'], value: 3 };
    const maxLength = { value: 99, message: 'FORM.ERROR.MAX_LENGTH', dependencies: [watched] };
    return field(type, name, { ...required, maxLength }, { label: `${name} ${type}` });
  }),
);

/** What a key costs in a long form, on a phone: the main thread's time. A frame has 16 ms. */
export async function measureForm() {
  const sandbox = await startWithClient(0);
  sandbox.content.set('forms', () => ({ data: { forms: { registration: [[fields]] } } }));
  const browser = await openBrowser();
  const { page, cdp } = await openPhone(browser);
  await page.goto(sandbox.origin);
  await page.getByRole('button', { name: 'Join' }).tap();
  const input = page.locator('form input').first();
  // The tap gives the field the focus, without which the key presses below would not reach it.
  await input.tap();
  await slowDown(cdp);
  const { script, whole } = await mainThreadDuring(cdp, async () => {
    for (let key = 0; key < KEYS; key++) await page.keyboard.press('a');
  });
  await browser.close();
  await sandbox.stop();
  // Seconds for all keys become milliseconds for one: 0.4 s over 40 keys is 10 ms.
  const perKey = (seconds: number) => Number(((seconds * 1000) / KEYS).toFixed(1));
  return [
    { what: `a key in a form of ${fields.length} fields, ms`, script: perKey(script), whole: perKey(whole) },
  ];
}
