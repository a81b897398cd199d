// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { expect, it, vi } from 'vitest';
import { SearchTextField } from './search_text_field';
import { TypedSearchField } from './typed_search_field';

it('tells what was typed after a pause, and at once when it is cleared', () => {
  vi.useFakeTimers();
  const onChanged = vi.fn();
  render(<SearchTextField onChanged={onChanged} />);
  const type = (value: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value } });
  type('as');
  // 900 ms is short of the field's pause of a second. The next letter starts the pause afresh, so
  // 'as' is never reported.
  vi.advanceTimersByTime(900);
  type('ash');
  vi.advanceTimersByTime(1_000);
  expect(onChanged.mock.calls).toEqual([['ash']]);

  // Cleared before its pause is over, so 'ashe' must be dropped. The five seconds further down
  // would bring out a call that was still waiting.
  type('ashe');
  // The field keeps the focus, or the phone's keyboard would go.
  expect(fireEvent.mouseDown(screen.getByTestId('cancel'))).toBe(false);
  fireEvent.click(screen.getByTestId('cancel'));
  vi.advanceTimersByTime(5_000);
  expect(onChanged.mock.calls).toEqual([['ash'], ['']]);
});

it('finds a name that was copied from a text in Arabic', () => {
  vi.useFakeTimers();
  // Both fields report to this one mock, hence two calls in the end.
  const onChanged = vi.fn();
  render(<SearchTextField onChanged={onChanged} />);
  render(<TypedSearchField text="" hint="" onChanged={onChanged} />);
  // The name comes wrapped in invisible direction marks, which would keep it from matching the
  // same name without them.
  for (const field of screen.getAllByRole('textbox'))
    fireEvent.change(field, { target: { value: '\u200f\u2068Ajman\u2069' } });
  vi.advanceTimersByTime(1_000);
  expect(onChanged.mock.calls).toEqual([['Ajman'], ['Ajman']]);
});

/**
 * Its `onChanged` spreads the `filter` of the render that made it. If the field called an old one
 * after its pause, `isLive` would fall back to false.
 */
function Filtered() {
  const [filter, setFilter] = useState({ text: '', isLive: false });
  return (
    <>
      <SearchTextField value={filter.text} onChanged={(text) => setFilter({ ...filter, text })} />
      <button type="button" onClick={() => setFilter({ ...filter, isLive: true })}>
        Live
      </button>
      <button type="button" onClick={() => setFilter({ text: '', isLive: false })}>
        Clear all
      </button>
      <output>{JSON.stringify(filter)}</output>
    </>
  );
}

it('keeps what was chosen while the player was typing, and can be emptied from outside', () => {
  vi.useFakeTimers();
  const { container } = render(<Filtered />);
  const field = container.querySelector('input') as HTMLInputElement;
  const filter = () => JSON.parse(container.querySelector('output')?.textContent ?? '');
  fireEvent.change(field, { target: { value: 'ash' } });
  // Chosen within the pause, while 'ash' is typed but not yet reported.
  fireEvent.click(screen.getByText('Live'));
  // The timer sets state outside of any event, so `act` is needed to have the output rendered
  // before it is read.
  act(() => void vi.advanceTimersByTime(1_000));
  expect(filter()).toEqual({ text: 'ash', isLive: true });
  // The text goes from 'ash' to '' in the parent alone, and the field has to follow its `value`.
  fireEvent.click(screen.getByText('Clear all'));
  expect(field.value).toBe('');
});
