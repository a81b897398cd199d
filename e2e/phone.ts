import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { createInterface } from 'node:readline';
import { setTimeout as sleep } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import type { Page } from '@playwright/test';
import { test as base } from './fixture';
import { noteRefusals, wasRefused } from './refusals';

type Point = readonly [x: number, y: number];

/** What a finger needs of an engine. */
interface Engine {
  open(address: string): Promise<unknown>;
  /** Answers with what the script promises. */
  run(script: string): Promise<unknown>;
  /** Takes a finger along a path, one point a frame. `pauseMs`: the time since it last came down. */
  touch(path: readonly Point[], pauseMs?: number): Promise<unknown>;
  write(text: string): Promise<unknown>;
}

const PATIENCE_MS = 20_000;
const HEARD_MS = 2_000;
const SWIPE_FRAMES = 12;

/** Runs in the page: where a finger reaches the first thing that bears these words, once it is at rest. */
async function findSpot(selector: string, words: string): Promise<Point | null> {
  const pattern = new RegExp(words);
  const find = () => {
    for (const element of document.querySelectorAll<HTMLElement>(selector)) {
      const label =
        element instanceof HTMLInputElement ? element.labels?.[0]?.textContent : element.textContent;
      if (!pattern.test((element.ariaLabel || label || '').trim())) continue;
      const { x, y, width, height } = element.getBoundingClientRect();
      const middle = [x + width / 2, y + height / 2] as const;
      if (element.contains(document.elementFromPoint(...middle))) return middle;
    }
    return null;
  };
  const before = find();
  for (let frame = 0; before && frame < 3; frame++) await new Promise(requestAnimationFrame);
  const now = before && find();
  return now && String(now) === String(before) ? now : null;
}

/** Runs in the page: how many keys it has heard since it was first asked. */
function countKeys(): number {
  const page = globalThis as { heardKeys?: number };
  if (page.heardKeys === undefined) {
    page.heardKeys = 0;
    addEventListener('keyup', () => page.heardKeys !== undefined && page.heardKeys++, { capture: true });
  }
  return page.heardKeys;
}

/** The client in a player's hand: stories told with it run in every engine. */
export class Phone {
  constructor(private readonly engine: Engine) {}

  goto(address: string) {
    return this.engine.open(address);
  }

  async evaluate<A, R>(run: (arg: A) => R, arg: A): Promise<Awaited<R>> {
    return (await this.engine.run(`(${run})(${JSON.stringify(arg)})`)) as Awaited<R>;
  }

  /** Waits until something can be touched: a selector, and what stands on it. */
  async see(selector: string, words = /(?:)/): Promise<Point> {
    const script = `(${findSpot})(${JSON.stringify(selector)}, ${JSON.stringify(words.source)})`;
    let cause: unknown;
    for (const end = Date.now() + PATIENCE_MS; Date.now() < end; await sleep(50)) {
      // A page that gives way to another one takes the script along.
      const spot = await this.engine.run(script).catch((error) => {
        cause = error;
      });
      if (spot) return spot as Point;
    }
    throw new Error(`Nothing to touch: ${selector} ${words}`, { cause });
  }

  async tap(selector: string, words?: RegExp): Promise<void> {
    do {
      const spot = await this.see(selector, words);
      await this.evaluate(noteRefusals, null);
      await this.engine.touch([spot]);
    } while (await this.wasRefused());
  }

  /** Buttons that have only just come up, or moved, refuse taps. On a busy machine the page hears of a tap later. */
  private async wasRefused(): Promise<boolean> {
    for (const end = Date.now() + HEARD_MS; Date.now() < end; await sleep(20)) {
      // The page may have given way to another one.
      const answer = await this.evaluate(wasRefused, null).catch(() => false);
      if (answer !== null) return answer;
    }
    return false;
  }

  /** The second tap comes down where the first has, whatever stands there by then. */
  async tapTwice(selector: string, words: RegExp, pauseMs: number): Promise<void> {
    const spot = await this.see(selector, words);
    await this.engine.touch([spot]);
    await this.engine.touch([spot], pauseMs);
  }

  /** Taps into a page of another origin, where nothing can be looked for: so far below its top. */
  async tapInFrame(below: number): Promise<void> {
    const [x] = await this.see('iframe');
    const top = await this.evaluate(
      (name) => document.querySelector(name)?.getBoundingClientRect().top,
      'iframe',
    );
    await this.engine.touch([[x, (top ?? 0) + below]]);
  }

  /** Types into the field that is in use. Ends once the page has heard every key. */
  async type(text: string): Promise<void> {
    const heard = () => this.evaluate(countKeys, null);
    const before = await heard();
    await this.engine.write(text);
    while ((await heard()) < before + text.length) await sleep(10);
  }

  async write(field: string, text: string): Promise<void> {
    await this.tap(field);
    await this.see(`${field}:focus`);
    await this.type(text);
  }

  /** Takes hold of something and moves it down. */
  async pullDown(selector: string, by: number): Promise<void> {
    const [x, y] = await this.see(selector);
    const path = Array.from(
      { length: SWIPE_FRAMES + 1 },
      (_, frame): Point => [x, y + (by * frame) / SWIPE_FRAMES],
    );
    await this.engine.touch(path);
  }
}

async function inChromium(page: Page): Promise<Engine> {
  const devTools = await page.context().newCDPSession(page);
  let cameDownAt = 0;
  const finger = (type: 'touchStart' | 'touchMove' | 'touchEnd', place?: Point, at = Date.now()) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: place ? [{ x: place[0], y: place[1] }] : [],
      timestamp: at / 1_000,
    });
  return {
    open: (address) => page.goto(address),
    run: (script) => page.evaluate(script),
    async touch([first, ...rest], pauseMs) {
      // On a busy machine the pause can last longer. The page is told of the pause that was meant.
      cameDownAt = pauseMs === undefined ? Date.now() : cameDownAt + pauseMs;
      await sleep(cameDownAt - Date.now());
      const down = finger('touchStart', first, cameDownAt);
      for (const place of rest) await finger('touchMove', place);
      // A tap lifts the finger without a wait: on a busy machine it would be a long press, which opens nothing.
      await Promise.all([down, finger('touchEnd', undefined, rest.length ? undefined : cameDownAt)]);
    },
    write: (text) => page.keyboard.type(text),
  };
}

const PYTHON = ['/usr/bin/python3', fileURLToPath(new URL('safari.py', import.meta.url))] as const;
const IS_MISSING = 3;
const { status } = spawnSync(PYTHON[0], [PYTHON[1], '--check']);
const hasSafari = status !== null && status !== IS_MISSING;

/** One command at a time: the answers bear no names. */
function startSafari(profile: string) {
  const view = spawn(PYTHON[0], [PYTHON[1], profile], { stdio: ['pipe', 'pipe', 'pipe'] });
  const answers = createInterface(view.stdout)[Symbol.asyncIterator]();
  const said: string[] = [];
  createInterface(view.stderr).on('line', (line) => said.push(line));
  const ended = once(view, 'exit');
  // An engine that has ended shows by its missing answer, and `ask` says more of it.
  view.stdin.on('error', () => {});
  const ask = async (...command: unknown[]) => {
    view.stdin.write(`${JSON.stringify(command)}\n`);
    const { value: line } = await answers.next();
    if (!line) throw new Error(`The engine has ended:\n${said.join('\n')}`);
    const { value, error } = JSON.parse(line);
    if (error) throw new Error(error);
    return value && JSON.parse(value);
  };
  return {
    said,
    open: (address: string) => ask('open', address),
    run: (script: string) => ask('run', script),
    touch: (path: readonly Point[], pauseMs?: number) => ask('touch', path, pauseMs),
    write: (text: string) => ask('write', text),
    picture: (file: string) => ask('picture', file),
    async end() {
      view.stdin.end();
      await ended;
    },
  };
}

/** The test function of each engine. */
export const engines = {
  Chromium: base.extend<{ phone: Phone }>({
    phone: async ({ page }, use) => use(new Phone(await inChromium(page))),
  }),
  Safari: base.extend<{ phone: Phone }>({
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of what is needed from the pattern
    phone: async ({}, use, info) => {
      info.skip(!hasSafari, 'WebKitGTK is not installed');
      const safari = startSafari(info.outputPath('profile'));
      await use(new Phone(safari));
      if (info.status !== info.expectedStatus) {
        const path = info.outputPath('phone.png');
        const attach = () => info.attach('screenshot', { path, contentType: 'image/png' });
        await safari.picture(path).then(attach, () => {});
        await info.attach('console', { body: safari.said.join('\n'), contentType: 'text/plain' });
      }
      await safari.end();
    },
  }),
};
