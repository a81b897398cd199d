// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { ForeignPicture } from './data_saver';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('names a picture whose host hangs, and shows it once it comes after all', () => {
  vi.useFakeTimers();
  const begun = vi.spyOn(globalThis, 'Image');
  render(<ForeignPicture src="https://cms.example/a.png" alt="Picture" standIn="Lions v Bears" />);
  act(() => vi.advanceTimersByTime(3_000));
  expect(screen.queryByText('Lions v Bears')).toBeNull();
  act(() => vi.advanceTimersByTime(4_000));
  expect(screen.queryByText('Lions v Bears')).not.toBeNull();
  act(() => vi.advanceTimersByTime(3_000));
  act(() => void fireEvent.load(begun.mock.results[0]?.value));
  expect(screen.queryByAltText('Picture')).not.toBeNull();
});
