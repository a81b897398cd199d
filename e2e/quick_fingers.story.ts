import { expect } from '@playwright/test';
import { logIn } from './log_in';
import { engines } from './phone';

const PRICE = 'article [data-id]';
const ODDS = /\d\.\d\d$/;
const STAKE = 'dialog input';

for (const [engine, test] of Object.entries(engines)) {
  test(`a second tap answers nothing that the first has brought up, in the engine of ${engine}`, async ({
    phone,
    sandbox,
  }) => {
    sandbox.world.freeze(true);
    const player = await logIn(phone, sandbox, { balance: 100 });
    await phone.goto(sandbox.origin);
    await phone.tap('nav button', /^Live$/);
    await phone.tap(PRICE, ODDS);
    await phone.tap('button', /^Bet slip, 1$/);
    await phone.write(STAKE, '5');
    await phone.tap('button', /^Close$/);
    // The second tap falls where "Place bet" comes up.
    for (const pauseMs of [100, 200]) {
      await phone.tapTwice('button', /^Bet slip, 1$/, pauseMs);
      await phone.see('button', /^Place bet$/);
      await phone.tap('button', /^Close$/);
    }
    expect(player.profile.balance).toBe(100);

    await phone.tap('[role=switch]', /^Quick bet$/);
    await phone.write(STAKE, '5');
    await phone.tap('button', /^Save$/);
    // The second tap falls on a price.
    await phone.tapTwice('button', /^OK$/, 250);
    await phone.see('[data-testid=quick_bet_bar]');
    await phone.tapTwice(PRICE, ODDS, 250);
    await phone.see('*', /^Your quick bet is placed/);

    // The second tap falls on "No picture", which would be taken at once.
    await phone.goto(`${sandbox.origin}/#/MyProfilePage`);
    await phone.tapTwice('button', /^Your picture$/, 200);
    await phone.see('[role=radio]');
    // By now a second bet would have been placed, too.
    expect(player.profile.balance).toBe(95);
  });
}
