// @vitest-environment jsdom
import { act, render, screen } from '@testing-library/react';
import { it } from 'vitest';
import { moneyText } from '@/core/session/session_currency';
import { SessionUserData } from '@/core/session/session_user_data';
import { useTr } from '../use_tr';

const Stake = () => <p>{useTr()('{sum}', { sum: moneyText(5) })}</p>;

it('writes the sums that are on screen in the player’s currency, also where that comes after them', () => {
  // The partner's own currency, until the player's record is there.
  SessionUserData.currency = 'EUR';
  render(<Stake />);
  screen.getByText('5.00 €');
  // Nothing renders `Stake` again from outside: it has to hear of the new currency by itself,
  // through its only hook.
  act(() => {
    SessionUserData.currency = 'USD';
  });
  // `getByText` throws if the text isn't there, so this needs no `expect`.
  screen.getByText('5.00 $');
});
