import { expect } from '@playwright/test';
import { logIn } from './log_in';
import { engines } from './phone';

const PRICE = 'article [data-id]';
const SHEET = 'dialog[aria-label="Choose a market"]';

for (const [engine, test] of Object.entries(engines)) {
  test.describe(`in the engine of ${engine}`, () => {
    test('the client starts, and a price that moves can be tapped', async ({ phone, sandbox }) => {
      sandbox.world.freeze(true);
      await phone.goto(sandbox.origin);
      await phone.tap('nav button', /^Live$/);
      const id = await phone.evaluate(
        ([x, y]) => document.elementFromPoint(x, y)?.closest('[data-id]')?.getAttribute('data-id'),
        await phone.see(PRICE, /\d\.\d\d$/),
      );
      sandbox.world.setPrice(Number(id), 7.77);
      await phone.tap(`[data-id="${id}"]`, /7\.77/);
      await phone.see(`[data-id="${id}"][aria-pressed="true"]`);
      await phone.see('button', /^Bet slip, 1$/);
    });

    test('a bet is placed', async ({ phone, sandbox }) => {
      sandbox.world.freeze(true);
      const player = await logIn(phone, sandbox, { balance: 100 });
      await phone.goto(sandbox.origin);
      await phone.tap('nav button', /^Live$/);
      await phone.tap(PRICE, /\d\.\d\d$/);
      await phone.tap('button', /^Bet slip, 1$/);
      await phone.write('dialog input', '5');
      await phone.tap('button', /^Place bet$/);
      await phone.see('*', /^Your bet is placed/);
      expect(player.profile.balance).toBe(95);
    });

    test('a match is found while one types', async ({ phone, sandbox }) => {
      sandbox.world.freeze(true);
      await phone.goto(sandbox.origin);
      await phone.tap('nav button', /^Live$/);
      await phone.tap('button', /^Search$/);
      await phone.see('input:focus');
      await phone.type('premier');
      await phone.see('mark', /^Premier$/);
      await phone.tap(PRICE, /\d\.\d\d$/);
      await phone.see('button', /^Bet slip, 1$/);
    });

    test('a sheet stays open until it is swiped away', async ({ phone, sandbox }) => {
      await phone.goto(sandbox.origin);
      await phone.tap('nav button', /^Live$/);
      await phone.tap('button', /^Choose a market/);
      await phone.see(`${SHEET} *`, /^Handicap$/);
      await phone.pullDown(`${SHEET} > :first-child`, 180);
      const isGone = () => phone.evaluate((name) => !document.querySelector(name), SHEET);
      await expect.poll(isGone).toBe(true);
    });

    test('money is paid in', async ({ phone, sandbox }) => {
      const player = await logIn(phone, sandbox, { balance: 20 });
      await phone.goto(`${sandbox.origin}/#/WalletsPage`);
      await phone.tap('button', /^Larkpay$/);
      await phone.write('input', '25');
      await phone.tap('button', /^Deposit$/);
      await phone.tapInFrame(254);
      await phone.see('[role=status]', /Your deposit has arrived/);
      expect(player.profile.balance).toBe(45);
    });

    test('a time-out that is called off doesn’t begin, and one that is meant does', async ({
      phone,
      sandbox,
    }) => {
      sandbox.documents.settings.accountNavigation = { profile: { pages: ['timeout-limits'] } };
      const player = await logIn(phone, sandbox);
      const isOut = () => sandbox.accounts.isExcluded(player);
      await phone.goto(`${sandbox.origin}/#/MyProfilePages`);
      await phone.tap('label', /^1 week/);
      await phone.write('[name=password]', 'sandbox');
      await phone.tap('button', /^Continue$/);
      await phone.tap('button', /^Cancel$/);
      await phone.tap('button', /^Continue$/);
      expect(isOut()).toBe(false);
      await phone.tap('button', /^Start time-out$/);
      await phone.see('h2', /^Your time-out has begun/);
      expect(isOut()).toBe(true);
    });
  });
}
