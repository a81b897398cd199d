import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import { logIn } from '../e2e/log_in';
import type { Sandbox } from '../sandbox/core/sandbox';
import { startWithClient } from '../sandbox/core/start';
import { openBrowser, openPhone } from './browser';

const TAPS = 120;
/** From the choice of a place to the touch. */
const REACH_MS = 300;

interface Aim {
  /** The selection that a cross takes off; 0 for the stake. */
  id: number;
  x: number;
  y: number;
}

/** Runs in the page: the stake, or a cross that is in sight. */
function pickInSlip(chance: number): Aim | null {
  const [stake, ...crosses] = [
    document.querySelector<HTMLElement>('dialog input'),
    ...document.querySelectorAll<HTMLElement>('[data-testid=selection] button[data-act]:not([aria-hidden])'),
  ];
  const target = chance < 0.5 ? stake : crosses[Math.floor((chance - 0.5) * 2 * crosses.length)];
  if (!target) return null;
  const { x, y, width, height } = target.getBoundingClientRect();
  const aim = { x: x + width / 2, y: y + height / 2 };
  if (!target.contains(document.elementFromPoint(aim.x, aim.y))) return null;
  const row = target.closest<HTMLElement>('[data-testid=selection]');
  return { ...aim, id: Number(row?.dataset.id ?? 0) };
}

const selections = (page: Page): Promise<number[]> =>
  page
    .locator('[data-testid=selection]')
    .evaluateAll((rows) => rows.map((row) => Number((row as HTMLElement).dataset.id)));

/** A tap that misses can open a question, or the choice of the kind of bet. */
const isCovered = (page: Page): Promise<boolean> =>
  page.evaluate(() => {
    const layers = [...document.querySelectorAll('[data-front]')];
    return !layers.at(-1)?.querySelector('[data-testid=selection]');
  });

async function fillSlip(page: Page, { origin, world }: Sandbox): Promise<void> {
  for (const { data, markets, suspended } of world.games.values()) {
    if (suspended) world.suspendGame(data.id, false);
    for (const market of markets) if (market.suspended) world.suspendMarket(market.data.id, false);
  }
  world.advance(0);
  // A slip that has just closed still goes back in the browser's history, which would take the next address away.
  await wait(1_000);
  // Takes all selections off the slip.
  await page.goto(`${origin}/control`);
  await page.evaluate(() => sessionStorage.clear());
  await page.goto(`${origin}/#/LivePage`);
  const price = page.locator(
    'article:not(:has([data-id][aria-pressed=true])) [data-id]:not([aria-disabled=true])',
  );
  const slip = page.getByRole('button', { name: /^Bet slip, ([4-9]|\d\d)/ }).filter({ visible: true });
  // A price that has just come up takes no tap.
  for (let tries = 0; tries < 20 && !(await slip.count()); tries++) {
    await price.filter({ visible: true }).first().tap();
    await wait(700);
  }
  await slip.first().tap();
  await page.locator('dialog input').waitFor();
}

/** A selection pauses, comes back, or is over. */
function disturb({ world }: Sandbox, ids: readonly number[]): void {
  const id = ids[Math.floor(Math.random() * ids.length)] ?? 0;
  const found = world.find(id);
  if (!found) return;
  const { market } = found;
  const game = world.games.get(found.game.data.id);
  if (!game) return;
  const chance = Math.random();
  if (chance < 0.4) world.suspendMarket(market.data.id, !market.suspended);
  else if (chance < 0.8) world.suspendGame(game.data.id, !game.suspended);
  else world.endGame(game.data.id);
  world.advance(0);
}

/** A finger goes for the stake or for a selection's cross, while selections pause, come back and end. */
export async function measureSlipTaps() {
  const sandbox = await startWithClient(0, { world: { seed: 5, sports: 1, live: 60, coming: 20 } });
  sandbox.world.freeze(true);
  const browser = await openBrowser();
  const { page, cdp } = await openPhone(browser);
  await logIn(page, sandbox, { balance: 10_000 });
  const count = { taps: 0, other: 0, lost: 0, taken: 0 };
  for (let round = 0; round < TAPS; round++) {
    // Filling the slip also closes what lies over it.
    if ((await selections(page)).length < 2 || (await isCovered(page))) await fillSlip(page, sandbox);
    await wait(700);
    const aim = await page.evaluate(pickInSlip, Math.random());
    if (!aim) continue;
    count.taps++;
    const before = await selections(page);
    const isQuiet = Math.random() < 0.3;
    const pause = Math.random() * REACH_MS;
    await wait(pause);
    if (!isQuiet) disturb(sandbox, before);
    await wait(REACH_MS - pause);
    await cdp.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [aim] });
    await cdp.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await wait(400);
    const left = await selections(page);
    const gone = before.filter((id) => !left.includes(id));
    const isInStake = await page.evaluate(() => document.activeElement?.matches('dialog input') ?? false);
    const isLeft = left.length > 0 && (await isCovered(page));
    if (isLeft || gone.some((id) => id !== aim.id)) count.other++;
    else if (aim.id ? gone.length : isInStake) count.taken++;
    else if (isQuiet) count.lost++;
    await page.evaluate(() => (document.activeElement as HTMLElement | null)?.blur());
  }
  await browser.close();
  await sandbox.stop();
  return [
    { what: `of ${count.taps} taps in the slip, did something else`, value: count.other },
    { what: 'lost, though nothing had moved', value: count.lost },
    { what: 'did what was meant', value: count.taken },
  ];
}
