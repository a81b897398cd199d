// @vitest-environment jsdom
import { beforeAll, expect, it, vi } from 'vitest';
import { unmeant } from '../buttons/show_press';
import { isMeant, type Note } from './places';
import { guardTaps } from './tap_guard';

/**
 * One line of a moment's list: a price's name and the top of its box in px. The moments of a case
 * run from the oldest to the newest.
 */
type Row = readonly [price: string, top: number];

/**
 * Every box is 40 px high, so with its top at 100 it reaches down to 140, and the taps below at y
 * 120 hit its middle. With its top at 85 it ends at 125 and still holds them.
 */
const boxAt = (top: number) => ({ x: 0, y: top, left: 0, top, right: 100, bottom: top + 40 }) as DOMRect;

/** A note every 100 ms, the last one just before the tap. */
const notesOf = (moments: readonly (readonly Row[])[]): Note[] =>
  moments.map((rows, i) => ({
    at: 1_000 + (i - moments.length) * 100,
    places: rows.map(([price, top]) => ({ name: price, box: boxAt(top) })),
  }));

// With six moments the notes are at 400 to 900 and the tap is at 1,000: A, there since 500,
// counts. With four they begin at 600: A has been there only since 700, and the tap is refused.
it.each<[string, boolean, readonly (readonly Row[])[]]>([
  ['that has stood there', true, [[['A', 100]], [['A', 100]]]],
  ['that moved there long ago', true, [[['B', 100]], ...Array(5).fill([['A', 100]])]],
  ['in the place of another', false, [[['B', 100]], ...Array(3).fill([['A', 100]])]],
  ['that has left and come back, with another between', false, [[['A', 100]], [['B', 100]], [['A', 100]]]],
  ['that has come from elsewhere', false, [[['A', 200]]]],
  ['that has moved by less than anybody sees', true, [[['A', 104]]]],
  ['that has moved, but not away from under the finger', true, [[['A', 85]]]],
  ['that is new in an empty place', true, [[['B', 300]], []]],
  [
    'that stands on the page twice',
    true,
    [
      [
        ['A', 100],
        ['A', 300],
      ],
    ],
  ],
  ['of which nothing is known', true, []],
])('a tap on a price %s', (_, isTaken, moments) => {
  const tap = { name: 'A', box: () => boxAt(100), at: 1_000, x: 50, y: 120 };
  expect(isMeant(tap, notesOf(moments))).toBe(isTaken);
});

it('a tap on a button from which an alert has just gone was meant for that', () => {
  // The box is just where the tap finds it, so only `isCovered` can turn this tap down.
  const places = [{ name: 'A', box: boxAt(100), isCovered: true }];
  const tap = { name: 'A', box: () => boxAt(100), at: 1_000, x: 50, y: 120 };
  expect(isMeant(tap, [{ at: 900, places }])).toBe(false);
});

const list = document.createElement('dialog');
/**
 * Shared by all the cases, which run in order and leave their changes behind: one that adds to a
 * top starts from what the last one left.
 */
const tops = { A: 200, B: 250 };
const addPrice = (id: keyof typeof tops) => {
  const price = list.appendChild(document.createElement('button'));
  price.dataset.id = id;
  // jsdom lays nothing out, so the box is worked out at each call. A changed top or scroll
  // position moves the button at once.
  price.getBoundingClientRect = () => boxAt(tops[id] - list.scrollTop);
  return price;
};
const other = addPrice('A');
const own = addPrice('B');

beforeAll(() => {
  vi.useFakeTimers();
  vi.stubGlobal('visualViewport', null);
  // A slip, with more prices on the page beneath than it has itself.
  const prices = '<button data-id="0"></button>'.repeat(9);
  document.body.innerHTML = `<main><div data-front>${prices}</div></main><div data-front><button data-act="place bet">`;
  // The list stands inside the second `data-front`, which is thus the layer of whatever is added
  // to it without a layer of its own.
  document.body.lastElementChild?.prepend(list);
  // Test files share their window: a guard that stays would have its say in the taps of the next.
  const end = new AbortController();
  // Taken before the stub is set, or the stub would call itself.
  const listen = window.addEventListener.bind(window);
  vi.stubGlobal('addEventListener', (type: string, listener: EventListener, options: object) =>
    listen(type, listener, { ...options, signal: end.signal }),
  );
  // Called once for all the cases: waiting fingers and the last tap carry over from one to the
  // next.
  guardTaps();
  return () => end.abort();
});

/**
 * Sends one event to the target, 1 px below the top of its box at that moment. `detail` makes a
 * click look for its finger, `buttons` lets a move count as a pull, and `changedTouches` lets the
 * same event serve as a touchend. Returns false if a listener has prevented the default.
 */
const point = (type: string, clientX: number, target = own) => {
  const clientY = target.getBoundingClientRect().top + 1;
  const event = new MouseEvent(type, {
    bubbles: true,
    cancelable: true,
    clientX,
    clientY,
    buttons: 1,
    detail: 1,
  });
  // The guard compares this time with `performance.now()`, so both must come from one clock.
  Object.defineProperty(event, 'timeStamp', { value: performance.now() });
  return target.dispatchEvent(Object.assign(event, { changedTouches: [event] }));
};

const scrollBy = async (px: number) => {
  list.scrollTop += px;
  // Setting `scrollTop` in jsdom tells nobody, so the event has to be sent by hand.
  list.dispatchEvent(new Event('scroll'));
  await vi.advanceTimersByTimeAsync(100);
};

it.each<[string, boolean, () => unknown]>([
  [
    'in a list that has moved by itself',
    false,
    async () => {
      tops.B = 300;
      await vi.advanceTimersByTimeAsync(100);
      point('pointerdown', 50);
      point('click', 50);
    },
  ],
  [
    'in a list that has moved by itself, and a running counter out of sight',
    false,
    async () => {
      tops.B += 50;
      await vi.advanceTimersByTimeAsync(390);
      document.querySelector('main')?.toggleAttribute('data-unseen', true);
      // Mutation observers are called in a microtask: this lets them hear of the attribute before
      // the finger comes down.
      await null;
      point('pointerdown', 50);
      point('click', 50);
    },
  ],
  [
    'in a list that a finger has scrolled slowly',
    true,
    async () => {
      for (let i = 0; i < 10; i++) await scrollBy(7);
      point('pointerdown', 50);
      point('click', 50);
    },
  ],
  [
    'on a card that has moved on as a finger that rested let it go',
    true,
    async () => {
      point('pointerdown', 90);
      point('pointermove', 60);
      await vi.advanceTimersByTimeAsync(1_000);
      // The finger is still 30 px to the side of where it came down, and no higher or lower. So
      // letting go is weighed as a pull once more, just before the cards change places.
      point('touchend', 60);
      Object.assign(tops, { A: 400, B: 200 });
      await vi.advanceTimersByTimeAsync(300);
      point('pointerdown', 50);
      point('click', 50);
    },
  ],
  [
    'on what rises, as soon as that takes any',
    true,
    async () => {
      list.dataset.resting = 'true';
      tops.B += 100;
      // Here a move 405 ms old no longer spoils the tap, while the one 390 ms old above still
      // does.
      await vi.advanceTimersByTimeAsync(405);
      delete list.dataset.resting;
      await null;
      point('pointerdown', 50);
      point('click', 50);
    },
  ],
  [
    'on a phone so busy that it tells of the next finger before the click',
    true,
    () => {
      point('pointerdown', 50);
      // The buttons are 100 px apart, far more than `ONE_SPOT_PX`, so each click finds its own
      // finger. Were the newest finger taken, the first click would get one with another price's
      // name and be refused.
      point('pointerdown', 50, other);
      point('click', 50);
      point('click', 50, other);
    },
  ],
  [
    'that has come down on a moved price before the last one’s click is told',
    false,
    async () => {
      tops.B += 100;
      await vi.advanceTimersByTimeAsync(100);
      point('pointerdown', 50, other);
      point('pointerdown', 50);
      point('click', 50, other);
      point('click', 50);
    },
  ],
  [
    'on what has long taken the place of a button that was only held',
    true,
    async () => {
      point('pointerdown', 50);
      own.dataset.id = 'C';
      // Less than `CLICK_MS`, so the held finger still waits on the same spot under the old name.
      // The click must take the newer one, or the change of name would refuse it.
      await vi.advanceTimersByTimeAsync(1_500);
      point('pointerdown', 50);
      point('click', 50);
      own.dataset.id = 'B';
    },
  ],
  [
    'on a price that was held before, and has only just come back',
    false,
    async () => {
      Object.assign(tops, { A: 200, B: 300 });
      await vi.advanceTimersByTimeAsync(1_000);
      point('pointerdown', 50);
      await vi.advanceTimersByTimeAsync(1_000);
      Object.assign(tops, { A: 300, B: 200 });
      await vi.advanceTimersByTimeAsync(500);
      // The price was away for 500 ms and is back only as the finger comes down. Its having been
      // pressed here 1.5 s earlier doesn't help.
      Object.assign(tops, { A: 200, B: 300 });
      point('pointerdown', 50);
      point('click', 50);
    },
  ],
  [
    'on a page over which the next one moves in',
    false,
    () => {
      list.dataset.state = 'under-page';
      point('pointerdown', 50);
      point('click', 50);
      delete list.dataset.state;
    },
  ],
  [
    'by a screen reader, after a finger has pulled another one',
    true,
    () => {
      point('pointerdown', 90, other);
      point('pointermove', 60, other);
      // `click()` sends a click without `detail`, so the finger left waiting on the other price
      // isn't asked.
      own.click();
    },
  ],
])('a tap %s', async (_, isTaken, act) => {
  // Makes what the last case moved old enough not to count in this one.
  await vi.advanceTimersByTimeAsync(1_000);
  const take = vi.fn();
  // A refused click never gets here, so the listener stays for a later case. That does no harm, as
  // each case counts with a mock of its own.
  own.addEventListener('click', take, { once: true });
  // A finger that begins to pull a strip there is heard.
  const press = vi.fn();
  own.onpointerdown = press;
  await act();
  // A refused press still reaches the button. The guard listens on the window in the capture
  // phase, so the event is marked before the button hears it.
  if (!isTaken) expect(unmeant.has(press.mock.lastCall?.[0]), 'shown as pressed').toBe(true);
  expect(take).toHaveBeenCalledTimes(Number(isTaken));
});

interface Second {
  /** The second tap goes beside what stands there by then. */
  isBeside?: boolean;
  /**
   * 300 unless given, which is within `TWO_TAPS_MS`; 600 is past it.
   */
  pauseMs?: number;
  hasTyped?: boolean;
  /** The first tap is answered only after a while, and what it stood in leaves then. */
  isAnsweredLate?: boolean;
}

/** What the first tap finds, and what stands there afterwards: the same, if nothing is named. */
it.each<[string, boolean, [string, string?], Second?]>([
  ['on what the first has opened', false, ['<a>More', '<button>Remove']],
  ['on a field that the first has opened', false, ['<a>More', '<input>']],
  ['on what the first has opened, after a while', true, ['<a>More', '<button>Remove'], { pauseMs: 600 }],
  ['on what the first has opened, after a key', true, ['<a>More', '<button>Remove'], { hasTyped: true }],
  ['beneath a slip that has just left', false, ['<button>Place bet', '<a>Casino'], { isAnsweredLate: true }],
  ['around what the first has opened', false, ['<button>Terms', '<div data-outside>']],
  ['on the next page’s “Back”', true, ['<button>Back', '<p data-front><button>Back']],
  [
    'on the next page’s arrow, after a cross',
    true,
    ['<button data-tap="leave">Close', '<p data-front><button data-tap="leave">Back'],
  ],
  ['on the star of the next row', false, ['<button>Star', '<button>Star']],
  ['on the next card’s “Skip”', true, ['<button data-tap="skip">Skip', '<button data-tap="skip">Skip']],
  ['on a neighbour', true, ['<button>25'], { isBeside: true }],
  ['on a neighbour that has come up', false, ['<button>25', '<a>More'], { isBeside: true }],
  [
    'on the same balance, which closes its panel',
    false,
    ['<button aria-expanded=false>9 €', '<p data-front><button aria-expanded=true>9 €'],
  ],
])('a second quick tap %s', async (_, isTaken, [first, after], second = {}) => {
  const { isBeside = false, pauseMs = 300, hasTyped = false, isAnsweredLate = false } = second;
  await vi.advanceTimersByTimeAsync(1_000);
  const add = (html: string) => {
    list.insertAdjacentHTML('beforeend', html);
    // The newest control comes last, also where it is wrapped in a `<p>`; those of earlier cases
    // are still in the list.
    const added = [...list.querySelectorAll('button, a, div, input')].at(-1) as HTMLButtonElement;
    // All that is added shares one spot, so place never tells two taps apart here, only what they
    // find.
    added.getBoundingClientRect = () => boxAt(300);
    return added;
  };
  const tap = (target: HTMLButtonElement) => {
    point('pointerdown', 50, target);
    const takesFocus = point('mousedown', 50, target);
    point('click', 50, target);
    return takesFocus;
  };
  const found = add(first);
  tap(found);
  if (isAnsweredLate) {
    // The second tap comes 2,300 ms after the first, but only 300 ms after the slip has left, and
    // the later of the two moments counts.
    await vi.advanceTimersByTimeAsync(2_000);
    list.dataset.state = 'leaving';
    // The observer reads the state when it is called, not when it changed. Deleted before that,
    // "leaving" would go unnoticed.
    await null;
    delete list.dataset.state;
  }
  const there = after ? add(after) : found;
  // The guard asks what now stands where the last tap was. If that is still the first button, a
  // neighbour may be tapped; if something else has come up, it may not.
  document.elementFromPoint = () => there;
  await vi.advanceTimersByTimeAsync(pauseMs);
  if (hasTyped) there.dispatchEvent(new KeyboardEvent('keydown', { bubbles: true }));
  const target = isBeside ? add('<button>50') : there;
  const take = vi.fn();
  target.addEventListener('click', take);
  // Only a field loses its mousedown when the tap is refused, or it would take the focus before
  // the click is stopped.
  expect(tap(target), 'takes the focus').toBe(isTaken || !target.matches('input'));
  expect(take).toHaveBeenCalledTimes(Number(isTaken));
});
