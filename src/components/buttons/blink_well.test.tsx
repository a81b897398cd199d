// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { BlinkWell } from './blink_well';
import { NorvoButton } from './norvo_button';

// Takes the rendered button out of the page, so the next test doesn't find two.
afterEach(cleanup);

it('starts an action once, and takes the next tap when it has ended or failed', async () => {
  // Becomes the reject of the latest promise, so the test decides when the action fails.
  let fail = () => {};
  const action = vi.fn(
    () =>
      new Promise<void>((_, reject) => {
        fail = () => reject(new Error('refused'));
      }),
  );
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  render(<BlinkWell onTap={action}>Bet</BlinkWell>);
  const well = screen.getByRole('button', { name: 'Bet' });
  fireEvent.click(well);
  // Comes while the promise is still open, so the well ignores it.
  fireEvent.click(well);
  expect(action).toHaveBeenCalledOnce();
  fail();
  // The well frees itself a little after the rejection, so the click is repeated until one gets
  // through. The second action then stays open and blocks any further one.
  await vi.waitFor(() => {
    fireEvent.click(well);
    expect(action).toHaveBeenCalledTimes(2);
  });
});

it('keeps its name and the focus while it works, and takes no taps', () => {
  const action = vi.fn();
  const { rerender } = render(<NorvoButton text="Place bet" onTap={action} />);
  const button = screen.getByRole('button', { name: 'Place bet' });
  button.focus();
  // Changes the button in place. A fresh render would make another element, and the focus would
  // prove nothing.
  rerender(<NorvoButton text="Place bet" onTap={action} isLoading />);
  fireEvent.click(button);
  expect(action).not.toHaveBeenCalled();
  expect(document.activeElement).toBe(screen.getByRole('button', { name: 'Place bet' }));
});

it('sends its form by Enter too, once at a time, and shows that it waits', async () => {
  let answer = () => {};
  // Each call leaves its promise open until the test calls answer.
  const send = vi.fn(() => new Promise<void>((resolve) => (answer = resolve)));
  render(
    <form>
      <NorvoButton text="Send" onTap={send} isSubmit />
    </form>,
  );
  const button = screen.getByRole('button', { name: 'Send' });
  // For Enter in a field, a browser clicks the button.
  fireEvent.click(button);
  // The first click is still waiting for its answer, so this one must not send again.
  fireEvent.click(button);
  expect(send).toHaveBeenCalledOnce();
  expect(screen.getByTestId('spinner')).toBeTruthy();
  answer();
  // The spinner goes only when the promise has settled and React has drawn again, so the test
  // waits for it.
  await vi.waitFor(() => expect(screen.queryByTestId('spinner')).toBeNull());
});
