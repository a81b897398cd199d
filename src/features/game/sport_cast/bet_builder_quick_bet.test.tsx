// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { render, screen } from '@testing-library/react';
import { beforeAll, expect, it } from 'vitest';
import { HiveService } from '@/core/storage/hive_service';
import { BetBuilderQuickBet } from './bet_builder_quick_bet';

beforeAll(() => HiveService.init());

it('leads a guest, who can come by an address, to the login', () => {
  const slip = { betslipUid: 'a', selection: ['Winner: Lions'], price: '3.18', decimalPrice: 3.18 };
  render(<BetBuilderQuickBet slip={slip} sportId={1} eventName="" onClose={() => {}} />);
  expect(screen.getByRole('button', { name: 'COUPON.COUPON_CARD.LOGIN' })).not.toHaveProperty(
    'disabled',
    true,
  );
});
