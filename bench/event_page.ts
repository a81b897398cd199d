/*
 * Measures how soon a very big match opens on a slowed-down phone, and what it costs while its
 * prices move. The live game with the most markets is enlarged in the sandbox before a browser
 * opens. It is then opened on a series of fresh pages, and after that repeatedly on one page,
 * which stays on the match at the end. Only then do the price changes start, and the main thread's
 * time and the scrolling are measured one after the other on that page.
 */
import type { Page } from '@playwright/test';
import { startWithClient } from '../sandbox/core/start';
import type { OfferedGame } from '../sandbox/line/offer';
import { mainThreadDuring, median, openBrowser, openPhone, slowDown } from './browser';

const TIMES = 8;
const FIRST_TIMES = 15;
const CHANGES_A_SECOND = 250;
/**
 * The last labels of the report speak of 10 seconds, so they hold only for this length.
 */
const MS = 10_000;
const PRICES = 4_000;

const countPrices = ({ markets }: OfferedGame) =>
  markets.reduce((sum, { open, events }) => sum + (open ? events.length : 0), 0);

/** Offers the markets of a game twice, until it has as many prices as the biggest matches anywhere. */
function enlarge(game: OfferedGame): void {
  // `filter` makes a separate array, so the copies pushed below aren't copied again and the prices
  // at most double. The check comes before each market: at 3,990 prices one with 30 is still
  // added, which makes 4,020.
  for (const market of game.markets.filter(({ open }) => open)) {
    if (countPrices(game) >= PRICES) return;
    // Moves the id out of the way of the existing ones: 17 becomes 1,000,000,017.
    const anew = <T extends { id: number }>(item: T): T => ({ ...item, id: item.id + 1e9 });
    game.markets.push({ ...market, data: anew(market.data), events: market.events.map(anew) });
  }
}

/** From the tap on a game's card to the frame with its first prices. */
async function openGame(page: Page, id: number): Promise<number> {
  // Not awaited yet: the listener has to be in the page before the tap, and the promise resolves
  // only after it.
  const shown = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        // Capturing hears the click before the handlers further down, and `once` leaves no
        // listener behind for the next opening.
        addEventListener(
          'click',
          ({ timeStamp }) => {
            // When the first price is found, one more frame is awaited, because its start means
            // that the frame with the price is done. A click at 1,000 and a next frame at 1,116
            // give 116 ms.
            const look = () =>
              document.querySelector('[data-testid=markets] button')
                ? requestAnimationFrame((now) => resolve(now - timeStamp))
                : requestAnimationFrame(look);
            look();
          },
          { capture: true, once: true },
        );
      }),
  );
  await page.getByTestId(`game_${id}_card`).getByRole('button').first().tap();
  return shown;
}

/** The times between frames while the list moves under a finger, in the page's own eyes. */
const scrollFrames = (page: Page, ms: number) =>
  page.evaluate(async (duration) => {
    let box: Element | null = document.querySelector('[data-testid=markets]');
    // Climbs to the nearest element that scrolls. If there is none, `box` ends as null and frames
    // are timed without any scrolling.
    while (box && !/auto|scroll/.test(getComputedStyle(box).overflowY)) box = box.parentElement;
    const frames: number[] = [];
    const start = performance.now();
    for (let last = start; last - start < duration; ) {
      const now = await new Promise<number>(requestAnimationFrame);
      frames.push(now - last);
      last = now;
      box?.scrollBy(0, 12);
    }
    // The first value runs from an arbitrary moment to a frame, not from frame to frame.
    return frames.slice(2);
  }, ms);

/** A match with 4,000 prices: how soon it opens, and what it costs while its prices move. */
export async function measureEventPage() {
  const sandbox = await startWithClient(0);
  // At least one live game is needed: `reduce` without a starting value throws on an empty list.
  const game = [...sandbox.world.games.values()]
    .filter(({ data }) => data.is_live)
    .reduce((most, next) => (next.markets.length > most.markets.length ? next : most));
  enlarge(game);
  const { id } = game.data;
  const browser = await openBrowser();
  const openList = async () => {
    const phone = await openPhone(browser);
    await phone.page.goto(sandbox.origin);
    await phone.page.getByRole('button', { name: 'Live', exact: true }).tap();
    await phone.page.getByTestId(`game_${id}_card`).scrollIntoViewIfNeeded();
    // Slowed down only now, so that loading the list goes at full speed.
    await slowDown(phone.cdp);
    return phone;
  };
  const first: number[] = [];
  for (let time = 0; time < FIRST_TIMES; time++) {
    const { page } = await openList();
    first.push(await openGame(page, id));
    await page.context().close();
  }
  const { page, cdp } = await openList();
  const times: number[] = [];
  for (let time = 0; time < TIMES; time++) {
    times.push(await openGame(page, id));
    await page.waitForTimeout(800);
    // The last time there is no way back, so the page stays on the match for the measurements
    // below.
    if (time < TIMES - 1) await page.goBack();
    await page.waitForTimeout(800);
  }
  sandbox.world.moveGame(id, CHANGES_A_SECOND);
  const still = await mainThreadDuring(cdp, () => page.waitForTimeout(MS));
  const frames = await scrollFrames(page, MS);
  await browser.close();
  await sandbox.stop();
  // At 60 frames a second a frame takes about 17 ms and a skipped one makes it 33, so 25 lies
  // between the two.
  const late = frames.filter((ms) => ms > 25).length / frames.length;
  return [
    { what: 'prices of the match', value: countPrices(game) },
    { what: 'from the tap to its first prices, the first time, ms', value: median(first) },
    { what: 'the same, later, ms', value: median(times.slice(1)) },
    {
      what: `main thread, ${CHANGES_A_SECOND} changes a second, s in 10`,
      value: Number(still.whole.toFixed(2)),
    },
    { what: 'of it script', value: Number(still.script.toFixed(2)) },
    { what: 'late frames while scrolling, %', value: Math.round(late * 100) },
  ];
}
