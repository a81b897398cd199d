/*
 * Lets the browser's own autofill loose on a deposit form and checks which fields it fills. The
 * sandbox gives each payment system the same fields: an email, a phone with a mask, and three
 * whose labels resemble parts of an address. The test focuses the email field, triggers the
 * autofill through the DevTools protocol, and then reads all fields.
 */
import type { Page } from '@playwright/test';
import { catalogue } from '../sandbox/wallet/payment_systems';
import { expect, test } from './fixture';
import { logIn } from './log_in';

/**
 * The keys are the browser's names for types of address fields, and go to it unchanged.
 */
const HOME = {
  NAME_FULL: 'Maren Oakes',
  EMAIL_ADDRESS: 'maren@example.com',
  PHONE_HOME_WHOLE_NUMBER: '+491512345678',
  ADDRESS_HOME_LINE1: 'Lindenallee 12',
  ADDRESS_HOME_CITY: 'Hamburg',
  ADDRESS_HOME_ZIP: '20095',
};

/** Does what a tap on the browser's suggestion does, in the field that has the focus. */
async function fillIn(page: Page): Promise<void> {
  const devTools = await page.context().newCDPSession(page);
  // This gives only a handle to the focused element. The next call turns it into the node id by
  // which the autofill knows its field.
  const { result } = await devTools.send('Runtime.evaluate', { expression: 'document.activeElement' });
  const { node } = await devTools.send('DOM.describeNode', { objectId: result.objectId });
  const fields = Object.entries(HOME).map(([name, value]) => ({ name, value }));
  await devTools.send('Autofill.enable');
  await devTools.send('Autofill.trigger', { fieldId: node.backendNodeId, address: { fields } });
}

test('@notifications the browser fills in a payment form only what belongs there, and what is wrong of it is said', async ({
  page,
  sandbox,
}) => {
  const text = (name: string, label: string) => ({ type: 'text', name, label });
  const others = [
    text('wallet', 'Wallet address'),
    text('branch', 'City of the branch'),
    text('pin', 'PIN code'),
  ];
  // The mask wants a number that begins with +254, while the one filled in begins with +49, so the
  // form has something to object to.
  const rules = { pattern: { default: { mask: '+254 999 999999' } } };
  const phone = { ...text('phone', 'Phone'), rules };
  const depositFormFields = [{ type: 'email', name: 'email', label: 'Email' }, phone, ...others];
  sandbox.content.set('payments', () => catalogue().map((system) => ({ ...system, depositFormFields })));
  await logIn(page, sandbox);
  await page.goto('/#/DepositMakeMethod?paymentId=106');
  // The focus decides where the autofill starts, so it has to be set before the call.
  await page.getByLabel('Email').focus();
  await fillIn(page);
  await expect(page.getByLabel('Email')).toHaveValue(HOME.EMAIL_ADDRESS);
  // City and postcode are among the data offered, so these fields stay empty only if the browser
  // does not take them for parts of an address.
  for (const { label } of others) await expect(page.getByLabel(label)).toHaveValue('');
  // A number from another country: the player reads what keeps the form from being sent.
  await expect(page.getByLabel('Phone')).toHaveValue(HOME.PHONE_HOME_WHOLE_NUMBER);
  await expect(page.getByText('Please check what you’ve entered')).toBeVisible();
});
