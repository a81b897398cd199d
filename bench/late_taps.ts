import { setTimeout as wait } from 'node:timers/promises';
import type { Browser, CDPSession, Page } from '@playwright/test';
import { logIn } from '../e2e/log_in';
import type { Player } from '../sandbox/core/accounts';
import type { Sandbox } from '../sandbox/core/sandbox';
import { startWithClient } from '../sandbox/core/start';
import type { OfferedGame } from '../sandbox/line/offer';
import { openBrowser, openPhone } from './browser';

const TAPS = 500;
const PHONES = 4;
/** Taps on one page. */
const IN_A_ROW = 8;
/** The most pages that a phone opens. It needs 16, and more where there is nothing to tap. */
const PAGES = 60;
/** From the choice of a price to the touch. */
const REACH_MS = 250;
const BET_MS = 1_500;

interface Aim {
  id: number;
  x: number;
  y: number;
}

/** Runs in the page: remembers for a moment where each price stood, frame by frame, and whether a tap found it there. */
function watchPrices(): void {
  const seen: { at: number; places: Map<string, string> }[] = [];
  const look = () => {
    const places = new Map<string, string>();
    for (const price of document.querySelectorAll<HTMLElement>('[data-front] button[data-id]')) {
      const { id, sp } = price.dataset;
      const { x, y } = price.getBoundingClientRect();
      places.set(`${id} ${sp}`, `${Math.round(x)} ${Math.round(y)} ${price.ariaDisabled}`);
    }
    seen.push({ at: performance.now(), places });
    while ((seen[0]?.at ?? 0) < performance.now() - MEMORY_MS) seen.shift();
  };
  const MEMORY_MS = 700;
  const follow = () => {
    look();
    requestAnimationFrame(follow);
  };
  addEventListener('DOMContentLoaded', follow);
  addEventListener('pointerdown', () => Object.assign(globalThis, { isTapOnStillPrice: false }));
  addEventListener(
    'click',
    ({ target }) => {
      look();
      const price = (target as Element).closest<HTMLElement>('button[data-id]');
      const key = `${price?.dataset.id} ${price?.dataset.sp}`;
      const isStill = new Set(seen.map(({ places }) => places.get(key))).size === 1;
      Object.assign(globalThis, { isTapOnStillPrice: isStill && price?.ariaDisabled === 'false' });
    },
    { capture: true },
  );
}

/** Runs in the page: a price in sight that can be bet on. */
function pickPrice(chance: number): Aim | null {
  const aims = [...document.querySelectorAll<HTMLElement>('[data-front] button[data-id]')].flatMap(
    (price) => {
      const { x, y, width, height } = price.getBoundingClientRect();
      const aim = { id: Number(price.dataset.id), x: x + width / 2, y: y + height * 0.8 };
      const isOpen = price.ariaDisabled !== 'true' && price.contains(document.elementFromPoint(aim.x, aim.y));
      return isOpen ? [aim] : [];
    },
  );
  return aims[Math.floor(chance * aims.length)] ?? null;
}

const pick = <T>(all: readonly T[]): T | undefined => all[Math.floor(Math.random() * all.length)];

/** What can happen to the line around a price while a finger is on its way to it. */
function disturb({ world }: Sandbox, id: number): void {
  const found = world.find(id);
  const game = found && world.games.get(found.game.data.id);
  if (!game) return;
  const { data, markets } = game;
  const others = [...world.games.values()].filter((other) => other.data.sport_alias === data.sport_alias);
  const neighbour = pick(others.filter((other) => other.data.is_live === data.is_live)) ?? game;
  const market = pick(markets.slice(0, 6)) ?? found.market;
  const happenings = [
    () => world.suspendMarket(market.data.id, !market.suspended),
    () => world.suspendMarket(found.market.data.id, true),
    () => world.suspendGame(data.id, !game.suspended),
    () => (data.is_live ? world.endGame(neighbour.data.id) : world.kickOff(neighbour.data.id)),
    () => (data.is_live ? world.setScore(data.id, 1, 1) : world.kickOff(data.id)),
    () => game.play.withdraw && world.withdrawRunner(pick(markets[0]?.events ?? [])?.id ?? id),
  ];
  pick(happenings)?.();
  world.advance(0);
}

async function turnOnQuickBet(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Live', exact: true }).tap();
  await page.getByRole('switch', { name: 'Quick bet' }).tap();
  await page.getByRole('textbox', { name: 'Stake, min' }).fill('1');
  await page.getByRole('button', { name: 'Save' }).tap();
  await page.getByRole('button', { name: 'OK', exact: true }).tap();
}

const SPORTS = ['Soccer', 'Basketball', 'Tennis', 'Volleyball', 'HorseRacing', 'GreyhoundRacing'];

/** A list, or a match of some sport. */
async function openSomePage(page: Page, { world, origin }: Sandbox, round: number): Promise<void> {
  const isHome = () => page.evaluate(() => Boolean(document.querySelector('main [data-front]')));
  for (let steps = 0; steps < 5 && !(await isHome()); steps++) {
    await page.goBack();
    await page.waitForTimeout(500);
  }
  if (round % 3 === 0) {
    await page
      .getByRole('button', { name: pick(['Live', 'Home']) ?? '', exact: true })
      .first()
      .tap();
  } else {
    const sport = pick(SPORTS);
    const isOpen = ({ data, markets }: OfferedGame) =>
      data.sport_alias === sport && !data.is_blocked && markets.filter(({ open }) => open).length > 0;
    const game = pick([...world.games.values()].filter(isOpen));
    if (game) await page.goto(`${origin}/#/Game?gameId=${game.data.id}`);
  }
  await page.waitForTimeout(1_500);
}

const bets = new WeakMap<Player, (id: number) => void>();

/** A quick bet begins by asking for the price of its selection. */
function hearOfBets({ orbel, accounts }: Sandbox): void {
  const get = orbel.commands.get('get');
  orbel.commands.set('get', (params, client) => {
    const player = accounts.playerOf(client);
    const { event } = (params as { where?: { event?: { id?: unknown } } }).where ?? {};
    if (player && typeof event?.id === 'number') bets.get(player)?.(event.id);
    return get?.(params, client);
  });
}

/** The selection that the player bets on next; 0 when there is none. */
const nextBet = (player: Player): Promise<number> =>
  new Promise((resolve) => {
    bets.set(player, resolve);
    setTimeout(() => resolve(0), BET_MS);
  });

interface Count {
  other: number;
  lost: number;
  taken: number;
  left: number;
}

async function tapOn(browser: Browser, sandbox: Sandbox, player: string, count: Count): Promise<void> {
  const { page, cdp } = await openPhone(browser);
  await page.addInitScript(watchPrices);
  const own = await logIn(page, sandbox, { username: player, balance: 10_000 });
  await page.goto(sandbox.origin);
  await turnOnQuickBet(page);
  for (let round = 0; round < PAGES && count.left > 0; round++) {
    await openSomePage(page, sandbox, round);
    for (let tap = 0; tap < IN_A_ROW && count.left > 0; tap++) {
      const aim = await page.evaluate(pickPrice, Math.random());
      // The last bet may still be on its way, over all prices.
      if (!aim) await page.waitForTimeout(300);
      if (!aim) continue;
      count.left--;
      const id = await reachFor(cdp, sandbox, () => nextBet(own), aim);
      if (id === aim.id) count.taken++;
      else if (id) count.other++;
      else if (await page.evaluate('isTapOnStillPrice')) count.lost++;
    }
  }
  await page.context().close();
}

/** Touches the place of the price, and tells what that has bet on. */
async function reachFor(cdp: CDPSession, sandbox: Sandbox, bet: () => Promise<number>, aim: Aim) {
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    cdp.send('Input.dispatchTouchEvent', { type, touchPoints });
  const isQuiet = Math.random() < 0.3;
  const before = Math.random() * REACH_MS;
  await wait(before);
  if (!isQuiet) disturb(sandbox, aim.id);
  await wait(REACH_MS - before);
  const id = bet();
  await touch('touchStart', [aim]);
  await touch('touchEnd', []);
  return id;
}

/**
 * With quick bet on, a finger touches the place of a price that it has picked a quarter of a second before, while matches
 * begin, end and pause, and markets come and go.
 */
export async function measureLateTaps() {
  const sandbox = await startWithClient(0, { world: { seed: 5, live: 60, coming: 300 } });
  hearOfBets(sandbox);
  const browser = await openBrowser();
  const count: Count = { other: 0, lost: 0, taken: 0, left: TAPS };
  const phones = Array.from({ length: PHONES }, (_, i) => tapOn(browser, sandbox, `tapper${i}`, count));
  await Promise.all(phones);
  await browser.close();
  await sandbox.stop();
  return [
    { what: `of ${TAPS - count.left} late taps, bets on another price`, value: count.other },
    { what: 'lost, though nothing had moved', value: count.lost },
    { what: 'bets on the price that was meant', value: count.taken },
  ];
}
