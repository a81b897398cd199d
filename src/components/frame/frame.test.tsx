// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { Frame } from './frame';
import { frameAddress, returnAddress } from './frame_address';

afterEach(cleanup);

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

it('hears only its own page', () => {
  const [onReturn, onMessage] = [vi.fn(), vi.fn()];
  render(<Frame title="Payment" url="https://pay.example/a" onReturn={onReturn} onMessage={onMessage} />);
  const source = screen.getByTitle<HTMLIFrameElement>('Payment').contentWindow;
  const say = (origin: string, data: unknown, from = source) =>
    dispatchEvent(new MessageEvent('message', { data, origin, source: from }));
  const end = { type: 'return', query: new URL(returnAddress({ status: 'success' })).search };

  say('https://pay.example.evil', 'hello');
  say('https://pay.example', 'hello', window);
  say(location.origin, end, window);
  say('https://pay.example', end);
  expect(onReturn).not.toHaveBeenCalled();
  expect(onMessage).toHaveBeenCalledOnce();

  say('https://pay.example', 'hello');
  say(location.origin, end);
  expect(onMessage).toHaveBeenLastCalledWith('hello', expect.any(Function));
  expect(onReturn.mock.lastCall?.[0].get('status')).toBe('success');
});
