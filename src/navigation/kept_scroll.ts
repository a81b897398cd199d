import { correctScroll, isCorrected } from '@/components/common/correct_scroll';
import { playerNumber } from '@/core/player';
import { OF_PLAYER } from '@/core/storage/of_player';
import { reload, TabStore } from '@/core/storage/tab_store';
import { NavigationValueNotifier } from './navigation_value_notifier';
import { pageStack } from './page_stack';

const KEY = `${OF_PLAYER}scroll`;
/** How long a page may take until it reaches down to the player's place. */
const PATIENCE_MS = 10_000;
/** For what still comes or goes above that place. */
const REST_MS = 4_000;
/** Whoever finds the page at rest for so long reads there. */
const READS_MS = 1_000;
const STEP_MS = 200;
const TAKES_OVER = ['pointerdown', 'wheel', 'keydown'] as const;

/** What scrolls is a page itself, whose index is −1, or one of the boxes of a kind within it. */
type Place = [page: string, kind: string, index: number, top: number];

function placeOf(box: Element): Place[] {
  const page = box.closest<HTMLElement>('[data-place]');
  if (!page?.dataset.place || box.scrollTop <= 0) return [];
  const index = [...page.getElementsByClassName(box.className)].indexOf(box);
  return [[page.dataset.place, box.className, index, box.scrollTop]];
}

/**
 * Phones reload a client that was out of sight. Browsers then find the place in a document again, but not in pages that
 * scroll within it. So each page goes there as it comes into view, until the player takes over or opens a new one.
 */
export function keepScroll(): void {
  let left = TabStore.get<Place[]>(KEY, []);
  const scrolled = new WeakSet<EventTarget>();
  let timer: ReturnType<typeof setInterval> | undefined;
  const stop = () => clearInterval(timer);

  const comeBack = () => {
    const page = [...document.querySelectorAll<HTMLElement>('[data-place][data-front]')].at(-1);
    const places = left.filter(([name]) => name === page?.dataset.place);
    if (!page || !places.length) return;
    left = left.filter((place) => !places.includes(place));
    stop();
    if (reload.isOver || page.scrollTop > 0) return;
    let end = performance.now() + PATIENCE_MS;
    const heights = new Map<Element, number>();
    const arrived = new Map<Element, number>();
    timer = setInterval(() => {
      const time = performance.now();
      if (time > end) stop();
      for (const [, kind, index, top] of places) {
        const box = index < 0 ? page : page.getElementsByClassName(kind)[index];
        if (!box) continue;
        const isThere = Math.abs(box.scrollTop - top) < 1;
        const since = arrived.get(box) ?? time;
        if (isThere) arrived.set(box, since);
        // Lists keep what the player reads in its place, whatever ends above it.
        if (isThere || (time - since >= READS_MS && isCorrected(box))) continue;
        arrived.delete(box);
        const { scrollHeight, clientHeight } = box;
        const isLongEnough = scrollHeight - clientHeight >= top;
        if (isLongEnough) end = Math.min(end, time + REST_MS);
        // Some lists go on only once their end is in view.
        if (isLongEnough || heights.get(box) === scrollHeight) correctScroll(box, top);
        heights.set(box, scrollHeight);
      }
    }, STEP_MS);
  };

  const note = () => {
    // One without a class, like a field for long texts, would pass for the page itself.
    const boxes = [...document.querySelectorAll('[data-place], [data-place] [class]')];
    TabStore.set(KEY, [...left, ...boxes.filter((box) => scrolled.has(box)).flatMap(placeOf)]);
  };
  const passive = { capture: true, passive: true };
  addEventListener('scroll', ({ target }) => target && scrolled.add(target), passive);
  for (const event of TAKES_OVER) addEventListener(event, stop, passive);
  for (const event of ['visibilitychange', 'pagehide']) addEventListener(event, note, passive);
  for (const change of [pageStack, NavigationValueNotifier.appIndex])
    change.addListener(() => setTimeout(comeBack));
  playerNumber.addListener(() => {
    left = [];
  });
  void pageStack.mounted.then(comeBack);
}
