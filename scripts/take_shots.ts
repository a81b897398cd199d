import { readdirSync, rmSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { type Browser, chromium, type Locator, type Page } from '@playwright/test';
import { startWithKit, type Ways } from '../e2e/kit_client';
import { logIn } from '../e2e/log_in';
import type { Sandbox } from '../sandbox/core/sandbox';

/*
 * Saves a picture of each page that it finds a way to, as a player sees it who is logged in, and of every control.
 * Another look:
 * npm run shots theme=light lang=ar_AE width=320 scale=2
 * Pages that can't be opened by name alone are reached as the feature's `.ways.ts` says, which also names those for guests,
 * and as `rare` those that only some partners have.
 */
const SHOTS = fileURLToPath(new URL('../shots/', import.meta.url));
const FEATURES = new URL('../src/features/', import.meta.url);
const AT_ONCE = 3;
/** The time that chunks, pictures and the first answers get. */
const PAUSE_MS = 300;
const PATIENCE_MS = 5_000;
const ENGLISH = 'en_US';

let players = 0;

const options = process.argv.slice(2).map((argument) => argument.split('='));
const { theme, lang, width, scale } = Object.fromEntries(options) as Record<string, string | undefined>;
const phone = { width: Number(width ?? 390), height: 844 };

/** The house takes only small stakes on outsiders. */
const MOST_ODDS = 3;

/** Someone with money, open bets, a settled one and bonuses, who has come far in the loyalty programme. */
async function createPlayer(page: Page, sandbox: Sandbox): Promise<void> {
  const { profile } = await logIn(page, sandbox, {
    username: `anna${++players}`,
    balance: 300,
    casino_balance: 120,
    ...{ loyalty_level_id: 7, loyalty_level_name: '7', loyalty_point: 7_000 },
  });
  const prices = [...sandbox.world.games.values()].flatMap(({ data, markets: [market] }) =>
    data.type === 0 && !data.is_blocked && market?.open
      ? market.events.filter(({ price }) => price > 1 && price < MOST_ODDS).slice(0, 1)
      : [],
  );
  const ended = prices.slice(4, 5);
  const bets = [ended, prices.slice(0, 1), prices.slice(1, 4)].map((events) => ({
    Type: events.length > 1 ? 2 : 1,
    AcceptTypeId: 2,
    Amount: 10,
    Events: events.map(({ id, price }) => ({ SelectionId: id, Coeficient: price })),
  }));
  sandbox.control.get('placeBets')?.({ username: profile.username, bets });
  for (const { id } of ended) {
    const game = Number(sandbox.world.find(id)?.game.data.id);
    sandbox.world.kickOff(game);
    sandbox.world.endGame(game);
  }
  sandbox.control.get('offerBonuses')?.({ username: profile.username });
  sandbox.control.get('giveBonus')?.({ username: profile.username, amount: 5 });
}

/** Each client has a browser window of its own: tabs of one window would wait for each other to be in front. */
async function openClient(browser: Browser, sandbox: Sandbox, isGuest = false): Promise<Page> {
  const context = await browser.newContext({
    baseURL: sandbox.origin,
    viewport: phone,
    deviceScaleFactor: Number(scale ?? 1),
    isMobile: true,
    hasTouch: true,
    reducedMotion: 'reduce',
    serviceWorkers: 'block',
  });
  const choices = Object.entries({ theme_code: theme, lang_code: lang });
  await context.addInitScript((all) => {
    // A way that starts the client anew goes on in English.
    for (const [key, value] of all) if (value) localStorage[key] ??= JSON.stringify(value);
  }, choices);
  const page = await context.newPage();
  if (!isGuest) await createPlayer(page, sandbox);
  await page.goto('/');
  await page.getByRole('navigation').first().waitFor();
  return page;
}

/** Looks twice, since what has arrived often asks for more. */
async function hasLoaded(page: Page): Promise<boolean> {
  // Tabs beside the one in sight load when they are opened.
  const isShown = () =>
    [...document.querySelectorAll('[data-testid=skeleton], [data-testid=spinner]')].every((part) => {
      const { left, right } = part.getBoundingClientRect();
      return !part.checkVisibility() || left >= innerWidth || right <= 0;
    });
  try {
    await page.waitForTimeout(PAUSE_MS);
    await page.waitForFunction(isShown, null, { timeout: PATIENCE_MS });
    await page.waitForTimeout(PAUSE_MS);
    await page.waitForFunction(isShown, null, { timeout: PATIENCE_MS });
    return true;
  } catch {
    return false;
  }
}

async function findWays(): Promise<{ ways: Ways; guests: string[]; rare: string[] }> {
  const files = readdirSync(FEATURES, { recursive: true }).map(String);
  const ofWays = files.filter((file) => file.endsWith('.ways.ts'));
  const all = await Promise.all(ofWays.map((file) => import(new URL(file, FEATURES).href)));
  return {
    ways: Object.assign({}, ...all.map(({ ways }) => ways)),
    guests: all.flatMap(({ guests = [] }) => guests),
    rare: all.flatMap(({ rare = [] }) => rare),
  };
}

async function startAnew(page: Page): Promise<void> {
  await page.evaluate(() => history.replaceState(null, '', '/'));
  await page.goto('/');
  await hasLoaded(page);
}

/** Changes the language as the player does in another tab: the pages that are open stay open. */
const speak = (page: Page, language: string) =>
  page.evaluate((text) => {
    localStorage.setItem('lang_code', text);
    dispatchEvent(new StorageEvent('storage', { key: 'lang_code', storageArea: localStorage }));
  }, JSON.stringify(language));

const withoutWay: string[] = [];

/** When one picture can't be taken, the others still are. */
const save = (name: string, from: Page | Locator) =>
  from
    .screenshot({ path: `${SHOTS}${name}.png`, animations: 'disabled' })
    .catch((error) => console.log(`There is no picture of ${name}: ${error}`));

async function takePages(page: Page, names: Iterable<string>, ways: Ways): Promise<void> {
  const show = (name: string) => page.evaluate((address) => location.assign(address), `#/${name}`);
  const open = async (name: string) => {
    await show(name);
    await hasLoaded(page);
  };
  const depth = () => page.evaluate<number>('history.state?.depth ?? 0');
  await hasLoaded(page);
  for (const name of names) {
    try {
      const way = ways[name];
      // Ways find buttons by their English names. A title that a page was opened with stays English.
      if (way && lang) await speak(page, ENGLISH);
      await (way ? way(page, open) : show(name));
    } catch (error) {
      console.log(`${name} can't be reached: ${error}`);
    }
    if (lang) await speak(page, lang);
    if (!(await hasLoaded(page))) console.log(`${name} is still loading`);
    if (name !== 'HomePage' && (await depth()) === 0) withoutWay.push(name);
    else await save(name, page);
    // `history.go(0)` would reload the page.
    await page.evaluate(() => history.state?.depth && history.go(-history.state.depth));
    // Some pages ask before they are left.
    const isLeft = page.waitForFunction(() => history.state?.depth === 0, null, { timeout: PATIENCE_MS });
    await isLeft.catch(() => startAnew(page));
  }
}

async function takeControls(page: Page, names: Iterable<string>): Promise<void> {
  for (const name of names) {
    await page.getByRole('combobox', { name: 'Control' }).selectOption(name);
    const control = page.locator(`section[data-testid=${name}]`);
    const { height = 0 } = (await control.boundingBox()) ?? {};
    // The window grows with the control, so that the picture has all of it.
    await page.setViewportSize({ ...phone, height: phone.height + Math.ceil(height) });
    await page.waitForTimeout(PAUSE_MS);
    await save(`kit_${name}`, control);
  }
}

const start = Date.now();
rmSync(SHOTS, { recursive: true, force: true });
const sandbox = await startWithKit();
// Prices stand still from now on: drawing new ones would take most of the time.
sandbox.world.freeze(true);
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });

const kit = await openClient(browser, sandbox);
await hasLoaded(kit);
await save('start', kit);
await kit.goto('/dev/kit');
const links = kit.getByRole('navigation', { name: 'Pages' }).getByRole('link');
await links.first().waitFor();
const pages = await links.allTextContents();
const sections = kit.locator('section[data-testid]');
const controls = await sections.evaluateAll((all) => all.map(({ dataset }) => dataset.testid ?? ''));

const { ways, guests, rare } = await findWays();
const pagesLeft = pages.filter((name) => !guests.includes(name) && !rare.includes(name)).values();
const controlsLeft = controls.values();
const takeGuests = async () => takePages(await openClient(browser, sandbox, true), guests, ways);
const help = async () => {
  const page = await openClient(browser, sandbox);
  await takePages(page, pagesLeft, ways);
  await page.goto('/dev/kit');
  await takeControls(page, controlsLeft);
};
await Promise.all([takeControls(kit, controlsLeft), takeGuests(), ...Array.from({ length: AT_ONCE }, help)]);
// Their ways change what all clients are offered.
await takePages(await openClient(browser, sandbox), rare, ways);
await browser.close();
await sandbox.stop();
const seconds = Math.round((Date.now() - start) / 1000);
console.log(`${readdirSync(SHOTS).length} pictures in shots/ after ${seconds} s`);
if (withoutWay.length) console.log(`No feature says in its .ways.ts how to get to ${withoutWay.join(', ')}`);
