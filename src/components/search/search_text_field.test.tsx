// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { SearchTextField } from './search_text_field';

it('tells what was typed after a pause, and at once when it is cleared', () => {
  vi.useFakeTimers();
  const onChanged = vi.fn();
  render(<SearchTextField onChanged={onChanged} />);
  const type = (value: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value } });
  type('as');
  vi.advanceTimersByTime(900);
  type('ash');
  vi.advanceTimersByTime(1_000);
  expect(onChanged.mock.calls).toEqual([['ash']]);

  type('ashe');
  fireEvent.click(screen.getByTestId('cancel'));
  vi.advanceTimersByTime(5_000);
  expect(onChanged.mock.calls).toEqual([['ash'], ['']]);
});
