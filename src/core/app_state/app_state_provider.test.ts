// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AppStateProvider } from './app_state_provider';

const socket = { closeSocket: vi.fn() };
let answers: ((connected: boolean) => void)[];
let state: AppStateProvider;

beforeEach(() => {
  vi.useFakeTimers();
  socket.closeSocket.mockClear();
  answers = [];
  state = new AppStateProvider(() => new Promise((resolve) => answers.push(resolve)), [socket]);
});
afterEach(() => {
  state.dispose();
  vi.useRealTimers();
});

const answer = async (index: number, connected: boolean) => {
  answers[index]?.(connected);
  await vi.advanceTimersByTimeAsync(0);
};

it('connects the sockets anew when the network is back, and only then', async () => {
  window.dispatchEvent(new Event('online'));
  await answer(0, true);
  expect(socket.closeSocket).not.toHaveBeenCalled();
  window.dispatchEvent(new Event('offline'));
  await answer(1, false);
  expect(state.networkStatus).toBe('off');
  // Nothing tells when a server is back in reach: it looks for itself.
  await vi.advanceTimersByTimeAsync(3_000);
  await answer(2, true);
  expect(state.networkStatus).toBe('on');
  expect(socket.closeSocket).toHaveBeenCalledOnce();
});

it('believes the latest check, not the slowest', async () => {
  window.dispatchEvent(new Event('offline'));
  window.dispatchEvent(new Event('online'));
  await answer(1, true);
  await answer(0, false);
  expect(state.networkStatus).toBe('on');
});
