// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { Frame } from './frame';
import { frameAddress, returnAddress } from './frame_address';

// Frames left over from one test would be found by the next: "Payment" is the title in two of
// them.
afterEach(cleanup);

// Only a whole web address of another origin may be framed. The client's own is refused, as are
// scripts, data and relative paths.
it.each([
  ['https://pay.example/start?id=7', true],
  ['http://127.0.0.1:4173/pay', true],
  [`${location.origin}/#/WalletPage`, false],
  ['javascript:alert(1)', false],
  ['data:text/html,hello', false],
  ['/relative', false],
  ['', false],
])('shows "%s": %s', (address, isShown) => {
  expect(frameAddress(address) !== null).toBe(isShown);
});

it('hears only its own page, and what lies in it', () => {
  const [onReturn, onMessage] = [vi.fn(), vi.fn()];
  render(<Frame title="Payment" url="https://pay.example/a" onReturn={onReturn} onMessage={onMessage} />);
  const source = screen.getByTitle<HTMLIFrameElement>('Payment').contentWindow;
  const say = (origin: string, data: unknown, from = source) =>
    dispatchEvent(new MessageEvent('message', { data, origin, source: from }));
  // Made by the real `returnAddress`, so that the test follows the form of its query.
  const end = { type: 'return', query: new URL(returnAddress({ status: 'success' })).search };

  // The origin is compared whole: one that merely begins like the page's doesn't count.
  say('https://pay.example.evil', 'hello');
  // Here the origin is right, but the client's own window speaks, which doesn't lie within the
  // frame.
  say('https://pay.example', 'hello', window);
  say(location.origin, end, window);
  // From the page's own origin, the end is a message like others. It is the single call that
  // `onMessage` has had by then; `onReturn` needs the client's origin.
  say('https://pay.example', end);
  expect(onReturn).not.toHaveBeenCalled();
  expect(onMessage).toHaveBeenCalledOnce();

  say('https://pay.example', 'hello');
  say(location.origin, end);
  expect(onMessage).toHaveBeenLastCalledWith('hello', expect.any(Function));
  expect(onReturn.mock.lastCall?.[0].get('status')).toBe('success');

  // The bank's check of a card stands in a frame of the payment page.
  const inner = { parent: source } as Window;
  // The source is defined afterwards, since a plain object is no window that the constructor would
  // take. Its `parent` is the page, so the walk upwards ends there.
  const event = new MessageEvent('message', { data: end, origin: location.origin });
  Object.defineProperty(event, 'source', { value: inner });
  dispatchEvent(event);
  expect(onReturn).toHaveBeenCalledTimes(2);
});

it('takes a link of the page to the client for a wish, unless the page leads there by itself', () => {
  const onMessage = vi.fn();
  render(<Frame title="Wheel" url="https://wheel.example/" onMessage={onMessage} />);
  const page = () => screen.queryByTitle<HTMLIFrameElement>('Wheel');
  const leadOn = () =>
    act(() => {
      const data = { type: 'return', query: '', link: '/promotions' };
      dispatchEvent(
        new MessageEvent('message', { data, origin: location.origin, source: page()?.contentWindow }),
      );
    });
  const first = page();
  // The page isn't loaded yet: one of its pictures still hangs.
  first?.focus();
  // The focus stands for the player's tap. Without it, a page that leads away during its first
  // load would be given up as lost.
  leadOn();
  // Another attempt gives the frame another key, so React puts a new element in its place.
  expect(page()).not.toBe(first);
  expect(onMessage).toHaveBeenCalledExactlyOnceWith(
    { type: 'open', link: '/promotions' },
    expect.any(Function),
  );
  fireEvent.load(page() as HTMLElement);
  // Nobody has touched the new page, and it leads away within two seconds of its load, for the
  // second time. So the error takes its place, and `onMessage` hears no second wish.
  leadOn();
  expect([page(), onMessage.mock.calls.length]).toEqual([null, 1]);
  fireEvent.click(screen.getByRole('button', { name: 'COMMON.RETRY' }));
  expect(page()).not.toBeNull();
});

it('tells a page without an origin once what it needs, and nobody who comes into its place', () => {
  // Answers each message, so that it is the frame that holds the second answer back.
  const onMessage = vi.fn((_, answer) => answer('whose chat it is'));
  // A relative address works here because a page of the client's own is resolved against the
  // client's address, without `frameAddress`.
  render(<Frame title="Chat" url="/chat.html" isOwnPage onMessage={onMessage} />);
  const source = screen.getByTitle<HTMLIFrameElement>('Chat').contentWindow as Window;
  const told = vi.spyOn(source, 'postMessage');
  for (let times = 0; times < 2; times++) {
    dispatchEvent(new MessageEvent('message', { data: 'ready', origin: 'null', source }));
  }
  expect(onMessage).toHaveBeenCalledTimes(2);
  expect(told).toHaveBeenCalledOnce();
});

it('takes no page away that never ends loading, and offers to load it again unless it was sent', () => {
  vi.useFakeTimers();
  // The test's browser can't submit forms.
  vi.spyOn(HTMLFormElement.prototype, 'submit').mockImplementation(() => {});
  const [again, spinner] = ['FRAME.LOAD_AGAIN', 'spinner'];
  for (const fields of [undefined, { id: '7' }]) {
    render(<Frame title="Payment" url="https://pay.example/a" {...(fields && { fields })} />);
    const page = screen.getByTitle('Payment');
    expect(screen.queryByTestId(spinner)).not.toBeNull();
    // After 5 seconds the page is shown as far as it has come; after 20 more it counts as slow,
    // and the line above it appears.
    act(() => vi.advanceTimersByTime(5_000));
    expect(screen.queryByTestId(spinner)).toBeNull();
    act(() => vi.advanceTimersByTime(60_000));
    // The same element, not just the same title: a new one would mean that the page was loaded
    // again, and a payment in it lost.
    expect(screen.getByTitle('Payment')).toBe(page);
    expect(screen.queryAllByRole('button', { name: again })).toHaveLength(fields ? 0 : 1);
    cleanup();
  }
  vi.useRealTimers();
});

it('never covers a game, though its host can’t be asked whether it is there', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new Error('refused')));
  const url = 'https://games.example/a';
  render(<Frame title="Game" url={url} cover={() => <p>Picture</p>} />);
  const page = screen.getByTitle<HTMLIFrameElement>('Game');
  // The asynchronous `act` also waits for the refused request, which turns the state to "unsure"
  // only after the load.
  await act(async () => void fireEvent.load(page));
  expect(screen.queryByText('Picture')).toBeNull();
  expect(screen.queryByRole('status')).not.toBeNull();
  act(() => {
    // Whoever speaks from within the frame proves that the page is there, which takes the line
    // away.
    dispatchEvent(new MessageEvent('message', { data: 'ready', origin: url, source: page.contentWindow }));
  });
  expect(screen.queryByRole('status')).toBeNull();
  // Only the first load asks the host, so a later one can't bring the line back.
  await act(async () => void fireEvent.load(page));
  expect(screen.queryByRole('status')).toBeNull();

  // Others speak before they have loaded whole.
  render(<Frame title="Chat" url={url} />);
  const chat = screen.getByTitle<HTMLIFrameElement>('Chat');
  // Before the load, a message leaves the state at "loading" but is remembered, so the refused
  // request changes nothing afterwards.
  dispatchEvent(new MessageEvent('message', { data: 'ready', origin: url, source: chat.contentWindow }));
  await act(async () => void fireEvent.load(chat));
  expect(screen.queryByRole('status')).toBeNull();

  // The games' host shows the one of its maker in a frame: that is there, too.
  render(<Frame title="Wrapped" url={url} />);
  const wrapped = screen.getByTitle<HTMLIFrameElement>('Wrapped');
  // A window's `length` counts the frames in it. One is enough to show that this isn't the
  // browser's own page about a failure.
  Object.defineProperty(wrapped, 'contentWindow', { value: { length: 1 } });
  await act(async () => void fireEvent.load(wrapped));
  expect(screen.queryByRole('status')).toBeNull();
  vi.unstubAllGlobals();
});
