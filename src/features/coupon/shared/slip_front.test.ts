// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { locator } from '@/core/locator';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { endPlayer } from '@/core/player';
import { CouponProvider } from './coupon_provider';
import { SelectionLine } from './selection_line';
import { SlipFront } from './slip_front';

const tap = (eventId: number) => ({ eventId, gameId: 5, marketId: 7, price: 2 });

locator.register(CouponProvider, () => new CouponProvider(new SelectionLine(new ScriptedOrbel())), 'player');
afterEach(() => endPlayer());

const slip = () => locator.get(CouponProvider).selectedEvents.map(({ eventId }) => eventId);

it('shows what is tapped before the slip is there, and loses none of it', async () => {
  const front = locator.get(SlipFront);
  for (const eventId of [1, 2, 2]) front.onOddTap(tap(eventId));
  expect([front.count, front.determineEventStatus(2, 'regular')]).toEqual([2, 'loading']);
  await vi.waitFor(() => expect(slip()).toEqual([1, 2]));
  expect(front.determineEventStatus(2, 'startingPrice')).toBe('unselected');

  locator.get(CouponProvider).clearCouponSelections();
  expect(front.count).toBe(0);
});

it('has what a reload has kept, and nothing of the last player', async () => {
  locator.get(CouponProvider).addSelections([tap(3)]);
  const front = new SlipFront();
  await vi.waitFor(() => expect(front.has(3)).toBe(true));
  locator.get(SlipFront).onOddTap(tap(4));
  endPlayer();
  await vi.waitFor(() => expect(locator.get(SlipFront).count).toBe(0));
  expect(slip()).toEqual([]);
});
