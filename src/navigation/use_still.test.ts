// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { useStill } from './use_still';

class Moving {
  readonly effect = { getComputedTiming: () => ({ endTime: this.endTime }) };

  constructor(
    private readonly endTime: number,
    public playState = 'running',
  ) {}

  pause() {
    this.playState = 'paused';
  }

  play() {
    this.playState = 'running';
  }
}

it('holds still only what would move for ever, and lets it go on later', () => {
  const gone = new Moving(Infinity);
  const all = [new Moving(Infinity), new Moving(300), new Moving(Infinity, 'paused'), gone];
  const states = () => all.map(({ playState }) => playState);
  const current = { getAnimations: () => all } as unknown as Element;
  const { rerender } = renderHook((isStill: boolean) => useStill({ current }, isStill), {
    initialProps: true,
  });
  expect(states()).toEqual(['paused', 'running', 'paused', 'paused']);
  gone.playState = 'idle';
  rerender(false);
  expect(states()).toEqual(['running', 'running', 'paused', 'idle']);
});

it('ends what still changes once the box is out of sight', () => {
  vi.useFakeTimers();
  const transition = (delay: number) => ({
    transitionProperty: 'translate',
    effect: { getTiming: () => ({ delay }) },
    finish: vi.fn(),
  });
  const change = transition(0);
  // Keeps the browser's colour off a field that it has filled in.
  const guard = transition(9_999_000);
  const all: unknown[] = [];
  const current = { getAnimations: () => all } as unknown as Element;
  const { rerender } = renderHook((isStill: boolean) => useStill({ current }, isStill), {
    initialProps: true,
  });
  all.push(change, guard, new Moving(300));
  rerender(false);
  vi.advanceTimersByTime(1_000);
  expect(change.finish).not.toHaveBeenCalled();
  rerender(true);
  vi.advanceTimersByTime(1_000);
  expect(change.finish).toHaveBeenCalledOnce();
  expect(guard.finish).not.toHaveBeenCalled();
  vi.useRealTimers();
});
