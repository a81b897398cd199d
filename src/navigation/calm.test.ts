// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { whenCalm } from './calm';
import { pageStack } from './page_stack';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('waits until nothing is open, typed or touched any more', async () => {
  pageStack.mount();
  const heard = vi.fn();
  void pageStack.open({ kind: 'page', name: 'WalletsPage', args: {} });
  void whenCalm(1_000).then(heard);
  const pass = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    return heard.mock.calls.length;
  };
  expect(await pass(9_000)).toBe(0);
  pageStack.closeAll();
  expect(await pass(900)).toBe(0);
  document.dispatchEvent(new Event('pointerdown'));
  expect(await pass(900)).toBe(0);
  const field = document.body.appendChild(document.createElement('input'));
  field.focus();
  expect(await pass(9_000)).toBe(0);
  field.blur();
  expect(await pass(1_000)).toBe(1);
});
