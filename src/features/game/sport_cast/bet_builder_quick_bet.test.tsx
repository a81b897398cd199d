// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { NOBODY, readUser } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { useSumText } from '@/components/fields/use_sum_text';
import { locator } from '@/core/locator';
import { SessionUserData } from '@/core/session/session_user_data';
import { HiveService } from '@/core/storage/hive_service';
import { BetBuilderQuickBet } from './bet_builder_quick_bet';

// The component reads shared providers and settings, so the storage is made ready once before the
// first test renders anything.
beforeAll(() => HiveService.init());
afterEach(cleanup);

/**
 * Stands in for the parent that owns the stake: typed text goes out through setStake and comes
 * back as the stake prop, so the field is controlled as in real use.
 */
function QuickBet() {
  const [stake, setStake] = useSumText();
  const slip = { betslipUid: 'a', selection: ['Winner: Lions'], priceText: '', decimalPrice: 3.18 };
  return (
    <BetBuilderQuickBet
      slip={slip}
      sportId={1}
      eventName=""
      stake={stake}
      onStake={setStake}
      onClose={() => {}}
    />
  );
}

const open = () => render(<QuickBet />);

it('leads a guest, who can come by an address, to the login', () => {
  // The negative check accepts a button whose disabled is false as well as an element that has no
  // such property at all.
  open();
  expect(screen.getByRole('button', { name: 'COUPON.COUPON_CARD.LOGIN' })).not.toHaveProperty(
    'disabled',
    true,
  );
});

it('places nothing on the way to another wallet, where the stake would be another sum', () => {
  const user = locator.get(UserProvider);
  // Both getters are replaced on the shared provider, so the component sees a player who is logged
  // in and settled without a real session. The balance of 20 covers the stake of 5, which leaves
  // the switch as the only thing that can disable the button later.
  const isLoggedIn = vi.spyOn(user, 'isLoggedIn', 'get').mockReturnValue(true);
  const isSwitching = vi.spyOn(user, 'isSwitchingSession', 'get').mockReturnValue(false);
  user.userModel = readUser({ id: 7, balance: 20 });
  open();
  fireEvent.change(screen.getByRole('textbox'), { target: { value: '5' } });
  const place = screen.getByRole<HTMLButtonElement>('button', { name: 'BET_BUILDER.QUICK_BET.PLACE_A_BET' });
  expect(place.disabled).toBe(false);
  isSwitching.mockReturnValue(true);
  // A changed mock tells nobody. The listeners have to be called for the component to read
  // isSwitchingSession again, and act lets the render finish before the check.
  act(() => user.notifyListeners());
  expect(place.disabled).toBe(true);
  for (const spy of [isLoggedIn, isSwitching]) spy.mockRestore();
  user.userModel = NOBODY;
});

it('keeps no stake for a player whose currency is another than the guest’s', () => {
  // The currency is set before the render, so that the change further down happens while the field
  // is mounted and holds 1000.
  SessionUserData.currency = 'JPY';
  open();
  const field = screen.getByRole<HTMLInputElement>('textbox');
  fireEvent.change(field, { target: { value: '1000' } });
  expect(field.value).toBe('1000');
  act(() => {
    SessionUserData.currency = 'EUR';
  });
  expect(field.value).toBe('');
});
