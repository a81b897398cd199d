// @vitest-environment jsdom
import { renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useSteadyOrder } from './use_jackpots';

// "c" keeps its place ahead of "a" though the second list has them the other way round: the order
// shown before wins.
it('lets a late jackpot join at the end, whatever list it stands in', () => {
  const { result, rerender } = renderHook(useSteadyOrder, { initialProps: ['b', 'c'] });
  rerender(['a', 'b', 'c']);
  expect(result.current).toEqual(['b', 'c', 'a']);
  rerender(['a', 'c']);
  expect(result.current).toEqual(['c', 'a']);
});
