/*
 * Checks that a tap takes no price which has only just come under the finger, and that two quick
 * taps place one bet. Each entry of `ways` is a situation in which prices move, and the loop makes
 * a test of it: note the price at a point, wait until another stands there, tap the point at once.
 * The taps go to coordinates, because a locator would follow the price to its new place.
 */
import type { Locator, Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/core/sandbox';
import { expect, odds, test } from './fixture';
import { logIn } from './log_in';
import { promote } from './promote';

type Point = readonly [x: number, y: number];

/**
 * Gives the id of the selection at a point of the viewport, or undefined where there is no price.
 */
const priceAt = (page: Page, place: Point) =>
  page.evaluate(
    ([x, y]) => document.elementFromPoint(x, y)?.closest('button[data-id]')?.getAttribute('data-id'),
    place,
  );

interface Way {
  /** Gives the price that the player looks at, and what happens while the finger is on its way. */
  open(page: Page, sandbox: Sandbox): Promise<{ price: Locator; happen?(): void }>;
}

/**
 * Takes the game with the most markets among the unblocked ones of the sport, the first of them if
 * several are equal. `reduce` has no initial value, so it throws if no game fits. The price is the
 * fourth one on the tab.
 */
async function openMatch(page: Page, { world }: Sandbox, sport: string, isLive: number, tab: string) {
  const { data, markets } = [...world.games.values()]
    .filter(({ data }) => data.sport_alias === sport && data.is_live === isLive && !data.is_blocked)
    .reduce((most, next) => (next.markets.length > most.markets.length ? next : most));
  await page.goto(`/#/Game?gameId=${data.id}`);
  await page.getByRole('tab', { name: tab }).tap();
  return { id: data.id, markets, price: page.getByTestId('markets').locator('button[data-id]').nth(3) };
}

const ways: Record<string, Way> = {
  'the score has come above all markets': {
    async open(page, sandbox) {
      const { id, price } = await openMatch(page, sandbox, 'Basketball', 0, 'All markets');
      return { price, happen: () => sandbox.world.kickOff(id) };
    },
  },
  'the open tab has gone': {
    async open(page, sandbox) {
      const { markets, price } = await openMatch(page, sandbox, 'Soccer', 1, 'Scores');
      // Collected before anything happens. Closing all open markets of the group leaves the tab
      // with nothing to show.
      const scores = markets.filter(({ open, data }) => open && data.group_name === 'Scores');
      return {
        price,
        happen: () => scores.forEach(({ data }) => void sandbox.world.suspendMarket(data.id, true)),
      };
    },
  },
  'the cards have moved on by themselves': {
    async open(page, sandbox) {
      promote(sandbox);
      await page.goto('/');
      const recommended = page.getByRole('region', { name: 'Recommended matches' });
      await recommended.scrollIntoViewIfNeeded();
      return { price: odds(recommended).first() };
    },
  },
};

for (const [when, { open }] of Object.entries(ways)) {
  test(`a tap takes no price that the player hasn’t looked at: ${when}`, async ({ page, sandbox }) => {
    sandbox.world.freeze(true);
    await logIn(page, sandbox);
    const { price, happen } = await open(page, sandbox);
    // Presses nothing, but scrolls the price into view and waits until it rests, so that the box
    // read next is still right.
    await price.click({ trial: true });
    const { x, y } = (await price.boundingBox()) ?? { x: 0, y: 0 };
    const place = [x + 20, y + 20] as const;
    const meant = await priceAt(page, place);
    expect(meant).toBeTruthy();
    // The player reads the price, and the finger is on its way.
    await page.waitForTimeout(600);
    happen?.();
    // Undefined doesn't count as another price: while a gap or a heading is under the finger, the
    // poll goes on.
    const isOther = async () => ![meant, undefined].includes(await priceAt(page, place));
    // Looks every 10 milliseconds, since the tap must come right after the change, before the
    // player could have read the new price.
    await expect.poll(isOther, { intervals: [10] }).toBe(true);

    const taken = page.locator('button[data-id][aria-pressed=true]');
    // The fixture repeats refused taps of locators only, so this is one single tap.
    await page.touchscreen.tap(...place);
    // By then a price that was taken would show it.
    await page.waitForTimeout(300);
    await expect(taken).toHaveCount(0);
    // Once the player can have read what stands there now, a tap counts.
    await expect(async () => {
      // A tap that is still refused leaves nothing pressed within 300 milliseconds, and `toPass`
      // then tries again.
      await page.touchscreen.tap(...place);
      await expect(taken.first()).toBeVisible({ timeout: 300 });
    }).toPass();
  });
}

test('two quick taps are one bet, also on a phone so busy that it tells of the second when the bet is placed', async ({
  page,
  sandbox,
}) => {
  sandbox.world.freeze(true);
  const player = await logIn(page, sandbox, { balance: 100 });
  await page.goto('/#/LivePage');
  await page.getByRole('switch', { name: 'Quick bet' }).tap();
  await page.getByRole('textbox', { name: 'Stake, min' }).fill('5');
  await page.getByRole('button', { name: 'Save' }).tap();
  await page.getByRole('button', { name: 'OK', exact: true }).tap();

  const price = odds(page).first();
  await price.tap({ trial: true });
  const { x, y } = (await price.boundingBox()) ?? { x: 0, y: 0 };
  const devTools = await page.context().newCDPSession(page);
  // The events carry a time of their own, in seconds, so the page can be told late of a tap that
  // was made early.
  const tapAt = async (timestamp: number) => {
    const touchPoints = [{ x: x + 20, y: y + 20 }];
    await devTools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp });
    await devTools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  };
  const start = Date.now() / 1_000;
  await tapAt(start);
  await expect(page.getByText('Your quick bet is placed')).toBeVisible();
  // Waits until nothing covers the price any more, without tapping it.
  await price.tap({ trial: true });
  // By the page's own clock, these would be no two quick taps any more.
  await page.waitForTimeout(700);
  // By its own time this tap is 250 milliseconds after the first, though more than 700 have gone
  // by.
  await tapAt(start + 0.25);
  // By then a second bet would be placed.
  await page.waitForTimeout(300);
  expect(player.profile.balance).toBe(95);
  // A full second after the first by its own time, so it is a new bet: 95 − 5 = 90.
  await tapAt(start + 1);
  await expect.poll(() => player.profile.balance).toBe(90);
});
