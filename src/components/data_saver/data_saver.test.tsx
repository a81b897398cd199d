// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { ForeignPicture } from './data_saver';

// Runs after a failed test too, so fake timers don't leak into the next one.
afterEach(() => void vi.useRealTimers());

it('names a picture whose host hangs, and shows it once it comes after all', () => {
  vi.useFakeTimers();
  render(<ForeignPicture src="https://cms.example/a.png" alt="Picture" standIn="Lions v Bears" />);
  const picture = screen.getByAltText('Picture');
  // Still short of the 4,000 ms after which a picture counts as late; the next 1,000 reach it.
  act(() => vi.advanceTimersByTime(3_000));
  expect(screen.queryByText('Lions v Bears')).toBeNull();
  act(() => vi.advanceTimersByTime(1_000));
  expect(screen.queryByText('Lions v Bears')).not.toBeNull();
  // Taken away, it would be loaded twice.
  expect(screen.getByAltText('Picture')).toBe(picture);
  fireEvent.load(picture);
  expect(screen.queryByText('Lions v Bears')).toBeNull();
  expect(picture.style.display).toBe('');
});
