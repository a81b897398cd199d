// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { BetInputFieldWidget } from './bet_input_field_widget';

// Both tests look for the label "Stake": a field left over from the first would make the second
// find two and fail.
afterEach(cleanup);

it('takes no stake while the player goes over to another wallet: it would be another sum there', () => {
  const user = locator.get(UserProvider);
  render(<BetInputFieldWidget label="Stake" value="" onChanged={() => {}} />);
  // Replaces the getter alone. The field hears of a new answer through `notifyListeners`, so `go`
  // sets the answer first and then notifies inside `act`, which draws the change before the next
  // check.
  const isSwitching = vi.spyOn(user, 'isSwitchingSession', 'get');
  const go = (isOnTheWay: boolean) => {
    isSwitching.mockReturnValue(isOnTheWay);
    act(() => user.notifyListeners());
  };
  go(true);
  expect(screen.getByLabelText('Stake')).toHaveProperty('disabled', true);
  go(false);
  expect(screen.getByLabelText('Stake')).toHaveProperty('disabled', false);
  isSwitching.mockRestore();
  user.dispose();
});

it('makes a whole sum of what was typed once the player leaves, but not when the connection takes them out', () => {
  const onChanged = vi.fn();
  const { container } = render(<BetInputFieldWidget label="Stake" value="1." onChanged={onChanged} />);
  container.toggleAttribute('inert', true);
  fireEvent.blur(screen.getByLabelText('Stake'));
  expect(onChanged).not.toHaveBeenCalled();
  container.toggleAttribute('inert', false);
  fireEvent.blur(screen.getByLabelText('Stake'));
  // `wholeSum` makes the number 1 of "1.", and `toPaid` writes it with its cents. Once means that
  // the blur under `inert` left nothing behind.
  expect(onChanged).toHaveBeenCalledExactlyOnceWith('1.00');
});
