// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeAll, expect, it } from 'vitest';
import { useSumText } from '@/components/fields/use_sum_text';
import { SessionUserData } from '@/core/session/session_user_data';
import { HiveService } from '@/core/storage/hive_service';
import { BetBuilderQuickBet } from './bet_builder_quick_bet';

beforeAll(() => HiveService.init());
afterEach(cleanup);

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
  open();
  expect(screen.getByRole('button', { name: 'COUPON.COUPON_CARD.LOGIN' })).not.toHaveProperty(
    'disabled',
    true,
  );
});

it('keeps no stake for a player whose currency is another than the guest’s', () => {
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
