import type { Page } from '@playwright/test';
import { expect, test } from '../../../e2e/fixture';
import { logIn } from '../../../e2e/log_in';
import { promote } from '../../../e2e/promote';

async function swipe(page: Page, side: 'left' | 'right') {
  const devTools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x, y: 260 }],
    });
  await touch('touchStart', 195);
  for (let way = 10; way < 100; way += 10) await touch('touchMove', side === 'left' ? 195 - way : 195 + way);
  await touch('touchEnd');
}

test('a swiped price is on the slip, and the bet is placed', async ({ page, sandbox }) => {
  sandbox.world.freeze(true);
  const games = promote(sandbox);
  // Two times as many tournaments as the page asks for at once begin before these matches, and nobody can swipe one.
  const others = [...sandbox.world.games.values()].filter((game) => !games.includes(game));
  for (const { data } of others.slice(0, 40)) {
    Object.assign(data, { promoted: true, team2_name: '', start_ts: Math.floor(Date.now() / 1000) });
  }
  const player = await logIn(page, sandbox, { balance: 50 });
  await page.goto('/#/SwipeBetsPage');
  const card = page.getByRole('article').filter({ visible: true }).last();
  await expect(card.getByRole('button', { name: 'Skip' })).toBeVisible();
  const first = (await card.textContent()) ?? '';

  // Whatever the partner promotes meanwhile, the card that the player looks at stays in front.
  const game = games.find(({ data }) => first.includes(`${data.team1_name}${data.team2_name}`));
  const setPromoted = (promoted: boolean) => {
    if (game) game.data.promoted = promoted;
    sandbox.control.get('setPrice')?.({ selection: game?.markets[0]?.events[0]?.id, price: 1.5 });
  };
  setPromoted(false);
  await expect(card).not.toHaveText(first);
  const second = (await card.textContent()) ?? '';
  setPromoted(true);
  await expect(page.getByRole('article').first()).toContainText(String(game?.data.team1_name));
  await expect(card).toHaveText(second);
  // The card has come up by itself: for a moment, what a finger does was meant for the one before.
  await expect(async () => {
    await card.getByRole('button', { name: 'Skip' }).tap();
    await expect(card).not.toHaveText(second, { timeout: 500 });
  }).toPass();

  await swipe(page, 'left');
  await page.getByRole('button', { name: 'Bet slip, 1', exact: true }).tap();
  const slip = page.getByRole('dialog', { name: 'Bet slip' });
  await slip.getByRole('textbox', { name: 'Stake' }).fill('5');
  await slip.getByRole('button', { name: 'Place bet', exact: true }).tap();
  await expect.poll(() => player.profile.balance).toBe(45);
});

test('what has gone from the line leaves its pad empty, and a refused quick bet brings its card back', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  for (const { markets } of promote(sandbox)) markets[0]?.events.shift();
  const { profile } = await logIn(page, sandbox, { balance: 50 });
  await page.goto('/');
  await page.getByRole('navigation').getByRole('button', { name: 'Live', exact: true }).tap();
  await page.getByRole('switch', { name: 'Quick bet' }).tap();
  await page.getByRole('textbox', { name: 'Stake, min' }).fill('5');
  await page.getByRole('button', { name: 'Save' }).tap();
  await page.getByRole('button', { name: 'OK', exact: true }).tap();

  await page.goto('/#/SwipeBetsPage');
  const card = page.getByRole('article').filter({ visible: true }).last();
  const draw = card.getByRole('button', { name: /^X\s*\d/ });
  await expect(draw).toBeVisible();
  await expect(card.getByRole('button', { name: /^1\s*\d/ })).toHaveCount(0);
  const first = (await card.textContent()) ?? '';
  sandbox.control.get('failNext')?.({ command: 'create_bets', code: 2100 });
  await swipe(page, 'right');
  await expect.poll(() => sandbox.orbel.faults.get('create_bets')?.length ?? 0).toBe(0);
  // Another card is in front by then.
  const next = page.getByRole('article').first();
  await expect(next).toContainText(first.split('Skip')[0] ?? '');
  expect(profile.balance).toBe(50);

  // The card of a bet that is refused at once is there again, and can be swiped.
  sandbox.control.get('changePlayer')?.({ username: 'anna', balance: 1 });
  await expect(page.getByRole('img', { name: '1.00 €' })).toBeVisible();
  const second = (await card.textContent()) ?? '';
  for (let i = 0; i < 2; i++) {
    await expect(card).toHaveText(second);
    // A card that is still on its way back can't be swiped.
    const refuse = page.getByRole('button', { name: 'Not now' });
    await expect(async () => {
      await swipe(page, 'right');
      await expect(refuse).toBeVisible({ timeout: 2_000 });
    }).toPass();
    await refuse.tap();
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
  }
});
