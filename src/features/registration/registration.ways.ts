/*
 * Maps page and dialog names to the steps that bring a Playwright browser to them. Each way gets
 * the page and an `open` function, which takes a page's name and, where needed, its query. The
 * three pages that turn up in the middle of a login share `logIn` and differ only in the username
 * they pass.
 */
import type { Page } from '@playwright/test';
import { offer, type Ways } from '../../../e2e/kit_client';

/** Logs in as one of the sandbox's players of whom more is asked than the password. */
async function logIn(page: Page, open: (name: string) => Promise<void>, username: string): Promise<void> {
  await open('LoginPage');
  await page.getByLabel('Email or username').fill(username);
  await page.getByLabel(/^Password/).fill('sandbox');
  await page.getByLabel(/^Password/).press('Enter');
  // Holds each way back until the login form has gone, so that what follows doesn't act on the old
  // page.
  await page.getByRole('heading', { name: 'Log in' }).waitFor({ state: 'hidden' });
}

export const ways: Ways = {
  InformationDetailPage: (_, open) => open('InformationDetailPage?pageId=1'),
  ForceChangePasswordPage: (page, open) => logIn(page, open, 'renew'),
  GoogleAuthenticationPage: (page, open) => logIn(page, open, 'second'),
  SelectVerificationTypePage: (page, open) => logIn(page, open, 'code'),
  async ContinueRegistrationPage(page) {
    // Keeps the scheme and port of the current address and swaps only the host, so the browser
    // must already be on a page of the app.
    const service = new URL('/identity', page.url());
    service.hostname = '127.0.0.1';
    // Encoded, since the address is itself the value of a query parameter.
    await page.goto(`/?flowUri=${encodeURIComponent(service.href)}`);
    await page.getByRole('button', { name: 'Continue' }).waitFor();
  },
  async CredentialsDialog(page, open) {
    // Switched on before the page opens, because the next steps rely on the tab for it.
    await offer(page, 'settings', { userAuthentication: { oneClickRegistration: { enabled: true } } });
    await open('RegistrationPage');
    await page.getByRole('tab', { name: 'In one click' }).tap();
    // A tap fails when several elements match, so hidden buttons of the same name are filtered
    // out.
    await page.getByRole('button', { name: 'Create account', exact: true }).filter({ visible: true }).tap();
    await page.getByRole('dialog').waitFor();
  },
};

export const guests = [
  ...['LoginPage', 'RegistrationPage', 'ResetPasswordPage'],
  ...['ForceChangePasswordPage', 'GoogleAuthenticationPage', 'SelectVerificationTypePage'],
  ...['ContinueRegistrationPage', 'CredentialsDialog'],
];
