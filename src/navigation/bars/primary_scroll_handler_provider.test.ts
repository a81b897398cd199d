// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { correctScroll } from '@/components/common/correct_scroll';
import { PrimaryScrollHandlerProvider, type ScrollHideable } from './primary_scroll_handler_provider';

/**
 * jsdom lays nothing out, so `scrollHeight` is set by hand; otherwise the handler would take the
 * list for one that can't scroll.
 */
function setUp() {
  const handler = new PrimaryScrollHandlerProvider();
  const root = document.createElement('div');
  const list = root.appendChild(document.createElement('div'));
  Object.defineProperty(list, 'scrollHeight', { value: 5_000 });
  handler.attachScrollController(root);
  // The places of one call follow each other without a pause, so the later ones arrive while the
  // bars still move.
  const scroll = async (...places: number[]) => {
    for (const place of places) {
      list.scrollTop = place;
      list.dispatchEvent(new Event('scroll'));
    }
    // The bars have moved by then.
    await new Promise((resolve) => setTimeout(resolve));
    return handler.hideVisibility;
  };
  const drag = async (from: number, to: number) => {
    for (const [type, clientY] of [
      ['touchstart', from],
      ['touchmove', to],
    ] as const) {
      root.dispatchEvent(Object.assign(new Event(type), { touches: [{ clientX: 0, clientY }] }));
      // The pause gives the drag a duration to divide by: 100 pixels in about 5 ms is far above
      // the 30 a second that count as fast.
      await new Promise((resolve) => setTimeout(resolve, 5));
    }
    return handler.hideVisibility;
  };
  return { handler, list, scroll, drag };
}

it('moves the bars once the player has scrolled far enough in one direction, or to the top', async () => {
  const { scroll } = setUp();
  // Each turn starts the count again: 100 down, 50 up, 100 down, never 112.
  expect(await scroll(0, 100, 50, 150)).toBe('visible');
  // 12 more make exactly 112, which is enough.
  expect(await scroll(162)).toBe('hidden');
  expect(await scroll(400, 300)).toBe('hidden');
  expect(await scroll(287)).toBe('visible');
  expect(await scroll(600)).toBe('hidden');
  expect(await scroll(40)).toBe('visible');
  expect(await scroll(160)).toBe('hidden');
  expect(await scroll(100, 0)).toBe('visible');
  // Who turns round while the bars still move out.
  expect(await scroll(200, 0)).toBe('visible');
});

it('leaves them where they are when a match ends above those that the player reads', async () => {
  const { list, scroll } = setUp();
  expect(await scroll(0, 600)).toBe('hidden');
  correctScroll(list, 400);
  // Counted as scrolling, these 200 pixels up would have shown the bars.
  expect(await scroll(400)).toBe('hidden');
  // 120 up from 400: the corrected place is where counting goes on.
  expect(await scroll(280)).toBe('visible');
});

it('brings the bars back by a drag down where another list has come that is too short to scroll', async () => {
  const { scroll, drag } = setUp();
  expect(await scroll(0, 200)).toBe('hidden');
  expect(await drag(200, 100)).toBe('hidden');
  expect(await drag(100, 200)).toBe('visible');
});

it('tells of a movement when all bars have ended it, also those that fail', async () => {
  const { handler, scroll } = setUp();
  let arrive = () => {};
  const slow: ScrollHideable = {
    hide: () => new Promise((resolve) => (arrive = resolve)),
    show: async () => {},
  };
  const broken: ScrollHideable = { hide: () => Promise.reject(new Error()), show: async () => {} };
  handler.subscribe(slow);
  handler.subscribe(broken);
  const { version } = handler;
  expect(await scroll(0, 200, 0)).toBe('animating');
  arrive();
  // This scroll is handled before the ended movement goes on. The wish is `hidden` again by then,
  // so no second round follows and listeners hear once.
  expect(await scroll(300)).toBe('hidden');
  expect(handler.version).toBe(version + 1);
  await handler.showIfHidden();
  expect(handler.hideVisibility).toBe('visible');

  // A list that comes back to its place hasn't been scrolled.
  expect(await scroll(900)).toBe('visible');
  expect(await scroll(1200)).toBe('animating');
  // While the bars move out this only changes the wish. The promise also covers the round that
  // shows them, so it is awaited after `arrive`.
  const shown = handler.showIfHidden();
  arrive();
  await shown;
  expect(handler.hideVisibility).toBe('visible');
});
