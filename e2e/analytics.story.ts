/*
 * Checks that reports go out only with the player's consent. Both tests tap a price and read the
 * list of reports that the sandbox has received: one agrees to the question, the other declines.
 * The hook before each test puts the two reporting services into the edition document, before a
 * page is opened.
 */
import type { Sandbox } from '../sandbox/core/sandbox';
import { expect, odds, test } from './fixture';

type Sent = { service: string; name: string; parameters?: object; values?: object };

/**
 * Without such a control this is undefined, which does not equal an empty list, so the checks for
 * silence would fail and not pass by mistake.
 */
const sent = (sandbox: Sandbox) => sandbox.control.get('reports')?.({}) as Sent[];
const question = 'Help us get better?';

test.beforeEach(({ sandbox }) => {
  sandbox.control.get('changeDocument')?.({
    name: 'edition',
    analitics: {
      firebase: { url: '/analytics/firebase' },
      appsflyer: { key: 'key', url: '/analytics/appsflyer' },
    },
  });
});

test('nothing is counted before the player allows it, and then what they have done', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await odds(page).first().tap();
  const dialog = page.getByRole('alertdialog', { name: question });
  await expect(dialog).toBeVisible();
  expect(sent(sandbox)).toEqual([]);
  await dialog.getByRole('button', { name: 'Yes, that’s fine' }).tap();
  // The price was tapped before the consent, so what was held back until then has to arrive now.
  await expect.poll(() => sent(sandbox).map(({ name }) => name)).toContain('add_to_coupon');

  // The reload has to start from the history entry at depth 0, not from a deeper one.
  await page.waitForFunction(() => history.state.depth === 0);
  await page.reload();
  await page.getByRole('button', { name: 'Log in' }).tap();
  await expect.poll(() => sent(sandbox).map(({ name }) => name)).toContain('login_header_button');
  // The answer outlasts the reload: events are sent, and the question stays away.
  await expect(dialog).toBeHidden();
});

test('who says no is left alone', async ({ page, sandbox }) => {
  await page.goto('/');
  const dialog = page.getByRole('alertdialog', { name: question });
  await dialog.getByRole('button', { name: 'No, thanks' }).tap();
  await odds(page).first().tap();
  // Once the slip counts one bet the tap has been handled, so an empty list means that it was not
  // reported.
  await expect(page.getByRole('button', { name: 'Bet slip, 1', exact: true })).toBeVisible();
  expect(sent(sandbox)).toEqual([]);
});
