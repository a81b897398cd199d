// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import { readHistory } from '@/bets/record/read_bet';
import { locator } from '@/core/locator';
import { MyBetsEdition } from '../settings';
import { BetActions } from './bet_actions';

it('offers no changes to a bet that was cashed out, though the history still has it open', () => {
  vi.spyOn(MyBetsEdition, 'isEditBetEnabled', 'get').mockReturnValue(true);
  // Spied on the very instance that the locator hands to `BetActions`; a provider made here would
  // not be asked.
  const isGone = vi.spyOn(locator.get(CashOutProvider), 'isGone').mockReturnValue(false);
  const [bet] = readHistory([{ id: 7, outcome: 0, type: 1, amount: 50, cash_out: 95, events: [] }]);
  if (!bet) throw new Error('no bet');
  const edit = () => screen.queryByRole('button', { name: 'MY_BETS.BET_CARD.EDIT_BET_ALERT.CONFIRM_BUTTON' });
  const show = () => <BetActions bet={bet} isOpen={false} onToggle={() => {}} />;
  const { rerender } = render(show());
  // Shows that the button is there to begin with. Without this the last check would also pass if
  // it were missing for another reason.
  expect(edit()).not.toBeNull();
  isGone.mockReturnValue(true);
  // The changed spy tells no listener, so the component is drawn again by hand, with a new
  // element.
  rerender(show());
  expect(edit()).toBeNull();
});
